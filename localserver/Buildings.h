// The requests that belong to a building of the city. The server refuses them until the player's level has
// opened the building.
#pragma once

namespace localserver {

/// Returns the player level that this request needs, or 0 if it is always allowed.
int requiredLevelOf(int dest, int cmd);

}  // namespace localserver
