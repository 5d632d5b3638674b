// A chapter of the campaign.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WorldMapData : engine::Record {
    int id = 0;
    /// "第一章" (first chapter) and so on. `setStarName` is the title of the chapter.
    std::string name;
    /// The level that the player needs.
    int open_level = 0;
    /// The name of the picture.
    std::string res;
    /// The position on its page of the world map.
    int x = 0;
    int y = 0;
    std::string setStarName;
    /// The page of the world map, from 0.
    int index = 0;
    /// The server's state of the chapter; 0 for a closed chapter.
    int open_type = 0;
    RECORD(WorldMapData, (engine::Record), (id, name, open_level, res, x, y, setStarName, index, open_type))
};

}  // namespace game
