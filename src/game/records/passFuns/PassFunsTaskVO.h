// The task of the square on which the player stands.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsTaskVO : engine::Record {
    /// Of `award_get_flag`; anything else means that the reward is taken
    enum Reward { READY = 1, UNDER_WAY };

    /// 0 for none
    int task_id = 0;
    int award_get_flag = 0;
    int proc_time = 0;
    int total_time = 0;
    engine::Value award_list;
    RECORD(PassFunsTaskVO, (engine::Record), (task_id, award_get_flag, proc_time, total_time, award_list))
};

}  // namespace game
