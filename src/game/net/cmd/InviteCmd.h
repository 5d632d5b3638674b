// Numbers of the requests for invitation codes, with which players invite new players.
#pragma once

namespace game {

struct InviteCmd {
    static constexpr int DEST = 24;
    static constexpr int GET_FRIEND_DISPLAY = 33;
    static constexpr int GET_DISPLAY_REWARD = 34;
};

}  // namespace game
