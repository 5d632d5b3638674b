// A chapter of the campaign.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WorldMapData : engine::Record {
    int id = 0;
    /// "第一章" (first chapter) and so on.
    std::string name;
    /// The level that the player needs.
    int open_level = 0;
    /// The client does not use the next five fields. The local server shows `setStarName`, the chapter's
    /// title, on its help page.
    std::string res;
    int x = 0;
    int y = 0;
    std::string setStarName;
    int index = 0;
    /// The server's state of the chapter; 0 for a closed chapter.
    int open_type = 0;
    RECORD(WorldMapData, (engine::Record), (id, name, open_level, res, x, y, setStarName, index, open_type))
};

}  // namespace game
