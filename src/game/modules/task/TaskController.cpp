#include "game/modules/task/TaskController.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/task/TaskModel.h"
#include "game/modules/task/TaskView.h"

namespace game::task {

void TaskController::initialize() {
    requestWhenShown("openMainTask");
    requestOn("getTaskReawardRequest", "getReward");
    model()->on("fillTaskList", this, [this] { view<TaskView>()->fillTaskList(); });
    model()->on("cleanTaskDescCanvas", this, [this] { view<TaskView>()->clear(); });
    // The city's button has lost its badge to the tap that opened this window.
    view()->on("removedFromStage", this, [this] {
        ModuleManager::tell("scene", "setTaskFlag", model<TaskModel>()->hasReward() ? 1 : 0);
    });
}

}  // namespace game::task
