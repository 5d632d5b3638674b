// The world's boss. His deck is asked for with CardSetCmd::BOSS_CARD_SET.
#pragma once

namespace game {

struct BossBattleCmd {
    static constexpr int DEST = 28;
    static constexpr int GET_BOSS_INFO = 1;
    static constexpr int INSPIR_PROC = 2;
    static constexpr int DEC_COLD = 3;
    static constexpr int BEGIN_FIGHT = 4;
    static constexpr int GET_SPECIAL_CARD = 5;

    /// What the server says unasked.
    static constexpr int DEST_PUSH = 100;
    static constexpr int BOSS_FINISH = 121;
};

}  // namespace game
