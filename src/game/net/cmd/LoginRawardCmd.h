// Numbers of the requests for the rewards for signing in each day, and for the rewards for reached levels.
#pragma once

namespace game {

struct LoginRawardCmd {
    static constexpr int DEST = 16;
    static constexpr int LOGIN_AWARD7DAY_INFO = 3;
    static constexpr int LOGIN_AWARD7DAY_GIVE = 4;
    static constexpr int LOGIN_AWARD30DAY_INFO = 5;
    static constexpr int LOGIN_AWARD30DAY_GIVE = 6;
};

struct LevelRewardCmd {
    static constexpr int DEST = 16;
    static constexpr int LEVEL_AWARD_INFO = 7;
    static constexpr int LEVEL_AWARD_GIVE = 8;
};

}  // namespace game
