// An article that is paid with tower coins. Only the local server uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerShopData : engine::Record {
    int shop_type = 0;
    int item_id = 0;
    std::string item_name;
    int need_money = 0;
    RECORD(TowerShopData, (engine::Record), (shop_type, item_id, item_name, need_money))
};

}  // namespace game
