// The name of an article in the limited-time shop.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ReStoreData : engine::Record {
    int id = 0;
    int item_id = 0;
    std::string item_name;
    int item_num = 0;
    RECORD(ReStoreData, (engine::Record), (id, item_id, item_name, item_num))
};

}  // namespace game
