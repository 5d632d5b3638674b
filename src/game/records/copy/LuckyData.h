// The reward on a card that the players turn over after a victory in a dungeon or in the tower.
#pragma once

#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

/// A reward that is a card. While the card lies face down, `id` is 0.
struct LuckyCardData : CardData {
    /// The player who has won the reward.
    std::string userName;
    /// The price in gold of turning over this card.
    int isGold = 0;
    RECORD_FIELDS(LuckyCardData, (CardData), (userName, isGold))
};

/// A reward that is an item or money.
struct LuckyItemData : ItemData {
    std::string userName;
    int isGold = 0;
    RECORD_FIELDS(LuckyItemData, (ItemData), (userName, isGold))
};

}  // namespace game
