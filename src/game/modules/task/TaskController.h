// Loads the tasks each time the window opens, and claims their rewards.
#pragma once

#include "game/base/Controller.h"

namespace game::task {

class TaskController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::task
