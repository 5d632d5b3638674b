// The first spell of each career. The new player's guide teaches it, and the server gives it to the player.
#pragma once

namespace game {

constexpr int firstSpellOf(int career) {
    constexpr int HEALER = 52, STRATEGIST = 53;
    return career == HEALER ? 12001 : career == STRATEGIST ? 13001 : 11001;
}

}  // namespace game
