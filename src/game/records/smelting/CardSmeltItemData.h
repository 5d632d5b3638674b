// A card that the player can choose for smelting.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardSmeltItemData : CardData {
    /// The level that the player needs.
    int openLevel = 0;
    bool enabled = true;
    int num = 0;
    RECORD_FIELDS(CardSmeltItemData, (CardData), (openLevel, enabled, num))
};

}  // namespace game
