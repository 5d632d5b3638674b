// Claims the gift, or shows the way to the top-up that earns it.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::payReward {

class PayRewardController : public RefreshingController {
protected:
    void initialize() override;

private:
    void onClaim();
};

}  // namespace game::payReward
