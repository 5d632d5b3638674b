// The reward for the first purchase of gold.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserFirstPayRewardData : engine::Record {
    int model = 0;
    /// 0 before the first purchase, 1 when the player can claim the reward, 2 after he has claimed it.
    int flag = 0;
    RECORD(UserFirstPayRewardData, (engine::Record), (model, flag))
};

}  // namespace game
