// How far the player has come with one stage.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ArmyInfoData : engine::Record {
    int id = 0;
    int is_beat = 0;
    int open = 0;
    /// `is_open` and `is_beat` of each difficulty
    engine::Value type_army;
    /// Its place in the chapter, from 1, and how many there are
    int num_id = 0;
    int count_id = 0;
    RECORD_FIELDS(ArmyInfoData, (engine::Record), (id, is_beat, open, type_army, num_id, count_id))

    /// The place stays behind.
    void copy(const ArmyInfoData& from) { take(from, {"id", "is_beat", "open", "type_army"}); }
    engine::Ref<ArmyInfoData> clone() const {
        const auto twin = engine::make<ArmyInfoData>();
        twin->copy(*this);
        return twin;
    }
};

}  // namespace game
