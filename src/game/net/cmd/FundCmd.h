// The growth fund.
#pragma once

namespace game {

struct FundCmd {
    static constexpr int DEST = 24;
    static constexpr int GROW_OPEN_TREASURE = 31;
    static constexpr int GET_GROW_TREASURE = 32;

    /// What GET_GROW_TREASURE is to do.
    enum Type { BUY = 1, CLAIM };
};

}  // namespace game
