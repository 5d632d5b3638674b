// Numbers of the pushes that change the player's record, and of the request for the reward that owners of a
// monthly card get.
#pragma once

#include "game/net/Command.h"

namespace game {

struct SceneCmd {
    static constexpr int PUSH_DEST = 100;
    static constexpr Command NEW_NOTIFICATION{PUSH_DEST, 106};
    /// The values of `type` in this push: what is new. There are two kinds of tasks.
    enum BadgeType { MAIN_TASK_BADGE = 1, MAIL_BADGE, BRANCH_TASK_BADGE, FRIENDS_BADGE };
    static constexpr Command UPDATE_USER_INFO{PUSH_DEST, 107};
    static constexpr Command ADD_USER_INFO{PUSH_DEST, 108};
    static constexpr Command ONLINE_ACTIVITY_FLAG{PUSH_DEST, 114};

    static constexpr int MONTH_DEST = 17;
    static constexpr Command GET_MONTH_REWARD{MONTH_DEST, 13};
};

}  // namespace game
