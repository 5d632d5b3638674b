// Numbers of the pushes that contain the rewards of a battle. They arrive just before the battle's result.
// The last two numbers belong to other pushes of the same service.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BattleFinishCmd {
    static constexpr int DEST = 100;
    static constexpr Command ARENA_FIGHT_FINISH{DEST, 102};
    static constexpr Command FIGHT_NPC_FINISH{DEST, 103};
    static constexpr Command ARENA_RANK_FINISH{DEST, 109};
    static constexpr Command SKY_CITY_FINISH{DEST, 115};
    static constexpr Command GET_RECRUIT_REWARD{DEST, 123};
    static constexpr Command DOWN_CITY_RESET{DEST, 125};
};

}  // namespace game
