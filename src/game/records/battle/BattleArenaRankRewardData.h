// The reward for a fight on the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleArenaRankRewardData : engine::Record {
    /// Honour.
    int score = 0;
    RECORD(BattleArenaRankRewardData, (engine::Record), (score))
};

}  // namespace game
