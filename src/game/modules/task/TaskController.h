// Loads the tasks each time the window opens, and claims their rewards. Removes the badge from the city's
// button when the window is closed.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/task/TaskModel.h"
#include "game/modules/task/TaskView.h"

namespace game::task {

class TaskController : public ControllerOf<TaskModel, TaskView> {
protected:
    void initialize() override;
};

}  // namespace game::task
