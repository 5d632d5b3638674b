// Divination: draws for silver bring cards and chips, and chips pay in a shop of their own.
//
// For the guide it raises "divineDealResult" after every draw, "divineDealRefused" after one that failed, and on
// its window "divineDealRequest". Its parts have names: "astrologyWin", "btnAstrology", "btnClean",
// "lstAstrology", and "star0" to "star4".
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
