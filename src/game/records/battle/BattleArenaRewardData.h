// What a fight in the arena did to the ratings.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleArenaRewardData : engine::Record {
    /// The `battleType` that ends with the ordinary last screen
    static constexpr int PLAIN = 5;

    int isWin = 0;
    int battleType = 0;
    int getPoint = 0;
    /// Objects with `userName`, `point` (the rating) and `pointMsg` (its change)
    engine::Value my_users;
    engine::Value your_users;
    /// Why no points were gained
    std::string msg;
    RECORD(BattleArenaRewardData, (engine::Record), (isWin, battleType, getPoint, my_users, your_users, msg))
};

}  // namespace game
