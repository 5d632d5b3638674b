// A series of cards that the academy teaches.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CardSchoolData : engine::Record {
    int id = 0;
    std::string name;
    std::string desc;
    std::string advantage;
    std::string shortcoming;
    std::string cooperate;
    /// 1 to 5 stars
    int burst = 0;
    int life = 0;
    int speed = 0;
    int carbon = 0;
    int sports = 0;
    RECORD(CardSchoolData, (engine::Record),
           (id, name, desc, advantage, shortcoming, cooperate, burst, life, speed, carbon, sports))
};

}  // namespace game
