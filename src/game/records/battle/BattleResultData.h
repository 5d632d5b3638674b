// How a battle ended.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleResultData : engine::Record {
    /// 1 the attackers, 2 the defenders
    int win_side = 0;
    int ak_round = 0;
    int df_round = 0;
    /// In seconds
    int fight_time = 0;
    int sn_battle = 0;
    RECORD(BattleResultData, (engine::Record), (win_side, ak_round, df_round, fight_time, sn_battle))
};

}  // namespace game
