// Loads the player's VIP data.
#pragma once

#include "game/base/Model.h"

namespace game::vipReward {

/// Raises "InitView" with the loaded VipInfoData.
class VipRewardModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::vipReward
