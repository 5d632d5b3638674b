// The records of the goddess's rock. Players collect souls there, and at some hours of the day the best are
// rewarded.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NvShenDescVO : engine::Record {
    /// The period of the activity.
    std::string time_str;
    std::string desc;
    RECORD(NvShenDescVO, (engine::Record), (time_str, desc))
};

/// One of the hours at which the souls are counted.
struct NvShenAwardListVO : engine::Record {
    enum Flag { CLAIMABLE, CLAIMED, NOT_EARNED };

    int flag = CLAIMABLE;
    /// The hour of the day.
    int curTime = 0;
    int cid = 0;
    /// The player's rank at this hour; 0 until the hour has come.
    int num = 0;
    std::string type;
    /// The rewards for the first rank: objects with `type`, `id` and `num`.
    engine::Value reward_data;
    RECORD(NvShenAwardListVO, (engine::Record), (flag, curTime, cid, num, type, reward_data))
};

/// The reward for one rank.
struct RewardListVO : engine::Record {
    /// The rank.
    int order = 0;
    /// A list of GodRockAwardData.
    engine::Value reward;
    /// One of the values in NvShenAwardListVO::Flag. The client fills this field, and only for the player's
    /// own rank.
    int flag = NvShenAwardListVO::NOT_EARNED;
    RECORD(RewardListVO, (engine::Record), (order, reward, flag))
};

/// One part of a reward.
struct GodRockAwardData : engine::Record {
    std::string type;
    int id = 0;
    /// The number. For gold, the part of the spent gold that the player gets back: 0.1 is a tenth.
    double num = 0;
    RECORD(GodRockAwardData, (engine::Record), (type, id, num))
};

/// One row of the ranking.
struct NvShenNameListVO : engine::Record {
    /// The rank.
    std::string order;
    std::string user_name;
    int career_id = 0;
    /// The number of souls.
    int total_gold = 0;
    RECORD(NvShenNameListVO, (engine::Record), (order, user_name, career_id, total_gold))
};

/// One tab of the rules, which shows the rewards of one hour.
struct NvShenRuleTabarData : engine::Record {
    /// The hour.
    int curTime = 0;
    /// The player's rank at this hour; 0 until the hour has come.
    int rankNum = 0;
    int flag = NvShenAwardListVO::NOT_EARNED;
    RECORD(NvShenRuleTabarData, (engine::Record), (curTime, rankNum, flag))
};

}  // namespace game
