// The entries of the welfare window. The player's data contains their states.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

enum class WelfareEntry { Sharing, Fund };

/// Sets the state of an entry: 0 hides it, 1 shows it with a badge, 2 shows it without one. The client only
/// reads the states when the player enters the game.
void setWelfareState(Player& player, WelfareEntry entry, int state);

}  // namespace localserver
