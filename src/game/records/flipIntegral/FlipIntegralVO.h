// Something that points buy.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FlipIntegralVO : engine::Record {
    int need_point = 0;
    int item_id = 0;
    /// "card", "item", or the letters of a currency
    std::string type;
    RECORD(FlipIntegralVO, (engine::Record), (need_point, item_id, type))
};

}  // namespace game
