// A page of the activities window. The player gets wine for topping up. Enough wine brings him rewards at
// once, and gold on each of the five days after the activity.
#pragma once

#include "game/base/Module.h"

namespace game::midasTouch {

class MidasTouchModule : public Module {
public:
    static constexpr const char* NAME = "midasTouch";

    MidasTouchModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::midasTouch
