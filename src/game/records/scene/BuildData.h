// A building of the city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuildData : engine::Record {
    /// The name of the feature that the building opens.
    std::string name;
    /// The name of the picture. The same name with "_name" is the picture of the sign.
    std::string res;
    int x = 0;
    int y = 0;
    /// The level that the player needs.
    int openLV = 0;
    RECORD(BuildData, (engine::Record), (name, res, x, y, openLV))
};

}  // namespace game
