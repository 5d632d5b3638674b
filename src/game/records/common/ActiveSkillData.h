// What a spell card hits.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActiveSkillData : engine::Record {
    /// The spell's card id
    int id = 0;
    /// Columns and rows, such as "2,2"
    std::string area;
    int condition = 0;
    /// 1 enemies, 2 friends, 3 both
    int target = 0;
    /// 1 soldiers, 2 heroes
    int target_type = 0;
    /// 1 an effect on each unit hit, 2 on every cell, 3 one in the middle
    int effect_type = 0;
    RECORD(ActiveSkillData, (engine::Record), (id, area, condition, target, target_type, effect_type))
};

}  // namespace game
