// A general and his life, as the top of the battle screen shows them.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleBloodData : engine::Record {
    /// Not used.
    int id = 0;
    /// The id of the general on the board.
    int tid = 0;
    /// The power of the player's deck.
    int capacity = 0;
    std::string career;
    int hp = 0;
    int maxHP = 0;
    std::string name;
    RECORD(BattleBloodData, (engine::Record), (id, tid, capacity, career, hp, maxHP, name))
};

}  // namespace game
