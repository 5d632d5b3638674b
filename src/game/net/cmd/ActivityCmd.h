// Numbers of the requests for the list of activities, and for gift codes.
#pragma once

namespace game {

struct ActivityCmd {
    static constexpr int ACTIVITY_DEST = 19;
    static constexpr int OPEN_ACTIVITY = 2;

    static constexpr int ACTIVENUM_DEST = 17;
    /// Exchanges a gift code for its rewards.
    static constexpr int EXCHANGE_ACTIVENUM = 5;
};

}  // namespace game
