// The welfare window. One button leads to the shared rewards, which players can claim when enough of them
// have reached a common goal. The other leads to the growth fund. The player's level and the server's flags
// decide which buttons are shown.
//
// The growth fund raises "changeBtn" on this module after it has changed its flag. Then the buttons are
// updated.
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
