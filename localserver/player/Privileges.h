// What a player can do thanks to his VIP level. The numbers come from the same table as the client's VIP
// page.
//
//     const int shakes = privilege(player, &game::VipData::press_num);
#pragma once

#include "game/records/common/VipData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Returns the number in this field of the player's VIP level. Returns 0 if the field is empty, or if he has
/// no VIP level.
int privilege(const Player& player, std::string game::VipData::*field);
int privilege(const Player& player, int game::VipData::*field);

}  // namespace localserver
