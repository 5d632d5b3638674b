// A material for strengthening equipment.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct MaterialsData : ItemData {
    std::string discount;
    double price = 0;
    RECORD_FIELDS(MaterialsData, (ItemData), (discount, price))
};

}  // namespace game
