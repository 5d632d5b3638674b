// A treasure that is hidden on a floor of the underground city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityAwardValue : engine::Record {
    /// Not used.
    int rat = 0;
    /// The amount.
    int rnum = 0;
    /// The id of the item; 0 for money.
    int rid = 0;
    /// 1 if the player has found the treasure.
    int rget = 0;
    /// "item", "S" for silver, or "G" for gold.
    std::string rct;
    RECORD(DownCityAwardValue, (engine::Record), (rat, rnum, rid, rget, rct))
};

/// One reward that the player gets when he goes to the next floor.
struct DownCityNextAward : engine::Record {
    int id = 0;
    int num = 0;
    std::string type;
    RECORD(DownCityNextAward, (engine::Record), (id, num, type))
};

}  // namespace game
