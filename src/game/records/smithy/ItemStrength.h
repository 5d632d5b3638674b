// The price of strengthening a kind of equipment to a level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ItemStrength : engine::Record {
    /// Slot, quality and level, such as "1_3_12"
    std::string itemFlag;
    int money = 0;
    RECORD(ItemStrength, (engine::Record), (itemFlag, money))
};

}  // namespace game
