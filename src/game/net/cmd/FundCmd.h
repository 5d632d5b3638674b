// Numbers of the requests for the growth fund. The player buys it once, and then receives gold when he
// reaches certain levels.
#pragma once

namespace game {

struct FundCmd {
    static constexpr int DEST = 24;
    static constexpr int GROW_OPEN_TREASURE = 31;
    static constexpr int GET_GROW_TREASURE = 32;

    /// What the request GET_GROW_TREASURE shall do: buy the fund, or claim one of its rewards.
    enum Type { BUY = 1, CLAIM };
};

}  // namespace game
