// The name of an activity, and the picture of its title. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActivityData : engine::Record {
    int activity_id = 0;
    std::string activity_name;
    std::string activity_res;
    int activity_panel = 0;
    RECORD(ActivityData, (engine::Record), (activity_id, activity_name, activity_res, activity_panel))
};

}  // namespace game
