// The result of a battle.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleResultData : engine::Record {
    /// The side that has won: 1 for the attackers, 2 for the defenders.
    int win_side = 0;
    /// The number of rounds that each side has played.
    int ak_round = 0;
    int df_round = 0;
    /// How long the battle took, in seconds.
    int fight_time = 0;
    /// The number of the push that brought this record. The server numbers its pushes in a battle.
    int sn_battle = 0;
    RECORD(BattleResultData, (engine::Record), (win_side, ak_round, df_round, fight_time, sn_battle))
};

}  // namespace game
