// A small window with the rewards for the VIP levels.
#pragma once

#include "game/base/Module.h"

namespace game::vipReward {

class VipRewardModule : public Module {
public:
    static constexpr const char* NAME = "vipReward";

    VipRewardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::vipReward
