// A card that the campaign gives, and where.
#pragma once

#include "game/records/map/BaseNpcAwardData.h"

namespace game {

struct NpcAwardItemData : BaseNpcAwardData {
    engine::Ref<BaseNpcAwardData> baseAward;
    int chapter = 0;
    /// The stage's place in its chapter, from 1
    int node = 0;
    RECORD(NpcAwardItemData, (BaseNpcAwardData), (baseAward, chapter, node))
};

}  // namespace game
