// Numbers of the requests for the player's own VIP level and its progress.
#pragma once

namespace game {

struct VipRewardCmd {
    static constexpr int DEST = 17;
    static constexpr int VIP_INFO = 2;
    /// Requests a message about the payments that have arrived.
    static constexpr int VIP_REFRESH = 8;
};

}  // namespace game
