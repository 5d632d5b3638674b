// The player's progress in one mission of the campaign, or in one area of the sky city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ArmyInfoData : engine::Record {
    int id = 0;
    /// Whether the player has won the mission.
    int is_beat = 0;
    /// Whether the mission is open.
    int open = 0;
    /// An object with `is_open` and `is_beat` for each difficulty.
    engine::Value type_army;
    /// The position of the mission in its chapter, from 1.
    int num_id = 0;
    /// The number of missions in the chapter.
    int count_id = 0;
    RECORD_FIELDS(ArmyInfoData, (engine::Record), (id, is_beat, open, type_army, num_id, count_id))

    /// Takes the progress from `from`, but not the position in the chapter.
    void copy(const ArmyInfoData& from) { copyFields(from, {"id", "is_beat", "open", "type_army"}); }
    engine::Ref<ArmyInfoData> clone() const {
        const auto newInfo = engine::make<ArmyInfoData>();
        newInfo->copy(*this);
        return newInfo;
    }
};

}  // namespace game
