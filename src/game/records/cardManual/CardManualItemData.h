// A card in the manual, which shows the normal form of all units and spells.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardManualItemData : CardData {
    /// Whether the player owns a card of the same family (`sub_career`).
    bool enabled = false;
    RECORD(CardManualItemData, (CardData), (enabled))
};

}  // namespace game
