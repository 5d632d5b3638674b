// Fills the window at each opening.
#pragma once

#include "game/base/Controller.h"

namespace game::vipReward {

class VipRewardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::vipReward
