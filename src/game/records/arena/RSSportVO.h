// The result of a fight in the encounter arena, for the window ArenaFightFinishWin. The game never shows this
// window: the result screen of the battle uses BattleArenaRewardData.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One player of the fight, with his merit.
struct SportUserVO : engine::Record {
    int point = 0;
    std::string userName;
    RECORD(SportUserVO, (engine::Record), (point, userName))
};

struct RSSportVO : engine::Record {
    /// The number of players on each side, from 1 to 3.
    int battleType = 0;
    /// The merit that the player has gained; negative if he has lost merit.
    int getPoint = 0;
    int isWin = 0;
    std::vector<engine::Ref<SportUserVO>> my_users;
    std::vector<engine::Ref<SportUserVO>> your_users;
    RECORD(RSSportVO, (engine::Record), (battleType, getPoint, isWin, my_users, your_users))
};

}  // namespace game
