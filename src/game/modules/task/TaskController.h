// Asks for the tasks whenever they are shown, and claims their rewards.
#pragma once

#include "game/base/Controller.h"

namespace game::task {

class TaskController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::task
