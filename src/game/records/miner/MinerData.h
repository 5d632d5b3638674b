// The state of the gem mine, where the player hires a miner.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MinerData : engine::Record {
    /// The seconds until the activity ends.
    int act_left_time = 0;
    /// The price of hiring the miner: the currency ("S" for silver, "G" for gold) and the amount.
    std::string lord_consume_type;
    int lord_consume = 0;
    /// What the miner will dig up: the currency and the amount.
    std::string lord_get_type;
    int lord_get = 0;
    /// What the miners of all players have found: texts with markup, the newest first.
    engine::Value announce_list;
    /// How often the player can still hire the miner.
    int lord_time = 0;
    /// Not 0 while a miner is hired.
    int status = 0;
    /// Not 0 when the miner has finished.
    int flag = 0;
    /// What the miner has found, in the currency `lord_get_type`.
    int give_gold = 0;
    RECORD(MinerData, (engine::Record),
           (act_left_time, lord_consume_type, lord_consume, lord_get_type, lord_get, announce_list, lord_time,
            status, flag, give_gold))
};

}  // namespace game
