// The event that brews wine from top-ups.
#pragma once

namespace game {

struct MidasTouchCmd {
    static constexpr int MIDAS_TOUCH_DESC = 24;
    static constexpr int OPEN_MIDAS_TOUCH = 13;
    static constexpr int AWARD_MIDAS_TOUCH = 14;
    static constexpr int MIDAS_TOUCH_CARD = 27;

    /// Of an amount of wine.
    enum Flag { NOT_REACHED, DUE, TAKEN };
    /// While it lasts players top up; after it they collect.
    static constexpr int RUNNING = 1;
};

}  // namespace game
