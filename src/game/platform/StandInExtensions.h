// The voice and restart services of machines that have none.
#pragma once

namespace game {

/// Makes them known by the ids under which the game opens them.
void provideStandInExtensions();

/// The player asked for a fresh start: the program runs itself anew when it has ended.
bool isRestartWanted();

}  // namespace game
