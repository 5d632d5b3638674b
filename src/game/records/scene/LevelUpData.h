// What a new level brings.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LevelUpData : engine::Record {
    int oriLevel = 0;
    int level = 0;
    int hpPlus = 0;
    int cardPlus = 0;
    RECORD(LevelUpData, (engine::Record), (oriLevel, level, hpPlus, cardPlus))
};

}  // namespace game
