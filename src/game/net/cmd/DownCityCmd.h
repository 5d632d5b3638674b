// The city below the ground.
#pragma once

namespace game {

struct DownCityCmd {
    static constexpr int DEST = 34;
    static constexpr int OPEN_DOWNCITY = 1;
    static constexpr int DIG_PLAZA = 2;
    static constexpr int ENTER_NEXT = 3;
    /// These two nobody sends.
    static constexpr int GET_BOX_REWARD = 4;
    static constexpr int GET_FLOOR_REWARD = 7;
    static constexpr int CUR_POINT = 5;
    static constexpr int GET_PLAZA_ORDER = 6;
    static constexpr int BUY_TIMES = 8;

    /// What the server says unasked.
    static constexpr int DEST_PUSH = 100;
    static constexpr int RESET = 125;
};

}  // namespace game
