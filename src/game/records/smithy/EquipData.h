// A piece of equipment in the forge.
#pragma once

#include "game/records/common/OwnedItem.h"

namespace game {

struct EquipData : OwnedItem {
    /// Returns a copy with the number 1.
    engine::Ref<EquipData> clone() const {
        auto newPiece = engine::make<EquipData>(*this);
        newPiece->num = 1;
        return newPiece;
    }
    void clear() {
        OwnedItem::clear();
        item_name.clear();
        source.clear();
    }
};

}  // namespace game
