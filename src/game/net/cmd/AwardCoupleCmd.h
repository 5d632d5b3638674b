// Numbers of the requests for the activity that gives gold back. The player can get up to four times the gold
// of his largest top-up.
#pragma once

namespace game {

struct AwardCoupleCmd {
    static constexpr int DEST = 24;
    static constexpr int OPEN_PAY_AWARD_PANEL = 41;
    static constexpr int GET_PAY_AWARD = 42;
    static constexpr int POP_PAY_AWARD_PANEL = 43;

    /// Whether the player can claim the reward, has claimed it, or has not topped up enough.
    enum Status { DUE = 1, TAKEN, NOT_PAID };
};

}  // namespace game
