// Numbers of the requests for divination, and for the shop that sells goods for its chips.
#pragma once

namespace game {

struct AstrologyCmd {
    static constexpr int DEST = 4;

    static constexpr int OPEN_DIVINE_LIST = 59;
    /// Makes one divination, which costs silver and brings a reward.
    static constexpr int DIVINE_DEAL = 60;
    /// Pays gold to reach the highest star at once. The star decides how much a divination costs and brings.
    static constexpr int UP_TOP = 61;
    static constexpr int GET_SKILL_STORE = 62;
    static constexpr int BUY_STORE_SKILL = 63;
    static constexpr int GET_DIVINE_AWARD = 68;

    /// Recruits a hero who offers his service during the campaign. MapCmd::RECRUIT is the same request.
    static constexpr int BUY_FIFTH_MAP_HERO = 72;
};

}  // namespace game
