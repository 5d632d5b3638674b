// The player's tasks, with their rewards and a button that leads to the feature where a task can be done.
//
// The guide finds the buttons "btnTaskReward" and "close" by their names. The guide waits for two events of
// the view: "getTaskReawardRequest" when the player claims a reward, and "Close".
#pragma once

#include "game/base/Module.h"

namespace game::task {

class TaskModule : public Module {
public:
    static constexpr const char* NAME = "task";

    TaskModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::task
