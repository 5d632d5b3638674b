// Numbers of the requests for the weekly exchange. Players get points for the gold that they spend, and
// exchange the points for goods.
#pragma once

namespace game {

struct BuyoneCmd {
    static constexpr int DEST = 24;
    static constexpr int BUY_ONE_GIVE_ONE = 35;
    static constexpr int CHANGE_TWO_FOR_ONE = 36;
};

}  // namespace game
