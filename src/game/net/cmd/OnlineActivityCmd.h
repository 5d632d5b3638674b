// The blue-diamond race, and the notice of it.
#pragma once

namespace game {

struct OnlineActivityCmd {
    static constexpr int ONLINE_ACTIVITY_DEST = 19;
    static constexpr int OPEN_ONLINE_ACTIVITY = 3;

    static constexpr int BLUE_RACE_DEST = 3;
    static constexpr int OPEN_BLUE_DIAMOND_RACE = 21;
    /// Begins to dig; while one digs, it gives up.
    static constexpr int BEGAN_TO_DIG = 22;

    /// What the player's online_activity_flag says while a race is held; otherwise it is 0.
    static constexpr int RACE = 1001;
};

}  // namespace game
