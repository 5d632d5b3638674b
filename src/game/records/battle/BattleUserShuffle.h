// The server's question whether the player wants to draw new cards for his first hand.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleUserShuffle : engine::Record {
    int user_id = 0;
    /// Whether the player can still do so.
    bool proc_flag = false;
    /// The number of draws that are still free.
    int free_time = 0;
    /// The price in gold when no free draw is left.
    int gold_consume = 0;
    RECORD(BattleUserShuffle, (engine::Record), (user_id, proc_flag, free_time, gold_consume))
};

}  // namespace game
