// An enemy on a level of the sky city, or a reward for the level.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct SkyAwardData : BaseAwardData {
    /// For an enemy: the `proc_flag` of the level.
    int flag = 0;
    RECORD(SkyAwardData, (BaseAwardData), (flag))
};

}  // namespace game
