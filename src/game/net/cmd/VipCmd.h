// Numbers of the requests about VIP levels: the reward for the first top-up, the daily chest, and the shop's
// packs for VIPs.
#pragma once

namespace game {

struct VipCmd {
    static constexpr int DEST = 17;
    static constexpr int VIP_INFO = 1;
    static constexpr int FIRST_PAY = 3;
    static constexpr int GET_FIRST_PAY = 4;
    static constexpr int DAY_VIP_INFO = 6;
    static constexpr int GET_DAY_REWARD = 7;
    static constexpr int GET_VIP_LIMIT_SHOP = 9;
    static constexpr int BUG_VIP_LIMIT_SHOP = 10;
};

}  // namespace game
