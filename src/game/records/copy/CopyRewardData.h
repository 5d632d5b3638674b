// The best that a dungeon gives.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CopyRewardData : engine::Record {
    int id = 0;
    /// As those of CopyData
    std::vector<std::string> rewards;
    RECORD(CopyRewardData, (engine::Record), (id, rewards))
};

}  // namespace game
