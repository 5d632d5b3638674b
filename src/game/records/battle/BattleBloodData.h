// A general's life, as the top of the battle screen shows it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleBloodData : engine::Record {
    int id = 0;
    int tid = 0;
    /// The player's combat power
    int capacity = 0;
    std::string career;
    int hp = 0;
    int maxHP = 0;
    std::string name;
    RECORD(BattleBloodData, (engine::Record), (id, tid, capacity, career, hp, maxHP, name))
};

}  // namespace game
