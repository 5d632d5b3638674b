// The state of one of the player's tasks, as the server lists it.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct TaskVO : engine::Record {
    int id = 0;
    int task_id = 0;
    std::vector<engine::Ref<BaseAwardData>> task_reward;
    int task_type = 0;
    /// 1 for a task that is not finished, 2 for a finished task whose reward the player has not claimed.
    int task_status = 0;
    RECORD(TaskVO, (engine::Record), (id, task_id, task_reward, task_type, task_status))
};

}  // namespace game
