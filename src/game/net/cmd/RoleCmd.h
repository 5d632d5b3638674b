// Numbers of the requests for the player's general: his bag and his equipment.
#pragma once

#include "game/net/Command.h"

namespace game {

struct RoleCmd {
    static constexpr int DEST = 5;
    /// Puts equipment on the general, or back into the bag.
    static constexpr Command SET_UP_ITEM{DEST, 1};
    static constexpr Command SET_DOWN_ITEM{DEST, 2};
    static constexpr Command SELL_ONE_ITEM{DEST, 3};
    static constexpr Command BATCH_SELL_ITEM{DEST, 4};
    static constexpr Command SORT_OUT{DEST, 5};
    static constexpr Command OPEN_USER_BAG_ITEM{DEST, 6};
    static constexpr Command EXPAND_BAG{DEST, 7};
    /// The price of another career.
    static constexpr Command PRE_CHANGE{DEST, 12};
    static constexpr Command CHANGE_CAREER{DEST, 13};
    static constexpr Command USED_ITEM{DEST, 14};
    /// Repairs wings, so that they can be worn longer.
    static constexpr Command CHARGE_ITEM_TIME{DEST, 17};
    /// The values of `charge_type` in this request: for how long the wings are repaired.
    enum ChargeType { SMALL_REPAIR = 1, LARGE_REPAIR };
    static constexpr Command COMBINE_CARD_PIECES{DEST, 22};
};

}  // namespace game
