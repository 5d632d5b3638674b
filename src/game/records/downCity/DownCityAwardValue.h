// A treasure that lies somewhere on a floor below the ground.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityAwardValue : engine::Record {
    /// The server's own code of its kind
    int rat = 0;
    int rnum = 0;
    /// The item, if it is one
    int rid = 0;
    /// 1 once it has been dug out
    int rget = 0;
    /// "item", "S" or "G"
    std::string rct;
    RECORD(DownCityAwardValue, (engine::Record), (rat, rnum, rid, rget, rct))
};

/// What the next floor brings.
struct DownCityNextAward : engine::Record {
    int id = 0;
    int num = 0;
    std::string type;
    RECORD(DownCityNextAward, (engine::Record), (id, num, type))
};

}  // namespace game
