// A task that the player has, as the server lists it.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct TaskVO : engine::Record {
    int id = 0;
    int task_id = 0;
    std::vector<engine::Ref<BaseAwardData>> task_reward;
    int task_type = 0;
    /// 1 under way, 2 done and not yet rewarded
    int task_status = 0;
    RECORD(TaskVO, (engine::Record), (id, task_id, task_reward, task_type, task_status))
};

}  // namespace game
