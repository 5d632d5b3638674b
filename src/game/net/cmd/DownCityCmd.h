// Numbers of the requests and pushes for the underground city.
#pragma once

#include "game/net/Command.h"

namespace game {

struct DownCityCmd {
    static constexpr int DEST = 34;
    static constexpr Command OPEN_DOWNCITY{DEST, 1};
    /// Opens one square of the floor.
    static constexpr Command DIG_PLAZA{DEST, 2};
    static constexpr Command ENTER_NEXT{DEST, 3};
    /// The client never sends these two.
    static constexpr Command GET_BOX_REWARD{DEST, 4};
    static constexpr Command GET_FLOOR_REWARD{DEST, 7};
    /// Buys a hint, which shows the position of a treasure.
    static constexpr Command CUR_POINT{DEST, 5};
    /// The ranking
    static constexpr Command GET_PLAZA_ORDER{DEST, 6};
    static constexpr Command BUY_TIMES{DEST, 8};

    /// The push shortly before the daily reset of the underground city.
    static constexpr int DEST_PUSH = 100;
    static constexpr Command RESET{DEST_PUSH, 125};
};

}  // namespace game
