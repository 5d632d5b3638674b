// The best rewards of a dungeon. The window in which the player creates a room shows them.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CopyRewardData : engine::Record {
    int id = 0;
    /// Texts like those in CopyData::rewards.
    std::vector<std::string> rewards;
    RECORD(CopyRewardData, (engine::Record), (id, rewards))
};

}  // namespace game
