// A card in the hand. Its `round` counts down to when it can be played.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct BattleCardData : CardData {
    int tid = 0;
    RECORD(BattleCardData, (CardData), (tid))
};

}  // namespace game
