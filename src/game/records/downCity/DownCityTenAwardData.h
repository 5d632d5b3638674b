// What the ten best diggers win.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityTenAwardData : engine::Record {
    int id = 0;
    std::string rank;
    /// Item id, a bar and a count
    std::vector<std::string> award;
    RECORD(DownCityTenAwardData, (engine::Record), (id, rank, award))
};

}  // namespace game
