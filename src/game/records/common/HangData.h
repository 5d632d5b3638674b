// An area in which the player's general hunts while the player is away. No screen uses this table.
#pragma once

#include "engine/core/Record.h"
#include "game/records/hang/ItemPointVO.h"

namespace game {

struct HangData : engine::Record {
    int id = 0;
    std::string name;
    int res = 0;
    int openLv = 0;
    /// The three locations in the area.
    std::vector<engine::Ref<ItemPointVO>> item_Arr;
    bool enabled = true;
    RECORD(HangData, (engine::Record), (id, name, res, openLv, item_Arr, enabled))
};

}  // namespace game
