// Numbers of the requests for the rewards that players can claim when the players of the server have reached
// a common goal.
#pragma once

namespace game {

struct BlissCmd {
    static constexpr int DEST = 17;
    static constexpr int OPEN_BLISS = 11;
    static constexpr int GET_SHARE_REWARD = 12;
};

}  // namespace game
