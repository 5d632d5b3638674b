// The price of combining several cards of one quality. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CombineCardCost : engine::Record {
    /// `quality` and `num` written as one number: 3 and 2 become 32.
    int id = 0;
    int quality = 0;
    int num = 0;
    int cost = 0;
    double rate = 0;
    RECORD(CombineCardCost, (engine::Record), (id, quality, num, cost, rate))
};

}  // namespace game
