// What joining cards of a quality costs.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CombineCardCost : engine::Record {
    int id = 0;
    int quality = 0;
    int num = 0;
    int cost = 0;
    double rate = 0;
    RECORD(CombineCardCost, (engine::Record), (id, quality, num, cost, rate))
};

}  // namespace game
