// The player levels that requests need. For example, a player can't strengthen equipment until his level has
// opened the smithy.
#pragma once

#include "game/net/Command.h"

namespace localserver {

/// Returns the player level that this request needs, or 0 if it is always allowed.
int requiredLevelOf(game::Command command);

}  // namespace localserver
