// A strengthening stone on offer.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct MaterialsData : ItemData {
    std::string discount;
    double price = 0;
    RECORD_FIELDS(MaterialsData, (ItemData), (discount, price))
};

}  // namespace game
