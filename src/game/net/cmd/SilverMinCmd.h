// Commands of the money tree, of the levy beside it, and of their ranking.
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

    // Another page of the activities
    static constexpr int GET_ONE_PACKAGE_LIST = 39;
    static constexpr int GET_ONE_PACKAGE_REWARD = 40;
    /// Whether he may have the heroes of the day: get_status of its list.
    enum HeroStatus { NOT_TOPPED_UP, MAY_BUY, BOUGHT, NOT_BOUGHT };
};

}  // namespace game
