// A soldier for the defence, hired or to be hired.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct DefendCardVO : CardData {
    /// 1 when he is hired
    int flag = 0;
    RECORD(DefendCardVO, (CardData), (flag))
};

}  // namespace game
