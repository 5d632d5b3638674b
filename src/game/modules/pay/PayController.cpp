/*
 * Connects the events of the top-up window with those of the model. A purchase goes from the
 * window's "Pay" through onPay() to the platform. Its confirmation arrives separately, as the
 * model's "finishPay". The various triggers for a new list all end in refreshList().
 */
#include "game/modules/pay/PayController.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/records/common/UserData.h"

namespace game::pay {

void PayController::initialize() {
    requestWhenShown("openVipReward");
    requestOn("Refresh", "refresh");
    requestOn("askForAward", "openView");
    view()->on("Pay", this, &PayController::onPay);

    view()->on("addedToStage", this, &PayController::refreshList);
    gameEvents().on("PayListArrived", this, &PayController::refreshList);
    // The rows depend on just these two fields: one holds the state of the month card, the other
    // tells whether the player has paid before.
    DataManager::userData->on(UserData::UPDATE_VALUE, this, [this](Event& event) {
        if (const std::string field = event.data["type"].toText();
            field == "month_reward_data" || field == "first_pay_flag")
            refreshList();
    });

    model()->on("finishPay", this, &PayController::onFinishPay);
    model()->on("InitView", this, [this] { view()->showVip(); });
    model()->on("InitGoOnPayView", this, [this] { view()->addGoOnPayWinPopup(); });
    model()->on("openView", this, [this](Event& event) { view()->addView(event.data); });
    view()->on("getPayReward", this, [] { ModuleManager::tell("awardCouple", "claimAward"); });
    owner()->on("awardClaimed", this, [this](Event& event) {
        view()->closeRewardPopup();
        if (const std::string message = event.data["msg"].toText(); !message.empty())
            hooks().showMessage(message);
    });
}

// Pays for the pack as the player has seen it. The list may contain other packs by now.
void PayController::onPay(Event& event) {
    if (!isTopUpOpen())
        return showNotice("common_payClose");
    const auto pack = event.data.as<PayData>();
    // Set before the payment starts, because the model reads it when the payment is confirmed.
    // Each new purchase overwrites it.
    model()->isPaymentForMonthCard = isMonthCard(*pack);
    PlatformManager::Pay(std::to_string(pack->id), pack->pay_price, std::to_string(pack->isMonthCard));
}

void PayController::onFinishPay() {
    view()->removePayMaxConfirmWin();
    refreshList();
    if (view()->isOnStage())
        model()->request("openVipReward");
    // Sent even if the window is closed, because the server repeats its payment message until it
    // receives this request.
    model()->request("openView");
    // Other windows ask the player to top up. This event tells them that he has done so.
    gameEvents().dispatch("PaymentArrived");
}

// Nothing is lost while the window is closed, because "addedToStage" calls this method again.
void PayController::refreshList() {
    if (view()->isOnStage())
        model()->refreshPayList();
}

}  // namespace game::pay
