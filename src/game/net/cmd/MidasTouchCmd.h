// Numbers of the requests for the activity in which topping up gives the player wine, and wine earns rewards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct MidasTouchCmd {
    static constexpr int MIDAS_TOUCH_DESC = 24;
    static constexpr Command OPEN_MIDAS_TOUCH{MIDAS_TOUCH_DESC, 13};
    static constexpr Command AWARD_MIDAS_TOUCH{MIDAS_TOUCH_DESC, 14};
    static constexpr Command MIDAS_TOUCH_CARD{MIDAS_TOUCH_DESC, 27};

    /// The state of one reward: too little wine, can be claimed, or claimed.
    enum Flag { NOT_REACHED, DUE, TAKEN };
    /// The value of `mtype` while players can top up for wine. With any other value, they can only collect.
    static constexpr int RUNNING = 1;
};

}  // namespace game
