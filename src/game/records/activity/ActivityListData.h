// An event that the server reports as running.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActivityListData : engine::Record {
    /// Chooses the page
    int type = 0;
    /// Start and end, in Unix seconds
    int stime = 0;
    int etime = 0;
    int ltime = 0;
    /// The period in the server's own words
    std::string time_str;
    /// With markup
    std::string active_desc;
    /// A list of ActivityAwardData
    engine::Value reward_desc;
    RECORD(ActivityListData, (engine::Record),
           (type, stime, etime, ltime, time_str, active_desc, reward_desc))
};

}  // namespace game
