// Commands of the divination and its chip shop.
#pragma once

namespace game {

struct AstrologyCmd {
    static constexpr int DEST = 4;

    static constexpr int OPEN_DIVINE_LIST = 59;
    static constexpr int DIVINE_DEAL = 60;
    static constexpr int UP_TOP = 61;
    static constexpr int GET_SKILL_STORE = 62;
    static constexpr int BUY_STORE_SKILL = 63;
    static constexpr int GET_DIVINE_AWARD = 68;

    /// The campaign's recruiting.
    static constexpr int BUY_FIFTH_MAP_HERO = 72;
};

}  // namespace game
