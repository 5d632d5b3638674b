// What the server tells of the aquarium.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A kind of fish on offer.
struct BaseFishInfoVO : engine::Record {
    int fid = 0;
    /// The price of one fry, in silver ("S") or gold ("G")
    int bmoney = 0;
    std::string btype;
    /// Seconds of growth
    int ctime = 0;
    std::string fname;
    /// In silver
    int sellprice = 0;
    RECORD(BaseFishInfoVO, (engine::Record), (fid, bmoney, btype, ctime, fname, sellprice))
};

/// A fish in the tank.
struct FishInfoVO : engine::Record {
    int pid = 0;
    int fid = 0;
    /// Seconds until it is ripe, at the moment of the reply
    int ctime = 0;
    RECORD(FishInfoVO, (engine::Record), (pid, fid, ctime))
};

/// The lists are none when the reply lacks them.
struct FishBoxListData : engine::Record {
    engine::Value baseFishInfoVO;
    engine::Value fishInfoVO;
    RECORD(FishBoxListData, (engine::Record), (baseFishInfoVO, fishInfoVO))
};

/// What was raised and earned today.
struct FishRecordData : engine::Record {
    int fishNum = 0;
    int silver = 0;
    int top_num = 0;
    RECORD(FishRecordData, (engine::Record), (fishNum, silver, top_num))
};

/// One gold for every five minutes that have begun.
inline int fodderPrice(int secondsLeft) {
    constexpr int FODDER_RATE = 5;
    return secondsLeft > 0 ? (secondsLeft - 1) / (FODDER_RATE * 60) + 1 : 0;
}

}  // namespace game
