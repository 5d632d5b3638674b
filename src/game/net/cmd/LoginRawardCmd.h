// Numbers of the requests for the rewards for signing in each day, and for the rewards for reached levels.
#pragma once

#include "game/net/Command.h"

namespace game {

struct LoginRawardCmd {
    static constexpr int DEST = 16;
    static constexpr Command LOGIN_AWARD7DAY_INFO{DEST, 3};
    static constexpr Command LOGIN_AWARD7DAY_GIVE{DEST, 4};
    static constexpr Command LOGIN_AWARD30DAY_INFO{DEST, 5};
    static constexpr Command LOGIN_AWARD30DAY_GIVE{DEST, 6};
};

struct LevelRewardCmd {
    static constexpr int DEST = 16;
    static constexpr Command LEVEL_AWARD_INFO{DEST, 7};
    static constexpr Command LEVEL_AWARD_GIVE{DEST, 8};
};

}  // namespace game
