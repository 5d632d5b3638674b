// Numbers of the requests and pushes for tasks.
#pragma once

namespace game {

struct TaskCmd {
    static constexpr int DEST = 8;
    static constexpr int OPEN_MAIN_TASK = 1;
    // The client never sends these two.
    static constexpr int OPEN_DAILY_TASK = 2;
    static constexpr int OPEN_ACTIVE_TASK = 3;
    static constexpr int GET_REWARD = 4;
};

/// The push that reports a completed task. SceneCmd::NEW_NOTIFICATION is the same push.
struct TaskChangeCmd {
    static constexpr int DEST = 100;
    static constexpr int TASK_FINISH = 106;
};

}  // namespace game
