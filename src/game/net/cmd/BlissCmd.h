// Command numbers of the rewards that all players share.
#pragma once

namespace game {

struct BlissCmd {
    static constexpr int DEST = 17;
    static constexpr int OPEN_BLISS = 11;
    static constexpr int GET_SHARE_REWARD = 12;
};

}  // namespace game
