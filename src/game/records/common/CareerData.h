// An army of cards (ids 1 to 5), or a career of the player (ids 51 to 53; 50 for none).
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CareerData : engine::Record {
    /// The career of players who have not chosen one yet. Careers that they can choose have higher ids.
    static constexpr int NO_CAREER = 50;

    int id = 0;
    std::string name;
    std::string res;
    std::string desc;
    RECORD(CareerData, (engine::Record), (id, name, res, desc))
};

}  // namespace game
