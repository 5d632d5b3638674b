// Where a battle is fought whose feature has no land of its own.
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

/// One of the open lands, and the same for everybody who knows the battle's name: whoever comes back to it, fights
/// beside the player, or watches it later.
constexpr int landOf(std::string_view battle) {
    constexpr int FIRST = 3101, LANDS = 10;
    std::uint32_t hash = 2166136261;
    for (const char letter : battle)
        hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619;
    return FIRST + static_cast<int>(hash % LANDS);
}

}  // namespace game
