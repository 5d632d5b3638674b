// A soldier whom the player can hire as a reinforcement for his defence.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct DefendCardVO : CardData {
    /// 1 if the player has hired the soldier.
    int flag = 0;
    RECORD(DefendCardVO, (CardData), (flag))
};

}  // namespace game
