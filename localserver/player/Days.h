// Bookkeeping for what ripens while the player is away, and what he may do so often a day.
#pragma once

#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Kept.h"

namespace localserver {

/// Like Player::own(), but empty again every morning.
Value ownToday(const Server& server, Player& player, std::string_view feature);

/// Tells the city which adventures' icons wear a dot.
void answerAdventures(Server& server);
/// Lets an adventure's icon wear its dot; `place` is that of its flag.
void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews);

}  // namespace localserver
