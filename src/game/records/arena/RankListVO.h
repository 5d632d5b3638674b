// A ranking of the encounter arena.
#pragma once

#include "engine/core/Record.h"
#include "game/records/common/CareerData.h"

namespace game {

/// One row of the ranking.
struct RankUnitVO : engine::Record {
    int rank = 0;
    std::string userName;
    int careerId = CareerData::NO_CAREER;
    /// The merit in fights of one against one. It is 0 if the ranking is about pairs.
    int point1v1 = 0;
    /// The merit in fights of two against two. It is 0 if the ranking is about single players.
    int point2v2 = 0;
    int winRate = 0;
    /// The power of the player's deck.
    int power = 0;
    /// The same as `rank`.
    int pos = 0;
    RECORD(RankUnitVO, (engine::Record), (rank, userName, careerId, point1v1, point2v2, winRate, power, pos))

    /// Returns the merit that this ranking compares.
    int points() const { return point1v1 != 0 ? point1v1 : point2v2; }
};

struct RankListVO : engine::Record {
    /// The values of `rankType`.
    enum RankType { SINGLES = 1, PAIRS };

    int myRank = 0;
    int myScore = 0;
    int rankType = SINGLES;
    int serverId = 0;
    int updateTime = 0;
    std::vector<engine::Ref<RankUnitVO>> rankUnits;
    RECORD(RankListVO, (engine::Record), (myRank, myScore, rankType, serverId, updateTime, rankUnits))
};

}  // namespace game
