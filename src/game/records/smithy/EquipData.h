// A piece of equipment in the forge. After a stroke one of its i_ fields holds what that stroke gained.
#pragma once

#include "game/records/common/OwnedItem.h"

namespace game {

struct EquipData : OwnedItem {
    /// The same piece; one of it.
    engine::Ref<EquipData> clone() const {
        auto same = engine::make<EquipData>(*this);
        same->num = 1;
        return same;
    }
    void clear() {
        OwnedItem::clear();
        item_name.clear();
        source.clear();
    }
};

}  // namespace game
