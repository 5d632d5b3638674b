// An article that can have a discount.
#pragma once

#include "game/records/tower/TowerShopItemData.h"

namespace game {

struct ActCardItemData : TowerShopItemData {
    /// The part of the old price that the player pays, such as "0.8". 1 or more means no discount.
    std::string discount;
    RECORD(ActCardItemData, (TowerShopItemData), (discount))
};

}  // namespace game
