// Numbers of the requests and pushes for the underground city.
#pragma once

namespace game {

struct DownCityCmd {
    static constexpr int DEST = 34;
    static constexpr int OPEN_DOWNCITY = 1;
    /// Opens one square of the floor.
    static constexpr int DIG_PLAZA = 2;
    static constexpr int ENTER_NEXT = 3;
    /// The client never sends these two.
    static constexpr int GET_BOX_REWARD = 4;
    static constexpr int GET_FLOOR_REWARD = 7;
    /// Buys a hint, which shows the position of a treasure.
    static constexpr int CUR_POINT = 5;
    /// The ranking
    static constexpr int GET_PLAZA_ORDER = 6;
    static constexpr int BUY_TIMES = 8;

    /// The push shortly before the daily reset of the underground city.
    static constexpr int DEST_PUSH = 100;
    static constexpr int RESET = 125;
};

}  // namespace game
