// Fills the hooks with which the lower layers of the game use controls: to show a message, to cover the
// screen while the player waits, and to close all pop-ups.
#pragma once

namespace game {

void fillControlHooks();

}  // namespace game
