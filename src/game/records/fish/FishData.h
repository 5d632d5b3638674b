// The records that the server sends about the aquarium.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A kind of fish that the player can buy.
struct BaseFishInfoVO : engine::Record {
    /// The id of the kind.
    int fid = 0;
    /// The price of one young fish, and the currency: "S" for silver, "G" for gold.
    int bmoney = 0;
    std::string btype;
    /// The seconds until the fish is full-grown.
    int ctime = 0;
    std::string fname;
    /// The price for which the player sells a full-grown fish, in silver.
    int sellprice = 0;
    RECORD(BaseFishInfoVO, (engine::Record), (fid, bmoney, btype, ctime, fname, sellprice))
};

/// A fish in the tank.
struct FishInfoVO : engine::Record {
    /// The id of the fish, and the id of its kind.
    int pid = 0;
    int fid = 0;
    /// The seconds until the fish is full-grown, at the moment of the reply.
    int ctime = 0;
    RECORD(FishInfoVO, (engine::Record), (pid, fid, ctime))
};

/// The kinds of fish that the player can buy, and the fish in his tank. A list is none if the reply doesn't
/// contain it.
struct FishBoxListData : engine::Record {
    engine::Value baseFishInfoVO;
    engine::Value fishInfoVO;
    RECORD(FishBoxListData, (engine::Record), (baseFishInfoVO, fishInfoVO))
};

/// What the player has done in the aquarium today.
struct FishRecordData : engine::Record {
    /// The number of fish that he has bought.
    int fishNum = 0;
    /// The silver that he has received for the fish that he sold.
    int silver = 0;
    /// The number of fish that a player can buy in a day.
    int top_num = 0;
    RECORD(FishRecordData, (engine::Record), (fishNum, silver, top_num))
};

/// Returns the price in gold of the fodder that makes a fish full-grown at once: one gold for every five
/// minutes, rounded up.
inline int fodderPrice(int secondsLeft) {
    constexpr int MINUTES_PER_GOLD = 5;
    return secondsLeft > 0 ? (secondsLeft - 1) / (MINUTES_PER_GOLD * 60) + 1 : 0;
}

}  // namespace game
