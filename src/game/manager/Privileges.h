// Reads the privileges of VIP levels as numbers.
//
//     const int freeMaterials = privilegeOf(userData->vip_lv, &VipData::synthetize);
#pragma once

#include <string>

namespace game {

struct VipData;

/// Returns the number in one field of a VIP level's data, or 0 if the field contains no number. A level that
/// is not in the table has the privileges of the next lower one in the table.
int privilegeOf(int vipLevel, std::string VipData::*field);
int privilegeOf(int vipLevel, int VipData::*field);

}  // namespace game
