// The dialogue before a mission.
#pragma once

#include "engine/core/Record.h"
#include "game/records/battle/StoryContentData.h"

namespace game {

struct StoryInfoData : engine::Record {
    int id = 0;
    /// The chapter.
    int map_id = 0;
    /// Not used.
    int typeArmy = 0;
    /// The number of lines in the dialogue.
    int infoCount = 0;
    std::vector<engine::Ref<StoryContentData>> talks;
    RECORD(StoryInfoData, (engine::Record), (id, map_id, typeArmy, infoCount, talks))
};

}  // namespace game
