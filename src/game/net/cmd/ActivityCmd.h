// Numbers of the requests for the list of activities, and for gift codes.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ActivityCmd {
    static constexpr int ACTIVITY_DEST = 19;
    static constexpr Command OPEN_ACTIVITY{ACTIVITY_DEST, 2};

    static constexpr int ACTIVENUM_DEST = 17;
    /// Exchanges a gift code for its rewards.
    static constexpr Command EXCHANGE_ACTIVENUM{ACTIVENUM_DEST, 5};
};

}  // namespace game
