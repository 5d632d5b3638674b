// The places on which the cards of a draw appear.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LuckyDrawOddsVO : engine::Record {
    int id = 0;
    /// The places from 0 to 5, such as "0|2|5|1|3|4": the first card appears on the first of them.
    std::string randPos;
    RECORD(LuckyDrawOddsVO, (engine::Record), (id, randPos))
};

}  // namespace game
