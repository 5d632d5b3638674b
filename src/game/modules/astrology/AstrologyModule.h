// Divination: draws for silver bring cards and chips, and chips pay in a shop of their own.
//
// For the guide: the model raises "divineDealResult" after every draw, and AstrologyView names its parts.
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
