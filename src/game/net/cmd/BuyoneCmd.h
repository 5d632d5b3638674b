// Numbers of the requests for the weekly exchange. Players get points for the gold that they spend, and
// exchange the points for goods.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BuyoneCmd {
    static constexpr int DEST = 24;
    static constexpr Command BUY_ONE_GIVE_ONE{DEST, 35};
    static constexpr Command CHANGE_TWO_FOR_ONE{DEST, 36};
};

}  // namespace game
