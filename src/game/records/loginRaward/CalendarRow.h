// The rewards for one day of a calendar, or for one level.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct CalendarRow : engine::Record {
    /// READY and LATE: the player can claim the rewards. LATE is only used for days that have passed.
    /// NOT_REACHED: the day or the level is not reached yet.
    enum Flag { CLAIMED = 1, READY, LATE, NOT_REACHED };

    /// The day or the level.
    int number = 0;
    int flag = NOT_REACHED;
    std::vector<engine::Ref<BaseAwardData>> rewards;
    RECORD(CalendarRow, (engine::Record), (number, flag, rewards))
};

}  // namespace game
