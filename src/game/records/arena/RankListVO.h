// A board of the encounter arena.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RankUnitVO : engine::Record {
    int rank = 0;
    std::string userName;
    /// 50 for none
    int careerId = 50;
    /// War merit; on the board of the pairs only the second one counts
    int point1v1 = 0;
    int point2v2 = 0;
    int winRate = 0;
    int power = 0;
    int pos = 0;
    RECORD(RankUnitVO, (engine::Record), (rank, userName, careerId, point1v1, point2v2, winRate, power, pos))

    int points() const { return point1v1 != 0 ? point1v1 : point2v2; }
};

struct RankListVO : engine::Record {
    /// The values of rankType.
    enum Board { SINGLES = 1, PAIRS };

    int myRank = 0;
    int myScore = 0;
    int rankType = SINGLES;
    int serverId = 0;
    int updateTime = 0;
    std::vector<engine::Ref<RankUnitVO>> rankUnits;
    RECORD(RankListVO, (engine::Record), (myRank, myScore, rankType, serverId, updateTime, rankUnits))
};

}  // namespace game
