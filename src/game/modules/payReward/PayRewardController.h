// Claims the gift, or shows the way to the top-up that earns it.
#pragma once

#include "game/base/Controller.h"

namespace game::payReward {

class PayRewardController : public Controller {
protected:
    void initialize() override;

private:
    void onClaim();
};

}  // namespace game::payReward
