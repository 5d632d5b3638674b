// One part of the reward for a mission of the campaign.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct BaseNpcAwardData : BaseAwardData {
    /// Set from the server's reply, but never read.
    int flag = 0;
    RECORD(BaseNpcAwardData, (BaseAwardData), (flag))
};

}  // namespace game
