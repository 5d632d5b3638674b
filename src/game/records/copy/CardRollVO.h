// The cards that the players turn over after a victory.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// What lies under one card.
struct UnitRollVO : engine::Record {
    enum Type { SILVER = 1, CARD, ITEM, AMOUNT };

    int id = 0;
    int type = 0;
    int adwardNum = 0;
    int resType = 0;
    int cardId = 0;
    int itemId = 0;
    /// Who gets it, whether he flips or not; empty for nobody
    std::string userName;
    /// The amount, where the draw has to flip for him and it is not adwardNum
    int snn = 0;
    RECORD(UnitRollVO, (engine::Record), (id, type, adwardNum, resType, cardId, itemId, userName, snn))
};

struct CardRollVO : engine::Record {
    /// The cards of a row.
    static constexpr int SLOTS = 6;

    /// Seconds for flipping
    int openTime = 0;
    int freeTimes = 0;
    int goldTimes = 0;
    /// What the paid flips cost, one after the other
    std::vector<int> openGold;
    std::string awardKey;
    /// Each player's row, by his id
    engine::Value unitRolls;
    /// For fighting beside another player
    int silver_extra = 0;
    /// By the players' names
    engine::Value user_sex;
    /// 1 when the two are no friends yet
    int is_friend = 0;
    RECORD(CardRollVO, (engine::Record),
           (openTime, freeTimes, goldTimes, openGold, awardKey, unitRolls, silver_extra, user_sex, is_friend))
};

}  // namespace game
