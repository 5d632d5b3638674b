// Numbers of the requests for the army pay.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ProvisionsCmd {
    static constexpr int DEST = 24;
    static constexpr Command GET_ARMY_PAY_LIST{DEST, 37};
    static constexpr Command GET_ARMY_PAY_REWARD{DEST, 38};
};

}  // namespace game
