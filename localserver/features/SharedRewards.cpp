// Rewards that every player can claim when the players of the server have reached a common goal. Only
// simulated players make progress towards the goals: every day of the week a little more.
#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/people/Others.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Welfare.h"

namespace localserver {

using Entry = game::VipShareFreeListVO;
using game::BlissCmd;

namespace {

// Every VIP level has a reward for all players, and an extra one for players who have at least
// EXTRA_REWARD_VIP_LEVEL themselves.
constexpr int TICKET = 1111078, STONE = 1111058, HIGHEST_VIP = 8, FIRST_NAMED = 7, EXTRA_VIP = 2;
// The reward of a VIP level can be claimed when more players than this number have the level. The first
// number is for level 1. From FIRST_NAMED_VIP_LEVEL on, there is a reward for each single player with this
// level, and it shows his name.
constexpr int NEEDED[] = {60, 40, 25, 15, 10, 6};

// A goal with several targets, for example a number of found cards.
struct Goal {
    const char* type;
    const char* name;
    int aDay;
    std::vector<int> steps;
};
const std::vector<Goal> GOALS{{"xb", "全服寻宝", 120, {200, 500, 800}},
                              {"pc", "紫卡降临", 16, {20, 60, 100}},
                              {"yc", "橙卡降临", 4, {5, 15, 25}},
                              {"fb", "首充同乐", 11, {10, 40, 65}}};

// Returns 1 on the first day of the week, up to 7. The goals begin anew every week, on Thursdays.
int dayOfWeek(const Server& server) {
    return today(server) % 7 + 1;
}

std::string keyOf(const std::string& type, int level, int isExtra, int person) {
    return type + "/" + std::to_string(level) + "/" + std::to_string(isExtra) + "/" + std::to_string(person);
}

/// All shared rewards, with the state that each has for this player.
class Shares {
public:
    Shares(const Server& server, Player& player)
        : player(player), day(dayOfWeek(server)), kept(player.own("shares")) {
        if (const int week = today(server) / 7; kept["week"].toInt() != week) {
            kept.set("week", week);
            kept.set("taken", Value::object());
        }
    }

    Value vipGroups() {
        Value groups = Value::array();
        for (int level = 1; level <= HIGHEST_VIP; ++level) {
            const bool isNamed = level >= FIRST_NAMED;
            const int needed = isNamed ? 1 : NEEDED[level - 1];
            const int reached = isNamed ? 2 : 8 * day + 70 / level;
            Value free = Value::array(), extra = Value::array();
            const auto add = [&](int person, const std::string& name) {
                const bool isMet = reached > needed;
                free.append(entry("vip", level, 0, person, name, isMet, gift("S", 2000 * level)));
                extra.append(entry("vip", level, 1, person, name,
                                   isMet && player.number("vip_lv") >= EXTRA_VIP,
                                   gift("item", level, STONE)));
            };
            if (isNamed)
                for (std::size_t place = 0; place < 2; ++place) {
                    const Other& other = others()[static_cast<std::size_t>(HIGHEST_VIP - level) * 2 + place];
                    add(other.id, other.name);
                }
            else
                add(0, "");
            groups.append(Value::object({{"cur", reached},
                                         {"lv", level},
                                         {"num", needed},
                                         {"type", "vip"},
                                         {"free", free},
                                         {"tax", extra}}));
        }
        return groups;
    }

    Value goalGroups() {
        Value groups = Value::array();
        for (const Goal& goal : GOALS) {
            Value entries = Value::array();
            for (const int step : goal.steps) {
                Value one = entry(goal.type, step, 0, 0, "", day * goal.aDay > step, gift("item", 1, TICKET));
                one.set("cur", day * goal.aDay);
                one.set("num", step);
                entries.append(one);
            }
            groups.append(Value::object(
                {{"name", goal.name}, {"time_str", "每周重置"}, {"type", goal.type}, {"reward", entries}}));
        }
        return groups;
    }

    Value claim(const Value& request) {
        const std::string key = keyOf(request["type"].toText(), request["level"].toInt(),
                                      request["is_free"].toInt(), request["touserid"].toInt());
        vipGroups();
        goalGroups();
        const auto found = offers.find(key);
        if (found == offers.end() || found->second["get"].toInt() != Entry::READY)
            return result(0,
                          found != offers.end() && kept["taken"].has(key) ? "奖励已经领取" : "目标尚未达成");
        kept["taken"].set(key, true);
        give(player, found->second["reward"]);
        return result(1, "领取成功");
    }

    bool hasReward() {
        vipGroups();
        goalGroups();
        return std::ranges::any_of(
            offers, [](const auto& offer) { return offer.second["get"].toInt() == Entry::READY; });
    }

private:
    Value entry(const std::string& type, int level, int isExtra, int person, const std::string& name,
                bool isMet, const Value& reward) {
        const std::string key = keyOf(type, level, isExtra, person);
        const int get = kept["taken"].has(key) ? Entry::TAKEN : isMet ? Entry::READY : Entry::NOT_YET;
        return offers[key] = Value::object(
                   {{"reward", Value::array({reward})}, {"get", get}, {"name", name}, {"user_id", person}});
    }

    Player& player;
    const int day;
    Value kept;
    std::map<std::string, Value> offers;
};

}  // namespace

void sharedRewards(Server& server) {
    server.on.enter([&](Player& player) {
        constexpr int NEWS = 1, NO_NEWS = 2;
        setWelfare(player, Welfare::Sharing, Shares(server, player).hasReward() ? NEWS : NO_NEWS);
    });
    server.on(BlissCmd::DEST, BlissCmd::OPEN_BLISS, [&](Player& player) {
        Shares shares(server, player);
        return done({{"listVO", shares.vipGroups()}, {"otherList", shares.goalGroups()}});
    });
    server.on(BlissCmd::DEST, BlissCmd::GET_SHARE_REWARD,
              [&](Player& player, const Value& request) { return Shares(server, player).claim(request); });
}

}  // namespace localserver
