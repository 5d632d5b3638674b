// A family of cards: one card in all its grades, with its awakened form and its demon form. All walls are one
// family.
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
