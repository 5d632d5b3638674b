// The card lottery. Ten cards are shown and shuffled. Then the player turns some of them over, first for free
// and then for gold.
//
// The feature is created when the city opens, because the city's button shows whether the player can turn
// over cards for free.
#pragma once

#include "game/base/Module.h"

namespace game::luckyDraw {

class LuckyDrawModule : public Module {
public:
    static constexpr const char* NAME = "luckyDraw";

    LuckyDrawModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::luckyDraw
