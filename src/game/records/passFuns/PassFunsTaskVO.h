// The task on the player's square of the dice board.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsTaskVO : engine::Record {
    /// The values of `award_get_flag`. NO_TASK and every other value mean that there is no task, or that the
    /// player has already received the reward.
    enum RewardState { READY = 1, UNDER_WAY, NO_TASK };

    /// The id of the task; 0 for none.
    int task_id = 0;
    int award_get_flag = 0;
    /// How often the player has already done what the task asks for.
    int proc_time = 0;
    /// How often he has to do it.
    int total_time = 0;
    engine::Value award_list;
    RECORD(PassFunsTaskVO, (engine::Record), (task_id, award_get_flag, proc_time, total_time, award_list))
};

}  // namespace game
