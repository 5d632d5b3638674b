/*
 * Wires both directions: events of the window become requests to the model, and events of the
 * model call methods of the window. Neither of them needs to know how the other handles an event.
 */
#include "game/modules/downCity/DownCityController.h"

#include "engine/core/Event.h"

namespace game::downCity {

void DownCityController::initialize() {
    auto* window = view();
    requestWhenShown("openDownCity");
    window->on("removedFromStage", window, &DownCityView::removeStone);
    window->on("onClickBox", this, [this](Event& event) {
        // The window counts cells from 0, but the service counts from 1, so cell 0 is sent as
        // position 1.
        model()->request("clickBox", {{"pos", event.data["nowID"].toInt() + 1}});
    });
    requestOn("onClickNext", "clickNext");
    requestOn("onClickHintOK", "clickHint");
    requestOn("buyTimes", "buyTimes");
    requestOn("openRank", "openRank");

    model()->on("openDownCityResult", window, [window](Event& event) { window->setData(event.data); });
    model()->on("createMiddleStone", window, &DownCityView::createStones);
    model()->on("clickBoxResult", window, [window](Event& event) { window->showAwardWin(event.data); });
    model()->on("stopPlayEffect2", window, &DownCityView::stopPlayEffect2);
    model()->on("clearStone", window, &DownCityView::removeStone);
    model()->on("openRankResult", window, [window](Event& event) { window->showRankWin(event.data); });
    model()->on("outDownCity", window, [window] {
        // A window that is not on the stage needs no message about the reset.
        if (window->isOnStage())
            window->outDownCity();
    });
}

}  // namespace game::downCity
