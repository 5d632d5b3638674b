// The player's progress to the next VIP level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipInfoData : engine::Record {
    static constexpr int MAX_LEVEL = 10;

    int vip_lv = 0;
    /// The gold that the player has to top up for the next level.
    int need_gold = 0;
    /// The points at which the progress bar is full.
    int need_gold_max = 0;
    /// The points that the player has.
    int point = 0;
    /// Not 0 after the player has received the reward for his level. No code reads this field.
    int get_gift = 0;
    RECORD(VipInfoData, (engine::Record), (vip_lv, need_gold, need_gold_max, point, get_gift))
};

}  // namespace game
