// A slot of the bag, a slot for a piece of equipment, or one item of a reward.
//
//     reward = make<RoleItemData>();
//     reward->num = 3;
//     reward->copy(DataManager::getItemByID(1111071).get());
#pragma once

#include "game/records/common/OwnedItem.h"

namespace game {

struct RoleItemData : OwnedItem {
    /// Whether the slot of the bag is open.
    bool isOpenGrid = true;
    /// The key of the text that names the slot for a piece of equipment, such as the slot for the helmet.
    std::string itemTypeName;
    RECORD_FIELDS(RoleItemData, (OwnedItem), (isOpenGrid, itemTypeName))

    /// Returns a copy of the item which doesn't belong to a slot: it has no `tid` and no number.
    engine::Ref<RoleItemData> clone() const {
        auto newItem = engine::make<RoleItemData>();
        newItem->copy(this);
        newItem->copyFields(*this, {"i_h_baoji", "i_hp", "i_s_baoji", "i_s_gedang"});
        return newItem;
    }
};

}  // namespace game
