// Asks for the tasks whenever they are shown, and claims their rewards.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::task {

class TaskController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::task
