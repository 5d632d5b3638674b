// Numbers of the requests for the activity in which the player earns points with the cards that he turns over
// after a victory.
#pragma once

#include "game/net/Command.h"

namespace game {

struct FlipIntegralCmd {
    static constexpr int DEST = 24;
    static constexpr Command OPEN_FLIPINTEGRAL{DEST, 46};
    static constexpr Command GET_FLIPINTEGRAL{DEST, 47};
};

}  // namespace game
