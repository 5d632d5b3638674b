// Numbers of the requests for divination, and for the shop that sells goods for its chips.
#pragma once

#include "game/net/Command.h"

namespace game {

struct AstrologyCmd {
    static constexpr int DEST = 4;

    static constexpr Command OPEN_DIVINE_LIST{DEST, 59};
    /// Makes one divination, which costs silver and brings a reward.
    static constexpr Command DIVINE_DEAL{DEST, 60};
    /// Pays gold to reach the highest star at once. The star decides how much a divination costs and brings.
    static constexpr Command UP_TOP{DEST, 61};
    static constexpr Command GET_SKILL_STORE{DEST, 62};
    static constexpr Command BUY_STORE_SKILL{DEST, 63};
    static constexpr Command GET_DIVINE_AWARD{DEST, 68};

    /// Recruits a hero who offers his service during the campaign. MapCmd::RECRUIT is the same request.
    static constexpr Command BUY_FIFTH_MAP_HERO{DEST, 72};
};

}  // namespace game
