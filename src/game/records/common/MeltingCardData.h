// The materials that the player would need to smelt a card. The mysterious shop shows them below each card
// that it sells.
#pragma once

#include "engine/core/Record.h"
#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

struct MeltingCardData : engine::Record {
    int id = 0;
    /// The materials.
    std::vector<engine::Ref<ItemMeltingVO>> item_Arr;
    RECORD(MeltingCardData, (engine::Record), (id, item_Arr))
};

}  // namespace game
