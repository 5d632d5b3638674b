// An article that may be cheaper than usual.
#pragma once

#include "game/records/tower/TowerShopItemData.h"

namespace game {

struct ActCardItemData : TowerShopItemData {
    /// The share of the old price that is paid; 1 and more is no discount
    std::string discount;
    RECORD(ActCardItemData, (TowerShopItemData), (discount))
};

}  // namespace game
