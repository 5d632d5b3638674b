// The price of buying stamina. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuyOrderData : engine::Record {
    /// How often the player has already bought stamina today.
    int time = 0;
    /// In gold.
    std::string cost;
    RECORD(BuyOrderData, (engine::Record), (time, cost))
};

}  // namespace game
