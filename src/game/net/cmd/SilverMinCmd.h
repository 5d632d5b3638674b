// Numbers of the requests for the money tree, the daily levy (free silver), and two activities: a ranking of
// the players by their use of the tree, and a sale of cards.
#pragma once

namespace game {

struct LevyCmd {
    static constexpr int DEST = 12;

    static constexpr int COLLECTION_TYPE = 1;
    static constexpr int COLLECTION = 2;
};

struct SilverMinCmd {
    static constexpr int DEST = 12;

    static constexpr int GET_MINE_SILVER = 3;
    static constexpr int MINE_COLLECTION = 4;
    static constexpr int TEN_MINE_COLLECTION = 5;
};

struct LevyActivityCmd {
    static constexpr int DEST = 24;

    static constexpr int OPEN_COLL_COUNT = 8;
    static constexpr int OPEN_COLL_PACKAGE = 9;

    // The activity that sells cards cheaply, once a day
    static constexpr int GET_ONE_PACKAGE_LIST = 39;
    static constexpr int GET_ONE_PACKAGE_REWARD = 40;
    /// Values of `get_status` in the reply to GET_ONE_PACKAGE_LIST. NOT_BOUGHT: the hours of the sale have
    /// not begun, or are over.
    enum HeroStatus { NOT_TOPPED_UP, MAY_BUY, BOUGHT, NOT_BOUGHT };
};

}  // namespace game
