// Numbers of the requests about achievements.
#pragma once

#include "game/net/Command.h"

namespace game {

struct AchievementCmd {
    static constexpr int DEST = 8;
    static constexpr Command GET_ACHIEVE_INFO{DEST, 5};
    static constexpr Command GET_ACHIEVE_REWARD{DEST, 6};
};

}  // namespace game
