// The activity page with a chest that VIP players can open once a day.
#pragma once

#include "game/base/Module.h"

namespace game::vipDayReward {

class VipDayRewardModule : public Module {
public:
    static constexpr const char* NAME = "vipDayReward";

    VipDayRewardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::vipDayReward
