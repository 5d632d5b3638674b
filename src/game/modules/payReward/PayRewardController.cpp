/*
 * Loads the state of the reward when the window is shown, and sends the claim when the player taps
 * the button. The model's event after a successful claim closes the window.
 */
#include "game/modules/payReward/PayRewardController.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game::payReward {

void PayRewardController::initialize() {
    requestWhenShown("openFirstPay");
    view()->on("addedToStage", this, [] { ModuleManager::tell("scene", "firstPaySeen"); });
    gameEvents().on("PaymentArrived", this, [this] {
        // A closed window can skip this, because its next opening sends the request anyway.
        if (view()->isOnStage())
            model()->request("openFirstPay");
    });
    view()->on("GetPayReward", this, &PayRewardController::onClaim);
    model()->on("hideFirstPayRewardView", this, [this] { view()->dispatch("Close"); });
}

void PayRewardController::onClaim() {
    // The player's record may already contain a top-up that the model of this window does not know yet.
    const auto& firstPayment = DataManager::userData->first_pay_flag;
    // Both sources must lack a payment. If the model says NOT_PAID but the record holds another
    // flag, the claim goes to the server.
    if (model()->rewardFlag == UserFirstPayRewardData::NOT_PAID &&
        (!firstPayment || firstPayment->flag == UserFirstPayRewardData::NOT_PAID))
        confirmTopUp(text("payReward_alert"));
    else
        model()->request("getFirstPay");
}

}  // namespace game::payReward
