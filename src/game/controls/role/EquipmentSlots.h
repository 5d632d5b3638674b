// The ten slots in which a general wears his equipment. Their records are created once. After that, only the
// fields of the records change.
#pragma once

#include "game/records/role/RoleItemData.h"
#include "kit/ListCollection.h"

namespace game {

class EquipmentSlots {
public:
    EquipmentSlots();

    /// The slots for `equip_type` 1 to 5, and for 6 to 10.
    const engine::Ref<kit::ListCollection> left = engine::make<kit::ListCollection>();
    const engine::Ref<kit::ListCollection> right = engine::make<kit::ListCollection>();

    /// Returns the slot for this `equip_type`. Null for items that can't be worn.
    engine::Ref<RoleItemData> slotFor(int equipType) const;
    /// Fills the slots from the server's list of all items that a player owns.
    void fill(const engine::Value& entries) const;
};

}  // namespace game
