// Asks for the player's VIP standing.
#pragma once

#include "game/base/Model.h"

namespace game::vipReward {

/// Raises "InitView" with a VipInfoData.
class VipRewardModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::vipReward
