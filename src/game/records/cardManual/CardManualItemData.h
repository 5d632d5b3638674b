// A card in the manual, which shows all cards of the game.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardManualItemData : CardData {
    /// Whether the player owns the card, in any grade.
    bool enabled = false;
    RECORD(CardManualItemData, (CardData), (enabled))
};

}  // namespace game
