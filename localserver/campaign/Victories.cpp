/*
 * Offers a player battles to watch for a mission: real victories, found through the keys that
 * saveVictory() stores, and examples by simulated players. An example costs nothing while it is
 * only listed, because its key just names the mission and the simulated player. exampleReport()
 * takes such a key apart, selects the same players again and fights until the named one wins. The
 * format of the key must therefore stay the same in recentVictories() and exampleReport().
 */
#include "localserver/campaign/Victories.h"

#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Fighters.h"

namespace localserver {

namespace {

constexpr std::size_t EXAMPLE_COUNT = 3, MAX_LISTED = 8;
constexpr int MAX_ATTEMPTS = 40;
constexpr std::string_view EXAMPLE_KEY_PREFIX = "BTMAP_example_";

Value victoryFields(const std::string& name, int level, int career, const std::string& key) {
    return {{"nickname", name}, {"level", level}, {"career_id", career}, {"report_key", key}};
}

// Chooses the simulated players whose level is just high enough for the mission. Players can learn most from
// them.
std::vector<SimulatedPlayer> examplePlayersFor(const game::NpcInfoData& mission) {
    std::vector<SimulatedPlayer> examplePlayers = simulatedPlayers();
    // Stops at three players even if some of them are below the mission's level, so a very hard
    // mission still has examples.
    while (examplePlayers.size() > EXAMPLE_COUNT && examplePlayers.back().level < mission.level)
        examplePlayers.pop_back();
    examplePlayers.erase(examplePlayers.begin(),
                         examplePlayers.end() - std::min(EXAMPLE_COUNT, examplePlayers.size()));
    return examplePlayers;
}

// Repeats the battle until the simulated player has won. After each defeat he gets more and better cards. If
// he has not won after MAX_ATTEMPTS battles, returns an empty report.
Report fightUntilWon(const SimulatedPlayer& examplePlayer, const game::NpcInfoData& mission,
                     const std::string& key) {
    Fighter fighter = simulatedFighter(examplePlayer);
    for (int attempt = 1; attempt <= MAX_ATTEMPTS; ++attempt) {
        // Each attempt gets a fresh report, so the one returned contains nothing from the lost
        // battles.
        Report report;
        if (runAutomaticFight(fighter, enemyOf(mission), attempt, key, &report) == 1)
            return report;
        fighter.deck.resize(std::min<std::size_t>(fighter.deck.size(), 8));
        // The new cards come from a fighter five levels higher per defeat: a player of level 20
        // gets the deck of level 25 after the first defeat and that of level 30 after the second.
        const std::vector<int> betterCards =
            simulatedFighter(examplePlayer.name, examplePlayer.level + 5 * attempt).deck;
        fighter.deck.insert(fighter.deck.begin(), betterCards.begin(), betterCards.end());
    }
    return {};
}

}  // namespace

void saveVictory(Player& player, int mission, const std::string& reportKey) {
    player.own("victories").set(std::to_string(mission), reportKey);
}

Value recentVictories(Server& server, const Player& reader, const game::NpcInfoData& mission) {
    Value victories = Value::array();
    for (const Ref<Player>& player : server.players.all()) {
        // Must use the same names as saveVictory(): the entry "victories", then the mission's id
        // as text.
        const std::string key = player->savedData()["victories"][std::to_string(mission.id)].toText();
        if (player != &reader && victories.size() + EXAMPLE_COUNT < MAX_LISTED && !reportOf(key).empty())
            victories.append(
                victoryFields(player->name(), player->number("level"), player->number("career_id"), key));
    }
    for (const SimulatedPlayer& examplePlayer : examplePlayersFor(mission))
        victories.append(victoryFields(examplePlayer.name, examplePlayer.level, examplePlayer.career,
                                       std::string(EXAMPLE_KEY_PREFIX) + std::to_string(mission.id) + "_" +
                                           std::to_string(examplePlayer.id)));
    return victories;
}

Report exampleReport(const std::string& key) {
    // For "BTMAP_example_162005_7", the text after the prefix is "162005_7". The conversion to a
    // number has to stop at the underscore to give mission 162005. The underscore in the search
    // below keeps player 7 apart from player 17.
    const auto mission = key.starts_with(EXAMPLE_KEY_PREFIX)
                             ? missionById(Value(key.substr(EXAMPLE_KEY_PREFIX.size())).toInt())
                             : nullptr;
    if (mission)
        for (const SimulatedPlayer& examplePlayer : examplePlayersFor(*mission))
            if (key.ends_with("_" + std::to_string(examplePlayer.id)))
                return fightUntilWon(examplePlayer, *mission, key);
    return {};
}

}  // namespace localserver
