/*
 * Turns the view's events into requests of the model, and updates the view when the fund has been
 * loaded.
 */
#include "game/modules/fund/FundController.h"

#include "engine/core/Event.h"
#include "game/net/cmd/FundCmd.h"

namespace game::fund {

void FundController::initialize() {
    requestWhenShown("openFundResult");
    view()->on("Cost", this, [this] { model()->request("getGrowTreasure", {{"type", FundCmd::BUY}}); });
    // The event's data is the level of the tapped reward, which tells the server what to claim.
    view()->on("Gain", this, [this](Event& event) {
        model()->request("getGrowTreasure", {{"type", FundCmd::CLAIM}, {"level", event.data}});
    });
    model()->on("openFundResult", this, [this] { view()->setForSale(!model()->isBuy); });
}

}  // namespace game::fund
