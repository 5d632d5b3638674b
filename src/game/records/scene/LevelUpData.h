// What the player gains when he reaches a new level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LevelUpData : engine::Record {
    /// The level before.
    int oriLevel = 0;
    int level = 0;
    /// The additional life of the general.
    int hpPlus = 0;
    /// The additional cards that a deck can hold.
    int cardPlus = 0;
    RECORD(LevelUpData, (engine::Record), (oriLevel, level, hpPlus, cardPlus))
};

}  // namespace game
