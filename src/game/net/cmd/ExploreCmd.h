// Numbers of the requests for the voyage, an activity in which the player explores for rewards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ExploreCmd {
    static constexpr int DEST = 24;
    static constexpr Command OPEN_DISCOVERY{DEST, 10};
    static constexpr Command DISCOVERY_PROC{DEST, 11};
    static constexpr Command DISCOVERY_TEN_PROC{DEST, 12};
    static constexpr Command GET_DIS_AWARD{DEST, 28};
};

}  // namespace game
