// Loads the player's VIP data whenever the window is opened.
#pragma once

#include "game/base/Controller.h"

namespace game::vipReward {

class VipRewardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::vipReward
