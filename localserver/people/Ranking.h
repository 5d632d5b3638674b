// Rankings of all people. The scores of real players are saved; those of simulated players are calculated.
//
//     setScore(player, "moneyTree", today, shakes);
//     const auto shakesOf = [&](Player& player) { return scoreOf(player, "moneyTree", today); };
//     const std::vector<RankedPerson> ranking = rankEverybody(server, shakesOf, simulatedShakesOf);
//     const int rank = rankOf(player.id, ranking);
#pragma once

#include "localserver/Server.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

struct RankedPerson {
    int id;
    std::string name;
    int career;
    int score;
};

/// The highest score comes first. If scores are equal, real players come before simulated ones.
std::vector<RankedPerson> rankEverybody(const Server& server,
                                        const std::function<int(Player&)>& scoreOfPlayer,
                                        const std::function<int(const SimulatedPlayer&)>& scoreOfSimulated);
/// Returns the position among the simulated players: 0 for the strongest.
inline int positionAmongSimulated(const SimulatedPlayer& simulated) {
    return simulatedPlayers().front().strength - simulated.strength;
}

/// Returns a person's rank, beginning with 1. Somebody who is not in the ranking gets the rank after the last
/// one.
int rankOf(int id, const std::vector<RankedPerson>& ranking);

/// Saves the player's score in one round of a contest, for example a day or a week. Only the last 16 rounds
/// are kept.
void setScore(Player& player, std::string_view contest, int round, int score);
int scoreOf(const Player& player, std::string_view contest, int round);
/// Returns the last round in which the player took part, or 0 if there is none.
int lastRoundOf(const Player& player, std::string_view contest);

}  // namespace localserver
