// A card that the player can win with hero points.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CreditsExchangeCardVO : engine::Record {
    /// The card id.
    int cid = 0;
    /// Not 0 after the player has won the card.
    int flag = 0;
    RECORD(CreditsExchangeCardVO, (engine::Record), (cid, flag))
};

}  // namespace game
