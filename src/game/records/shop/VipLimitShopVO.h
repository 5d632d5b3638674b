// The pack of one VIP level; each is sold once.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipLimitShopVO : engine::Record {
    int id = 0;
    int vip = 0;
    /// The list price, and the one that is charged
    int oprice = 0;
    int nprice = 0;
    int item_id = 0;
    int item_num = 0;
    int is_buy = 0;
    RECORD(VipLimitShopVO, (engine::Record), (id, vip, oprice, nprice, item_id, item_num, is_buy))
};

}  // namespace game
