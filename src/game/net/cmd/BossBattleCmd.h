// Numbers of the requests for the world boss. CardSetCmd::BOSS_CARD_SET requests the boss's deck.
#pragma once

#include "game/net/Command.h"

namespace game {

struct BossBattleCmd {
    static constexpr int DEST = 28;
    static constexpr Command GET_BOSS_INFO{DEST, 1};
    /// The values of `open_flag` in the reply. With CLOSED_WITH_DECK, the player can already prepare his deck.
    enum OpenFlag { CLOSED, OPEN, CLOSED_WITH_DECK };
    /// Pays for more strength in the fight.
    static constexpr Command INSPIR_PROC{DEST, 2};
    /// The values of `proc_type` in this request: what becomes stronger.
    enum Bonus { CRITICAL_BONUS = 1, DAMAGE_BONUS };
    /// Pays to fight again without waiting.
    static constexpr Command DEC_COLD{DEST, 3};
    static constexpr Command BEGIN_FIGHT{DEST, 4};
    /// The cards that do more damage to the boss at present.
    static constexpr Command GET_SPECIAL_CARD{DEST, 5};

    /// The push when the boss is defeated or the time of the battle is over.
    static constexpr int DEST_PUSH = 100;
    static constexpr Command BOSS_FINISH{DEST_PUSH, 121};
};

}  // namespace game
