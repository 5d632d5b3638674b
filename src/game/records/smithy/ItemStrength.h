// The price of strengthening a kind of equipment to a certain level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ItemStrength : engine::Record {
    /// The slot, the quality and the new level, such as "1_3_12".
    std::string itemFlag;
    /// In silver.
    int money = 0;
    RECORD(ItemStrength, (engine::Record), (itemFlag, money))
};

}  // namespace game
