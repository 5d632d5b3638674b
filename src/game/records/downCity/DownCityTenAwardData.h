// The rewards for one of the ten best players in the underground city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityTenAwardData : engine::Record {
    /// The rank, from 0.
    int id = 0;
    /// The rank as text.
    std::string rank;
    /// The items, such as "1111222|3" for three items with this id.
    std::vector<std::string> award;
    RECORD(DownCityTenAwardData, (engine::Record), (id, rank, award))
};

}  // namespace game
