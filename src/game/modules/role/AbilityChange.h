// Compares two pieces of equipment, to show how the general's values change when he takes the first piece off
// and puts the second piece on.
#pragma once

#include "game/records/common/OwnedItem.h"
#include "game/records/role/RoleEquipChangeData.h"
#include "game/utils/Basics.h"

namespace game::role {

/// Returns one line for each value of the two pieces, with its change. Each piece may be null or an empty
/// slot. Wings are ignored.
std::vector<Ref<RoleEquipChangeData>> abilityChange(const OwnedItem* oldPiece, const OwnedItem* newPiece);

}  // namespace game::role
