// One part of a reward: a number of cards or items, or an amount of money.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BaseAwardData : engine::Record {
    /// "card", "item", or the code of a currency, such as "S" for silver.
    std::string type;
    /// The id of the card or item.
    int id = 0;
    int num = 0;
    RECORD(BaseAwardData, (engine::Record), (type, id, num))
};

}  // namespace game
