// An activity that runs now, as the server lists it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActivityListData : engine::Record {
    /// Chooses the page that shows the activity.
    int type = 0;
    /// The start, in Unix seconds.
    int stime = 0;
    /// The end, in Unix seconds.
    int etime = 0;
    /// The seconds until the end, at the moment of the reply. No code reads this field.
    int ltime = 0;
    /// The period in words, as the server writes it.
    std::string time_str;
    /// The description, with markup.
    std::string active_desc;
    /// The table of rewards: a list of ActivityAwardData.
    engine::Value reward_desc;
    RECORD(ActivityListData, (engine::Record),
           (type, stime, etime, ltime, time_str, active_desc, reward_desc))
};

}  // namespace game
