// What stamina and sweeps cost.
#pragma once

#include <algorithm>
#include <array>

namespace game {

struct Stamina {
    static constexpr int A_PURCHASE = 20;
    /// For a fight, and for each sweep.
    static constexpr int A_FIGHT = 2;

    /// In gold, after so many purchases of the day.
    static int price(int purchases) {
        constexpr std::array PRICES{20, 50, 100, 150, 200};
        return PRICES[std::clamp<int>(purchases, 0, PRICES.size() - 1)];
    }
    static int purchasesADay(int vipLevel) {
        constexpr std::array LIMITS{2, 4, 4, 6, 6, 6, 8, 8, 8, 10, 12};
        return LIMITS[std::clamp<int>(vipLevel, 0, LIMITS.size() - 1)];
    }
};

struct Sweep {
    static constexpr int LEVEL = 15;
    static constexpr int MOST = 20;
    static constexpr int SECONDS = 30;
    /// As `need_gold` this leaves the price to the table.
    static constexpr int LIST_PRICE = 50;
};

}  // namespace game
