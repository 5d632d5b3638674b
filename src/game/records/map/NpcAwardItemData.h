// A card that the player can win in the campaign, and the mission that brings it.
#pragma once

#include "game/records/map/BaseNpcAwardData.h"

namespace game {

struct NpcAwardItemData : BaseNpcAwardData {
    /// The card: its id and the number of copies.
    engine::Ref<BaseNpcAwardData> baseAward;
    /// The id of the chapter.
    int chapter = 0;
    /// The position of the mission in its chapter, from 1.
    int node = 0;
    RECORD(NpcAwardItemData, (BaseNpcAwardData), (baseAward, chapter, node))
};

}  // namespace game
