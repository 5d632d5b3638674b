// The experience that a card needs for its next grade.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CardEvoGropressData : engine::Record {
    int id = 0;
    /// The experience that the player gets when he decomposes the card.
    int add_exp = 0;
    int need_exp = 0;
    /// The id of the card in its next grade; 0 for the last grade.
    int next_cid = 0;
    RECORD(CardEvoGropressData, (engine::Record), (id, add_exp, need_exp, next_cid))
};

}  // namespace game
