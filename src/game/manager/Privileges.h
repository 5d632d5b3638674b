// Reads the privileges of VIP levels as numbers.
//
//     const int freeMaterials = privilegeOf(userData->vip_lv, &VipData::synthetize);
#pragma once

#include <string>

namespace game {

struct VipData;

/// Returns the number in one field of a VIP level's data. Returns 0 if the field contains no number, or if
/// there is no such level.
int privilegeOf(int vipLevel, std::string VipData::*field);
int privilegeOf(int vipLevel, int VipData::*field);

}  // namespace game
