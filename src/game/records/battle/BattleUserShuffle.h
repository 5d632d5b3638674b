// The offer to draw the first hand anew.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleUserShuffle : engine::Record {
    int user_id = 0;
    bool proc_flag = false;
    /// How often it is still free
    int free_time = 0;
    /// What it costs after that
    int gold_consume = 0;
    RECORD(BattleUserShuffle, (engine::Record), (user_id, proc_flag, free_time, gold_consume))
};

}  // namespace game
