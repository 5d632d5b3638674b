// A page of the activities: topping up brews wine, which brings gifts at once and gold in the days after.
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
