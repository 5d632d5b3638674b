/*
 * Builds one question from the reason for opening, the purchases made so far and the player's VIP
 * level. open() shows it with the last known count and sends "openBuyOrder"; setData() writes the
 * question again when a count is handed in. Confirming sends "buyOrder" and leaves the pop-up
 * open.
 */
#include "game/modules/map/parts/BuyOrderWin.h"

#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/map/MapModel.h"
#include "game/records/common/UserData.h"
#include "game/records/map/CampaignRules.h"

namespace game::map {

BuyOrderWin& BuyOrderWin::instance() {
    return sharedInstance<BuyOrderWin>();
}

void BuyOrderWin::open(int type) {
    isStaminaMissing = type == 1;
    updateQuestion();
    if (CustomPopUpManager::isPopUp(this))
        return;
    CustomPopUpManager::show(this);
    // Reached only if the pop-up was not open yet. Another open() changes the title and sends no
    // second request.
    ModuleManager::model<MapModel>()->request("openBuyOrder");
}

void BuyOrderWin::setData(int proc) {
    purchases = proc;
    updateQuestion();
}

void BuyOrderWin::updateQuestion() {
    const int limit = StaminaRules::maxDailyPurchases(DataManager::userData->vip_lv);
    setQuestion({.title = text(isStaminaMissing ? "map_buyOrder1" : "map_buyOrder0"),
                 .lines = {text("map_cost") + "：" + priceText(StaminaRules::purchasePrice(purchases), "G"),
                           text("map_shengyu") + std::to_string(purchases) + "/" + std::to_string(limit),
                           text("map_confirmBuy")},
                 .confirmLabel = text("map_buy"),
                 .width = 408});
}

void BuyOrderWin::onTapConfirm() {
    // Checked before anything is sent: with 50 of 50 stamina, the player gets a message and no
    // purchase is requested.
    if (DataManager::userData->order >= DataManager::userData->max_order)
        CustomAlert::show(text("role_tips"));
    else
        ModuleManager::model<MapModel>()->request("buyOrder", {{"num", StaminaRules::PER_PURCHASE}});
}

void BuyOrderWin::showRefusal(std::string_view reason) {
    confirmTopUpAfterRefusal(reason, {this, &BuyOrderWin::close});
}

}  // namespace game::map
