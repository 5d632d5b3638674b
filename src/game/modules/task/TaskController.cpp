/*
 * Links model and view: a reply with tasks fills the view's list, one without tasks shows a text
 * instead, and "getTaskReawardRequest" starts the model's "getReward".
 */
#include "game/modules/task/TaskController.h"

#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"

namespace game::task {

void TaskController::initialize() {
    requestWhenShown("openMainTask");
    requestOn("getTaskReawardRequest", "getReward");
    model()->on("fillTaskList", this, [this] { view()->fillTaskList(); });
    model()->on("cleanTaskDescCanvas", this, [this] { view()->clear(text("task_none")); });
    view()->on("removedFromStage", this, [] { ModuleManager::tell("scene", "setTaskFlag", 0); });
}

}  // namespace game::task
