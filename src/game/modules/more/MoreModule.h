// Everything that is seldom needed, behind the city's "更多".
#pragma once

#include "game/base/Module.h"

namespace game::more {

class MoreModule : public Module {
public:
    static constexpr const char* NAME = "more";
    MoreModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::more
