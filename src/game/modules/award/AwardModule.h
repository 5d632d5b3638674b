// The welfare window. One button leads to the shared rewards, which players can claim when enough of them
// have reached a common goal. The other leads to the growth fund. The player's level and the server's flags
// decide which buttons are shown.
//
// When the player has claimed all rewards of the growth fund, the fund raises "changeBtn" on this module.
// Then the fund's button disappears.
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
