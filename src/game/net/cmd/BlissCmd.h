// Numbers of the requests for the rewards that players can claim when the players of the server have reached
// a common goal.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BlissCmd {
    static constexpr int DEST = 17;
    static constexpr Command OPEN_BLISS{DEST, 11};
    static constexpr Command GET_SHARE_REWARD{DEST, 12};
};

}  // namespace game
