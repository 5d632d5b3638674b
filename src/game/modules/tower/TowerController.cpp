/*
 * Connects the events of the tower's view with the requests of its model. Some go straight
 * through, others first ask the player. A fight runs through the model's fight starter, and its
 * end loads the tower again.
 */
#include "game/modules/tower/TowerController.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"

namespace game::tower {

void TowerController::initialize() {
    requestWhenShown("openBattleTower");
    requestWhenShown("openTowerShop");
    requestOn("preResetTowerFloorRequest", "preResetTowerFloor");
    view()->on("forceUpdateDataRequest", this, &TowerController::confirmNewEnemies);
    view()->on("buyTicketRequest", this, &TowerController::confirmTicketPurchase);
    // The price arrives in an event of its own and is kept until the purchase event that follows,
    // so the order of the two matters.
    view()->on("priceBuyShopItem", this, [this](Event& event) { purchasePrice = event.data.toInt(); });
    view()->on("buyShopItemRequest", this,
               [this](Event& event) { model()->buy("buyShopItem", event.data, purchasePrice); });
    view()->on("startFightRequest", this, &TowerController::startFight);
    // Last step of a reset: the reply to "preResetTowerFloor" makes the model ask the player, and
    // his consent raises this event.
    model()->on("resetTowerFloorRequest", this, [this] { model()->request("resetTowerFloor"); });
    model()->fight->on("BattleFinish", this, &TowerController::onFightFinished);
}

// Asks whether the player wants to pay for new enemies. If the price is not known, loads the data of the
// tower again instead.
void TowerController::confirmNewEnemies() {
    const auto prices = model()->nowTowerResetGold;
    if (!prices)
        return model()->request("openBattleTower");
    // On the top, the player gets a message instead of the question.
    if (model()->babelTowerInfoVO->is_top == 1) {
        CustomAlert::show(text("tower_toTop"));
        return;
    }
    CustomAlert::confirm(text("tower_alert4") + std::to_string(prices->npc_need_gold) + text("pay_hongzuan"),
                         this, [this] { model()->request("resetTowerNPC"); });
}

void TowerController::confirmTicketPurchase() {
    CustomAlert::confirm(text("tower_alert5"), this, [this] { model()->request("buyTicket"); });
}

void TowerController::startFight(const Event& event) {
    ModuleManager::tell("copy", "ForgetDraw");
    // The reply comes back through the model's service "fightTowerNpc", which hands it to the
    // fight starter.
    model()->fight->start({}, *model(), "fightTowerNpc", event.data);
}

void TowerController::onFightFinished(const Event& event) {
    if (event.data.toText() == "win")
        ModuleManager::tell("copy", "LuckyDraw");
    // Also after a defeat, so that floor, enemies and prices match the server again.
    model()->request("openBattleTower");
}

}  // namespace game::tower
