/*
 * Builds the window from its model, its view and its own controller, which requests the data on
 * showing.
 */
#include "game/modules/vipReward/VipRewardModule.h"

#include "game/modules/vipReward/VipRewardController.h"
#include "game/modules/vipReward/VipRewardModel.h"
#include "game/modules/vipReward/VipRewardView.h"

namespace game::vipReward {

void VipRewardModule::initialize() {
    build<VipRewardModel, VipRewardView, VipRewardController>();
}

}  // namespace game::vipReward
