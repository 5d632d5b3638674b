// How a card becomes a demon.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MagicCardData : engine::Record {
    int id = 0;
    int become = 0;
    int item1 = 0;
    int item1_num = 0;
    int item2 = 0;
    int item2_num = 0;
    /// Further cards: their level and number
    int card1_lv = 0;
    int card1_num = 0;
    /// The family of one more card
    int card_sub = 0;
    int sliver = 0;
    int honor = 0;
    RECORD(MagicCardData, (engine::Record),
           (id, become, item1, item1_num, item2, item2_num, card1_lv, card1_num, card_sub, sliver, honor))
};

}  // namespace game
