/*
 * Joins the money tree's window to its model: events from the buttons become requests, and the
 * results return as falling coins or new prices. Coins thus fall only after the model reports an
 * accepted shake.
 */
#include "game/modules/amining/AminingController.h"

#include "engine/core/Event.h"

namespace game::amining {

void AminingController::initialize() {
    requestOn("mineEvent", "mineRequest");
    requestOn("tenMineEvent", "tenMineRequest");
    requestOn("levyEvent", "levyRequest");
    requestOn("needsPrices", "mineSilverRequest");
    requestWhenShown("mineSilverRequest");
    model()->on("shakenResult", this, [this](Event& event) { view()->dropCoins(event.data.toInt()); });
    model()->on("mineSilverResult", this,
                [this](Event& event) { view()->minePanel()->setData(*event.data.as<MineListInfoData>()); });
}

}  // namespace game::amining
