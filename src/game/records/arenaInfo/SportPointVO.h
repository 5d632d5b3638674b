// The player's results in the encounter arena, and his reward for this week.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SportPointVO : engine::Record {
    /// The merit in fights of one against one.
    int point1v1 = 0;
    /// The merit in fights of two against two.
    int point2v2 = 0;
    /// The ranks in these two kinds of fight.
    int rank1v1 = 0;
    int rank2v2 = 0;
    /// In percent.
    int winRate = 0;
    /// The number of fights that the player has had this week.
    int weekTimes = 0;
    /// The number of fights that he still needs for the weekly reward.
    int adwardTimes = 0;
    /// The gold and the medals that the weekly reward will bring.
    int adwardGold = 0;
    int adwardHui = 0;
    /// The medals that the player owns.
    int curHui = 0;
    /// When the week ends, as text.
    std::string deadTimeStr;
    RECORD(SportPointVO, (engine::Record),
           (point1v1, point2v2, rank1v1, rank2v2, winRate, weekTimes, adwardTimes, adwardGold, adwardHui,
            curHui, deadTimeStr))
};

}  // namespace game
