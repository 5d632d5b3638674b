// Numbers of the pushes in which the server reports everything that happens in a battle.
#pragma once

namespace game {

struct BattlePushCmd {
    static constexpr int DEST = 992;
    static constexpr int BATTLE_INIT = 21;
    static constexpr int BATTLE_NEXT_ROUND = 22;
    static constexpr int BATTLE_ACTION = 23;
    static constexpr int BATTLE_FINISH = 24;
    static constexpr int BATTLE_LIST = 25;
    static constexpr int BATTLE_READY = 27;
    static constexpr int BATTLE_SHUFFLE_CARD = 28;
    static constexpr int BATTLE_END_SHUFFLE = 29;
    static constexpr int BATTLE_SURRENDER = 30;
};

}  // namespace game
