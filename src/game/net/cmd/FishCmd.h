// Numbers of the requests for the aquarium.
#pragma once

#include "game/net/Command.h"

namespace game {

struct FishCmd {
    static constexpr int DEST = 24;

    static constexpr Command FISH_BOX_LIST{DEST, 15};
    static constexpr Command BUY_FISH{DEST, 16};
    static constexpr Command SELL_FISH{DEST, 17};
    /// How many fish the player has bought today, and how much silver he has earned with them.
    static constexpr Command CHECK_FISH_OUT{DEST, 18};
    static constexpr Command FEED_SPEED_UP{DEST, 19};
    static constexpr Command ONE_KEY_MATURE{DEST, 26};
};

}  // namespace game
