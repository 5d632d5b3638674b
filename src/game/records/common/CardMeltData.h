// A card that can be smelted on demand.
#pragma once

#include "engine/core/Record.h"
#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

struct CardMeltData : engine::Record {
    int id = 0;
    int lv = 0;
    int open_level = 0;
    int race_id = 0;
    std::vector<engine::Ref<ItemMeltingVO>> item_Arr;
    RECORD(CardMeltData, (engine::Record), (id, lv, open_level, race_id, item_Arr))
};

}  // namespace game
