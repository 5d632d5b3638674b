// Sets the hooks through which code that can't include controls uses them: to show a message, to cover the
// screen while the player waits, and to close all pop-ups.
#pragma once

namespace game {

void fillControlHooks();

}  // namespace game
