// If players have not taken all their rewards when the time ends, the client turns over cards for them. This
// record says at which positions.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LuckyDrawOddsVO : engine::Record {
    int id = 0;
    /// The positions in the row, from 0 to 5, such as "0|2|5|1|3|4": the first reward appears at the first of
    /// these positions.
    std::string randPos;
    RECORD(LuckyDrawOddsVO, (engine::Record), (id, randPos))
};

}  // namespace game
