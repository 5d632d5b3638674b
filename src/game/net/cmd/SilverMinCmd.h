// Numbers of the requests for the money tree, the daily levy (free silver), and two activities: a ranking of
// the players by their use of the tree, and a sale of cards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct LevyCmd {
    static constexpr int DEST = 12;

    static constexpr Command COLLECTION_TYPE{DEST, 1};
    static constexpr Command COLLECTION{DEST, 2};
};

struct SilverMinCmd {
    static constexpr int DEST = 12;

    static constexpr Command GET_MINE_SILVER{DEST, 3};
    static constexpr Command MINE_COLLECTION{DEST, 4};
    static constexpr Command TEN_MINE_COLLECTION{DEST, 5};
};

struct LevyActivityCmd {
    static constexpr int DEST = 24;

    static constexpr Command OPEN_COLL_COUNT{DEST, 8};
    static constexpr Command OPEN_COLL_PACKAGE{DEST, 9};

    // The activity that sells cards cheaply, once a day
    static constexpr Command GET_ONE_PACKAGE_LIST{DEST, 39};
    static constexpr Command GET_ONE_PACKAGE_REWARD{DEST, 40};
    /// Values of `get_status` in the reply to GET_ONE_PACKAGE_LIST. NOT_BOUGHT: the hours of the sale have
    /// not begun, or are over.
    enum HeroStatus { NOT_TOPPED_UP, MAY_BUY, BOUGHT, NOT_BOUGHT };
};

}  // namespace game
