/*
 * Keeps the tower's state and turns the server's replies into events for the view. A reply to
 * "openBattleTower" replaces the whole record, and the floor pages and the prices are derived from
 * it. Smaller replies change single values or only announce new enemies. Listeners read the record
 * when an event arrives, so it has to be changed before the dispatch.
 */
#include "game/modules/tower/TowerModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/tower/TowerFloorItemData.h"

namespace game::tower {

namespace {

Ref<TowerShopItemData> readArticle(const Value& entry) {
    constexpr int ITEM = 2;
    const auto article = make<TowerShopItemData>();
    // Only type 2 is read as an item. Every other type is read as a card.
    const bool isItem = entry["shop_type"].toInt() == ITEM;
    (isItem ? setArticleItem : setArticleCard)(*article, entry["item_id"].toInt());
    article->shop_type = entry["shop_type"].toInt();
    article->need_money = entry["need_money"].toInt();
    return article;
}

}  // namespace

void TowerModel::initialize() {
    // Shared by the actions that change the tower or cost something. The plain queries go without
    // these options.
    const ServiceOptions purchaseOptions{.dropsRepeats = true, .reloadService = "openBattleTower"};
    addService("openBattleTower", TowerCmd::OPEN_BABELTOWER, &TowerModel::onOpened);
    addService("preResetTowerFloor", TowerCmd::PRE_RESET_TOWER_FLOOR, &TowerModel::onResetPrice);
    addRequest("resetTowerFloor", TowerCmd::RESET_TOWER_FLOOR, &TowerModel::onReset, purchaseOptions);
    addRequest("resetTowerNPC", TowerCmd::RESET_TOWER_NPC, &TowerModel::onEnemiesReplaced, purchaseOptions);
    addRequest("buyTicket", TowerCmd::BUY_TICKET, &TowerModel::onTicketBought, purchaseOptions);
    addService("buyShopItem", TowerCmd::BUY_SHOP_ITEM, &TowerModel::onArticleBought,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openBattleTower"});
    // Here any result other than zero counts as success, and the fight starter interprets the
    // reply.
    addService("fightTowerNpc", TowerCmd::FIGHT_TOWER_NPC,
               [this](const Reply& reply) { fight->handleReply(reply); },
               {.success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "openBattleTower"});
    addService("openTowerShop", TowerCmd::OPEN_TOWER_SHOP,
               [this](const Reply& reply) { setArticles(reply.value["shopListVO"], readArticle); });
    // Fills the pages from the default record, so that the list has its rows before the first
    // reply.
    updateFloorList();
}

void TowerModel::onOpened(const Reply& reply) {
    const auto info = reply.value["babelTowerInfoVO"].to<TowerBattleInfoData>();
    // The refusal is checked first, so the player sees it even if the record is missing. In both
    // cases the old state remains.
    if (!reply.acceptedOrShowRefusal() || !info)
        return;
    babelTowerInfoVO = info;
    announceEnemies(info->current_enemy_id);
    dispatch("fillAllRoleInfoData");
    dispatch("updateTowerCoins");
    updateFloorList();
    // The prices belong to the floor, so they have to be looked up again with each loaded record.
    nowTowerResetGold = DataManager::getResetFloorGold(info->current_floor);
}

void TowerModel::announceEnemies(int group) {
    dispatch("setTowerMainEnemyCardsData", DataManager::getTowerMainEnemyByID(group));
}

void TowerModel::updateFloorList() {
    constexpr int PAGES = TowerFloorItemData::PAGE_COUNT, FLOORS = TowerFloorItemData::FLOORS_PER_PAGE;
    // With five floors per page and current_floor 13, 12 floors are won: page 2 has 12 - 10 = 2
    // cleared floors and is next, page 1 is clamped to 5 and page 3 to 0.
    const int wonFloors =
        babelTowerInfoVO->is_top == 1 ? PAGES * FLOORS : babelTowerInfoVO->current_floor - 1;
    std::vector<Ref<TowerFloorItemData>> pages;
    for (int page = PAGES - 1; page >= 0; --page) {
        pages.push_back(make<TowerFloorItemData>());
        pages.back()->floorPart = page;
        pages.back()->floorClearNum = std::clamp(wonFloors - page * FLOORS, 0, FLOORS);
        // Floor 0 gives -1 won floors, and -1 / 5 is 0 in C++, so without the first test the
        // lowest page would be marked. On the top, the quotient is PAGES, which matches no page.
        pages.back()->isNext = wonFloors >= 0 && wonFloors / FLOORS == page;
    }
    allTowerFloorCollection->replaceAll(pages);
    // Comes after the new rows, because the view answers by scrolling to one of them.
    dispatch("updateListItemPosition");
}

void TowerModel::onResetPrice(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return;
    const int type = reply.value["type"].toInt();
    const auto confirmReset = [this](const std::string& question) {
        CustomAlert::confirm(question, this, [this] { dispatch("resetTowerFloorRequest"); });
    };
    if (type == TowerCmd::TOKEN)
        confirmReset(text("tower_alert6"));
    else if (type == TowerCmd::GOLD && nowTowerResetGold)
        confirmReset(text("tower_alert7") + std::to_string(nowTowerResetGold->reset_floor_gold) +
                     text("tower_alert8"));
}

void TowerModel::onReset(const Reply& reply) {
    showMessageOf(reply);
    // The record still describes the tower before the reset, so it is loaded again.
    request("openBattleTower");
}

void TowerModel::onEnemiesReplaced(const Reply& reply) {
    showMessageOf(reply);
    announceEnemies(reply.value["new_npc_id"].toInt());
}

void TowerModel::onTicketBought() {
    showNotice("tower_alert9");
    // Counted here, because this handler reads no new number from a reply.
    ++babelTowerInfoVO->challenge_ticket;
    dispatch("fillAllRoleInfoData");
}

void TowerModel::onArticleBought(const Reply& reply) {
    onBought(reply);
    // onBought() gets refused replies too, but only an accepted purchase takes coins away.
    if (!reply.accepted())
        return;
    babelTowerInfoVO->btc_money -= static_cast<int>(itemPrice);
    dispatch("fillAllRoleInfoData");
    dispatch("updateTowerCoins");
}

}  // namespace game::tower
