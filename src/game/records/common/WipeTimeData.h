// The price of finishing a sweep at once. It depends on the length of the sweep.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WipeTimeData : engine::Record {
    int id = 0;
    /// The length in seconds: more than `timeLow`, and at most `timeUp`.
    int timeLow = 0;
    int timeUp = 0;
    /// The price in gold.
    int goldNum = 0;
    RECORD(WipeTimeData, (engine::Record), (id, timeLow, timeUp, goldNum))
};

}  // namespace game
