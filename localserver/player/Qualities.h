// Qualities of cards and items that several features use.
#pragma once

namespace localserver {

inline constexpr int BLUE_QUALITY = 3, PURPLE_QUALITY = 4, ORANGE_QUALITY = 5;

}  // namespace localserver
