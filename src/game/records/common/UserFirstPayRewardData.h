// The reward for the first purchase of gold.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserFirstPayRewardData : engine::Record {
    int model = 0;
    enum Flag { NOT_PAID, CLAIMABLE, CLAIMED };
    int flag = NOT_PAID;
    RECORD(UserFirstPayRewardData, (engine::Record), (model, flag))
};

}  // namespace game
