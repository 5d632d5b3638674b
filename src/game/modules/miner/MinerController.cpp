/*
 * Passes the wishes of the player from the view to the model, and the result of a collection back
 * to the view. Hiring is checked here against the player's money first, while collecting goes
 * straight to the model. The decisions rest on the model's minerData, and while that is null, the
 * handlers do nothing.
 */
#include "game/modules/miner/MinerController.h"

#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"

namespace game::miner {

void MinerController::initialize() {
    ActivityPageController::initialize();
    view()->on("hireLordRequest", this, &MinerController::onHire);
    requestOn("getLordRewardRequest", "getLordReward");
    model()->on("getLordRewardResult", this, &MinerController::onCollected);
    every(60, this, &MinerController::watchMiner);
}

// While the player waits for the miner, asks whether he is done. The server doesn't say how long he digs.
void MinerController::watchMiner() {
    // A status other than 0 with flag 0 means that the miner is hired but not done. The request is
    // skipped in other states and while the page is off the stage.
    const auto state = model()->minerData;
    if (view()->isOnStage() && state && state->status != 0 && state->flag == 0)
        model()->request("watchLordMine");
}

void MinerController::onHire() {
    const auto state = model()->minerData;
    if (!state)
        return;
    // A currency other than "S" is treated as gold. Owning exactly the price is enough. If the
    // money is short, silver brings a plain message, but gold offers a top-up.
    const bool isForSilver = state->lord_consume_type == "S";
    if (state->lord_consume <= amountOwned(isForSilver ? "S" : "G"))
        model()->request("hireLord");
    else if (isForSilver)
        CustomAlert::show(text("miner_silverShort"));
    else
        confirmTopUp(text("miner_goldShort"));
}

void MinerController::onCollected() {
    if (const auto state = model()->minerData)
        view()->effectReward(*state);
}

}  // namespace game::miner
