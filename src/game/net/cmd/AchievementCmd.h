// Numbers of the requests about achievements.
#pragma once

namespace game {

struct AchievementCmd {
    static constexpr int DEST = 8;
    static constexpr int GET_ACHIEVE_INFO = 5;
    static constexpr int GET_ACHIEVE_REWARD = 6;
};

}  // namespace game
