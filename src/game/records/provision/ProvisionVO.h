// A task that earns army pay.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ProvisionVO : engine::Record {
    int id = 0;
    std::string task;
    /// The screen that helps, as "map|160001"
    std::string dest;
    RECORD(ProvisionVO, (engine::Record), (id, task, dest))
};

}  // namespace game
