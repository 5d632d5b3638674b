// Numbers of the requests for the growth fund. The player buys it once, and then receives gold when he
// reaches certain levels.
#pragma once

#include "game/net/Command.h"

namespace game {

struct FundCmd {
    static constexpr int DEST = 24;
    static constexpr Command GROW_OPEN_TREASURE{DEST, 31};
    static constexpr Command GET_GROW_TREASURE{DEST, 32};

    /// What the request GET_GROW_TREASURE shall do: buy the fund, or claim one of its rewards.
    enum Type { BUY = 1, CLAIM };
};

}  // namespace game
