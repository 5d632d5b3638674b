// Claims the reward for the first top-up. If the player has never topped up, asks him whether he wants to top
// up now. When the window opens, the city's button for it stops glowing.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/payReward/PayRewardModel.h"
#include "game/modules/payReward/PayRewardView.h"

namespace game::payReward {

class PayRewardController : public ControllerOf<PayRewardModel, PayRewardView> {
protected:
    void initialize() override;

private:
    void onClaim();
};

}  // namespace game::payReward
