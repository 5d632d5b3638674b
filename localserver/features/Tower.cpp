// The tower with its fifty floors, and the shop for its coins. After a victory, the next fight costs nothing.
// For any other fight, the player uses the free fight of the day, or a ticket.
#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/TowerResetGoldData.h"
#include "game/records/common/TowerShopData.h"
#include "game/records/tower/TowerFloorItemData.h"
#include "game/records/tower/TowerRewardData.h"
#include "localserver/battle/Battle.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Goods.h"
#include "localserver/player/Rewards.h"
#include "localserver/rooms/CardDraw.h"

namespace localserver {

using game::DataManager;
using game::TowerCmd;

namespace {

constexpr int FLOORS_PER_PAGE = game::TowerFloorItemData::FLOORS_PER_PAGE,
              TOP_FLOOR = FLOORS_PER_PAGE * game::TowerFloorItemData::PAGE_COUNT;
/// After a player has reached the top, he can begin again. Then the guards of each floor are as strong as if
/// the floor were EXTRA_GUARD_FLOORS higher, but at most as on floor MAX_GUARD_FLOOR. They also bring more
/// coins.
constexpr int EXTRA_GUARD_FLOORS = 25, MAX_GUARD_FLOOR = 60;
constexpr int FREE_FIGHTS_PER_DAY = 1, FIRST_TICKETS = 2, TICKET_PRICE = 30;

bool isBossFloor(int floor) {
    return floor % FLOORS_PER_PAGE == 0;
}

// Returns a number that is higher for stronger groups of enemies.
int strengthOf(const game::TowerMainEnemyData& group) {
    int strength = 0;
    for (const int id : {group.enemy_first_id, group.enemy_second_id, group.enemy_third_id})
        strength += DataManager::getCardByID(id)->hp + 2 * DataManager::getCardByID(id)->damage;
    return strength;
}

// Returns the id of a random group of enemies for this floor, other than the previous one. Higher floors have
// stronger groups.
int randomGroup(int floor, int previousGroup) {
    std::vector<std::pair<int, int>> groups;
    for (const auto& [id, group] : DataManager::towerMainEnemyMap)
        groups.emplace_back(strengthOf(*group), id);
    std::ranges::sort(groups);
    const std::size_t choiceCount = std::min<std::size_t>(groups.size(), 4);
    const std::size_t weakest =
        (groups.size() - choiceCount) * static_cast<std::size_t>(floor - 1) / (TOP_FLOOR - 1);
    int group = previousGroup;
    while (group == previousGroup)
        group = groups[weakest + randomGenerator()() % choiceCount].second;
    return group;
}

// Moves the player to this floor and chooses its enemies.
void goToFloor(Value progress, int floor) {
    progress.set("current_floor", floor);
    progress.set("current_enemy_id", randomGroup(floor, progress["current_enemy_id"].toInt()));
}

/// The player's progress in the tower, with the field names that the client knows.
Value progressOf(Player& player) {
    Value progress = player.own("tower");
    if (!progress.has("current_floor")) {
        goToFloor(progress, 1);
        progress.set("challenge_ticket", FIRST_TICKETS);
    }
    return progress;
}

int freeFightsLeft(const Server& server, Player& player) {
    return std::max(0, FREE_FIGHTS_PER_DAY - ownToday(server, player, "towerFights")["free"].toInt());
}

Value towerReply(const Server& server, Player& player) {
    Value progress = progressOf(player);
    // If the server was stopped during a fight, the player can repeat this fight without paying.
    if (progress["isFighting"].toBool() && !Battle::of(player)) {
        progress.set("isFighting", false);
        progress.set("alive_status", 1);
    }
    Value info = {{"free_num", freeFightsLeft(server, player)}, {"kit_display", Value::object({})}};
    for (const char* field :
         {"current_floor", "current_enemy_id", "btc_money", "challenge_ticket", "alive_status", "is_top"})
        info.set(field, progress[field].toInt());
    return {{"babelTowerInfoVO", info}};
}

// Fights -------------------------------------------------------------------------------------------------

// Returns the floor that decides how strong the guards are and how many coins they bring. For a player who
// has been at the top, it is higher than the real floor.
int guardFloor(Player& player, int floor) {
    return player.own("tower")["returns"].toBool() ? std::min(floor + EXTRA_GUARD_FLOORS, MAX_GUARD_FLOOR)
                                                   : floor;
}

Fighter makeGuard(Player& player) {
    const Value progress = progressOf(player);
    const int floor = progress["current_floor"].toInt();
    const bool isBoss = isBossFloor(floor);
    const auto group = DataManager::getTowerMainEnemyByID(progress["current_enemy_id"].toInt());
    Fighter guard = simulatedFighter("第" + std::to_string(floor) + (isBoss ? "层塔主" : "层守将"),
                                     2 + guardFloor(player, floor) * 7 / 5 + (isBoss ? 4 : 0));
    const int groupCards[] = {group->enemy_first_id, group->enemy_second_id, group->enemy_third_id};
    guard.deck.insert(guard.deck.begin(), std::begin(groupCards), std::end(groupCards));
    return guard;
}

// Returns the cards that the player turns over after a victory. The client announces three rewards: on a boss
// floor, the player wins all of them. On any other floor, he wins only one card, and half of the cards bring
// only silver.
CardDeal cardsFor(Player& player, int floor) {
    const auto row = DataManager::getTowerRewardDataByID((floor - 1) / FLOORS_PER_PAGE + 1);
    const auto silverCard = [&player](int silver) {
        return std::to_string(withGuildBonus(player, Guild::Tech::SILVER, silver)) + "|S";
    };
    std::vector<std::string> drops{row->firstTxt + "|M", silverCard(Value(row->secondTxt).toInt()),
                                   std::to_string(row->thirdItem) + "|i"};
    if (isBossFloor(floor)) {
        const int rewardCount = static_cast<int>(drops.size());
        return {.drops = std::move(drops), .recipients = {{player.id, rewardCount}}, .winsFirstDrops = true};
    }
    for (const int divisor : {4, 5, 10})
        drops.push_back(silverCard(floor * 400 / divisor + 100));
    return {.drops = std::move(drops), .recipients = {{player.id, 1}}};
}

void completeFloor(Server& server, Player& player, int floor) {
    Value progress = progressOf(player);
    addToField(progress, "btc_money", 10 + guardFloor(player, floor) * 5);
    progress.set("alive_status", 1);
    player.recordDeed(Deed::ClimbedTower, floor);
    dealCards(server, cardsFor(player, floor));
    if (floor == TOP_FLOOR)
        progress.set("is_top", 1);
    else
        goToFloor(progress, floor + 1);
}

// Takes the price of a fight, if it costs anything. Returns false if the player has neither a free fight nor
// a ticket.
bool payForFight(const Server& server, Player& player) {
    Value progress = progressOf(player);
    if (progress["alive_status"].toInt() != 0)
        return true;
    if (freeFightsLeft(server, player) > 0)
        return addToField(ownToday(server, player, "towerFights"), "free") > 0;
    return progress["challenge_ticket"].toInt() > 0 && addToField(progress, "challenge_ticket", -1) >= 0;
}

void startTowerFight(Server& server, Player& player, int floor) {
    Value progress = progressOf(player);
    refuseIf(progress["is_top"].toInt() == 1, "您已到达通天塔顶层");
    refuseIf(floor != progress["current_floor"].toInt(), "请先通过下面的楼层");
    Battle::refuseUnlessReady(player);
    refuseIf(!payForFight(server, player), "通天塔门票不足");
    progress.set("alive_status", 0);
    progress.set("isFighting", true);
    Battle::start(server, {.key = "BTTOWER",
                           .attackers = {fighterOf(player)},
                           .defenders = {makeGuard(player)},
                           .giveReward = [&server, floor](Player& fighter, bool hasWon) {
                               progressOf(fighter).set("isFighting", false);
                               // The player may have returned to the first floor during the fight. Then the
                               // victory brings nothing.
                               if (hasWon && progressOf(fighter)["current_floor"].toInt() == floor)
                                   completeFloor(server, fighter, floor);
                           }});
}

// What costs gold or coins -------------------------------------------------------------------------------

int currentFloor(Player& player) {
    return progressOf(player)["current_floor"].toInt();
}

Value returnToFirstFloor(Player& player) {
    refuseIf(currentFloor(player) == 1, "您已经在第一层");
    if (player.itemCount(Item::RESET_TOKEN) > 0)
        player.addItem(Item::RESET_TOKEN, -1);
    else
        player.pay("gold", DataManager::getResetFloorGold(currentFloor(player))->reset_floor_gold);
    Value progress = progressOf(player);
    if (progress["is_top"].toInt() == 1)
        progress.set("returns", true);
    progress.set("is_top", 0);
    goToFloor(progress, 1);
    return result(1, "通天塔已重置");
}

Value replaceEnemies(Player& player) {
    Value progress = progressOf(player);
    refuseIf(progress["is_top"].toInt() == 1, "您已到达通天塔顶层");
    player.pay("gold", DataManager::getResetFloorGold(currentFloor(player))->npc_need_gold);
    goToFloor(progress, currentFloor(player));
    return Value::object(
        {{"actionResult", result(1, "新的敌人已经就位")}, {"new_npc_id", progress["current_enemy_id"]}});
}

void buyTicket(Player& player) {
    player.pay("gold", TICKET_PRICE);
    addToField(progressOf(player), "challenge_ticket");
}

// Lists the articles of the shop, the cheapest first.
Value listArticles() {
    std::vector<Value> articles;
    for (const auto& [id, article] : DataManager::towerShopItemMap)
        articles.push_back(Value::object(
            {{"item_id", id}, {"need_money", article->need_money}, {"shop_type", article->shop_type}}));
    std::ranges::stable_sort(articles, {},
                             [](const Value& article) { return article["need_money"].toInt(); });
    return {{"shopListVO", articles}};
}

Value buyTowerArticle(Player& player, const Value& request) {
    const auto found = DataManager::towerShopItemMap.find(request["item_id"].toInt());
    refuseIf(found == DataManager::towerShopItemMap.end(), NOT_SOLD_MESSAGE);
    const auto& [id, article] = *found;
    const Goods goods{{article->shop_type == CARD ? CARD : ITEM, id}, article->need_money};
    return sell(player, goods, request["num"].toInt(), [&player](int coins) {
        Value progress = progressOf(player);
        refuseIf(progress["btc_money"].toInt() < coins, "通天塔币不足");
        addToField(progress, "btc_money", -coins);
    });
}

}  // namespace

void tower(Server& server) {
    server.on(TowerCmd::OPEN_BABELTOWER, towerReply);
    server.on(TowerCmd::FIGHT_TOWER_NPC, startTowerFight, "floor_id");
    server.on(TowerCmd::PRE_RESET_TOWER_FLOOR, [](Player& player) {
        return Value::object(
            {{"type", player.itemCount(Item::RESET_TOKEN) > 0 ? TowerCmd::TOKEN : TowerCmd::GOLD}});
    });
    server.on(TowerCmd::RESET_TOWER_FLOOR, returnToFirstFloor);
    server.on(TowerCmd::RESET_TOWER_NPC, replaceEnemies);
    server.on(TowerCmd::BUY_TICKET, buyTicket);
    server.on(TowerCmd::OPEN_TOWER_SHOP, listArticles);
    server.on(TowerCmd::BUY_SHOP_ITEM, buyTowerArticle);
}

}  // namespace localserver
