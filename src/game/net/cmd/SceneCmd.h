// Numbers of the pushes that change the player's record, and of the request for the reward that owners of a
// monthly card get.
#pragma once

namespace game {

struct SceneCmd {
    static constexpr int PUSH_DEST = 100;
    static constexpr int NEW_NOTIFICATION = 106;
    static constexpr int UPDATE_USER_INFO = 107;
    static constexpr int ADD_USER_INFO = 108;
    static constexpr int ONLINE_ACTIVITY_FLAG = 114;

    static constexpr int MONTH_DEST = 17;
    static constexpr int GET_MONTH_REWARD = 13;
};

}  // namespace game
