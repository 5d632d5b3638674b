// Numbers of the requests and pushes for tasks.
#pragma once

#include "game/net/Command.h"

namespace game {

struct TaskCmd {
    static constexpr int DEST = 8;
    static constexpr Command OPEN_MAIN_TASK{DEST, 1};
    // The client never sends these two.
    static constexpr Command OPEN_DAILY_TASK{DEST, 2};
    static constexpr Command OPEN_ACTIVE_TASK{DEST, 3};
    static constexpr Command GET_REWARD{DEST, 4};
};

/// The push that reports a completed task. SceneCmd::NEW_NOTIFICATION is the same push.
struct TaskChangeCmd {
    static constexpr int DEST = 100;
    static constexpr Command TASK_FINISH{DEST, 106};
};

}  // namespace game
