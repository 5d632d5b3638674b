// What a card can do beside hitting.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SkillData : engine::Record {
    /// A text, since the skill of a spell has the spell's card id
    std::string id;
    /// Names the clips of the effect
    std::string res;
    std::string name;
    std::string desc;
    std::string sound;
    int ball = 0;
    RECORD(SkillData, (engine::Record), (id, res, name, desc, sound, ball))
};

}  // namespace game
