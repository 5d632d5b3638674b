// The price of finishing a sweep at once, by its length.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WipeTimeData : engine::Record {
    int id = 0;
    /// Above the first, up to the second
    int timeLow = 0;
    int timeUp = 0;
    int goldNum = 0;
    RECORD(WipeTimeData, (engine::Record), (id, timeLow, timeUp, goldNum))
};

}  // namespace game
