// The first spell of each career. The new player's guide teaches it, and the server gives it to the player.
#pragma once

#include "game/records/generated/CardsAndItems.h"

namespace game {

constexpr int firstSpellOf(int career) {
    constexpr int HEALER = 52, STRATEGIST = 53;
    return career == HEALER       ? Card::SWEET_RAIN
           : career == STRATEGIST ? Card::FIRE_ARROWS
                                  : Card::BREAKING_SLASH;
}

}  // namespace game
