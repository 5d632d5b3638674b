// The hints in a battle of the new player's guide.
#pragma once

#include "engine/core/Record.h"
#include "game/records/common/BattleTalkData.h"

namespace game {

struct BattleStoryData : engine::Record {
    int id = 0;
    /// The round in which the hand and the buttons appear.
    int mask = 0;
    std::vector<engine::Ref<BattleTalkData>> talks;
    RECORD(BattleStoryData, (engine::Record), (id, mask, talks))
};

}  // namespace game
