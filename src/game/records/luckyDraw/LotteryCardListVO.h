// The lottery as it stands.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A card that was turned over.
struct LotteryCardVO : engine::Record {
    int cid = 0;
    /// Its place, 0 to 9
    int pos = 0;
    RECORD(LotteryCardVO, (engine::Record), (cid, pos))
};

struct LotteryCardListVO : engine::Record {
    /// Ids of the cards in the game, by place
    engine::Value init_card_list;
    /// A list of LotteryCardVO
    engine::Value user_card_list;
    int free_time = 0;
    int gold_time = 0;
    /// 1 while a deal can be started; otherwise one is under way
    int proc_flag = 0;
    int lottery_type = 0;
    /// Price of the next card once no free one is left
    int gold_consume = 0;
    RECORD(LotteryCardListVO, (engine::Record),
           (init_card_list, user_card_list, free_time, gold_time, proc_flag, lottery_type, gold_consume))
};

}  // namespace game
