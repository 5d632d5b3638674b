// How the player stands on the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AthleticsVO : engine::Record {
    int order_num = 0;
    /// Honour points that his rank pays every ten minutes
    int score = 0;
    /// Challenges of today: made, and allowed
    int cur_fight_count = 0;
    int max_fight_count = 0;
    /// Honour points owned
    int sum_score = 0;
    /// What one more challenge costs
    int buy_gold = 0;
    /// Above 0 there are reports that he has not seen
    int battlefield = 0;
    RECORD(AthleticsVO, (engine::Record),
           (order_num, score, cur_fight_count, max_fight_count, sum_score, buy_gold, battlefield))

    int challengesLeft() const { return max_fight_count - cur_fight_count; }
};

}  // namespace game
