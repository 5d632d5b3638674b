// What a spell can hit: the size of its area, and the targets.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActiveSkillData : engine::Record {
    /// The card id of the spell.
    int id = 0;
    /// The size of the area that the spell hits, in columns and rows, such as "2,2".
    std::string area;
    /// Not used.
    int condition = 0;
    /// 1 for enemies, 2 for friends, 3 for both.
    int target = 0;
    /// 1 for units, 2 for generals.
    int target_type = 0;
    /// Where the spell shows its effect: 0 on each target, 1 once on each square with a target, 2 on every
    /// square of the area, 3 once in the middle of the area.
    int effect_type = 0;
    RECORD(ActiveSkillData, (engine::Record), (id, area, condition, target, target_type, effect_type))
};

}  // namespace game
