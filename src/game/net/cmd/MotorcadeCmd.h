// Numbers of the requests and pushes for the trade caravans.
#pragma once

#include "game/net/Command.h"

namespace game {

struct MotorcadeCmd {
    /// The number of the service, which other files call DEST.
    static constexpr int DESC = 23;

    static constexpr Command OPEN_TRADE{DESC, 1};
    static constexpr Command REFRESH_QUALITY{DESC, 2};
    /// The values of `refresh_type` in this request: the currency with which the player pays.
    enum RefreshType { REFRESH_FOR_SILVER = 1, REFRESH_FOR_GOLD };
    static constexpr Command BEGIN_TRADE{DESC, 3};
    static constexpr Command GET_AWARD{DESC, 4};
    static constexpr Command SPEED_UP{DESC, 5};
    /// Buys one more caravan for today.
    static constexpr Command ADD_TRADE{DESC, 6};
    /// Gets a caravan of the highest quality.
    static constexpr Command CALL_CAR{DESC, 8};

    // The page on which points are exchanged
    static constexpr Command OPEN_TRADECONVERSION{DESC, 7};
    static constexpr Command GET_POINT_AWARD{DESC, 9};

    /// The push about additional silver, which the player sometimes receives for sending a caravan.
    static constexpr int PUSH_DESC = 100;
    static constexpr Command PUSH_AWARD{PUSH_DESC, 118};
};

}  // namespace game
