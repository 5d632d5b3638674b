// One thing of a reward.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BaseAwardData : engine::Record {
    /// "card", "item", or the letters of a currency such as "S"
    std::string type;
    /// Of the card or item
    int id = 0;
    int num = 0;
    RECORD(BaseAwardData, (engine::Record), (type, id, num))
};

}  // namespace game
