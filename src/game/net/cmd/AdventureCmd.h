// Numbers of the requests for the adventures menu, and for several activities of the same service.
#pragma once

#include "game/net/Command.h"

namespace game {

struct AdventureCmd {
    static constexpr int DEST = 24;

    /// Which adventures are open, and which of them need a badge.
    static constexpr Command GET_ADV_TYPE{DEST, 7};

    // The gem mine
    static constexpr Command OPEN_LORD_MINE{DEST, 20};
    static constexpr Command HIRE_LORD{DEST, 21};
    static constexpr Command GET_LORD_REWARD{DEST, 22};

    // The activities with love letters and with shared comments
    static constexpr Command SEE_LOVE_LETTER_GIRL{DEST, 23};
    static constexpr Command GIVE_LOVE_LETTER_GIRL{DEST, 24};
    static constexpr Command SHARE_COMMENT_REWARD{DEST, 25};

    // Rewards for topping up on many days
    static constexpr Command OPEN_CONTINUOUS_PAY{DEST, 44};
    static constexpr Command GET_CONTINUOUS_PAY{DEST, 45};
    /// The values of `flag` in the rows of `day_info`: the state of the reward for a day.
    enum TopUpDay { NOT_REACHED, CLAIMABLE, CLAIMED };

    // The activity that rewards players who own a whole group of heroes
    static constexpr Command GET_QUNYING_META_LIST{DEST, 48};
    static constexpr Command GET_QUNYING_META_REWARD{DEST, 49};
};

}  // namespace game
