// A stage of the campaign.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NpcInfoData : engine::Record {
    int id = 0;
    std::string name;
    /// The scene it is fought in
    std::string res;
    int typeArmy = 0;
    /// Its chapter
    int map_id = 0;
    /// The first is its title
    std::vector<std::string> infoArr;
    std::vector<int> typeLevelArr;
    /// For the server: the general whom the player meets here, and his cards
    int level = 1;
    int hp = 0;
    std::vector<int> troops;
    RECORD(NpcInfoData, (engine::Record), (id, name, res, typeArmy, map_id, infoArr, typeLevelArr, level, hp))
};

}  // namespace game
