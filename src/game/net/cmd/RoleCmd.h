// Numbers of the requests for the player's general: his bag and his equipment.
#pragma once

namespace game {

struct RoleCmd {
    static constexpr int DEST = 5;
    /// Puts equipment on the general, or back into the bag.
    static constexpr int SET_UP_ITEM = 1;
    static constexpr int SET_DOWN_ITEM = 2;
    static constexpr int SELL_ONE_ITEM = 3;
    static constexpr int BATCH_SELL_ITEM = 4;
    static constexpr int SORT_OUT = 5;
    static constexpr int OPEN_USER_BAG_ITEM = 6;
    static constexpr int EXPAND_BAG = 7;
    /// The price of another career.
    static constexpr int PRE_CHANGE = 12;
    static constexpr int CHANGE_CAREER = 13;
    static constexpr int USED_ITEM = 14;
    /// Repairs wings, so that they can be worn longer.
    static constexpr int CHARGE_ITEM_TIME = 17;
    static constexpr int COMBINE_CARD_PIECES = 22;
};

}  // namespace game
