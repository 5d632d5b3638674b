// The divination. The player pays silver for each divination, which brings him a card, a chip or silver. With
// the chips he buys articles in a special shop.
//
// There are five stars. After each divination, the player rises to the next star or falls back to the first
// one. Higher stars bring better rewards. He can also buy the highest star with gold.
//
// The new player's guide needs these events and names:
// - The module raises "divineDealResult" after every successful divination, and "divineDealRefused" when a
//   divination has failed or the connection was lost.
// - The window raises "divineDealRequest".
// - The parts of the window have the names "astrologyWin", "btnAstrology", "btnClean", "lstAstrology", and
//   "star0" to "star4".
#pragma once

#include "game/base/Module.h"

namespace game::astrology {

class AstrologyModule : public Module {
public:
    static constexpr const char* NAME = "astrology";

    AstrologyModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::astrology
