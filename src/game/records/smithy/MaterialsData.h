// A stone for strengthening equipment, as the server offers it for sale. No page shows these records.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct MaterialsData : ItemData {
    std::string discount;
    double price = 0;
    RECORD_FIELDS(MaterialsData, (ItemData), (discount, price))
};

}  // namespace game
