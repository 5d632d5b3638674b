// The player's progress in the tower, and the articles of the tower's shop.
#pragma once

#include "game/controls/FightStarter.h"
#include "game/controls/shops/ArticleShop.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/TowerResetGoldData.h"
#include "game/records/tower/TowerBattleInfoData.h"

namespace game::tower {

/// It has the services "openBattleTower", "preResetTowerFloor", "resetTowerFloor", "resetTowerNPC",
/// "buyTicket", "buyShopItem", "fightTowerNpc" and "openTowerShop".
///
/// It raises:
/// - "setTowerMainEnemyCardsData" with a TowerMainEnemyData when the enemies have been loaded or replaced
/// - "fillAllRoleInfoData" when the player's progress has been loaded, or when he has bought something
/// - "updateListItemPosition" when the list of floors has been filled again
/// - "updateTowerCoins" when the number of coins has been loaded or has changed
/// - "resetTowerFloorRequest" when the player has agreed to pay for beginning again on the first floor
class TowerModel : public ArticleShopModel {
public:
    void initialize() override;

    Ref<TowerBattleInfoData> babelTowerInfoVO = make<TowerBattleInfoData>();
    /// What the player pays on his current floor for new enemies, and for beginning again on the first floor.
    /// Null if the prices are not known.
    Ref<TowerResetGoldData> nowTowerResetGold;
    /// The pages in the list of floors, as TowerFloorItemData records. Each page contains five floors. The
    /// page with the highest floors is the first.
    const Ref<ListCollection> allTowerFloorCollection = make<ListCollection>();
    const Ref<FightStarter> fight = adopt(make<FightStarter>());

private:
    void onOpened(const Reply& reply);
    void onResetPrice(const Reply& reply);
    void onReset(const Reply& reply);
    void onEnemiesReplaced(const Reply& reply);
    void onTicketBought();
    void onArticleBought(const Reply& reply);
    void updateFloorList();
    void announceEnemies(int group);
};

}  // namespace game::tower
