// The window of the tower: the floors on the right, the enemies of the next floor on the left, and the
// player's coins, deck and tickets at the bottom.
//
// It raises the player's requests:
// - "preResetTowerFloorRequest": begin again on the first floor
// - "forceUpdateDataRequest": replace the enemies
// - "buyTicketRequest": buy a ticket
// - "startFightRequest" {floor_id}: fight on this floor
// - "buyShopItemRequest" {item_id, num, shop_type, sid}: buy something in the shop. "priceBuyShopItem" with
//   the total price always comes immediately before this event.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/controls/shops/TowerShopWin.h"
#include "game/modules/tower/TowerModel.h"

namespace game::tower {

class TowerFloorCanvas;
class TowerFloorInfoCanvas;
class TowerRewardWin;
class TowerRoleInfoCanvas;

class TowerView : public ViewOf<TowerModel, Window> {
public:
    TowerView();
    ~TowerView() override;

protected:
    void initialize() override;

private:
    void addScenery();
    void addLanterns();
    void listenToModel();
    void showCoins();
    void openReward();
    void openShop();

    Ref<TowerFloorCanvas> floorList;
    Ref<TowerFloorInfoCanvas> floorPanel;
    Ref<TowerRoleInfoCanvas> rolePanel;
    // These two windows are built when they are opened for the first time.
    Ref<TowerRewardWin> rewardWin;
    Ref<TowerShopWin> shopWin;

    Ref<SceneryClock> sceneryClock;
};

}  // namespace game::tower
