// The number of the request for the player's own results in the encounter arena.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ArenaInfoCmd {
    static constexpr int DEST = 3;
    static constexpr Command ARENA_INFO_CHECK_SPORT{DEST, 13};
};

}  // namespace game
