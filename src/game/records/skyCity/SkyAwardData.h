// An enemy or a reward of a level of the sky city.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct SkyAwardData : BaseAwardData {
    /// An enemy's: the level's `proc_flag`
    int flag = 0;
    RECORD(SkyAwardData, (BaseAwardData), (flag))
};

}  // namespace game
