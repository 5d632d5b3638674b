// The simulated players. All features use the same ones.
#pragma once

#include <string>
#include <vector>

namespace localserver {

struct SimulatedPlayer {
    int id;
    std::string name;
    /// 1 is male, 0 is female.
    int sex;
    /// The level that other players see.
    int level;
    /// The career: 51 to 53.
    int career;
    /// The combat power of his cards, which other players see.
    int power;
    /// The strength in battles, as a level. It can be higher than the highest level of players, so that the
    /// best players still find strong opponents.
    int strength = level;
};

/// Returns all simulated players, the strongest first.
const std::vector<SimulatedPlayer>& simulatedPlayers();
/// Both functions return null if there is no such simulated player.
const SimulatedPlayer* simulatedPlayerByName(std::string_view name);
const SimulatedPlayer* simulatedPlayerById(int id);

}  // namespace localserver
