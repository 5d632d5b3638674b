// Numbers of the requests for the blue-diamond race, and for the page that announces it.
#pragma once

#include "game/net/Command.h"

namespace game {

struct OnlineActivityCmd {
    static constexpr int ONLINE_ACTIVITY_DEST = 19;
    static constexpr Command OPEN_ONLINE_ACTIVITY{ONLINE_ACTIVITY_DEST, 3};

    static constexpr int BLUE_RACE_DEST = 3;
    static constexpr Command OPEN_BLUE_DIAMOND_RACE{BLUE_RACE_DEST, 21};
    /// Begins to dig for diamonds. If the player is already digging, stops.
    static constexpr Command BEGAN_TO_DIG{BLUE_RACE_DEST, 22};

    /// The value of the player's `online_activity_flag` during a race. At other times the flag is 0.
    static constexpr int RACE = 1001;
};

}  // namespace game
