// The state of the gem mine, where the player hires a miner.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MinerData : engine::Record {
    /// The seconds until the activity ends.
    int act_left_time = 0;
    /// `lord_consume` is the price of hiring the miner, and `lord_get` is what he digs up. Their currencies
    /// are "S" for silver or "G" for gold.
    std::string lord_consume_type;
    int lord_consume = 0;
    std::string lord_get_type;
    int lord_get = 0;
    /// What the miners of all players have found: texts with markup, the newest first.
    engine::Value announce_list;
    /// How often the player can still hire the miner.
    int lord_time = 0;
    /// `status` is not 0 while a miner is hired. `flag` is not 0 when he has finished.
    int status = 0;
    int flag = 0;
    /// What the miner has found, in the currency `lord_get_type`.
    int give_gold = 0;
    RECORD(MinerData, (engine::Record),
           (act_left_time, lord_consume_type, lord_consume, lord_get_type, lord_get, announce_list, lord_time,
            status, flag, give_gold))
};

}  // namespace game
