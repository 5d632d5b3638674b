// What a fight on the ladder gives.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleArenaRankRewardData : engine::Record {
    int score = 0;
    RECORD(BattleArenaRankRewardData, (engine::Record), (score))
};

}  // namespace game
