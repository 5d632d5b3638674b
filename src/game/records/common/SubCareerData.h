// The kind of unit that all grades of a card share.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SubCareerData : engine::Record {
    int id = 0;
    std::string name;
    /// How its battle sounds begin; "hit" or "release" follows
    std::string sound;
    RECORD(SubCareerData, (engine::Record), (id, name, sound))
};

}  // namespace game
