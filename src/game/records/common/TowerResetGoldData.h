// The prices on a floor of the tower, in gold.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerResetGoldData : engine::Record {
    int floor_id = 0;
    /// The price of new enemies.
    int npc_need_gold = 0;
    /// The price of starting again from the first floor.
    int reset_floor_gold = 0;
    RECORD(TowerResetGoldData, (engine::Record), (floor_id, npc_need_gold, reset_floor_gold))
};

}  // namespace game
