// The life of the general and the size of a deck, for one level of the player.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LevelData : engine::Record {
    /// The level.
    int id = 0;
    /// The general's life.
    int hp = 0;
    /// The smallest and the largest number of cards in a deck.
    int cardLowerNum = 0;
    int cardUpperNum = 0;
    RECORD(LevelData, (engine::Record), (id, hp, cardLowerNum, cardUpperNum))
};

}  // namespace game
