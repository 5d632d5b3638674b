// What the VIP page promises, as numbers.
//
//     const int spared = privilegeOf(userData->vip_lv, &VipData::synthetize);
#pragma once

#include <string>

namespace game {

struct VipData;

/// The number in this line of a level's page; 0 where it has no such line, or there is no level.
int privilegeOf(int vipLevel, std::string VipData::*line);
int privilegeOf(int vipLevel, int VipData::*line);

}  // namespace game
