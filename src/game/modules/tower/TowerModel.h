// The player's climb, as the server tells it, and what the tower's shop sells.
#pragma once

#include "game/controls/FightStarter.h"
#include "game/controls/shops/ArticleShop.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/TowerResetGoldData.h"
#include "game/records/tower/TowerBattleInfoData.h"

namespace game::tower {

/// Services: "openBattleTower", "preResetTowerFloor", "resetTowerFloor", "resetTowerNPC", "buyTicket",
/// "buyShopItem", "fightTowerNpc" and "openTowerShop".
///
/// Raises "setTowerMainEnemyCardsData" with a TowerMainEnemyData, "fillAllRoleInfoData", "updateListItemPosition"
/// and "updateTowerCoins" when it knows more, and "resetTowerFloorRequest" when the player agrees to the price.
class TowerModel : public ArticleShopModel {
public:
    void initialize() override;

    Ref<TowerBattleInfoData> babelTowerInfoVO = make<TowerBattleInfoData>();
    /// What the current floor asks for new enemies and for a reset. Null when no price is known.
    Ref<TowerResetGoldData> nowTowerResetGold;
    /// Of TowerFloorItemData, the top first.
    const Ref<ListCollection> allTowerFloorCollection = make<ListCollection>();
    const Ref<FightStarter> fight = make<FightStarter>();

protected:
    void onDispose() override;

private:
    void onOpened(const Reply& reply);
    void onResetOffered(const Reply& reply);
    void onReset(const Reply& reply);
    void onNewEnemies(const Reply& reply);
    void onTicket(const Reply& reply);
    void onArticle(const Reply& reply);
    void showFloors();
    void tellOfEnemies(int group);
};

}  // namespace game::tower
