// The rewards for reaching a VIP level.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct VipAwardData : BaseAwardData {
    int vip_level = 0;
    std::vector<engine::Ref<BaseAwardData>> item_Arr;
    RECORD(VipAwardData, (BaseAwardData), (vip_level, item_Arr))
};

}  // namespace game
