// Numbers of the requests for the world boss. CardSetCmd::BOSS_CARD_SET requests the boss's deck.
#pragma once

namespace game {

struct BossBattleCmd {
    static constexpr int DEST = 28;
    static constexpr int GET_BOSS_INFO = 1;
    /// Pays for more strength in the fight.
    static constexpr int INSPIR_PROC = 2;
    /// Pays to fight again without waiting.
    static constexpr int DEC_COLD = 3;
    static constexpr int BEGIN_FIGHT = 4;
    /// The cards that do more damage to the boss at present.
    static constexpr int GET_SPECIAL_CARD = 5;

    /// The push when the boss is defeated or the time of the battle is over.
    static constexpr int DEST_PUSH = 100;
    static constexpr int BOSS_FINISH = 121;
};

}  // namespace game
