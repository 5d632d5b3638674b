// Functions that the hall, the room and the window with the reward cards share.
#pragma once

#include <string>

namespace game::copy {

/// Returns the id of the background of the battles in this dungeon. The room shows the same scenery behind
/// its seats. Returns 0 for an unknown dungeon.
int sceneOf(int copyId);
/// Returns a text with markup that says how many dungeons the player can still finish today.
std::string dungeonsLeftText(int finishedCount, int allowedCount);

}  // namespace game::copy
