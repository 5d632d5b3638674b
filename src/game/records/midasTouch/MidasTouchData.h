// The rewards for a certain amount of wine. In this activity, the player gets wine for topping up.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MidasTouchData : engine::Record {
    int id = 0;
    /// The wine that the player needs for the rewards. Each gold that he buys brings one wine.
    int gold_num = 0;
    /// The gold that he can claim on each of five days after the activity, such as "250#!g#". The code at the
    /// end stands for a picture of gold.
    std::string goldReward;
    /// The item that he can claim: its id and the number. In spite of the names, it is not a card.
    int card_id = 0;
    int card_num = 0;
    int type = 0;
    RECORD(MidasTouchData, (engine::Record), (id, gold_num, goldReward, card_id, card_num, type))
};

}  // namespace game
