// One part of the reward for a mission of the campaign.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct BaseNpcAwardData : BaseAwardData {
    /// Not 0 if the player has already won the mission. Then he only gets the rewards of every victory.
    int flag = 0;
    RECORD(BaseNpcAwardData, (BaseAwardData), (flag))
};

}  // namespace game
