// What all players get when some of them reach a goal: a VIP level, so many treasures, rare cards.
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
