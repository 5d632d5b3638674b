// The leaderboards of the whole server. One of them ranks the guilds. Each of the others ranks real and
// simulated players together by one value, such as their level or their silver.
#include <algorithm>

#include "game/net/cmd/NoticeBoardCmd.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/Ladder.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Decks.h"

namespace localserver {

using game::NoticeBoardCmd;

namespace {

constexpr int MAX_LEADERBOARD_ROWS = 100;

/// A row of a leaderboard. The rows are sorted by `score`, the highest first.
struct Entry {
    LadderEntry ladderEntry;
    int score;
};

struct Category {
    int id;
    const char* name;
    /// The title of the column with the numbers that displayedValueOf() returns.
    const char* valueTitle;
    int (*scoreOfPlayer)(Server& server, Player& player);
    int (*scoreOfSimulated)(Server& server, const SimulatedPlayer& person);
};

// Returns for how many grades of achievements the player has claimed the reward.
int countClaimedGrades(const Player& player) {
    int grades = 0;
    for (const auto& [achievement, grade] : player.savedData()["achievements"].members())
        grades += grade.toInt();
    return grades;
}

constexpr int LADDER_ID = 4, GUILDS_ID = 5, HONOUR_ID = 8;
constexpr Category CATEGORIES[] = {
    {1, "等级排行", "等级", [](Server&, Player& player) { return player.number("level"); },
     [](Server&, const SimulatedPlayer& person) { return person.level; }},
    {2, "战力排行", "战斗力", [](Server&, Player& player) { return deckInUse(player)["battle_num"].toInt(); },
     [](Server&, const SimulatedPlayer& person) { return person.power; }},
    {3, "财富排行", "银币", [](Server&, Player& player) { return player.number("silver"); },
     [](Server&, const SimulatedPlayer& person) { return person.strength * person.strength * 1000; }},
    {LADDER_ID, "竞技排行", "战斗力",
     [](Server& server, Player& player) { return -Ladder::of(server).rankOf(player.id); },
     [](Server& server, const SimulatedPlayer& person) { return -Ladder::of(server).rankOf(person.id); }},
    {6, "通天塔排行", "层数",
     [](Server&, Player& player) { return player.savedData()["tower"]["current_floor"].toInt(); },
     [](Server&, const SimulatedPlayer& person) { return person.strength * 5 / 8; }},
    {7, "成就排行", "成就", [](Server&, Player& player) { return countClaimedGrades(player); },
     [](Server&, const SimulatedPlayer& person) { return person.strength / 4; }},
    {HONOUR_ID, "积分排行", "荣誉点", [](Server&, Player& player) { return player.number("sum_score"); },
     [](Server&, const SimulatedPlayer& person) { return person.strength * 700; }}};

std::vector<Entry> rankedEntries(Server& server, const Category& category) {
    const Ladder& ladder = Ladder::of(server);
    std::vector<Entry> entries;
    for (const RankedPerson& person : rankEverybody(
             server, [&](Player& player) { return category.scoreOfPlayer(server, player); },
             [&](const SimulatedPlayer& person) { return category.scoreOfSimulated(server, person); }))
        entries.push_back({ladder.entryOf(person.id), person.score});
    return entries;
}

// Returns the number that the leaderboard shows for this entry: on the ladder the combat power, otherwise the
// score.
int displayedValueOf(const Category& category, const Entry& entry) {
    return category.id == LADDER_ID ? entry.ladderEntry.power : entry.score;
}

Value guildTable(Server& server, const Player& player) {
    Value rows = Value::array(), playerRow = Value::array({0, 0, 0});
    for (const Guild& guild : guilds(server)) {
        const int rank = static_cast<int>(rows.size()) + 1;
        if (guild.id() == player.number("family_id"))
            playerRow = Value::array({rank, guild.level(), 0});
        rows.append(Value::array({rank, 0, guild.name(), guild.level(), 0}));
    }
    return {{"item_id", GUILDS_ID}, {"world_data", rows}, {"user_data", playerRow}};
}

Value columnTitles(const Category& category) {
    return category.id == HONOUR_ID ? Value::array({"排名", "玩家", "", category.valueTitle})
                                    : Value::array({"排名", "玩家", category.valueTitle, "胜率"});
}

Value tableOf(const Category& category, const std::vector<Entry>& entries, const Player& player) {
    Value rows = Value::array(), playerRow = Value::array({0, 0, 0});
    int rank = 0;
    for (const Entry& entry : entries) {
        const int displayedValue = displayedValueOf(category, entry), winRate = entry.ladderEntry.winRate;
        if (++rank <= MAX_LEADERBOARD_ROWS)
            rows.append(category.id == HONOUR_ID
                            ? Value::array({rank, entry.ladderEntry.career, entry.ladderEntry.name, "",
                                            displayedValue})
                            : Value::array({rank, entry.ladderEntry.career, entry.ladderEntry.name,
                                            displayedValue, winRate}));
        if (entry.ladderEntry.id == player.id)
            playerRow = Value::array({rank <= MAX_LEADERBOARD_ROWS ? rank : 0, displayedValue, winRate});
    }
    return {{"item_id", category.id}, {"world_data", rows}, {"user_data", playerRow}};
}

}  // namespace

void leaderboards(Server& server) {
    server.on(NoticeBoardCmd::GET_RANK_INFO, [&server](Player& player) {
        Value categories = Value::array(), tables = Value::array();
        for (const Category& category : CATEGORIES) {
            categories.append({{"item_id", category.id},
                               {"item_name", category.name},
                               {"item_type", columnTitles(category)}});
            tables.append(tableOf(category, rankedEntries(server, category), player));
            if (category.id != LADDER_ID)
                continue;
            categories.append({{"item_id", GUILDS_ID},
                               {"item_name", "军团排行"},
                               {"item_type", Value::array({"排名", "军团", "等级"})}});
            tables.append(guildTable(server, player));
        }
        return Value::object({{"item_list", categories}, {"rank_list", tables}});
    });
}

}  // namespace localserver
