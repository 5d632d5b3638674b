// The price of composing a card. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ComposeData : engine::Record {
    int id = 0;
    int level = 0;
    int number = 0;
    double cost = 0;
    RECORD(ComposeData, (engine::Record), (id, level, number, cost))
};

}  // namespace game
