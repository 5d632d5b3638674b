// A chapter of the campaign.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WorldMapData : engine::Record {
    int id = 0;
    std::string name;
    int open_level = 0;
    std::string res;
    /// Where it stands on its page of the world map
    int x = 0;
    int y = 0;
    std::string setStarName;
    int index = 0;
    /// As the server says; 0 is closed
    int open_type = 0;
    RECORD(WorldMapData, (engine::Record), (id, name, open_level, res, x, y, setStarName, index, open_type))
};

}  // namespace game
