// One house of the city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuildData : engine::Record {
    /// What it opens.
    std::string name;
    /// Its picture; "_name" behind it is the board with its name.
    std::string res;
    int x = 0;
    int y = 0;
    /// The player's level from which it is open.
    int openLV = 0;
    RECORD(BuildData, (engine::Record), (name, res, x, y, openLV))
};

}  // namespace game
