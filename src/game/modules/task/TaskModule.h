// The tasks of the main line and of the branches, their rewards, and the way to where each is done.
//
// For the guide its parts have names: "taskDescriptionCanvas" with "btnTaskReward", and "close". The view raises
// "getTaskReawardRequest" when a reward is asked for, and "Close".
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
