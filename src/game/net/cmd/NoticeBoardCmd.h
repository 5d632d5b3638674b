// Numbers of the requests for the notice board and the leaderboards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct NoticeBoardCmd {
    static constexpr int DEST = 15;
    static constexpr Command GET_NOTICE{DEST, 1};
    /// The leaderboards
    static constexpr Command GET_RANK_INFO{DEST, 2};
};

}  // namespace game
