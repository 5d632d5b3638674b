// What a floor of the tower costs.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerResetGoldData : engine::Record {
    /// New enemies, and starting over
    int floor_id = 0;
    int npc_need_gold = 0;
    int reset_floor_gold = 0;
    RECORD(TowerResetGoldData, (engine::Record), (floor_id, npc_need_gold, reset_floor_gold))
};

}  // namespace game
