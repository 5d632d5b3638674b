// Calculations for prices with a discount.
#pragma once

#include <cmath>

#include "engine/core/Conversions.h"

namespace game {

/// Returns the product, rounded to six decimals. Without rounding, 100 times 0.55 would be a little more than
/// 55.
inline double decimalProduct(double a, double b) {
    return std::round(a * b * 1e6) / 1e6;
}

inline int roundedUp(double price) {
    return engine::clampToInt(engine::truncateToInt64(std::ceil(price)));
}

}  // namespace game
