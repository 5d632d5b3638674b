// The state of the card lottery.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A card that the player has turned over.
struct LotteryCardVO : engine::Record {
    int cid = 0;
    /// The position of the card, from 0 to 9.
    int pos = 0;
    RECORD(LotteryCardVO, (engine::Record), (cid, pos))
};

/// The cards of the lottery, and how many the player can still turn over.
struct LotteryCardListVO : engine::Record {
    enum State { READY = 1, UNDER_WAY };

    /// The ids of all cards that can be won, in the order in which the page first shows them.
    engine::Value init_card_list;
    /// The cards that are turned over: a list of LotteryCardVO.
    engine::Value user_card_list;
    /// The number of cards that the player can still turn over for free.
    int free_time = 0;
    /// The number of cards that he can still turn over for gold.
    int gold_time = 0;
    /// READY until the player has begun today's game.
    int proc_flag = 0;
    /// 1, 2 and 3 for the low, the middle and the high lottery.
    int lottery_type = 0;
    /// The price in gold of the next card when no free one is left.
    int gold_consume = 0;
    /// True if the player has just turned over a card. The server does not send this.
    bool isAfterTurn = false;
    RECORD(LotteryCardListVO, (engine::Record),
           (init_card_list, user_card_list, free_time, gold_time, proc_flag, lottery_type, gold_consume))
};

}  // namespace game
