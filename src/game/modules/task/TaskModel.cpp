/*
 * Combines the server's status and rewards with the task records from DataManager and splits them
 * into two lists by task_type, where 0 is the main line. A confirmed claim shows the remembered
 * rewards and then requests the list again.
 */
#include "game/modules/task/TaskModel.h"

#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/common/TaskData.h"
#include "game/records/task/TaskVO.h"

namespace game::task {

void TaskModel::initialize() {
    addService("openMainTask", TaskCmd::OPEN_MAIN_TASK, &TaskModel::onOpenMainTask,
               {.result = ResultAt::None});
    addRequest("getReward", TaskCmd::GET_REWARD, &TaskModel::onGetReward,
               {.dropsRepeats = true, .reloadService = "openMainTask"});
}

void TaskModel::onOpenMainTask(const Reply& reply) {
    // A reply without a value leaves the lists as they are, unlike an empty list, which clears
    // them.
    if (reply.value.isNone())
        return;
    std::vector<Ref<TaskData>> mainLine, branches;
    for (const auto& entry : reply.value["mainTaskVO"].records<TaskVO>()) {
        const Ref<TaskData> task = DataManager::getTaskByID(entry->task_id, true);
        // Tasks without a record are left out, so a reply with only such tasks raises
        // "cleanTaskDescCanvas".
        if (!task)
            continue;
        task->task_status = entry->task_status;
        task->task_reward = entry->task_reward;
        rewards[task->task_id] = entry->task_reward;
        (task->task_type == 0 ? mainLine : branches).push_back(task);
    }
    allMainTaskCollection->replaceAll(mainLine);
    allBranchTaskCollection->replaceAll(branches);
    dispatch(mainLine.empty() && branches.empty() ? "cleanTaskDescCanvas" : "fillTaskList");
}

void TaskModel::onGetReward(const Reply& reply) {
    showRewards(rewards[reply.request["task_id"].toInt()]);
    request("openMainTask");
}

}  // namespace game::task
