// Numbers of the requests for the tower and its shop.
#pragma once

#include "game/net/Command.h"

namespace game {

struct TowerCmd {
    static constexpr int DEST = 11;
    static constexpr Command OPEN_BABELTOWER{DEST, 1};
    static constexpr Command PRE_RESET_TOWER_FLOOR{DEST, 2};
    static constexpr Command RESET_TOWER_FLOOR{DEST, 3};
    static constexpr Command RESET_TOWER_NPC{DEST, 4};
    static constexpr Command BUY_TICKET{DEST, 5};
    static constexpr Command BUY_SHOP_ITEM{DEST, 6};
    static constexpr Command FIGHT_TOWER_NPC{DEST, 7};
    static constexpr Command OPEN_TOWER_SHOP{DEST, 8};
    /// The client never sends this one.
    static constexpr Command OPEN_CHANGE_KIT{DEST, 9};

    /// What a reset costs, in the reply to PRE_RESET_TOWER_FLOOR.
    enum ResetPrice { TOKEN, GOLD };
};

}  // namespace game
