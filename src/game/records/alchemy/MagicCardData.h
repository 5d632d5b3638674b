// The recipe that turns a card into its demon form.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MagicCardData : engine::Record {
    /// The card that the player has.
    int id = 0;
    /// The card that it becomes.
    int become = 0;
    /// Two materials: their item ids and how many are needed.
    int item1 = 0;
    int item1_num = 0;
    int item2 = 0;
    int item2_num = 0;
    /// The recipe needs two other cards. One of them must have the quality `card1_lv`. `card1_num` is not
    /// used.
    int card1_lv = 0;
    int card1_num = 0;
    /// The other card must belong to this family: its `sub_career` has this value.
    int card_sub = 0;
    /// The price in silver and in honour.
    int sliver = 0;
    int honor = 0;
    RECORD(MagicCardData, (engine::Record),
           (id, become, item1, item1_num, item2, item2_num, card1_lv, card1_num, card_sub, sliver, honor))
};

}  // namespace game
