// A number of pieces of one material.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ItemMeltingVO : engine::Record {
    int item_id = 0;
    int cur_num = 0;
    /// The price of one piece, in gold.
    double gold = 0;
    RECORD(ItemMeltingVO, (engine::Record), (item_id, cur_num, gold))
};

}  // namespace game
