// Bookkeeping for what ripens while the player is away, and what he may do so often a day.
#pragma once

#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Kept.h"

namespace localserver {

/// Like Player::own(), but empty again every morning.
Value ownToday(const Server& server, Player& player, std::string_view feature);
/// The same for the days of the great events.
Value ownEventDay(const Server& server, Player& player, std::string_view feature);

/// Calls `upkeep` when a player enters the game, and each minute that he stays: meanwhile a day or a season may have
/// ended, also for who plays through midnight.
void lookAfter(Server& server, std::function<void(Player& player)> upkeep);

/// Decides what an adventure's flag says; `place` is that of the flag. `flagOf` is given the one so far.
void flagAdventure(Server& server, std::size_t place, std::function<int(Player& player, int flag)> flagOf);
/// What all adventures have to say at this moment.
Value adventureFlags(const Server& server, Player& player);
/// Lets an adventure's icon wear its dot, once the player's level has opened it.
void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews);

}  // namespace localserver
