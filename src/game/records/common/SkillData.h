// A skill of a card.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SkillData : engine::Record {
    /// A text and not a number. The skill that describes a spell has the card id of the spell.
    std::string id;
    /// The name of the skill's animations.
    std::string res;
    std::string name;
    std::string desc;
    std::string sound;
    /// For a skill of a unit: not 0 if a ball or an arrow flies to the target. For a spell, the value has no
    /// meaning. Only the local server reads this field.
    int ball = 0;
    RECORD(SkillData, (engine::Record), (id, res, name, desc, sound, ball))
};

}  // namespace game
