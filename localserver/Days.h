// Bookkeeping for what ripens while the player is away, and what he may do so often a day.
#pragma once

#include "localserver/Calendar.h"
#include "localserver/Kept.h"
#include "localserver/Server.h"

namespace localserver {

/// Like Player::own(), but empty again every morning.
Value ownToday(const Server& server, Player& player, std::string_view feature);

/// Lets an adventure's icon in the city wear its dot; `place` is that of its flag. Call it after city().
void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews);

}  // namespace localserver
