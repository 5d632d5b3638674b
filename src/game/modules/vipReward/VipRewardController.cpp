/*
 * Asks the model for the data on showing, and passes the record in its InitView event to the view.
 */
#include "game/modules/vipReward/VipRewardController.h"

#include "engine/core/Event.h"

namespace game::vipReward {

void VipRewardController::initialize() {
    requestWhenShown("openVipReward");
    model()->on("InitView", this, [this](Event& event) { view()->onInitView(event.data.as<VipInfoData>()); });
}

}  // namespace game::vipReward
