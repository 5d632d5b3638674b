// The player's state on the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AthleticsVO : engine::Record {
    /// The player's rank.
    int order_num = 0;
    /// The honour that this rank brings every ten minutes.
    int score = 0;
    /// The number of fights that the player has used up today. Buying a fight lowers this number by 1.
    int cur_fight_count = 0;
    /// The number of fights that he can use in a day.
    int max_fight_count = 0;
    /// The honour that the player owns.
    int sum_score = 0;
    /// The price in gold of one more fight.
    int buy_gold = 0;
    /// Above 0 if there are reports that the player has not seen.
    int battlefield = 0;
    RECORD(AthleticsVO, (engine::Record),
           (order_num, score, cur_fight_count, max_fight_count, sum_score, buy_gold, battlefield))

    int challengesLeft() const { return max_fight_count - cur_fight_count; }
};

}  // namespace game
