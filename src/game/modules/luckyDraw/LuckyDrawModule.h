// The card lottery: ten cards are shown, shuffled and turned over one by one, some of them for gold.
//
// It tells the city of free draws from the game's start on.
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
