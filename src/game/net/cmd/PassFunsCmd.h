// Numbers of the requests for the dice board.
#pragma once

namespace game {

struct PassFunsCmd {
    static constexpr int DEST = 33;
    static constexpr int MAIN_INFO = 1;
    static constexpr int THROW_PROC = 2;
    static constexpr int GET_TASK = 3;
    static constexpr int DROP_TASK = 4;
    static constexpr int FINISH_TASK = 5;
    static constexpr int GET_TASK_AWARD = 6;
    static constexpr int SHOW_TASK_AWARD = 7;
};

}  // namespace game
