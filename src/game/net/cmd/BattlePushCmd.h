// Numbers of the pushes in which the server reports everything that happens in a battle.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BattlePushCmd {
    static constexpr int DEST = 992;
    static constexpr Command BATTLE_INIT{DEST, 21};
    static constexpr Command BATTLE_NEXT_ROUND{DEST, 22};
    static constexpr Command BATTLE_ACTION{DEST, 23};
    static constexpr Command BATTLE_FINISH{DEST, 24};
    static constexpr Command BATTLE_LIST{DEST, 25};
    static constexpr Command BATTLE_READY{DEST, 27};
    static constexpr Command BATTLE_SHUFFLE_CARD{DEST, 28};
    static constexpr Command BATTLE_END_SHUFFLE{DEST, 29};
    static constexpr Command BATTLE_SURRENDER{DEST, 30};
};

}  // namespace game
