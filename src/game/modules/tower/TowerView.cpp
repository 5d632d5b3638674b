/*
 * Builds the tower's window, passes the model's events on to its panels, and opens the windows of
 * the shop and the rewards. Those two are built once, kept in members and added again at each
 * opening. The panels must exist before listenToModel(), since its handlers use them unchecked.
 * The shop's events leave this view under other names for the controller.
 */
#include "game/modules/tower/TowerView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/tower/parts/TowerFloorCanvas.h"
#include "game/modules/tower/parts/TowerFloorInfoCanvas.h"
#include "game/modules/tower/parts/TowerRewardWin.h"
#include "game/modules/tower/parts/TowerRoleInfoCanvas.h"

namespace game::tower {

// The header only declares some of the classes held by Ref. Here they are complete, as their
// construction and destruction need.
TowerView::TowerView() = default;
TowerView::~TowerView() = default;

void TowerView::initialize() {
    Atlases::loadForWindow(this, "tower");
    Atlases::loadForWindow(this, "lights");
    Window::initialize();
    addScenery();
    floorPanel = add(make<TowerFloorInfoCanvas>(), 28, 92);
    rolePanel = add(make<TowerRoleInfoCanvas>(model()), 186, 530);
    add(button("yellow48", text("tower_reward")), 36, 28, 136, 46)->onTap(this, &TowerView::openReward);
    add(button("yellow48", text("tower_shop")), 28, 549, 148, 52)->onTap(this, &TowerView::openShop);
    // The border is raised above the panels, so it has to let touches through to them. The close
    // button comes after it, to stay on top.
    border()->setTouchable(false);
    bringToFront(border());
    bringToFront(closeButton());
    listenToModel();
    // Close the shop and the rewards, so that only the tower is visible when the window opens again.
    on("removedFromStage", this, [this] {
        // Null until the shop is first opened. Removing it from the stage does not destroy it, as
        // the member still holds it.
        if (shopWin)
            shopWin->removeFromParent();
        if (rewardWin)
            rewardWin->removeFromParent();
    });
}

void TowerView::addScenery() {
    add(picture("tower/night", "tower"), 11, 9);
    addLanterns();
    floorList = add(make<TowerFloorCanvas>(model()->allTowerFloorCollection), 419, 9);
    // Lies over the floors, so it must not catch the touches meant for the list.
    add(picture("tower/cloud", "tower"), 389, 468)->setTouchable(false);
}

// The lanterns rise slowly. At the top they disappear, and begin again at the bottom.
void TowerView::addLanterns() {
    constexpr double MIN_Y = -50, START_Y = 520;
    constexpr struct {
        double x, y, size;
    } LANTERNS[] = {{320, 420, 0.5}, {430, 260, 0.6}, {880, 330, 0.45}, {452, 60, 0.4}};
    sceneryClock = make<SceneryClock>(this, 8);
    for (const auto& [x, y, size] : LANTERNS) {
        const auto lantern = add(picture("tower/lantern", "tower"), x, y);
        lantern->setScale(size);
        lantern->setTouchable(false);
        // Each step moves a lantern up by 1. From 520 it reaches -50 after 570 steps, and the next
        // step puts it back to 520. The closure holds a plain pointer, so it does not become
        // another owner of the lantern.
        sceneryClock->onStep(lantern.get(), [lantern = lantern.get()](double) {
            lantern->setY(lantern->y() > MIN_Y ? lantern->y() - 1 : START_Y);
        });
    }
}

void TowerView::listenToModel() {
    // The handlers capture the model and not its record, because every load puts a new record in
    // its place.
    const TowerModel& towerModel = *model();
    model()->on("setTowerMainEnemyCardsData", this, [this](Event& event) {
        floorPanel->fillEnemyCardsData(event.data.as<TowerMainEnemyData>());
    });
    model()->on("fillAllRoleInfoData", this, [this, &towerModel] {
        rolePanel->fillAllRoleInfoData();
        floorPanel->fillAllFloorInfoData(*towerModel.babelTowerInfoVO);
    });
    model()->on("updateListItemPosition", this, [this, &towerModel] {
        floorList->setListItemPosition(towerModel.babelTowerInfoVO->current_floor);
    });
    model()->on("updateTowerCoins", this, &TowerView::showCoins);
}

void TowerView::openReward() {
    const int floor = model()->babelTowerInfoVO->current_floor;
    // Without a current floor there are no rewards to show.
    if (floor == 0)
        return;
    if (!rewardWin)
        rewardWin = adopt(make<TowerRewardWin>());
    rewardWin->setFloor(floor);
    add(rewardWin, 240, 136);
}

void TowerView::openShop() {
    // The comma runs both calls: the existing shop is added again, then its coins are brought up
    // to date.
    if (shopWin)
        return add(shopWin), showCoins();
    shopWin = adopt(make<TowerShopWin>());
    // The price and the purchase are passed on at once, so they reach the controller in the order
    // in which the shop raises them.
    shopWin->on("getShopItemPrice", this, [this](Event& event) { dispatch("priceBuyShopItem", event.data); });
    shopWin->on("buyShopItem", this, [this](Event& event) { dispatch("buyShopItemRequest", event.data); });
    add(shopWin);
    shopWin->shopItemList()->setDataProvider(model()->allShopItemCollection);
    shopWin->buyWinState()->setCurrency(text("tower_coins"));
    showCoins();
}

void TowerView::showCoins() {
    // Coins may change before the shop exists. openShop() calls this again, so nothing is missed.
    if (shopWin)
        shopWin->clTowerGold()->setText(std::to_string(model()->babelTowerInfoVO->btc_money));
}

}  // namespace game::tower
