// A task on the dice board.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsTaskData : engine::Record {
    std::string id;
    std::string name;
    /// The description of the task.
    std::string xiangxi;
    RECORD(PassFunsTaskData, (engine::Record), (id, name, xiangxi))
};

}  // namespace game
