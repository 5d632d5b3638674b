// An activity with groups of heroes who belong together. A player who owns a whole group can claim gold for
// it, once in each season.
#include "game/manager/DataManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"

namespace localserver {

using game::AdventureCmd;
using game::DataManager;

namespace {

struct Group {
    const char* name;
    int gold;
    std::vector<int> cards;
};

const Group GROUPS[] = {
    {"五虎上将", 1000, {Card::GUAN_YU, Card::ZHANG_FEI, Card::ZHAO_YUN, Card::MA_CHAO, Card::HUANG_ZHONG}},
    {"江东双姝", 200, {Card::XIAO_QIAO, Card::DA_QIAO}},
    {"桃园三结义", 500, {Card::LIU_BEI, Card::GUAN_YU, Card::ZHANG_FEI}},
    {"曹魏虎将", 600, {Card::ZHANG_LIAO, Card::XIAHOU_DUN, Card::XIAHOU_YUAN, Card::XU_CHU, Card::DIAN_WEI}}};

// Returns the kinds of units among the player's cards. All grades and forms of a hero are the same kind.
std::set<std::string> unitKindsOf(Player& player) {
    std::set<std::string> unitKinds;
    for (const Value& entry : player.own("cards")["list"])
        unitKinds.insert(DataManager::getCardByID(entry["cid"].toInt())->sub_career);
    return unitKinds;
}

// Returns for each card of the group whether the player owns it.
std::vector<bool> ownershipOf(const Group& group, Player& player) {
    const std::set<std::string> unitKinds = unitKindsOf(player);
    std::vector<bool> owned;
    for (const int card : group.cards)
        owned.push_back(unitKinds.contains(DataManager::getCardByID(card)->sub_career));
    return owned;
}

Value listGroups(const Season& season, Player& player) {
    Value groups = Value::array();
    for (const Group& group : GROUPS) {
        const std::vector<bool> owned = ownershipOf(group, player);
        Value cards = Value::array();
        for (std::size_t index = 0; index < owned.size(); ++index)
            cards.append(Value::array({group.cards[index], owned[index] ? 1 : 0}));
        const int id = groups.size() + 1;
        groups.append({{"gid", id},
                       {"name", group.name},
                       {"is_get", season.updateData(player).has(std::to_string(id)) ? 1 : 0},
                       {"reward", {{"type", "G"}, {"num", group.gold}}},
                       {"cardlist", cards}});
    }
    return successReply({{"listvo", groups}});
}

void claimGroup(const Season& season, Player& player, int id) {
    refuseIf(!season.isRunning() || id < 1 || id > std::ssize(GROUPS), "活动已经结束");
    const Group& group = GROUPS[id - 1];
    Value claimedGroups = season.updateData(player);
    refuseIf(claimedGroups.has(std::to_string(id)), "这份奖励已经领取");
    refuseIf(std::ranges::count(ownershipOf(group, player), false) > 0, "还没有集齐这组卡牌");
    claimedGroups.set(std::to_string(id), true);
    player.add("gold", group.gold);
}

}  // namespace

void cardGroups(Server& server) {
    const Season season = addActivity(
        server, {.type = ActivityType::CARD_GROUPS, .firstWeekday = 2, .days = 4, .dataKey = "cardGroups"});
    server.on(AdventureCmd::GET_QUNYING_META_LIST,
              [season](Player& player) { return listGroups(season, player); });
    server.on(AdventureCmd::GET_QUNYING_META_REWARD, [season](Player& player, const Value& request) {
        return claimGroup(season, player, request["gid"].toInt());
    });
}

}  // namespace localserver
