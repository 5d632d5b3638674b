// Numbers of the requests for the player's own VIP level and its progress.
#pragma once

#include "game/net/Command.h"

namespace game {

struct VipRewardCmd {
    static constexpr int DEST = 17;
    static constexpr Command VIP_INFO{DEST, 2};
    /// Requests a message about the payments that have arrived.
    static constexpr Command VIP_REFRESH{DEST, 8};
};

}  // namespace game
