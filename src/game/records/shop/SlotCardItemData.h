// A card of the slot machine.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct SlotCardItemData : CardData {
    /// False once it has been won
    bool enabled = true;
    RECORD(SlotCardItemData, (CardData), (enabled))
};

}  // namespace game
