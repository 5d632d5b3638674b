// Numbers of the requests about VIP levels: the reward for the first top-up, the daily chest, and the shop's
// packs for VIPs.
#pragma once

#include "game/net/Command.h"

namespace game {

struct VipCmd {
    static constexpr int DEST = 17;
    static constexpr Command VIP_INFO{DEST, 1};
    static constexpr Command FIRST_PAY{DEST, 3};
    static constexpr Command GET_FIRST_PAY{DEST, 4};
    static constexpr Command DAY_VIP_INFO{DEST, 6};
    /// The values of `is_get` in the reply: the state of today's chest.
    enum ChestState { NO_VIP, CHEST_FULL, CHEST_EMPTIED };
    static constexpr Command GET_DAY_REWARD{DEST, 7};
    static constexpr Command GET_VIP_LIMIT_SHOP{DEST, 9};
    static constexpr Command BUG_VIP_LIMIT_SHOP{DEST, 10};
};

}  // namespace game
