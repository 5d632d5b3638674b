// Numbers of the requests and pushes for the trade caravans.
#pragma once

namespace game {

struct MotorcadeCmd {
    /// The number of the service, which other files call DEST.
    static constexpr int DESC = 23;

    static constexpr int OPEN_TRADE = 1;
    static constexpr int REFRESH_QUALITY = 2;
    static constexpr int BEGIN_TRADE = 3;
    static constexpr int GET_AWARD = 4;
    static constexpr int SPEED_UP = 5;
    /// Buys one more caravan for today.
    static constexpr int ADD_TRADE = 6;
    /// Gets a caravan of the highest quality.
    static constexpr int CALL_CAR = 8;

    // The page on which points are exchanged
    static constexpr int OPEN_TRADECONVERSION = 7;
    static constexpr int GET_POINT_AWARD = 9;

    /// The push about additional silver, which the player sometimes receives for sending a caravan.
    static constexpr int PUSH_DESC = 100;
    static constexpr int PUSH_AWARD = 118;
};

}  // namespace game
