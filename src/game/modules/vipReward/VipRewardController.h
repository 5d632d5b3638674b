// Fills the window at each opening.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::vipReward {

class VipRewardController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::vipReward
