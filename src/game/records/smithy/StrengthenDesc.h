// How a piece of equipment grows as it is strengthened.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StrengthenDesc : engine::Record {
    int id = 0;
    std::string name;
    int equipType = 0;
    /// The stats it raises: 1 hit points, 2 and 3 critical hits, 4 block, 5 hit, 6 toughness
    std::vector<std::string> equipPropety;
    /// The value at level 0, 1, 2, ...
    std::vector<std::string> strengthPropety;
    RECORD(StrengthenDesc, (engine::Record), (id, name, equipType, equipPropety, strengthPropety))
};

}  // namespace game
