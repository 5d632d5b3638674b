// What the VIP page promises, as the numbers that the server holds a player to.
//
//     const int shakes = privilege(player, &game::VipData::press_num);
#pragma once

#include "game/records/common/VipData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// The number in this line of his level's page; 0 where it has no such line, or he has no level.
int privilege(const Player& player, std::string game::VipData::*line);
int privilege(const Player& player, int game::VipData::*line);

}  // namespace localserver
