#include "game/modules/tower/TowerView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/tower/TowerModel.h"
#include "game/modules/tower/parts/TowerFloorCanvas.h"
#include "game/modules/tower/parts/TowerFloorInfoCanvas.h"
#include "game/modules/tower/parts/TowerRewardWin.h"
#include "game/modules/tower/parts/TowerRoleInfoCanvas.h"

namespace game::tower {

TowerView::TowerView() = default;
TowerView::~TowerView() = default;

void TowerView::initialize() {
    Atlases::keepFor(this, "tower");
    Atlases::keepFor(this, "lights");
    Window::initialize();
    addScenery();
    enemies = add(make<TowerFloorInfoCanvas>(), 28, 92);
    role = add(make<TowerRoleInfoCanvas>(model<TowerModel>()), 186, 530);
    add(button("yellow48", text("tower_reward")), 36, 28, 136, 46)->onTap(this, &TowerView::openReward);
    add(button("yellow48", text("tower_shop")), 28, 549, 148, 52)->onTap(this, &TowerView::openShop);
    border()->setTouchable(false);
    bringToFront(border());
    bringToFront(closeButton());
    listenToModel();
    // Close the shop and the rewards, so that only the tower is visible when the window opens again.
    on("removedFromStage", this, [this] {
        if (shop)
            shop->removeFromParent();
        if (reward)
            reward->removeFromParent();
    });
}

void TowerView::addScenery() {
    add(picture("tower/night", "tower"), 11, 9);
    addLanterns();
    floors = add(make<TowerFloorCanvas>(model<TowerModel>()->allTowerFloorCollection), 419, 9);
    add(picture("tower/cloud", "tower"), 389, 468)->setTouchable(false);
}

// The lanterns rise slowly. At the top they disappear, and begin again at the bottom.
void TowerView::addLanterns() {
    constexpr double TOP = -50, BOTTOM = 520;
    constexpr struct {
        double x, y, size;
    } LANTERNS[] = {{320, 420, 0.5}, {430, 260, 0.6}, {880, 330, 0.45}, {452, 60, 0.4}};
    scenery = make<SceneryClock>(this, 8);
    for (const auto& [x, y, size] : LANTERNS) {
        const auto lantern = add(picture("tower/lantern", "tower"), x, y);
        lantern->setScale(size);
        lantern->setTouchable(false);
        scenery->onStep(lantern.get(), [lantern = lantern.get()](double) {
            lantern->setY(lantern->y() > TOP ? lantern->y() - 1 : BOTTOM);
        });
    }
}

void TowerView::listenToModel() {
    const TowerModel& tower = *model<TowerModel>();
    model()->on("setTowerMainEnemyCardsData", this,
                [this](Event& event) { enemies->fillEnemyCardsData(event.data.as<TowerMainEnemyData>()); });
    model()->on("fillAllRoleInfoData", this, [this, &tower] {
        role->fillAllRoleInfoData();
        enemies->fillAllFloorInfoData(*tower.babelTowerInfoVO);
    });
    model()->on("updateListItemPosition", this,
                [this, &tower] { floors->setListItemPosition(tower.babelTowerInfoVO->current_floor); });
    model()->on("updateTowerCoins", this, &TowerView::showCoins);
}

void TowerView::openReward() {
    const int floor = model<TowerModel>()->babelTowerInfoVO->current_floor;
    if (floor == 0)
        return;
    if (!reward)
        reward = make<TowerRewardWin>();
    reward->setFloor(floor);
    add(reward, 240, 136);
}

void TowerView::openShop() {
    if (shop)
        return add(shop), showCoins();
    shop = make<TowerShopWin>();
    shop->on("getShopItemPrice", this, [this](Event& event) { dispatch("priceBuyShopItem", event.data); });
    shop->on("buyShopItem", this, [this](Event& event) { dispatch("buyShopItemRequest", event.data); });
    add(shop);
    shop->shopItemList()->setDataProvider(model<TowerModel>()->allShopItemCollection);
    shop->buyWinState()->setCurrency(text("tower_coins"));
    showCoins();
}

void TowerView::showCoins() {
    if (shop)
        shop->clTowerGold()->setText(std::to_string(model<TowerModel>()->babelTowerInfoVO->btc_money));
}

void TowerView::onDispose() {
    if (shop)
        shop->dispose();
    if (reward)
        reward->dispose();
    Window::onDispose();
}

}  // namespace game::tower
