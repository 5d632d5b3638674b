// The reward that the player gets from the growth fund for one level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FundData : engine::Record {
    /// The player has not reached the level, or has not bought the fund.
    static constexpr int STATUS_MISS = 0;
    /// The player can claim the reward.
    static constexpr int STATUS_OPEN = 1;
    /// The player has claimed the reward.
    static constexpr int STATUS_GAIN = 2;

    /// The level.
    int openLv = 0;
    /// The amount of gold.
    std::string reward;
    int status = STATUS_MISS;
    RECORD(FundData, (engine::Record), (openLv, reward, status))
};

}  // namespace game
