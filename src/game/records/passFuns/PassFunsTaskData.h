// A task on the dice board.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsTaskData : engine::Record {
    std::string id;
    std::string name;
    /// How to do it
    std::string xiangxi;
    RECORD(PassFunsTaskData, (engine::Record), (id, name, xiangxi))
};

}  // namespace game
