// The state of the gem mine.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MinerData : engine::Record {
    /// Seconds until the event ends
    int act_left_time = 0;
    /// Price and yield of one hire, each in silver ("S") or gold ("G")
    std::string lord_consume_type;
    int lord_consume = 0;
    std::string lord_get_type;
    int lord_get = 0;
    /// Markup, the newest first
    engine::Value announce_list;
    /// Hires left
    int lord_time = 0;
    /// Not 0: a miner is hired, and he has finished
    int status = 0;
    int flag = 0;
    /// What he has dug, in the currency of the yield
    int give_gold = 0;
    RECORD(MinerData, (engine::Record),
           (act_left_time, lord_consume_type, lord_consume, lord_get_type, lord_get, announce_list, lord_time,
            status, flag, give_gold))
};

}  // namespace game
