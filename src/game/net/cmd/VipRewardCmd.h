// The player's VIP standing, as the top-up and the list of VIP gifts ask for it.
#pragma once

namespace game {

struct VipRewardCmd {
    static constexpr int DEST = 17;
    static constexpr int VIP_INFO = 2;
    static constexpr int VIP_REFRESH = 8;
};

}  // namespace game
