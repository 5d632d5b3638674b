// A task that earns army pay, from the table of these tasks.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ProvisionVO : engine::Record {
    int id = 0;
    /// The description.
    std::string task;
    /// The screen on which the player can do the task, such as "map|160001".
    std::string dest;
    RECORD(ProvisionVO, (engine::Record), (id, task, dest))
};

}  // namespace game
