// Numbers of the requests for the army pay.
#pragma once

namespace game {

struct ProvisionsCmd {
    static constexpr int DEST = 24;
    static constexpr int GET_ARMY_PAY_LIST = 37;
    static constexpr int GET_ARMY_PAY_REWARD = 38;
};

}  // namespace game
