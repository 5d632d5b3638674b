// The rules for stamina and sweeps in the campaign. The client and the local server share them.
#pragma once

#include <algorithm>
#include <array>

namespace game {

/// Stamina: what fights need, and how the player can buy more.
struct Stamina {
    /// The stamina that one purchase brings.
    static constexpr int A_PURCHASE = 20;
    /// The stamina that a fight needs. Each sweep needs as much.
    static constexpr int A_FIGHT = 2;

    /// Returns the price in gold of the next purchase. `purchases` is the number of purchases earlier on this
    /// day.
    static int price(int purchases) {
        constexpr std::array PRICES{20, 50, 100, 150, 200};
        return PRICES[std::clamp<int>(purchases, 0, PRICES.size() - 1)];
    }
    /// Returns how often a player of this VIP level can buy stamina on one day.
    static int purchasesADay(int vipLevel) {
        constexpr std::array LIMITS{2, 4, 4, 6, 6, 6, 8, 8, 8, 10, 12};
        return LIMITS[std::clamp<int>(vipLevel, 0, LIMITS.size() - 1)];
    }
};

/// Sweeps: the player wins a mission again without a battle.
struct Sweep {
    /// The level from which the player can use sweeps.
    static constexpr int LEVEL = 15;
    /// The largest number of sweeps at a time.
    static constexpr int MOST = 20;
    /// How long one sweep takes.
    static constexpr int SECONDS = 30;
    /// As `need_gold`, this value means that the client finds the price in its own table.
    static constexpr int LIST_PRICE = 50;
};

}  // namespace game
