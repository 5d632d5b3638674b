// Numbers of the pushes that change the player's record, in every part of the game; and of the reward for
// owners of a monthly card.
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
