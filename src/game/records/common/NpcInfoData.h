// A mission of the campaign.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NpcInfoData : engine::Record {
    int id = 0;
    std::string name;
    /// The id of the landscape: the battle's background, and the mission's pictures on the map.
    std::string res;
    /// Not used.
    int typeArmy = 0;
    /// The id of the chapter.
    int map_id = 0;
    /// Three texts. The first contains the title of the mission and a sentence about it.
    std::vector<std::string> infoArr;
    /// Not used.
    std::vector<int> typeLevelArr;
    /// Only for the local server: the level, the life and the cards of the general whom the player fights.
    int level = 1;
    int hp = 0;
    std::vector<int> troops;
    RECORD(NpcInfoData, (engine::Record), (id, name, res, typeArmy, map_id, infoArr, typeLevelArr, level, hp))
};

}  // namespace game
