// Numbers of the requests for the ladder.
#pragma once

namespace game {

struct RankArenaCmd {
    static constexpr int DEST = 14;

    /// The player's rank, and the opponents whom he can attack.
    static constexpr int LOAD_DEFIANT = 1;
    /// Starts a fight.
    static constexpr int ATHLETICS_FIGHT = 2;
    static constexpr int ATHLETICS_OPEN_SHOP = 3;
    static constexpr int ATHLETICS_BUY_SHOP = 4;
    /// Buys one more fight for today.
    static constexpr int ATHLETICS_BUY_VIP_NUM = 5;
    static constexpr int ATHLETICS_SEE_CARD = 6;
    /// The reports of the latest fights.
    static constexpr int BATTLEFIEID_SEE = 7;
    static constexpr int READ_REPORT = 8;
    /// Asks whether a victory over this opponent would improve the player's rank.
    static constexpr int ATHLETICS_FIGHT_NOTICE = 9;
};

}  // namespace game
