// How far the player has come as a VIP.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipInfoData : engine::Record {
    static constexpr int TOP_LEVEL = 10;

    int vip_lv = 0;
    /// Still to be topped up for the next level
    int need_gold = 0;
    /// Where the bar is full
    int need_gold_max = 0;
    int point = 0;
    int get_gift = 0;
    RECORD(VipInfoData, (engine::Record), (vip_lv, need_gold, need_gold_max, point, get_gift))
};

}  // namespace game
