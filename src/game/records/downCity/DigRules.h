// The rules for buying digs and hints in the underground city. The client shows the prices, and the local
// server charges them.
#pragma once

#include <algorithm>
#include <iterator>

namespace game {

struct DigRules {
    /// The number of digs that one purchase brings.
    static constexpr int DIGS_PER_PURCHASE = 20;

    /// Returns the price in gold of the next purchase.
    static constexpr int purchasePrice(int purchasesToday) { return numberAt(PRICES, purchasesToday); }
    /// Returns how often a player of this VIP level can buy digs on one day.
    static constexpr int maxDailyPurchases(int vipLevel) { return numberAt(MAX_PURCHASES, vipLevel); }
    /// Returns the price in gold of the next hint, which tells where a treasure lies.
    static constexpr int hintPrice(int floor, int hintsOnFloor) {
        return std::min(50, floor * (hintsOnFloor + 1));
    }

private:
    static constexpr int PRICES[] = {50, 100, 200, 400};
    static constexpr int MAX_PURCHASES[] = {1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 4};

    // Returns one number from the table; the last one if the table has too few.
    template <std::size_t N>
    static constexpr int numberAt(const int (&table)[N], int index) {
        return table[std::clamp(index, 0, static_cast<int>(N) - 1)];
    }
};

}  // namespace game
