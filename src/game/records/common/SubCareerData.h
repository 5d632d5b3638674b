// The family of a card: all its grades, and its awakened and demon forms. All walls are one family.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SubCareerData : engine::Record {
    int id = 0;
    std::string name;
    /// The beginning of the names of its battle sounds. "hit" or "release" follows.
    std::string sound;
    RECORD(SubCareerData, (engine::Record), (id, name, sound))
};

}  // namespace game
