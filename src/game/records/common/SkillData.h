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
    /// Not 0 if a ball or an arrow flies to the target. Only the local server reads this field. The client
    /// looks whether the skill has pictures of the flight.
    int ball = 0;
    RECORD(SkillData, (engine::Record), (id, res, name, desc, sound, ball))
};

}  // namespace game
