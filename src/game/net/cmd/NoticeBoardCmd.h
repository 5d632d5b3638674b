// Numbers of the requests for the notice board and the leaderboards.
#pragma once

namespace game {

struct NoticeBoardCmd {
    static constexpr int DEST = 15;
    static constexpr int GET_NOTICE = 1;
    /// The leaderboards
    static constexpr int GET_RANK_INFO = 2;
};

}  // namespace game
