// The item pack for one VIP level. A player can buy each pack once.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipLimitShopVO : engine::Record {
    int id = 0;
    /// The VIP level.
    int vip = 0;
    /// The old price and the price that the player pays.
    int oprice = 0;
    int nprice = 0;
    int item_id = 0;
    int item_num = 0;
    /// 1 after the player has bought the pack.
    int is_buy = 0;
    RECORD(VipLimitShopVO, (engine::Record), (id, vip, oprice, nprice, item_id, item_num, is_buy))
};

}  // namespace game
