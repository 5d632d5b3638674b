/*
 * Builds the page from its own model and view, with the shared controller for activity pages.
 */
#include "game/modules/vipDayReward/VipDayRewardModule.h"

#include "game/modules/vipDayReward/VipDayRewardModel.h"
#include "game/modules/vipDayReward/VipDayRewardView.h"

namespace game::vipDayReward {

void VipDayRewardModule::initialize() {
    build<VipDayRewardModel, VipDayRewardView, ActivityPageController>();
}

}  // namespace game::vipDayReward
