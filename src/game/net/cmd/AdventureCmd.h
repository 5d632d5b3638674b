// Numbers of the requests for the adventures menu, and for several activities of the same service.
#pragma once

namespace game {

struct AdventureCmd {
    static constexpr int DEST = 24;

    /// Which adventures are open, and which of them need a badge.
    static constexpr int GET_ADV_TYPE = 7;

    // The gem mine
    static constexpr int OPEN_LORD_MINE = 20;
    static constexpr int HIRE_LORD = 21;
    static constexpr int GET_LORD_REWARD = 22;

    // The activities with love letters and with shared comments
    static constexpr int SEE_LOVE_LETTER_GIRL = 23;
    static constexpr int GIVE_LOVE_LETTER_GIRL = 24;
    static constexpr int SHARE_COMMENT_REWARD = 25;

    // Rewards for topping up on many days
    static constexpr int OPEN_CONTINUOUS_PAY = 44;
    static constexpr int GET_CONTINUOUS_PAY = 45;

    // The activity that rewards players who own a whole group of heroes
    static constexpr int GET_QUNYING_META_LIST = 48;
    static constexpr int GET_QUNYING_META_REWARD = 49;
};

}  // namespace game
