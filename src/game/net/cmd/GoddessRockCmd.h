// Numbers of the requests for the goddess's rock, which ranks players by the gold that they spend in a day.
#pragma once

namespace game {

struct GoddessRockCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_GODDESS_ROCK = 1;
    static constexpr int OPEN_RULE = 2;
    /// The ranking
    static constexpr int CHECK_ORDER = 3;
    static constexpr int GET_REWARD = 4;
};

}  // namespace game
