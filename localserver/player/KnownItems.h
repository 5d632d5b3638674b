// Ids of items, and qualities of cards, that several features use.
#pragma once

namespace localserver {

/// Each strengthening stone is stronger than the one with the previous id.
inline constexpr int SMALL_STONE = 1111057, MEDIUM_STONE = 1111058;
/// The items with which players pay for a silver pack and for a gold pack.
inline constexpr int SILVER_PACK_TICKET = 1111068, GOLD_PACK_TICKET = 1111078;
inline constexpr int EXPERIENCE_PACK = 1111089;
/// The materials that turn heroes into demons.
inline constexpr int DEMON_BLOOD = 1111222, DEMON_BONE = 1111223;

inline constexpr int BLUE_QUALITY = 3, PURPLE_QUALITY = 4, ORANGE_QUALITY = 5;

}  // namespace localserver
