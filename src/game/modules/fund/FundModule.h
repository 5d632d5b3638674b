// The growth fund: bought once, it pays out as the player rises.
//
// When it has paid everything it clears its entry of activity_reward and tells a built "award" to "changeBtn".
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
