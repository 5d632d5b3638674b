// What the growth fund pays out at one level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FundData : engine::Record {
    static constexpr int STATUS_MISS = 0;
    static constexpr int STATUS_OPEN = 1;
    static constexpr int STATUS_GAIN = 2;

    int openLv = 0;
    /// So much gold
    std::string reward;
    int status = STATUS_MISS;
    RECORD(FundData, (engine::Record), (openLv, reward, status))
};

}  // namespace game
