// What more digs cost. For the question that the player reads, and for the server.
#pragma once

#include <algorithm>
#include <iterator>

namespace game {

struct DigRules {
    static constexpr int DIGS_A_PACK = 20;

    /// In gold, after so many purchases on this day.
    static constexpr int priceAfter(int bought) { return entryOf(PRICES, bought); }
    /// How often a VIP of this level may buy on one day.
    static constexpr int purchasesOf(int vip) { return entryOf(PURCHASES, vip); }
    /// Of a treasure's position, after so many on this floor.
    static constexpr int hintPrice(int floor, int bought) { return std::min(50, floor * (bought + 1)); }

private:
    static constexpr int PRICES[] = {50, 100, 200, 400};
    static constexpr int PURCHASES[] = {1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 4};

    // Beyond the end the last one holds.
    template <std::size_t N>
    static constexpr int entryOf(const int (&table)[N], int place) {
        return table[std::clamp(place, 0, static_cast<int>(N) - 1)];
    }
};

}  // namespace game
