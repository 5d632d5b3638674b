// A page of the activities: topping up brings letters, and opening them brings rewards.
#pragma once

#include "game/base/Module.h"

namespace game::loveLetter {

class LoveLetterModule : public Module {
public:
    static constexpr const char* NAME = "loveLetter";

    LoveLetterModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::loveLetter
