// The price of opening more slots of the bag.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleExpandBagData : engine::Record {
    /// The number of slots that are open now.
    int nowBagNum = 0;
    int cost = 0;
    RECORD(RoleExpandBagData, (engine::Record), (nowBagNum, cost))
};

}  // namespace game
