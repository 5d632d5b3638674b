// The price of buying stamina again.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuyOrderData : engine::Record {
    int time = 0;
    std::string cost;
    RECORD(BuyOrderData, (engine::Record), (time, cost))
};

}  // namespace game
