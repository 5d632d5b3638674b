// The hint that the guide shows in one round of a battle.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleTalkData : engine::Record {
    /// 1 for a round of the player, 2 for a round of the enemy.
    int flag = 0;
    int round = 0;
    /// The name of the picture that is shown.
    std::string talk;
    RECORD(BattleTalkData, (engine::Record), (flag, round, talk))
};

}  // namespace game
