#include "game/modules/luckyDraw/LuckyDrawController.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/luckyDraw/LuckyDrawModel.h"
#include "game/modules/luckyDraw/LuckyDrawView.h"

namespace game::luckyDraw {

void LuckyDrawController::initialize() {
    const auto ask = [this] {
        model()->request(view()->isOnStage() ? "get_lottery_info" : "watch_lottery_info");
    };
    view()->on("addedToStage", this, ask);
    gameEvents().on("BackInGame", this, ask);
    gameEvents().on("DayBegan", this, ask);
    requestOn("startLuckyDrawRequest", "begin_lottery");
    requestOn("playerLuckyDrawRequest", "lottery_proc");
    model()->on("luckyDrawCardsResult", this, &LuckyDrawController::onCards);
    // The city's button tells of free draws before the window was ever open.
    ask();
}

void LuckyDrawController::onCards() {
    const auto& cards = model<LuckyDrawModel>()->cardsListVo;
    ModuleManager::tell("scene", "changeLuckyDrawMC", cards->free_time != 0);
    view<LuckyDrawView>()->setData(cards);
}

}  // namespace game::luckyDraw
