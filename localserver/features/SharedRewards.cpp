// Rewards that every player can claim when the players of the server have reached a common goal.
//
// The rewards for VIP levels can be claimed once. All other goals begin again every week: the simulated
// players make the same progress on each day of the week, and what the real players do is added to it.
#include <ranges>

#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Qualities.h"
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
// The reward of a VIP level can be claimed when this number of players has the level. The first number is for
// level 1. From FIRST_NAMED_VIP_LEVEL on, each player who has the level brings a separate reward, which shows
// his name.
constexpr int PLAYERS_NEEDED[] = {60, 40, 25, 15, 10, 6};
// How many simulated players have at least this VIP level. The first number is for level 1. The strongest
// players have the highest levels.
constexpr int SIMULATED_VIP_PLAYERS[MAX_REWARDED_VIP_LEVEL] = {75, 55, 40, 28, 18, 10, 4, 2};

// A goal with several targets, for example a number of found cards.
struct SharedGoal {
    const char* type;
    const char* name;
    /// What brings progress, if `DeedEvent::detail` has the value `detail`.
    Deed deed;
    int detail;
    /// The progress that the simulated players make.
    int progressPerDay;
    std::vector<int> targets;
};
const std::vector<SharedGoal> GOALS{{"xb", "全服寻宝", Deed::WonTreasureCave, 0, 120, {200, 500, 800}},
                                    {"pc", "紫卡降临", Deed::GotCard, PURPLE_QUALITY, 16, {20, 60, 100}},
                                    {"yc", "橙卡降临", Deed::GotCard, ORANGE_QUALITY, 4, {5, 15, 25}},
                                    {"fb", "首充同乐", Deed::MadeFirstPayment, 0, 11, {10, 40, 65}}};

// Returns the number of the day since the weekly goals began again, from 1 to 7. They do so every Thursday.
int dayOfRound(const Server& server) {
    return today(server) % 7 + 1;
}

// The weekly goals begin again when this number changes.
int weekOf(const Server& server) {
    return today(server) / 7;
}

// Returns the progress that the real players have made this week, by the type of the goal.
Value progressOfPlayers(Server& server) {
    Value savedData = server.players.sharedData("sharedGoals");
    if (savedData["week"].toInt() != weekOf(server)) {
        savedData.set("week", weekOf(server));
        savedData.set("progress", Value::object());
    }
    return savedData["progress"];
}

std::string rewardKey(const std::string& type, int level, int isExtra, int personId) {
    return type + "/" + std::to_string(level) + "/" + std::to_string(isExtra) + "/" +
           std::to_string(personId);
}

// Returns only those rewards of this list that belong to VIP levels.
Value vipRewardsIn(const Value& takenRewards) {
    Value vipRewards = Value::object();
    for (const auto& [key, isTaken] : takenRewards.members())
        if (key.starts_with("vip/"))
            vipRewards.set(key, isTaken);
    return vipRewards;
}

/// All shared rewards, with the state that each has for this player.
class PlayerRewards {
public:
    PlayerRewards(Server& server, Player& player)
        : server(server), player(player), day(dayOfRound(server)), savedData(player.own("shares")) {
        if (savedData["week"].toInt() != weekOf(server)) {
            savedData.set("week", weekOf(server));
            savedData.set("taken", vipRewardsIn(savedData["taken"]));
        }
    }

    Value makeVipGroups() {
        Value groups = Value::array();
        for (int level = 1; level <= MAX_REWARDED_VIP_LEVEL; ++level) {
            const bool isNamed = level >= FIRST_NAMED_VIP_LEVEL;
            const int playersNeeded = isNamed ? 1 : PLAYERS_NEEDED[level - 1];
            const std::vector<Ref<Player>> realPlayers = playersWithVipLevel(level);
            const int simulatedCount = SIMULATED_VIP_PLAYERS[level - 1];
            const int playerCount = simulatedCount + static_cast<int>(realPlayers.size());
            Value freeRewards = Value::array(), extraRewards = Value::array();
            const auto addReward = [&](int personId, const std::string& name) {
                const bool isReached = playerCount >= playersNeeded;
                freeRewards.append(
                    makeRow("vip", level, 0, personId, name, isReached, createReward("S", 2000 * level)));
                extraRewards.append(makeRow("vip", level, 1, personId, name,
                                            isReached && player.number("vip_lv") >= EXTRA_REWARD_VIP_LEVEL,
                                            createReward("item", level, Item::STONE_2)));
            };
            if (isNamed) {
                for (const Ref<Player>& realPlayer : realPlayers)
                    addReward(realPlayer->id, realPlayer->name());
                for (const SimulatedPlayer& simulatedPlayer :
                     simulatedPlayers() | std::views::take(simulatedCount))
                    addReward(simulatedPlayer.id, simulatedPlayer.name);
            } else
                addReward(0, "");
            groups.append({{"cur", playerCount},
                           {"lv", level},
                           {"num", playersNeeded},
                           {"type", "vip"},
                           {"free", freeRewards},
                           {"tax", extraRewards}});
        }
        return groups;
    }

    Value makeGoalGroups() {
        Value groups = Value::array();
        for (const SharedGoal& goal : GOALS) {
            const int progress = day * goal.progressPerDay + progressOfPlayers(server)[goal.type].toInt();
            Value entries = Value::array();
            for (const int target : goal.targets) {
                Value row = makeRow(goal.type, target, 0, 0, "", progress >= target,
                                    createReward("item", 1, Item::GOLD_PACK_TICKET));
                row.set("cur", progress);
                row.set("num", target);
                entries.append(row);
            }
            groups.append(Value::object({{"name", goal.name},
                                         {"time_str", "每周四 00:00 重置"},
                                         {"type", goal.type},
                                         {"reward", entries}}));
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
    std::vector<Ref<Player>> playersWithVipLevel(int level) const {
        std::vector<Ref<Player>> found;
        std::ranges::copy_if(server.players.all(), std::back_inserter(found),
                             [level](const Ref<Player>& one) { return one->number("vip_lv") >= level; });
        return found;
    }

    Value makeRow(const std::string& type, int level, int isExtra, int personId, const std::string& name,
                  bool isReached, const Value& reward) {
        const std::string key = rewardKey(type, level, isExtra, personId);
        const int state = savedData["taken"].has(key) ? VipShareFreeListVO::TAKEN
                          : isReached                 ? VipShareFreeListVO::READY
                                                      : VipShareFreeListVO::NOT_YET;
        return rowsByKey[key] = {
                   {"reward", Value::array({reward})}, {"get", state}, {"name", name}, {"user_id", personId}};
    }

    Server& server;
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
    server.players.addDeedListener([&](Player&, const DeedEvent& done) {
        for (const SharedGoal& goal : GOALS)
            if (goal.deed == done.deed && goal.detail == done.detail)
                addToField(progressOfPlayers(server), goal.type, done.times);
    });
    server.on(BlissCmd::OPEN_BLISS, [&](Player& player) {
        PlayerRewards playerRewards(server, player);
        return successReply(
            {{"listVO", playerRewards.makeVipGroups()}, {"otherList", playerRewards.makeGoalGroups()}});
    });
    server.on(BlissCmd::GET_SHARE_REWARD, [&](Player& player, const Value& request) {
        return PlayerRewards(server, player).claimReward(request);
    });
}

}  // namespace localserver
