// Numbers of the requests for the shared rewards, which all players receive when enough players have reached
// a goal.
#pragma once

namespace game {

struct BlissCmd {
    static constexpr int DEST = 17;
    static constexpr int OPEN_BLISS = 11;
    static constexpr int GET_SHARE_REWARD = 12;
};

}  // namespace game
