// Commands of the trade caravans.
#pragma once

namespace game {

struct MotorcadeCmd {
    /// The number of the service.
    static constexpr int DESC = 23;

    static constexpr int OPEN_TRADE = 1;
    static constexpr int REFRESH_QUALITY = 2;
    static constexpr int BEGIN_TRADE = 3;
    static constexpr int GET_AWARD = 4;
    static constexpr int SPEED_UP = 5;
    static constexpr int ADD_TRADE = 6;
    static constexpr int CALL_CAR = 8;

    // The points page
    static constexpr int OPEN_TRADECONVERSION = 7;
    static constexpr int GET_POINT_AWARD = 9;

    static constexpr int PUSH_DESC = 100;
    static constexpr int PUSH_AWARD = 118;
};

}  // namespace game
