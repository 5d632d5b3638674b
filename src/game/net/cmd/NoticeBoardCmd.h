// Commands of the notice board.
#pragma once

namespace game {

struct NoticeBoardCmd {
    static constexpr int DEST = 15;
    static constexpr int GET_NOTICE = 1;
    /// For the leaderboards
    static constexpr int GET_RANK_INFO = 2;
};

}  // namespace game
