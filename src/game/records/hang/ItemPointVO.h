// One location in an area in which the general hunts while the player is away. No screen uses it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ItemPointVO : engine::Record {
    int item_id = 0;
    std::string name;
    int res = 0;
    std::string desc;
    std::string time;
    std::string reward;
    std::string intro;
    std::string exp;
    std::string silver;
    bool enabled = true;
    RECORD(ItemPointVO, (engine::Record),
           (item_id, name, res, desc, time, reward, intro, exp, silver, enabled))
};

}  // namespace game
