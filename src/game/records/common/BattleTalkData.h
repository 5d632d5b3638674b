// What the guide shows in a round of its battle.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleTalkData : engine::Record {
    /// 1 in the player's own round, 2 in the enemy's
    int flag = 0;
    int round = 0;
    std::string talk;
    RECORD(BattleTalkData, (engine::Record), (flag, round, talk))
};

}  // namespace game
