// Chooses the background of a battle when the feature that starts the battle sets none.
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

/// Returns the id of a background. The same battle has the same background for everybody: for a player who
/// returns to it, for his partner, and in the replay.
constexpr int backgroundFor(std::string_view battleKey) {
    constexpr int FIRST_BACKGROUND = 3101, BACKGROUND_COUNT = 10;
    std::uint32_t hash = 2166136261;
    for (const char letter : battleKey)
        hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619;
    return FIRST_BACKGROUND + static_cast<int>(hash % BACKGROUND_COUNT);
}

}  // namespace game
