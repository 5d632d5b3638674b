#include "game/modules/tower/TowerModel.h"

#include <algorithm>

#include "game/base/Say.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/tower/TowerFloorItemData.h"

namespace game::tower {

namespace {

Ref<TowerShopItemData> readArticle(const Value& entry) {
    constexpr int ITEM = 2;
    const auto article = make<TowerShopItemData>();
    const bool isItem = entry["shop_type"].toInt() == ITEM;
    (isItem ? offerItem : offerCard)(*article, entry["item_id"].toInt());
    article->shop_type = entry["shop_type"].toInt();
    article->need_money = entry["need_money"].toInt();
    return article;
}

}  // namespace

void TowerModel::initialize() {
    const ServiceOptions spends{.once = true, .asksAgain = "openBattleTower"};
    addService("openBattleTower", TowerCmd::DEST, TowerCmd::OPEN_BABELTOWER, &TowerModel::onOpened);
    addService("preResetTowerFloor", TowerCmd::DEST, TowerCmd::PRE_RESET_TOWER_FLOOR,
               &TowerModel::onResetOffered);
    addService("resetTowerFloor", TowerCmd::DEST, TowerCmd::RESET_TOWER_FLOOR, &TowerModel::onReset, spends);
    addService("resetTowerNPC", TowerCmd::DEST, TowerCmd::RESET_TOWER_NPC, &TowerModel::onNewEnemies, spends);
    addService("buyTicket", TowerCmd::DEST, TowerCmd::BUY_TICKET, &TowerModel::onTicket, spends);
    addService("buyShopItem", TowerCmd::DEST, TowerCmd::BUY_SHOP_ITEM, &TowerModel::onArticle,
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "openBattleTower"});
    addService("fightTowerNpc", TowerCmd::DEST, TowerCmd::FIGHT_TOWER_NPC,
               [this](const Reply& reply) { fight->answer(reply); },
               {.success = SuccessIf::NotZero, .once = true, .asksAgain = "openBattleTower"});
    addService("openTowerShop", TowerCmd::DEST, TowerCmd::OPEN_TOWER_SHOP,
               [this](const Reply& reply) { showArticles(reply.value["shopListVO"], readArticle); });
    showFloors();
}

void TowerModel::onOpened(const Reply& reply) {
    const auto info = reply.value["babelTowerInfoVO"].to<TowerBattleInfoData>();
    if (!reply.acceptedOrTold() || !info)
        return;
    babelTowerInfoVO = info;
    tellOfEnemies(info->current_enemy_id);
    dispatch("fillAllRoleInfoData");
    dispatch("updateTowerCoins");
    showFloors();
    nowTowerResetGold = DataManager::getResetFloorGold(info->current_floor);
}

void TowerModel::tellOfEnemies(int group) {
    dispatch("setTowerMainEnemyCardsData", DataManager::getTowerMainEnemyByID(group));
}

void TowerModel::showFloors() {
    constexpr int PARTS = TowerFloorItemData::PARTS, FLOORS = TowerFloorItemData::FLOORS;
    const int won = babelTowerInfoVO->is_top == 1 ? PARTS * FLOORS : babelTowerInfoVO->current_floor - 1;
    std::vector<Ref<TowerFloorItemData>> parts;
    for (int part = PARTS - 1; part >= 0; --part) {
        parts.push_back(make<TowerFloorItemData>());
        parts.back()->floorPart = part;
        parts.back()->floorClearNum = std::clamp(won - part * FLOORS, 0, FLOORS);
        parts.back()->isNext = won >= 0 && won / FLOORS == part;
    }
    allTowerFloorCollection->replaceAll(parts);
    dispatch("updateListItemPosition");
}

void TowerModel::onResetOffered(const Reply& reply) {
    const Value type = reply.value["type"];
    const auto ask = [this](const std::string& question) {
        CustomAlert::confirm(question, this, [this] { dispatch("resetTowerFloorRequest"); });
    };
    if (!reply.acceptedOrTold() || type.isNone())
        return;
    if (type.toInt() == TowerCmd::TOKEN)
        ask(text("tower_alert6"));
    else if (type.toInt() == TowerCmd::GOLD && nowTowerResetGold)
        ask(text("tower_alert7") + std::to_string(nowTowerResetGold->reset_floor_gold) +
            text("tower_alert8"));
}

void TowerModel::onReset(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    sayMessageOf(reply);
    request("openBattleTower");
}

void TowerModel::onNewEnemies(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    sayMessageOf(reply);
    tellOfEnemies(reply.value["new_npc_id"].toInt());
}

void TowerModel::onTicket(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    say("tower_alert9");
    ++babelTowerInfoVO->challenge_ticket;
    dispatch("fillAllRoleInfoData");
}

void TowerModel::onArticle(const Reply& reply) {
    onBought(reply);
    if (!reply.accepted())
        return;
    babelTowerInfoVO->btc_money -= static_cast<int>(itemPrice);
    dispatch("fillAllRoleInfoData");
    dispatch("updateTowerCoins");
}

void TowerModel::onDispose() {
    fight->dispose();
    ArticleShopModel::onDispose();
}

}  // namespace game::tower
