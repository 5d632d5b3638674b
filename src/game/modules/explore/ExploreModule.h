// The voyage, a page of the activities window. The player sends a ship to explore the sea. Each exploration
// brings a reward, and after a certain number of explorations he can open a chest.
#pragma once

#include "game/base/Module.h"

namespace game::explore {

class ExploreModule : public Module {
public:
    static constexpr const char* NAME = "Explore";

    ExploreModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::explore
