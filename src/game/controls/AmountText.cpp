#include "game/controls/AmountText.h"

#include <cstdio>

#include "engine/core/Conversions.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr int WAN = 10000;

}  // namespace

std::string awardAmount(int amount) {
    if (amount <= WAN)
        return std::to_string(amount);
    if (amount % WAN == 0)
        return std::to_string(amount / WAN) + text("wan");
    char number[32];
    std::snprintf(number, sizeof number, "%.2f", static_cast<double>(amount) / WAN);
    return number + text("wan");
}

std::string priceAmount(int amount) {
    if (amount <= WAN)
        return std::to_string(amount);
    return shortestDecimal(static_cast<double>(amount) / WAN) + text("wan");
}

}  // namespace game
