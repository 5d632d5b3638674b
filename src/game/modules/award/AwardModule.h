// The welfare window: buttons for the shared rewards and the growth fund, while they have something to offer.
//
// Hears "changeBtn": the player's record has changed what there is.
#pragma once

#include "game/base/Module.h"

namespace game::award {

class AwardModule : public Module {
public:
    static constexpr const char* NAME = "award";

    AwardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::award
