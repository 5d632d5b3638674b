// Numbers of the requests for the ladder.
#pragma once

#include "game/net/Command.h"

namespace game {

struct RankArenaCmd {
    static constexpr int DEST = 14;

    /// The player's rank, and the opponents whom he can attack.
    static constexpr Command LOAD_DEFIANT{DEST, 1};
    /// Starts a fight.
    static constexpr Command ATHLETICS_FIGHT{DEST, 2};
    static constexpr Command ATHLETICS_OPEN_SHOP{DEST, 3};
    static constexpr Command ATHLETICS_BUY_SHOP{DEST, 4};
    /// Buys one more fight for today.
    static constexpr Command ATHLETICS_BUY_VIP_NUM{DEST, 5};
    static constexpr Command ATHLETICS_SEE_CARD{DEST, 6};
    /// The reports of the latest fights.
    static constexpr Command BATTLEFIEID_SEE{DEST, 7};
    /// The values of `battle_type` and of `battle_flag` in a report.
    enum FightResult { WON = 1, LOST };
    enum FightRole { ATTACKER = 1, DEFENDER };
    static constexpr Command READ_REPORT{DEST, 8};
    /// Asks whether a victory over this opponent would improve the player's rank.
    static constexpr Command ATHLETICS_FIGHT_NOTICE{DEST, 9};
};

}  // namespace game
