// An army of cards (ids 1 to 5), or a career of the player (ids 51 to 53; 50 for none).
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CareerData : engine::Record {
    int id = 0;
    std::string name;
    std::string res;
    std::string desc;
    RECORD(CareerData, (engine::Record), (id, name, res, desc))
};

}  // namespace game
