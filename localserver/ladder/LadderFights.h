// Fights for a place on the ladder, and what those who fought remember of them.
#pragma once

#include "localserver/ladder/Ladder.h"

namespace localserver {

/// The player attacks whoever stands there. None when the battle begins; else the reason why it doesn't.
Value challenge(Server& server, Player& player, int opponent, bool isRevenge);
/// Somebody simulated from below attacks the player, who is away or doing something else.
void beAttacked(Server& server, Player& player);

/// A player's own fights as the client reads them, the newest first: his attacks or his defences.
Value fightsOf(const Server& server, Player& player, bool isDefence);
/// Shows one of his last fights again; false when it is too old.
bool showFight(Player& player, const std::string& key);

}  // namespace localserver
