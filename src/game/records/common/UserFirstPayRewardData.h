// Whether the gift for the first purchase is still to be had.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserFirstPayRewardData : engine::Record {
    int model = 0;
    /// 0 nothing bought yet, 1 to be fetched, 2 fetched
    int flag = 0;
    RECORD(UserFirstPayRewardData, (engine::Record), (model, flag))
};

}  // namespace game
