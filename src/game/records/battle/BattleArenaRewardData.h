// The result of a fight in the encounter arena, or of a fight in the blue-diamond race.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleArenaRewardData : engine::Record {
    /// The `battleType` of a fight in the blue-diamond race.
    static constexpr int DIAMOND_RACE = 5;

    int isWin = 0;
    /// The number of players on each side, or DIAMOND_RACE.
    int battleType = 0;
    /// The merit or the blue diamonds that the player has gained. Negative if he has lost merit.
    int getPoint = 0;
    /// The players of both sides: objects with `userName`, `point` (the player's merit) and `pointMsg` (how
    /// much it has changed).
    engine::Value my_users;
    engine::Value your_users;
    /// The reason why the player has gained nothing.
    std::string msg;
    RECORD(BattleArenaRewardData, (engine::Record), (isWin, battleType, getPoint, my_users, your_users, msg))
};

}  // namespace game
