// What forging a better piece takes.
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
