// An enemy on a floor of the sky city, or a reward for the floor.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct SkyAwardData : BaseAwardData {
    /// For an enemy: the `proc_flag` of the floor.
    int flag = 0;
    RECORD(SkyAwardData, (BaseAwardData), (flag))
};

}  // namespace game
