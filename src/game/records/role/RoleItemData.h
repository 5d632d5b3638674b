// A place of the bag, a place where something is worn, or one thing of a reward.
//
//     prize = make<RoleItemData>();
//     prize->num = 3;
//     prize->copy(DataManager::getItemByID(1111071).get());
#pragma once

#include "game/records/common/OwnedItem.h"

namespace game {

struct RoleItemData : OwnedItem {
    /// A place of the bag that was opened already
    bool isOpenGrid = true;
    /// The language key that names the place it is worn in
    std::string itemTypeName;
    RECORD_FIELDS(RoleItemData, (OwnedItem), (isOpenGrid, itemTypeName))

    /// The same item, in no place.
    engine::Ref<RoleItemData> clone() const {
        auto same = engine::make<RoleItemData>();
        same->copy(this);
        same->take(*this, {"i_h_baoji", "i_hp", "i_s_baoji", "i_s_gedang"});
        return same;
    }
};

}  // namespace game
