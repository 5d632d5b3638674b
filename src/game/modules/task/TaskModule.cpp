/*
 * Ties the model, view and controller of the tasks together when the module is initialized.
 */
#include "game/modules/task/TaskModule.h"

#include "game/modules/task/TaskController.h"
#include "game/modules/task/TaskModel.h"
#include "game/modules/task/TaskView.h"

namespace game::task {

void TaskModule::initialize() {
    build<TaskModel, TaskView, TaskController>();
}

}  // namespace game::task
