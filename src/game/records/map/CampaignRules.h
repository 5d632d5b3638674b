// The rules for stamina and sweeps in the campaign. The client and the local server share them.
#pragma once

#include <algorithm>
#include <array>

namespace game {

/// Stamina: what fights need, and how the player can buy more.
struct StaminaRules {
    /// The stamina that one purchase brings.
    static constexpr int PER_PURCHASE = 20;
    /// The stamina that one fight or one sweep needs.
    static constexpr int PER_FIGHT = 2;

    /// Returns the price in gold of the next purchase.
    static int purchasePrice(int purchasesToday) {
        constexpr std::array PRICES{20, 50, 100, 150, 200};
        return PRICES[std::clamp<int>(purchasesToday, 0, PRICES.size() - 1)];
    }
    /// Returns how often a player of this VIP level can buy stamina on one day.
    static int maxDailyPurchases(int vipLevel) {
        constexpr std::array MAX_PURCHASES{2, 4, 4, 6, 6, 6, 8, 8, 8, 10, 12};
        return MAX_PURCHASES[std::clamp<int>(vipLevel, 0, MAX_PURCHASES.size() - 1)];
    }
};

/// Sweeps: the player wins a mission again without a battle.
struct SweepRules {
    /// The level from which the player can use sweeps.
    static constexpr int MIN_PLAYER_LEVEL = 15;
    /// The largest number of sweeps at a time.
    static constexpr int MAX_SWEEPS = 20;
    /// How long one sweep takes.
    static constexpr int SECONDS_PER_SWEEP = 30;
    /// If the server sends this value as `need_gold`, the client takes the price from its own table.
    static constexpr int PRICE_FROM_TABLE = 50;
};

}  // namespace game
