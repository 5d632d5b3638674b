// The types of the activities. The list of activities contains them, and each type has its own page or window.
#pragma once

namespace game {

struct ActivityType {
    enum : int {
        CODE_LIST = 5,
        CODE_EXCHANGE = 8,
        MONEY_TREE = 21,
        VOYAGE = 22,
        WINE = 23,
        CARAVANS = 24,
        GEM_MINE = 25,
        POINT_EXCHANGE = 26,
        MEALS = 32,
        HERO_OF_THE_DAY = 40,
        TOP_UP_AWARD = 42,
        DAILY_TOP_UP = 43,
        FLIP_POINTS = 44,
        WEEKEND_EXCHANGE = 47,
        LOVE_LETTERS = 48,
        CARD_GROUPS = 49,
        CARD_PACKS = 50,
    };
};

}  // namespace game
