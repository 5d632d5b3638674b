// The tower with its fifty floors, and the shop for its coins. After a victory, the next fight costs nothing.
// After a defeat, the player uses the free fight of the day, or a ticket.
#include <algorithm>

#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/common/TowerResetGoldData.h"
#include "game/records/common/TowerShopData.h"
#include "game/records/tower/TowerFloorItemData.h"
#include "game/records/tower/TowerRewardData.h"
#include "localserver/battle/Battle.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Goods.h"
#include "localserver/rooms/CardDraw.h"

namespace localserver {

using Cmd = game::TowerCmd;
using game::DataManager;

namespace {

constexpr int FLOORS = game::TowerFloorItemData::FLOORS, TOP = FLOORS * game::TowerFloorItemData::PARTS;
/// After a player has reached the top and begins again, the guards are as strong as those this many floors
/// higher, and bring more coins. They are never stronger than on floor MAX_GUARD_FLOOR.
constexpr int FURTHER_UP = 25, HIGHEST_GUARD = 60;
constexpr int FREE_FIGHTS = 1, FIRST_TICKETS = 2, TICKET_PRICE = 30;
/// With this item, the player can begin again at the first floor without paying gold.
constexpr int RESET_TOKEN = 1111112;

// Returns a number that is higher for stronger groups of enemies.
int strengthOf(const game::TowerMainEnemyData& group) {
    int strength = 0;
    for (const int id : {group.enemy_first_id, group.enemy_second_id, group.enemy_third_id})
        strength += DataManager::getCardByID(id)->hp + 2 * DataManager::getCardByID(id)->damage;
    return strength;
}

// Returns the id of a random group of enemies for this floor, other than the previous one. Higher floors have
// stronger groups.
int groupFor(int floor, int former) {
    std::vector<std::pair<int, int>> groups;
    for (const auto& [id, group] : DataManager::towerMainEnemyMap)
        groups.emplace_back(strengthOf(*group), id);
    std::ranges::sort(groups);
    const std::size_t choice = std::min<std::size_t>(groups.size(), 4);
    const std::size_t weakest = (groups.size() - choice) * static_cast<std::size_t>(floor - 1) / (TOP - 1);
    int group = former;
    while (group == former)
        group = groups[weakest + chance()() % choice].second;
    return group;
}

// Moves the player to this floor and chooses its enemies.
void stepTo(Value climb, int floor) {
    climb.set("current_floor", floor);
    climb.set("current_enemy_id", groupFor(floor, climb["current_enemy_id"].toInt()));
}

/// The player's progress in the tower, with the field names that the client knows.
Value climbOf(Player& player) {
    Value climb = player.own("tower");
    if (!climb.has("current_floor")) {
        stepTo(climb, 1);
        climb.set("challenge_ticket", FIRST_TICKETS);
    }
    return climb;
}

int freeFights(const Server& server, Player& player) {
    return std::max(0, FREE_FIGHTS - ownToday(server, player, "towerFights")["free"].toInt());
}

Value open(const Server& server, Player& player) {
    Value climb = climbOf(player);
    // If the server was stopped during a fight, the player can repeat this fight without paying.
    if (climb["isFighting"].toBool() && !Battle::of(player)) {
        climb.set("isFighting", false);
        climb.set("alive_status", 1);
    }
    Value info =
        Value::object({{"free_num", freeFights(server, player)}, {"kit_display", Value::object({})}});
    for (const char* field :
         {"current_floor", "current_enemy_id", "btc_money", "challenge_ticket", "alive_status", "is_top"})
        info.set(field, climb[field].toInt());
    return Value::object({{"babelTowerInfoVO", info}});
}

// Fights ------------------------------------------------------------------------------------------------------

// Returns the floor that decides how strong the guards are and how many coins they bring. For a player who
// has been at the top, it is higher than the real floor.
int heightOf(Player& player, int floor) {
    return player.own("tower")["returns"].toBool() ? std::min(floor + FURTHER_UP, HIGHEST_GUARD) : floor;
}

Fighter guardOf(Player& player) {
    const Value climb = climbOf(player);
    const int floor = climb["current_floor"].toInt();
    const bool isBoss = floor % FLOORS == 0;
    const auto group = DataManager::getTowerMainEnemyByID(climb["current_enemy_id"].toInt());
    Fighter guard = computer("第" + std::to_string(floor) + (isBoss ? "层塔主" : "层守将"),
                             2 + heightOf(player, floor) * 7 / 5 + (isBoss ? 4 : 0));
    const int chosen[] = {group->enemy_first_id, group->enemy_second_id, group->enemy_third_id};
    guard.deck.insert(guard.deck.begin(), std::begin(chosen), std::end(chosen));
    return guard;
}

// Returns the drop for the item with this name, or silver if there is no such item.
std::string dropNamed(const std::string& name) {
    const auto& items = DataManager::itemMap;
    const auto found =
        std::ranges::find(items, name, [](const auto& item) { return item.second->item_name; });
    return found == items.end() ? "1000|S" : std::to_string(found->first) + "|i";
}

// The cards from which the player can choose one after a victory. On a boss floor, every card is one of the
// three rewards that the client announces. Other floors add cards with silver.
std::vector<std::string> dropsOf(Player& player, int floor) {
    const auto row = DataManager::getTowerRewardDataByID((floor - 1) / FLOORS + 1);
    std::vector<std::string> drops{row->firstTxt + "|M", row->secondTxt + "|S", dropNamed(row->thirdTxt)};
    if (floor % FLOORS != 0)
        for (const int share : {4, 5, 10})
            drops.push_back(
                std::to_string(withGuildTech(player, Guild::Tech::SILVER, floor * 400 / share + 100)) + "|S");
    return drops;
}

void win(Server& server, Player& player, int floor) {
    Value climb = climbOf(player);
    addTo(climb, "btc_money", 10 + heightOf(player, floor) * 5);
    climb.set("alive_status", 1);
    player.did(Deed::ClimbedTower, floor);
    dealCards(server, {.drops = dropsOf(player, floor), .hands = {{player.id, 1}}});
    if (floor == TOP)
        climb.set("is_top", 1);
    else
        stepTo(climb, floor + 1);
}

// Takes the price of a fight. Returns false if the player has neither a free fight nor a ticket.
bool payFight(const Server& server, Player& player) {
    Value climb = climbOf(player);
    if (climb["alive_status"].toInt() != 0)
        return true;
    if (freeFights(server, player) > 0)
        return addTo(ownToday(server, player, "towerFights"), "free") > 0;
    return climb["challenge_ticket"].toInt() > 0 && addTo(climb, "challenge_ticket", -1) >= 0;
}

Value fight(Server& server, Player& player, int floor) {
    Value climb = climbOf(player);
    if (climb["is_top"].toInt() == 1)
        return result(0, "您已到达通天塔顶层");
    if (floor != climb["current_floor"].toInt())
        return result(0, "请先通过下面的楼层");
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    if (!payFight(server, player))
        return result(0, "通天塔门票不足");
    climb.set("alive_status", 0);
    climb.set("isFighting", true);
    Battle::start(server, {.key = "BTTOWER",
                           .attackers = {fighterOf(player)},
                           .defenders = {guardOf(player)},
                           .reward = [&server, floor](Player& who, bool won) {
                               climbOf(who).set("isFighting", false);
                               // The player may have returned to the first floor during the fight. Then the
                               // victory brings nothing.
                               if (won && climbOf(who)["current_floor"].toInt() == floor)
                                   win(server, who, floor);
                           }});
    return result(1);
}

// What costs gold or coins ------------------------------------------------------------------------------------

int floorOf(Player& player) {
    return climbOf(player)["current_floor"].toInt();
}

Value reset(Player& player) {
    if (floorOf(player) == 1)
        return result(0, "您已经在第一层");
    if (player.items(RESET_TOKEN) > 0)
        player.addItem(RESET_TOKEN, -1);
    else if (!player.spend("gold", DataManager::getResetFloorGold(floorOf(player))->reset_floor_gold))
        return result(0, tooLittle("gold"));
    Value climb = climbOf(player);
    if (climb["is_top"].toInt() == 1)
        climb.set("returns", true);
    climb.set("is_top", 0);
    stepTo(climb, 1);
    return result(1, "通天塔已重置");
}

Value drawEnemies(Player& player) {
    Value climb = climbOf(player);
    if (climb["is_top"].toInt() == 1)
        return refused("您已到达通天塔顶层");
    if (!player.spend("gold", DataManager::getResetFloorGold(floorOf(player))->npc_need_gold))
        return refused(tooLittle("gold"));
    stepTo(climb, floorOf(player));
    return Value::object(
        {{"actionResult", result(1, "新的敌人已经就位")}, {"new_npc_id", climb["current_enemy_id"]}});
}

Value buyTicket(Player& player) {
    if (!player.spend("gold", TICKET_PRICE))
        return result(0, tooLittle("gold"));
    addTo(climbOf(player), "challenge_ticket");
    return result(1);
}

// Lists the articles of the shop, the cheapest first.
Value listArticles() {
    std::vector<Value> articles;
    for (const auto& [id, article] : DataManager::towerShopItemMap)
        articles.push_back(Value::object(
            {{"item_id", id}, {"need_money", article->need_money}, {"shop_type", article->shop_type}}));
    std::ranges::stable_sort(articles, {}, [](const Value& one) { return one["need_money"].toInt(); });
    return Value::object({{"shopListVO", articles}});
}

Value buyArticle(Player& player, const Value& request) {
    const auto found = DataManager::towerShopItemMap.find(request["item_id"].toInt());
    if (found == DataManager::towerShopItemMap.end())
        return result(0, NOT_SOLD);
    const auto& [id, article] = *found;
    const Goods goods{article->shop_type == CARD ? CARD : ITEM, id, article->need_money};
    return sell(player, goods, request["num"].toInt(), [&player](int coins) {
        Value climb = climbOf(player);
        if (climb["btc_money"].toInt() < coins)
            return "通天塔币不足";
        addTo(climb, "btc_money", -coins);
        return "";
    });
}

}  // namespace

void tower(Server& server) {
    server.on(Cmd::DEST, Cmd::OPEN_BABELTOWER, [&](Player& player) { return open(server, player); });
    server.on(Cmd::DEST, Cmd::FIGHT_TOWER_NPC, [&](Player& player, const Value& request) {
        return fight(server, player, request["floor_id"].toInt());
    });
    server.on(Cmd::DEST, Cmd::PRE_RESET_TOWER_FLOOR, [](Player& player) {
        return Value::object({{"type", player.items(RESET_TOKEN) > 0 ? Cmd::TOKEN : Cmd::GOLD}});
    });
    server.on(Cmd::DEST, Cmd::RESET_TOWER_FLOOR, reset);
    server.on(Cmd::DEST, Cmd::RESET_TOWER_NPC, drawEnemies);
    server.on(Cmd::DEST, Cmd::BUY_TICKET, buyTicket);
    server.on(Cmd::DEST, Cmd::OPEN_TOWER_SHOP, listArticles);
    server.on(Cmd::DEST, Cmd::BUY_SHOP_ITEM, buyArticle);
}

}  // namespace localserver
