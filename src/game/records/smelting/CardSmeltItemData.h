// A card that can be smelted on demand.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardSmeltItemData : CardData {
    /// The player's level from which he may
    int openLevel = 0;
    bool enabled = true;
    int num = 0;
    RECORD_FIELDS(CardSmeltItemData, (CardData), (openLevel, enabled, num))
};

}  // namespace game
