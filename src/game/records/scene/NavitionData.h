// One button of the city's lower edge.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NavitionData : engine::Record {
    /// What it opens.
    std::string name;
    std::string upSkin;
    std::string atlas;
    /// Anything but 0 shows the red dot.
    int flag = 0;
    RECORD(NavitionData, (engine::Record), (name, upSkin, atlas, flag))
};

}  // namespace game
