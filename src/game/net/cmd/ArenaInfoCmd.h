// The number of the request for the player's own results in the encounter arena.
#pragma once

namespace game {

struct ArenaInfoCmd {
    static constexpr int DEST = 3;
    static constexpr int ARENA_INFO_CHECK_SPORT = 13;
};

}  // namespace game
