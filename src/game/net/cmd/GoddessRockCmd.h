// Numbers of the requests for the goddess's rock, which ranks players by the gold that they spend in a day.
#pragma once

#include "game/net/Command.h"

namespace game {

struct GoddessRockCmd {
    static constexpr int DEST = 24;
    static constexpr Command OPEN_GODDESS_ROCK{DEST, 1};
    static constexpr Command OPEN_RULE{DEST, 2};
    /// The ranking
    static constexpr Command CHECK_ORDER{DEST, 3};
    static constexpr Command GET_REWARD{DEST, 4};

    /// The values of `nvshen_flag` in the player's record. With REWARD_WAITS, the page opens with the ranking.
    enum PageFlag { PAGE_EXISTS = 1, REWARD_WAITS };
};

}  // namespace game
