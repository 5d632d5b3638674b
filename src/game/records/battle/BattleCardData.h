// A card in the player's hand. Its `round` is the number of rounds until the card can be played.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct BattleCardData : CardData {
    /// The id of the card, which is unique within the battle.
    int tid = 0;
    RECORD(BattleCardData, (CardData), (tid))
};

}  // namespace game
