// The price in gold of a better chance to strengthen equipment. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StrengthenGoldData : engine::Record {
    int level = 0;
    int gold = 0;
    RECORD(StrengthenGoldData, (engine::Record), (level, gold))
};

}  // namespace game
