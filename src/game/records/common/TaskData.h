// A task of the main line or a branch.
#pragma once

#include "engine/core/Record.h"
#include "game/records/common/BaseAwardData.h"

namespace game {

struct TaskData : engine::Record {
    /// Of `task_status`, from the server
    enum Status { UNDER_WAY = 1, DONE };

    int task_id = 0;
    std::string task_name;
    std::string task_desc;
    std::string target_detail;
    /// The screen that helps, as "map|160001"
    std::string task_goto;
    /// 0 belongs to the main line
    int task_type = 0;
    /// DONE until its reward is claimed
    int task_status = 0;
    std::vector<engine::Ref<BaseAwardData>> task_reward;
    RECORD(TaskData, (engine::Record),
           (task_id, task_name, task_desc, target_detail, task_goto, task_type, task_status, task_reward))
};

}  // namespace game
