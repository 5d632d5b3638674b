// A card that the slot machine shows.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct SlotCardItemData : CardData {
    /// False after the player has won the card.
    bool enabled = true;
    RECORD(SlotCardItemData, (CardData), (enabled))
};

}  // namespace game
