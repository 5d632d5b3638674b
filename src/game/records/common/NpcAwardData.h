// What a stage of the campaign gives, for one, two and three stars.
#pragma once

#include "engine/core/Record.h"
#include "game/records/map/BaseNpcAwardData.h"

namespace game {

struct NpcAwardData : engine::Record {
    int id = 0;
    std::vector<std::vector<engine::Ref<BaseNpcAwardData>>> AwardArr;
    RECORD(NpcAwardData, (engine::Record), (id, AwardArr))
};

}  // namespace game
