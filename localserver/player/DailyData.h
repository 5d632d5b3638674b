// Data that a feature keeps for one day, regular calls for each player, and the flags of the adventures menu.
#pragma once

#include "game/controls/Adventures.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/SavedData.h"

namespace localserver {

/// Like Player::own(), but empty again after midnight. A feature can use both with the same name.
Value ownToday(const Server& server, Player& player, std::string_view feature);
/// Like ownToday(), but empty again at four in the morning. See dayStartingAtFour().
Value ownSinceFour(const Server& server, Player& player, std::string_view feature);

/// Calls `update` for each player when he enters the game, and then every minute while he is online. Use it
/// for rewards at the end of a day or a season.
void callRegularly(Server& server, std::function<void(Player& player)> update);

/// Adds a function that returns one flag of the adventures menu. A flag says what the menu shows at the icon
/// of an adventure, see Adventures.h. The function receives the flag's present value. Without such a function,
/// the adventure is open and has nothing new.
void decideAdventureFlag(Server& server, game::AdventureFlag::Position adventure,
                         std::function<int(Player& player, int flag)> flagOf);
/// Returns the flags that the adventures menu has now.
Value adventureFlags(const Server& server, Player& player);
/// Shows a badge on an adventure's icon while `needsBadge` returns true. Players whose level has not opened
/// the adventure see none. Throws std::logic_error if the adventure has no badge in the table of adventures.
void addAdventureBadge(Server& server, game::AdventureFlag::Position adventure,
                       std::function<bool(Player&)> needsBadge);

}  // namespace localserver
