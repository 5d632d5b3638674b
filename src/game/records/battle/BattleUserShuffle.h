// The server's question whether the player wants to exchange the cards of his first hand.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleUserShuffle : engine::Record {
    int user_id = 0;
    /// Not used.
    bool proc_flag = false;
    /// How often the player can still exchange the cards for free.
    int free_time = 0;
    /// The price in gold after that.
    int gold_consume = 0;
    RECORD(BattleUserShuffle, (engine::Record), (user_id, proc_flag, free_time, gold_consume))
};

}  // namespace game
