// Commands of the ladder.
#pragma once

namespace game {

struct RankArenaCmd {
    static constexpr int DEST = 14;

    static constexpr int LOAD_DEFIANT = 1;
    /// The fight itself
    static constexpr int ATHLETICS_FIGHT = 2;
    static constexpr int ATHLETICS_OPEN_SHOP = 3;
    static constexpr int ATHLETICS_BUY_SHOP = 4;
    static constexpr int ATHLETICS_BUY_VIP_NUM = 5;
    static constexpr int ATHLETICS_SEE_CARD = 6;
    static constexpr int BATTLEFIEID_SEE = 7;
    static constexpr int READ_REPORT = 8;
    /// Asks whether something speaks against a fight
    static constexpr int ATHLETICS_FIGHT_NOTICE = 9;
};

}  // namespace game
