// The daily hours of some features, in minutes since midnight.
#pragma once

#include <utility>

namespace localserver {

inline constexpr int MINUTES_PER_DAY = 24 * 60;

/// The minute at which something begins, and the minute at which it ends.
using Hours = std::pair<int, int>;

inline constexpr Hours WORLD_BOSS_HOURS{20 * 60 + 30, 21 * 60};
inline constexpr Hours DIAMOND_RACE_HOURS[] = {{12 * 60, 13 * 60}, {19 * 60, 20 * 60}};
inline constexpr Hours MEAL_HOURS[] = {{12 * 60, 14 * 60}, {18 * 60, 20 * 60}};

}  // namespace localserver
