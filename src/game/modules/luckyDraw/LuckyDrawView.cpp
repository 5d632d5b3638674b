/*
 * Places the info canvas and the cards on the stage, passes each new state to both, and turns
 * their events into requests of the window.
 */
#include "game/modules/luckyDraw/LuckyDrawView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"

namespace game::luckyDraw {

void LuckyDrawView::initialize() {
    Atlases::loadForWindow(this, "luckyDraw");
    Atlases::loadForWindow(this, "lights");
    add(picture("luckyDraw/stage", "luckyDraw"), 11, 9)->setTouchable(false);
    Window::initialize();
    add(luckyDrawListCanvas, 25, 75);
    add(luckyDrawInfoCanvas, 70, 455);
    // The shuffle starts before the request goes out, so the list is already holding back new
    // cards when the reply comes.
    luckyDrawInfoCanvas->on("startLuckyDraw", this, [this] {
        luckyDrawListCanvas->animationCards();
        dispatch("startLuckyDrawRequest");
    });
    luckyDrawListCanvas->on("playerLuckyDraw", this,
                            [this](Event& event) { dispatch("playerLuckyDrawRequest", event.data); });
}

void LuckyDrawView::setData(Ref<LotteryCardListVO> cards) {
    luckyDrawInfoCanvas->setData(cards);
    luckyDrawListCanvas->setData(std::move(cards));
}

}  // namespace game::luckyDraw
