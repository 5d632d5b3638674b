// Loads the player's VIP data whenever the window is opened.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/vipReward/VipRewardModel.h"
#include "game/modules/vipReward/VipRewardView.h"

namespace game::vipReward {

class VipRewardController : public ControllerOf<VipRewardModel, VipRewardView> {
protected:
    void initialize() override;
};

}  // namespace game::vipReward
