// What one day of a calendar brings, or one level.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct CalendarRow : engine::Record {
    enum Flag { CLAIMED = 1, READY, LATE, AHEAD };

    /// The day, or the level
    int number = 0;
    int flag = AHEAD;
    std::vector<engine::Ref<BaseAwardData>> rewards;
    RECORD(CalendarRow, (engine::Record), (number, flag, rewards))
};

}  // namespace game
