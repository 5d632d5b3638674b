// The price and the chance of forging a better piece of equipment. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CompositeData : engine::Record {
    int level = 0;
    std::string quality;
    int percent = 0;
    int gold = 0;
    int materialGold = 0;
    RECORD(CompositeData, (engine::Record), (level, quality, percent, gold, materialGold))
};

}  // namespace game
