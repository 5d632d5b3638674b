// The chances of strengthening with each stone, in percent.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StrengthenData : engine::Record {
    int level = 0;
    /// By the item id of the stone
    engine::Value stoneObj;
    RECORD(StrengthenData, (engine::Record), (level, stoneObj))
};

}  // namespace game
