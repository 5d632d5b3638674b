// What the goddess's rock pays, and to whom.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct NvShenDescVO : engine::Record {
    /// The event's period
    std::string time_str;
    std::string desc;
    RECORD(NvShenDescVO, (engine::Record), (time_str, desc))
};

/// One hour of the day at which souls are counted.
struct NvShenAwardListVO : engine::Record {
    enum Flag { CLAIMABLE, CLAIMED, NOT_EARNED };

    int flag = NOT_EARNED;
    int curTime = 0;
    int cid = 0;
    /// The player's place, or 0
    int num = 0;
    std::string type;
    /// Entries with `type`, `id` and `num`
    engine::Value reward_data;
    RECORD(NvShenAwardListVO, (engine::Record), (flag, curTime, cid, num, type, reward_data))
};

/// The reward of one place.
struct RewardListVO : engine::Record {
    int order = 0;
    /// GodRockAwardData
    engine::Value reward;
    /// As in NvShenAwardListVO. The server does not say it: it holds for the player's own place alone
    int flag = NvShenAwardListVO::NOT_EARNED;
    RECORD(RewardListVO, (engine::Record), (order, reward, flag))
};

struct GodRockAwardData : engine::Record {
    std::string type;
    int id = 0;
    /// Of gold the part that is given back: 0.1 is a tenth
    double num = 0;
    RECORD(GodRockAwardData, (engine::Record), (type, id, num))
};

/// One line of the ranking.
struct NvShenNameListVO : engine::Record {
    std::string order;
    std::string user_name;
    int career_id = 0;
    /// Souls
    int total_gold = 0;
    RECORD(NvShenNameListVO, (engine::Record), (order, user_name, career_id, total_gold))
};

/// One tab of the rules.
struct NvShenRuleTabarData : engine::Record {
    int curTime = 0;
    int rankNum = 0;
    int flag = NvShenAwardListVO::NOT_EARNED;
    RECORD(NvShenRuleTabarData, (engine::Record), (curTime, rankNum, flag))
};

}  // namespace game
