// A page of the activities window. The player pays for a wish, and gets back more than he has paid.
#pragma once

#include "game/base/Module.h"

namespace game::wishingWell {

class WishingWellModule : public Module {
public:
    static constexpr const char* NAME = "wishingWell";

    WishingWellModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::wishingWell
