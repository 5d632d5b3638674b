// Chooses the background of a battle when the feature that starts the battle sets none.
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

/// Returns the id of a background. The same battle has the same background for everybody: for a player who
/// returns to it, for his partner, and in the replay.
constexpr int landOf(std::string_view battle) {
    constexpr int FIRST = 3101, LANDS = 10;
    std::uint32_t hash = 2166136261;
    for (const char letter : battle)
        hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619;
    return FIRST + static_cast<int>(hash % LANDS);
}

}  // namespace game
