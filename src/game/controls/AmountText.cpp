/*
 * Writes amounts up to 10000 as plain digits and larger ones in units of 万, rounded for rewards
 * and with all digits for prices.
 */
#include "game/controls/AmountText.h"

#include <cstdio>

#include "engine/core/Conversions.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr int DISPLAY_UNIT = 10000;

}  // namespace

std::string rewardAmountText(int amount) {
    if (amount <= DISPLAY_UNIT)
        return std::to_string(amount);
    if (amount % DISPLAY_UNIT == 0)
        return std::to_string(amount / DISPLAY_UNIT) + text("wan");
    char number[32];
    // Rounds to two decimals and keeps zeros: 19999 becomes 2.00, while 20000 has already returned
    // without decimals.
    std::snprintf(number, sizeof number, "%.2f", static_cast<double>(amount) / DISPLAY_UNIT);
    return number + text("wan");
}

std::string priceAmountText(int amount) {
    if (amount <= DISPLAY_UNIT)
        return std::to_string(amount);
    return shortestDecimal(static_cast<double>(amount) / DISPLAY_UNIT) + text("wan");
}

}  // namespace game
