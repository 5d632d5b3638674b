// A card in the manual.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardManualItemData : CardData {
    /// The player owns it, in whatever grade
    bool enabled = false;
    RECORD(CardManualItemData, (CardData), (enabled))
};

}  // namespace game
