// The growth fund (成长基金). The player buys it once, and can then claim gold for certain levels that he has
// reached.
//
// When the player has claimed all rewards, the fund's button disappears from the welfare window. For this,
// the module sets the fund's entry in the player's field `activity_reward` to 0, and raises "changeBtn" on
// the module "award" if that module exists.
#pragma once

#include "game/base/Module.h"

namespace game::fund {

class FundModule : public Module {
public:
    static constexpr const char* NAME = "fund";

    FundModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::fund
