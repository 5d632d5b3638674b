// A mission whose battle can be a demonstration: the player only watches, and the cards in his hand are
// covered. The client uses only the `id` of this record, which is the id of the mission.
#pragma once

#include "engine/core/Record.h"
#include "game/records/common/BattleTalkData.h"

namespace game {

struct BattleStoryData : engine::Record {
    int id = 0;
    /// Not used.
    int mask = 0;
    /// The hints for the turns of the battle. Not used.
    std::vector<engine::Ref<BattleTalkData>> talks;
    RECORD(BattleStoryData, (engine::Record), (id, mask, talks))
};

}  // namespace game
