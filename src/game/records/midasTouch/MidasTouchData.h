// The rewards for buying a certain amount of gold.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MidasTouchData : engine::Record {
    int id = 0;
    /// The gold that the player has to buy.
    int gold_num = 0;
    /// The gold that he gets in addition, as text with markup.
    std::string goldReward;
    int card_id = 0;
    int card_num = 0;
    int type = 0;
    RECORD(MidasTouchData, (engine::Record), (id, gold_num, goldReward, card_id, card_num, type))
};

}  // namespace game
