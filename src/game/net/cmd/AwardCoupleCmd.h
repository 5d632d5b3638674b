// Numbers of the requests for the activity that gives gold back. The player can get up to four times the gold
// of his largest top-up.
#pragma once

#include "game/net/Command.h"

namespace game {

struct AwardCoupleCmd {
    static constexpr int DEST = 24;
    static constexpr Command OPEN_PAY_AWARD_PANEL{DEST, 41};
    static constexpr Command GET_PAY_AWARD{DEST, 42};
    static constexpr Command POP_PAY_AWARD_PANEL{DEST, 43};

    /// Whether the player can claim the reward, has claimed it, or has not topped up enough.
    enum Status { DUE = 1, TAKEN, NOT_PAID };
};

}  // namespace game
