// The number of mines at a VIP level. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MineNumData : engine::Record {
    int vip_level = 0;
    int mine_num = 0;
    int vip_add = 0;
    RECORD(MineNumData, (engine::Record), (vip_level, mine_num, vip_add))
};

}  // namespace game
