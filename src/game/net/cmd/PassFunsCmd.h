// Numbers of the requests for the dice board.
#pragma once

#include "game/net/Command.h"

namespace game {

struct PassFunsCmd {
    static constexpr int DEST = 33;
    static constexpr Command MAIN_INFO{DEST, 1};
    static constexpr Command THROW_PROC{DEST, 2};
    static constexpr Command GET_TASK{DEST, 3};
    static constexpr Command DROP_TASK{DEST, 4};
    static constexpr Command FINISH_TASK{DEST, 5};
    static constexpr Command GET_TASK_AWARD{DEST, 6};
    static constexpr Command SHOW_TASK_AWARD{DEST, 7};
};

}  // namespace game
