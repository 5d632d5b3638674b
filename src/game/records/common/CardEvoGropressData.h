// What it takes to bring a card to its next grade.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CardEvoGropressData : engine::Record {
    int id = 0;
    /// What the card is worth as material
    int add_exp = 0;
    int need_exp = 0;
    /// 0 for the last grade
    int next_cid = 0;
    RECORD(CardEvoGropressData, (engine::Record), (id, add_exp, need_exp, next_cid))
};

}  // namespace game
