// A group of cards that fit together, as the card academy explains it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CardSchoolData : engine::Record {
    int id = 0;
    /// The name, the description, the strengths and the weaknesses of the group, and the cards that go well
    /// with it.
    std::string name;
    std::string desc;
    std::string advantage;
    std::string shortcoming;
    std::string cooperate;
    /// Ratings from 1 to 5 stars: damage, life, speed, value in dungeons, value in the arena.
    int burst = 0;
    int life = 0;
    int speed = 0;
    int carbon = 0;
    int sports = 0;
    RECORD(CardSchoolData, (engine::Record),
           (id, name, desc, advantage, shortcoming, cooperate, burst, life, speed, carbon, sports))
};

}  // namespace game
