// A button on the lower edge of the city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NavitionData : engine::Record {
    /// The name of the feature that the button opens.
    std::string name;
    std::string upSkin;
    std::string atlas;
    /// Every number except 0 shows the badge.
    int flag = 0;
    RECORD(NavitionData, (engine::Record), (name, upSkin, atlas, flag))
};

}  // namespace game
