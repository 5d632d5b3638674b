// A hint for one turn of a demonstration battle. The client doesn't show these hints.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleTalkData : engine::Record {
    /// 1 for a turn of the player, 2 for a turn of the enemy.
    int flag = 0;
    int round = 0;
    /// The name of the picture that contains the hint.
    std::string talk;
    RECORD(BattleTalkData, (engine::Record), (flag, round, talk))
};

}  // namespace game
