// The other people of the game. None of them is real; every feature meets the same ones.
#pragma once

#include <string>
#include <vector>

namespace localserver {

struct Other {
    int id;
    std::string name;
    /// 1 male, 0 female
    int sex;
    /// As players read it.
    int level;
    /// 51 to 53
    int career;
    /// What their cards are worth in a fight.
    int power;
    /// As a level that goes on where players' levels end, so that the best have somebody to grow for.
    int strength = level;
};

/// The strongest first.
const std::vector<Other>& others();
/// Null when nobody of this name is simulated.
const Other* otherByName(std::string_view name);
const Other* otherById(int id);

}  // namespace localserver
