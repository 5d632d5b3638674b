// Command numbers of the tasks.
#pragma once

namespace game {

struct TaskCmd {
    static constexpr int DEST = 8;
    static constexpr int OPEN_MAIN_TASK = 1;
    // Nobody asks for these two.
    static constexpr int OPEN_DAILY_TASK = 2;
    static constexpr int OPEN_ACTIVE_TASK = 3;
    static constexpr int GET_REWARD = 4;
};

/// What the server says unasked when a task is done; the city hears it.
struct TaskChangeCmd {
    static constexpr int DEST = 100;
    static constexpr int TASK_FINISH = 106;
};

}  // namespace game
