// Lets the core speak to the player, cover the screen while he waits, and clear it when the line is lost.
#pragma once

namespace game {

void fillControlHooks();

}  // namespace game
