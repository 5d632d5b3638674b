// An article that the player buys with the points of an activity.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FlipIntegralVO : engine::Record {
    /// The price in points.
    int need_point = 0;
    int item_id = 0;
    /// "card", "item", or the code of a currency.
    std::string type;
    RECORD(FlipIntegralVO, (engine::Record), (need_point, item_id, type))
};

}  // namespace game
