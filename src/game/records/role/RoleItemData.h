// A slot of the bag, a slot for a piece of equipment, or one item of a reward.
//
//     reward = make<RoleItemData>();
//     reward->num = 3;
//     reward->copy(DataManager::getItemByID(Item::RATION).get());
#pragma once

#include "game/records/common/OwnedItem.h"

namespace game {

struct RoleItemData : OwnedItem {
    /// Whether the slot of the bag is open.
    bool isOpenGrid = true;
    /// For a slot for worn equipment: the key of the text in the empty slot, such as "role_left_equip1".
    std::string itemTypeName;
    RECORD_FIELDS(RoleItemData, (OwnedItem), (isOpenGrid, itemTypeName))

    /// Returns a copy of the item. The fields of the slot, `isOpenGrid` and `itemTypeName`, are not copied,
    /// and neither are the gains `i_hit` and `i_tough`.
    engine::Ref<RoleItemData> clone() const {
        auto newItem = engine::make<RoleItemData>();
        newItem->copy(this);
        newItem->copyFields(*this, {"i_h_baoji", "i_hp", "i_s_baoji", "i_s_gedang"});
        return newItem;
    }
};

}  // namespace game
