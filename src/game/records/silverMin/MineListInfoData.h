// The prices of shaking the money tree. After a shake: what the tree has brought.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MineListInfoData : engine::Record {
    /// The silver that one shake brings.
    double silver = 0;
    /// The price of one shake, in gold.
    double gold = 0;
    /// The silver and the price for ten shakes at once.
    int ten_silver = 0;
    int ten_gold = 0;
    /// The stars that have fallen from the tree.
    int star = 0;
    RECORD(MineListInfoData, (engine::Record), (silver, gold, ten_silver, ten_gold, star))
};

}  // namespace game
