// Numbers of the requests for invitation codes, with which players invite new players.
#pragma once

#include "game/net/Command.h"

namespace game {

struct InviteCmd {
    static constexpr int DEST = 24;
    static constexpr Command GET_FRIEND_DISPLAY{DEST, 33};
    static constexpr Command GET_DISPLAY_REWARD{DEST, 34};
};

}  // namespace game
