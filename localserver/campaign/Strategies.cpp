/*
 * Keeps the report key of each player's latest win in a stage, and lists such wins together with
 * those of simulated players. For a simulated player, recentVictories() only builds a key from the
 * stage and his id. His battle is fought when exampleVictory() gets that key back, so both
 * functions must find the same people through teachersFor().
 */
#include "localserver/campaign/Strategies.h"

#include "localserver/battle/Fighters.h"
#include "localserver/battle/Unwatched.h"

namespace localserver {

namespace {

constexpr std::size_t EXAMPLES = 3, MOST_LISTED = 8;
constexpr int MOST_ATTEMPTS = 40;
constexpr std::string_view EXAMPLE_KEY = "BTMAP_example_";

Value victory(const std::string& name, int level, int career, const std::string& key) {
    return Value::object({{"nickname", name}, {"level", level}, {"career_id", career}, {"report_key", key}});
}

// Chooses the simulated players whose level is just high enough for the mission. Players can learn most from
// them.
std::vector<Other> teachersFor(const game::NpcInfoData& stage) {
    // This relies on others() listing the highest levels first. With levels 60, 50, 40, 30, 20, 10
    // and a stage of level 25, the loop drops 10 and 20, and the last three left are 50, 40 and
    // 30.
    std::vector<Other> teachers = others();
    while (teachers.size() > EXAMPLES && teachers.back().level < stage.level)
        teachers.pop_back();
    teachers.erase(teachers.begin(), teachers.end() - std::min(EXAMPLES, teachers.size()));
    return teachers;
}

// Repeats the battle until the simulated player has won. After each defeat he gets more and better cards.
Report fightUntilWon(const Other& teacher, const game::NpcInfoData& stage, const std::string& key) {
    Fighter fighter = computer(teacher);
    for (int attempt = 1; attempt <= MOST_ATTEMPTS; ++attempt) {
        Report report;
        if (fightUnwatched(fighter, enemyOf(stage), attempt, key, &report) == 1)
            return report;
        // Keeps at most the first eight cards, so the deck doesn't grow with each defeat when the
        // better cards are put in front.
        fighter.deck.resize(std::min<std::size_t>(fighter.deck.size(), 8));
        const std::vector<int> better = computer(teacher.name, teacher.level + 5 * attempt).deck;
        fighter.deck.insert(fighter.deck.begin(), better.begin(), better.end());
    }
    return {};
}

}  // namespace

void rememberVictory(Player& player, int stage, const std::string& reportKey) {
    player.own("victories").set(std::to_string(stage), reportKey);
}

Value recentVictories(Server& server, const Player& reader, const game::NpcInfoData& stage) {
    Value recent = Value::array();
    for (const Ref<Player>& player : server.players.all()) {
        const std::string key = player->all()["victories"][std::to_string(stage.id)].toText();
        // Real victories stop at five, because 5 + 3 is no longer less than 8. That leaves room
        // for the three examples.
        if (player != &reader && recent.size() + EXAMPLES < MOST_LISTED && !reportOf(key).empty())
            recent.append(victory(player->name(), player->number("level"), player->number("career_id"), key));
    }
    for (const Other& teacher : teachersFor(stage))
        recent.append(
            victory(teacher.name, teacher.level, teacher.career,
                    std::string(EXAMPLE_KEY) + std::to_string(stage.id) + "_" + std::to_string(teacher.id)));
    return recent;
}

Report exampleVictory(const std::string& key) {
    const auto stage =
        key.starts_with(EXAMPLE_KEY) ? stageOf(Value(key.substr(EXAMPLE_KEY.size())).toInt()) : nullptr;
    if (stage)
        for (const Other& teacher : teachersFor(*stage))
            if (key.ends_with("_" + std::to_string(teacher.id)))
                return fightUntilWon(teacher, *stage, key);
    return {};
}

}  // namespace localserver
