// The values of a piece of equipment at each level of strengthening.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StrengthenDesc : engine::Record {
    int id = 0;
    std::string name;
    int equipType = 0;
    /// The values that rise: 1 life, 2 the critical hits of the general's spells, 3 the critical hits of the
    /// units, 4 block, 5 hit, 6 toughness.
    std::vector<std::string> equipPropety;
    /// The value at level 0, at level 1, and so on.
    std::vector<std::string> strengthPropety;
    RECORD(StrengthenDesc, (engine::Record), (id, name, equipType, equipPropety, strengthPropety))
};

}  // namespace game
