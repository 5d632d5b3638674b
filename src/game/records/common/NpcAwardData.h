// The rewards for a mission of the campaign.
#pragma once

#include "engine/core/Record.h"
#include "game/records/map/BaseNpcAwardData.h"

namespace game {

struct NpcAwardData : engine::Record {
    int id = 0;
    /// Three lists: the rewards for one, two and three stars.
    std::vector<std::vector<engine::Ref<BaseNpcAwardData>>> AwardArr;
    RECORD(NpcAwardData, (engine::Record), (id, AwardArr))
};

}  // namespace game
