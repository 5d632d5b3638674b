// The money tree's offers, or what a shake has brought.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MineListInfoData : engine::Record {
    /// Yield and price of one shake, and of ten
    double silver = 0;
    double gold = 0;
    int ten_silver = 0;
    int ten_gold = 0;
    /// Stars that fell
    int star = 0;
    RECORD(MineListInfoData, (engine::Record), (silver, gold, ten_silver, ten_gold, star))
};

}  // namespace game
