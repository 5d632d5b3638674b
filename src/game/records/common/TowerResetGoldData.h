// What a floor of the tower costs.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerResetGoldData : engine::Record {
    int floor_id = 0;
    /// New enemies
    int npc_need_gold = 0;
    /// Starting over
    int reset_floor_gold = 0;
    RECORD(TowerResetGoldData, (engine::Record), (floor_id, npc_need_gold, reset_floor_gold))
};

}  // namespace game
