// A card that the player can make by smelting, and the materials that he needs.
#pragma once

#include "engine/core/Record.h"
#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

struct CardMeltData : engine::Record {
    /// The id of the card.
    int id = 0;
    /// The quality of the card.
    int lv = 0;
    /// The level that the player needs.
    int open_level = 0;
    /// Not used.
    int race_id = 0;
    std::vector<engine::Ref<ItemMeltingVO>> item_Arr;
    RECORD(CardMeltData, (engine::Record), (id, lv, open_level, race_id, item_Arr))
};

}  // namespace game
