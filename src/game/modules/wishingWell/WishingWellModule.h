// A page of the activities: a wish stakes silver or gold, and gives more of it back.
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
