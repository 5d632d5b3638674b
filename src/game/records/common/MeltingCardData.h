// What a card is smelted from.
#pragma once

#include "engine/core/Record.h"
#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

struct MeltingCardData : engine::Record {
    int id = 0;
    std::vector<engine::Ref<ItemMeltingVO>> item_Arr;
    RECORD(MeltingCardData, (engine::Record), (id, item_Arr))
};

}  // namespace game
