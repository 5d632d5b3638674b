// The requests that belong to a feature with a row in game/controls/OpenLevels.h, such as a building of the
// city. The server refuses them until the player's level has opened the feature.
#pragma once

namespace localserver {

/// Returns the player level that this request needs, or 0 if it is always allowed.
int requiredLevelOf(int dest, int cmd);

}  // namespace localserver
