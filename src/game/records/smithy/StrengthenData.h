// The chance that strengthening succeeds with each stone, in percent. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StrengthenData : engine::Record {
    int level = 0;
    /// The chances, by the item id of the stone.
    engine::Value stoneObj;
    RECORD(StrengthenData, (engine::Record), (level, stoneObj))
};

}  // namespace game
