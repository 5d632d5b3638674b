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
    int level;
    /// 51 to 53
    int career;
    /// What their cards are worth in a fight.
    int power;
};

/// The strongest first.
const std::vector<Other>& others();
/// Null when nobody of this name is simulated.
const Other* otherByName(std::string_view name);
const Other* otherById(int id);

}  // namespace localserver
