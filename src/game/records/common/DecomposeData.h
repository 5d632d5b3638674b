// The price of decomposing a card. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DecomposeData : engine::Record {
    int id = 0;
    int level = 0;
    double cost = 0;
    RECORD(DecomposeData, (engine::Record), (id, level, cost))
};

}  // namespace game
