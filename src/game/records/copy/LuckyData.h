// What a card of the draw shows.
#pragma once

#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

/// Without an id it lies face down.
struct LuckyCardData : CardData {
    /// Who has won it
    std::string userName;
    /// What flipping it costs
    int isGold = 0;
    RECORD_FIELDS(LuckyCardData, (CardData), (userName, isGold))
};

struct LuckyItemData : ItemData {
    std::string userName;
    int isGold = 0;
    RECORD_FIELDS(LuckyItemData, (ItemData), (userName, isGold))
};

}  // namespace game
