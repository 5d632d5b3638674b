// What a player can do thanks to his VIP level. The numbers come from the same table as the client's VIP
// page.
//
//     const int shakes = privilege(player, &game::VipData::press_num);
#pragma once

#include <functional>

#include "game/records/common/VipData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Returns the number in one field of a VIP level's data, or 0 if the field contains no number. A level that
/// is not in the table has the privileges of the next lower one in the table.
int privilegeOf(int vipLevel, std::string game::VipData::*field);
int privilegeOf(int vipLevel, int game::VipData::*field);
/// Returns the number in this field of the player's VIP level. Returns 0 if the field is empty, or if he has
/// no VIP level.
int privilege(const Player& player, std::string game::VipData::*field);
int privilege(const Player& player, int game::VipData::*field);

/// Advises the player to raise his VIP level, as the end of a refusal. Returns "" if no higher level allows
/// more than his own one. `limitOf` returns what a VIP level allows.
///     refuse("今日购买次数已用完" + adviceToRaiseVipLevel(player, maxPurchasesAtLevel));
std::string adviceToRaiseVipLevel(const Player& player, const std::function<int(int vipLevel)>& limitOf);

}  // namespace localserver
