// Rewards that every player can claim when the players of the server have reached a common goal. Only
// simulated players make progress towards the goals, by the same amount on each day of the week.
#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/KnownItems.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"
#include "localserver/player/Welfare.h"

namespace localserver {

using game::BlissCmd;
using game::VipShareFreeListVO;

namespace {

// Every VIP level up to MAX_REWARDED_VIP_LEVEL has a reward for all players, and an extra one for players who
// have at least EXTRA_REWARD_VIP_LEVEL themselves.
constexpr int MAX_REWARDED_VIP_LEVEL = 8, FIRST_NAMED_VIP_LEVEL = 7, EXTRA_REWARD_VIP_LEVEL = 2;
// The reward of a VIP level can be claimed when more players than this number have the level. The first
// number is for level 1. From FIRST_NAMED_VIP_LEVEL on, each player who has the level brings a separate
// reward, which shows his name.
constexpr int PLAYERS_TO_EXCEED[] = {60, 40, 25, 15, 10, 6};

// A goal with several targets, for example a number of found cards.
struct SharedGoal {
    const char* type;
    const char* name;
    int progressPerDay;
    std::vector<int> targets;
};
const std::vector<SharedGoal> GOALS{{"xb", "全服寻宝", 120, {200, 500, 800}},
                                    {"pc", "紫卡降临", 16, {20, 60, 100}},
                                    {"yc", "橙卡降临", 4, {5, 15, 25}},
                                    {"fb", "首充同乐", 11, {10, 40, 65}}};

// Returns the number of the day since all goals began again, from 1 to 7. They begin again every Thursday.
int dayOfRound(const Server& server) {
    return today(server) % 7 + 1;
}

std::string rewardKey(const std::string& type, int level, int isExtra, int personId) {
    return type + "/" + std::to_string(level) + "/" + std::to_string(isExtra) + "/" +
           std::to_string(personId);
}

/// All shared rewards, with the state that each has for this player.
class PlayerRewards {
public:
    PlayerRewards(const Server& server, Player& player)
        : player(player), day(dayOfRound(server)), savedData(player.own("shares")) {
        if (const int week = today(server) / 7; savedData["week"].toInt() != week) {
            savedData.set("week", week);
            savedData.set("taken", Value::object());
        }
    }

    Value makeVipGroups() {
        Value groups = Value::array();
        for (int level = 1; level <= MAX_REWARDED_VIP_LEVEL; ++level) {
            const bool isNamed = level >= FIRST_NAMED_VIP_LEVEL;
            const int playersToExceed = isNamed ? 1 : PLAYERS_TO_EXCEED[level - 1];
            const int playerCount = isNamed ? 2 : 8 * day + 70 / level;
            Value freeRewards = Value::array(), extraRewards = Value::array();
            const auto addReward = [&](int personId, const std::string& name) {
                const bool isReached = playerCount > playersToExceed;
                freeRewards.append(
                    makeRow("vip", level, 0, personId, name, isReached, createReward("S", 2000 * level)));
                extraRewards.append(makeRow("vip", level, 1, personId, name,
                                            isReached && player.number("vip_lv") >= EXTRA_REWARD_VIP_LEVEL,
                                            createReward("item", level, MEDIUM_STONE)));
            };
            if (isNamed)
                for (std::size_t index = 0; index < 2; ++index) {
                    const SimulatedPlayer& simulatedPlayer =
                        simulatedPlayers()[static_cast<std::size_t>(MAX_REWARDED_VIP_LEVEL - level) * 2 +
                                           index];
                    addReward(simulatedPlayer.id, simulatedPlayer.name);
                }
            else
                addReward(0, "");
            groups.append(Value::object({{"cur", playerCount},
                                         {"lv", level},
                                         {"num", playersToExceed},
                                         {"type", "vip"},
                                         {"free", freeRewards},
                                         {"tax", extraRewards}}));
        }
        return groups;
    }

    Value makeGoalGroups() {
        Value groups = Value::array();
        for (const SharedGoal& goal : GOALS) {
            Value entries = Value::array();
            for (const int target : goal.targets) {
                Value row = makeRow(goal.type, target, 0, 0, "", day * goal.progressPerDay > target,
                                    createReward("item", 1, GOLD_PACK_TICKET));
                row.set("cur", day * goal.progressPerDay);
                row.set("num", target);
                entries.append(row);
            }
            groups.append(Value::object(
                {{"name", goal.name}, {"time_str", "每周重置"}, {"type", goal.type}, {"reward", entries}}));
        }
        return groups;
    }

    Value claimReward(const Value& request) {
        const std::string key = rewardKey(request["type"].toText(), request["level"].toInt(),
                                          request["is_free"].toInt(), request["touserid"].toInt());
        makeVipGroups();
        makeGoalGroups();
        const auto found = rowsByKey.find(key);
        if (found == rowsByKey.end() || found->second["get"].toInt() != VipShareFreeListVO::READY)
            return result(
                0, found != rowsByKey.end() && savedData["taken"].has(key) ? "奖励已经领取" : "目标尚未达成");
        savedData["taken"].set(key, true);
        addRewards(player, found->second["reward"]);
        return result(1, "领取成功");
    }

    bool hasReward() {
        makeVipGroups();
        makeGoalGroups();
        return std::ranges::any_of(rowsByKey, [](const auto& entry) {
            return entry.second["get"].toInt() == VipShareFreeListVO::READY;
        });
    }

private:
    Value makeRow(const std::string& type, int level, int isExtra, int personId, const std::string& name,
                  bool isReached, const Value& reward) {
        const std::string key = rewardKey(type, level, isExtra, personId);
        const int state = savedData["taken"].has(key) ? VipShareFreeListVO::TAKEN
                          : isReached                 ? VipShareFreeListVO::READY
                                                      : VipShareFreeListVO::NOT_YET;
        return rowsByKey[key] = Value::object({{"reward", Value::array({reward})},
                                               {"get", state},
                                               {"name", name},
                                               {"user_id", personId}});
    }

    Player& player;
    const int day;
    Value savedData;
    /// The rows of all rewards, by rewardKey(). makeVipGroups() and makeGoalGroups() fill this map.
    std::map<std::string, Value> rowsByKey;
};

}  // namespace

void sharedRewards(Server& server) {
    server.on.onEnter([&](Player& player) {
        constexpr int HAS_REWARD = 1, NO_REWARD = 2;
        setWelfareState(player, WelfareEntry::Sharing,
                        PlayerRewards(server, player).hasReward() ? HAS_REWARD : NO_REWARD);
    });
    server.on(BlissCmd::DEST, BlissCmd::OPEN_BLISS, [&](Player& player) {
        PlayerRewards playerRewards(server, player);
        return successReply(
            {{"listVO", playerRewards.makeVipGroups()}, {"otherList", playerRewards.makeGoalGroups()}});
    });
    server.on(BlissCmd::DEST, BlissCmd::GET_SHARE_REWARD, [&](Player& player, const Value& request) {
        return PlayerRewards(server, player).claimReward(request);
    });
}

}  // namespace localserver
