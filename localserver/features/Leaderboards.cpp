// The leaderboards of the whole server. Each ranks real and simulated players together by one value, such as
// their level or their silver.
#include <algorithm>

#include "game/net/cmd/NoticeBoardCmd.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/Ladder.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Decks.h"

namespace localserver {

using game::NoticeBoardCmd;

namespace {

constexpr int LISTED = 100;

/// A row of a leaderboard. The rows are sorted by `merit`, the highest first.
struct Entry {
    Contender who;
    int merit;
};

struct Category {
    int id;
    const char* name;
    /// The title of the column with the merit. The ladder's leaderboard shows the combat power instead,
    /// because there the merit is only the negative rank.
    const char* figure;
    int (*ofPlayer)(Server& server, Player& player);
    int (*ofOther)(Server& server, const Other& other);
};

// Returns how many grades of achievements the player has claimed.
int achieved(const Player& player) {
    int grades = 0;
    for (const auto& [achievement, grade] : player.all()["achievements"].members())
        grades += grade.toInt();
    return grades;
}

constexpr int OF_LADDER = 4, OF_GUILDS = 5, OF_POINTS = 8;
constexpr Category CATEGORIES[] = {
    {1, "等级排行", "等级", [](Server&, Player& player) { return player.number("level"); },
     [](Server&, const Other& other) { return other.level; }},
    {2, "战力排行", "战斗力", [](Server&, Player& player) { return deckInUse(player)["battle_num"].toInt(); },
     [](Server&, const Other& other) { return other.power; }},
    {3, "财富排行", "银币", [](Server&, Player& player) { return player.number("silver"); },
     [](Server&, const Other& other) { return other.strength * other.strength * 1000; }},
    {OF_LADDER, "竞技排行", "战斗力",
     [](Server& server, Player& player) { return -Ladder::of(server).rankOf(player.id); },
     [](Server& server, const Other& other) { return -Ladder::of(server).rankOf(other.id); }},
    {6, "通天塔排行", "层数",
     [](Server&, Player& player) { return player.all()["tower"]["current_floor"].toInt(); },
     [](Server&, const Other& other) { return other.strength * 5 / 8; }},
    {7, "成就排行", "成就", [](Server&, Player& player) { return achieved(player); },
     [](Server&, const Other& other) { return other.strength / 4; }},
    {OF_POINTS, "积分排行", "荣誉点", [](Server&, Player& player) { return player.number("sum_score"); },
     [](Server&, const Other& other) { return other.strength * 700; }}};

std::vector<Entry> ranked(Server& server, const Category& category) {
    const Ladder& ladder = Ladder::of(server);
    std::vector<Entry> all;
    for (const Ranked& one : rankEverybody(
             server, [&](Player& player) { return category.ofPlayer(server, player); },
             [&](const Other& other) { return category.ofOther(server, other); }))
        all.push_back({ladder.contender(one.id), one.merit});
    return all;
}

// Returns the number that the leaderboard shows for this entry.
int shown(const Category& category, const Entry& entry) {
    return category.id == OF_LADDER ? entry.who.power : entry.merit;
}

Value guildTable(Server& server, const Player& player) {
    Value rows = Value::array(), own = Value::array({0, 0, 0});
    for (const Guild& guild : guilds(server)) {
        const int place = static_cast<int>(rows.size()) + 1;
        if (guild.id() == player.number("family_id"))
            own = Value::array({place, guild.level(), 0});
        rows.append(Value::array({place, 0, guild.name(), guild.level(), 0}));
    }
    return Value::object({{"item_id", OF_GUILDS}, {"world_data", rows}, {"user_data", own}});
}

Value headsOf(const Category& category) {
    return category.id == OF_POINTS ? Value::array({"排名", "玩家", "", category.figure})
                                    : Value::array({"排名", "玩家", category.figure, "胜率"});
}

Value tableOf(const Category& category, const std::vector<Entry>& entries, const Player& player) {
    Value rows = Value::array(), own = Value::array({0, 0, 0});
    int place = 0;
    for (const Entry& entry : entries) {
        const int figure = shown(category, entry), winRate = entry.who.winRate;
        if (++place <= LISTED)
            rows.append(category.id == OF_POINTS
                            ? Value::array({place, entry.who.career, entry.who.name, "", figure})
                            : Value::array({place, entry.who.career, entry.who.name, figure, winRate}));
        if (entry.who.id == player.id)
            own = Value::array({place <= LISTED ? place : 0, figure, winRate});
    }
    return Value::object({{"item_id", category.id}, {"world_data", rows}, {"user_data", own}});
}

}  // namespace

void leaderboards(Server& server) {
    server.on(NoticeBoardCmd::DEST, NoticeBoardCmd::GET_RANK_INFO, [&server](Player& player) {
        Value categories = Value::array(), tables = Value::array();
        for (const Category& category : CATEGORIES) {
            categories.append(Value::object(
                {{"item_id", category.id}, {"item_name", category.name}, {"item_type", headsOf(category)}}));
            tables.append(tableOf(category, ranked(server, category), player));
            if (category.id != OF_LADDER)
                continue;
            categories.append(Value::object({{"item_id", OF_GUILDS},
                                             {"item_name", "军团排行"},
                                             {"item_type", Value::array({"排名", "军团", "等级"})}}));
            tables.append(guildTable(server, player));
        }
        return Value::object({{"item_list", categories}, {"rank_list", tables}});
    });
}

}  // namespace localserver
