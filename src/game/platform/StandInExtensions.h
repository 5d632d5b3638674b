// Replaces the voice service and the restart service on machines without them.
#pragma once

namespace game {

/// Makes both services known, so that the game can open them by their ids.
void provideStandInExtensions();

/// Returns whether the player has restarted the game. The program then starts itself again after it has
/// ended.
bool isRestartWanted();

}  // namespace game
