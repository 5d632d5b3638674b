// A page of the activities: points for the cards turned over after dungeons, and what they buy.
#pragma once

#include "game/base/Module.h"

namespace game::flipIntegral {

class FlipIntegralModule : public Module {
public:
    static constexpr const char* NAME = "flipIntegral";

    FlipIntegralModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::flipIntegral
