// The tower by night: the climb on the right, who waits on the next floor, and what the player has for it.
//
// It raises what the player wants: "preResetTowerFloorRequest", "forceUpdateDataRequest", "buyTicketRequest",
// "startFightRequest" with {floor_id}, and for the shop "priceBuyShopItem" with the total, right before
// "buyShopItemRequest" with {item_id, num, shop_type, sid}.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/controls/shops/TowerShopWin.h"

namespace game::tower {

class TowerFloorCanvas;
class TowerFloorInfoCanvas;
class TowerRewardWin;
class TowerRoleInfoCanvas;

class TowerView : public Window {
public:
    TowerView();
    ~TowerView() override;

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addScenery();
    void addLanterns();
    void listenToModel();
    void showCoins();
    void openReward();
    void openShop();

    Ref<TowerFloorCanvas> floors;
    Ref<TowerFloorInfoCanvas> enemies;
    Ref<TowerRoleInfoCanvas> role;
    // Built when they are first opened.
    Ref<TowerRewardWin> reward;
    Ref<TowerShopWin> shop;

    Ref<SceneryClock> scenery;
};

}  // namespace game::tower
