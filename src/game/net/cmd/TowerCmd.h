// Numbers of the requests for the tower and its shop.
#pragma once

namespace game {

struct TowerCmd {
    static constexpr int DEST = 11;
    static constexpr int OPEN_BABELTOWER = 1;
    static constexpr int PRE_RESET_TOWER_FLOOR = 2;
    static constexpr int RESET_TOWER_FLOOR = 3;
    static constexpr int RESET_TOWER_NPC = 4;
    static constexpr int BUY_TICKET = 5;
    static constexpr int BUY_SHOP_ITEM = 6;
    static constexpr int FIGHT_TOWER_NPC = 7;
    static constexpr int OPEN_TOWER_SHOP = 8;
    /// The client never sends this one.
    static constexpr int OPEN_CHANGE_KIT = 9;

    /// What a reset costs, in the reply to PRE_RESET_TOWER_FLOOR.
    enum ResetPrice { TOKEN, GOLD };
};

}  // namespace game
