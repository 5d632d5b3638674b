// The player's standing in the encounter arena.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SportPointVO : engine::Record {
    int point1v1 = 0;
    int point2v2 = 0;
    int rank1v1 = 0;
    int rank2v2 = 0;
    int winRate = 0;
    /// This week's fights, and those that its reward still takes
    int weekTimes = 0;
    int adwardTimes = 0;
    /// What it will be: gold and medals
    int adwardGold = 0;
    int adwardHui = 0;
    int curHui = 0;
    std::string deadTimeStr;
    RECORD(SportPointVO, (engine::Record),
           (point1v1, point2v2, rank1v1, rank2v2, winRate, weekTimes, adwardTimes, adwardGold, adwardHui,
            curHui, deadTimeStr))
};

}  // namespace game
