// A page of the activities window. The player gets letters for topping up, and a reward for each letter that
// he opens.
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
