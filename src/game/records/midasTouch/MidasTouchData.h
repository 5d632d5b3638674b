// What a player wins for buying so much gold.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MidasTouchData : engine::Record {
    int id = 0;
    int gold_num = 0;
    std::string goldReward;
    int card_id = 0;
    int card_num = 0;
    int type = 0;
    RECORD(MidasTouchData, (engine::Record), (id, gold_num, goldReward, card_id, card_num, type))
};

}  // namespace game
