// A task of the main line or of a branch.
#pragma once

#include "engine/core/Record.h"
#include "game/records/common/BaseAwardData.h"

namespace game {

struct TaskData : engine::Record {
    /// The values of `task_status`.
    enum Status { UNDER_WAY = 1, DONE };

    int task_id = 0;
    std::string task_name;
    /// How to do the task.
    std::string task_desc;
    /// The goal.
    std::string target_detail;
    /// The screen on which the player can do the task, such as "map|160001".
    std::string task_goto;
    /// 0 for a task of the main line.
    int task_type = 0;
    /// The server's state of the task. A finished task stays DONE until the player has claimed its reward.
    int task_status = 0;
    std::vector<engine::Ref<BaseAwardData>> task_reward;
    RECORD(TaskData, (engine::Record),
           (task_id, task_name, task_desc, target_detail, task_goto, task_type, task_status, task_reward))
};

}  // namespace game
