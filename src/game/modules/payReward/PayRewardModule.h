// The window with the reward for the first top-up.
#pragma once

#include "game/base/Module.h"

namespace game::payReward {

class PayRewardModule : public Module {
public:
    static constexpr const char* NAME = "payReward";

    PayRewardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::payReward
