// The experience that a caravan of each grade earns.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TradeExpData : engine::Record {
    int id = 0;
    int exp = 0;
    RECORD(TradeExpData, (engine::Record), (id, exp))
};

}  // namespace game
