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
    /// The demon also needs two other cards. This is the quality of the first one.
    int card1_lv = 0;
    /// Not used.
    int card1_num = 0;
    /// The family (`sub_career`) of the second card.
    int card_sub = 0;
    /// The price in silver and in honour.
    int sliver = 0;
    int honor = 0;
    RECORD(MagicCardData, (engine::Record),
           (id, become, item1, item1_num, item2, item2_num, card1_lv, card1_num, card_sub, sliver, honor))
};

}  // namespace game
