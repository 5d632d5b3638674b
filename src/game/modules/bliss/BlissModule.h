// The window of the shared rewards. Players can claim them when enough players have reached a goal together,
// such as a VIP level, a number of treasures, or rare cards.
#pragma once

#include "game/base/Module.h"

namespace game::bliss {

class BlissModule : public Module {
public:
    static constexpr const char* NAME = "bliss";

    BlissModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::bliss
