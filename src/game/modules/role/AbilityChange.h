// What the general gains and loses when one piece leaves its place and another enters.
#pragma once

#include "game/base/Basics.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/role/RoleEquipChangeData.h"

namespace game::role {

/// Either may be null or empty. Wings count as nothing.
std::vector<Ref<RoleEquipChangeData>> abilityChange(const OwnedItem* leaving, const OwnedItem* entering);

}  // namespace game::role
