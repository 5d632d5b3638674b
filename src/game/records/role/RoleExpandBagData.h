// The price of more room in the bag.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleExpandBagData : engine::Record {
    int nowBagNum = 0;
    int cost = 0;
    RECORD(RoleExpandBagData, (engine::Record), (nowBagNum, cost))
};

}  // namespace game
