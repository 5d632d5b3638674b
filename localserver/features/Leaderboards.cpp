// The leaderboards of the whole server. One of them ranks the guilds. Each of the others ranks real and
// simulated players together by one value, such as their level or their silver.
#include <algorithm>

#include "game/net/cmd/NoticeBoardCmd.h"
#include "localserver/Calendar.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/Ladder.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Decks.h"

namespace localserver {

using game::NoticeBoardCmd;

namespace {

constexpr int MAX_LEADERBOARD_ROWS = 100;
constexpr const char* LEADERBOARDS_KEY = "leaderboards";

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

// Returns how many floors of the tower the player has won. His data contains the floor on which he is.
int countWonFloors(const Player& player) {
    const Value tower = player.savedData()["tower"];
    return std::max(0, tower["current_floor"].toInt() - 1 + tower["is_top"].toInt());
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
    {6, "通天塔排行", "层数", [](Server&, Player& player) { return countWonFloors(player); },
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

// The tables ------------------------------------------------------------------------------------------------

// Each table also contains the row that a reader sees below it. `own` has these rows by the key that ownKey()
// returns.
std::string ownKey(int category, const Player& reader) {
    return std::to_string(category == GUILDS_ID ? reader.number("family_id") : reader.id);
}

Value guildTable(Server& server) {
    Value rows = Value::array(), ownRows = Value::object();
    for (const Guild& guild : guilds(server)) {
        const int rank = static_cast<int>(rows.size()) + 1;
        ownRows.set(std::to_string(guild.id()), Value::array({rank, guild.level(), 0}));
        rows.append(Value::array({rank, 0, guild.name(), guild.level(), 0}));
    }
    return {{"item_id", GUILDS_ID}, {"world_data", rows}, {"own", ownRows}};
}

Value columnTitles(const Category& category) {
    return category.id == HONOUR_ID ? Value::array({"排名", "玩家", "", category.valueTitle})
                                    : Value::array({"排名", "玩家", category.valueTitle, "胜率"});
}

Value tableOf(const Category& category, const std::vector<Entry>& entries) {
    Value rows = Value::array(), ownRows = Value::object();
    int rank = 0;
    for (const Entry& entry : entries) {
        const int displayedValue = displayedValueOf(category, entry), winRate = entry.ladderEntry.winRate;
        if (++rank <= MAX_LEADERBOARD_ROWS)
            rows.append(category.id == HONOUR_ID
                            ? Value::array({rank, entry.ladderEntry.career, entry.ladderEntry.name, "",
                                            displayedValue})
                            : Value::array({rank, entry.ladderEntry.career, entry.ladderEntry.name,
                                            displayedValue, winRate}));
        ownRows.set(std::to_string(entry.ladderEntry.id),
                    Value::array({rank <= MAX_LEADERBOARD_ROWS ? rank : 0, displayedValue, winRate}));
    }
    return {{"item_id", category.id}, {"world_data", rows}, {"own", ownRows}};
}

// The leaderboards of today. Below them, players read that they are renewed at four in the morning.
class Leaderboards {
public:
    explicit Leaderboards(Server& server)
        : server(server), savedData(server.players.sharedData(LEADERBOARDS_KEY)) {}

    void renewIfDue() {
        if (savedData["day"].toInt() != dayStartingAtFour(server))
            renew();
    }

    Value replyTo(const Player& reader) {
        renewIfDue();
        // Somebody who began to play today, or founded a guild, must also find himself.
        if (!isListed(reader))
            renew();
        Value categories = Value::array(), tables = Value::array();
        for (const Category& category : CATEGORIES) {
            categories.append({{"item_id", category.id},
                               {"item_name", category.name},
                               {"item_type", columnTitles(category)}});
            if (category.id == LADDER_ID)
                categories.append({{"item_id", GUILDS_ID},
                                   {"item_name", "军团排行"},
                                   {"item_type", Value::array({"排名", "军团", "等级"})}});
        }
        for (const Value& table : savedData["tables"]) {
            const Value ownRow = table["own"][ownKey(table["item_id"].toInt(), reader)];
            tables.append({{"item_id", table["item_id"]},
                           {"world_data", table["world_data"]},
                           {"user_data", ownRow.isNone() ? Value::array({"无", "无", 0}) : ownRow}});
        }
        return {{"item_list", categories}, {"rank_list", tables}};
    }

private:
    void renew() {
        Value tables = Value::array();
        for (const Category& category : CATEGORIES) {
            tables.append(tableOf(category, rankedEntries(server, category)));
            if (category.id == LADDER_ID)
                tables.append(guildTable(server));
        }
        // sharedData() makes the server save the data, so it is only called for a change.
        Value changedData = server.players.sharedData(LEADERBOARDS_KEY);
        changedData.set("day", dayStartingAtFour(server));
        changedData.set("tables", tables);
    }
    bool isListed(const Player& reader) const {
        return std::ranges::all_of(savedData["tables"], [&](const Value& table) {
            const std::string key = ownKey(table["item_id"].toInt(), reader);
            return key == "0" || table["own"].has(key);
        });
    }

    Server& server;
    const Value savedData;
};

}  // namespace

void leaderboards(Server& server) {
    const auto boards = std::make_shared<Leaderboards>(server);
    server.on(NoticeBoardCmd::GET_RANK_INFO, [boards](Player& player) { return boards->replyTo(player); });
    server.callEvery(60, [boards] { boards->renewIfDue(); });
}

}  // namespace localserver
