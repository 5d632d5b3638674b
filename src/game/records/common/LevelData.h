// What a player has at a level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LevelData : engine::Record {
    int id = 0;
    int hp = 0;
    /// The smallest and the largest deck
    int cardLowerNum = 0;
    int cardUpperNum = 0;
    RECORD(LevelData, (engine::Record), (id, hp, cardLowerNum, cardUpperNum))
};

}  // namespace game
