/*
 * Joins the VIP model and view under the shared controller for activity pages.
 */
#include "game/modules/vip/VipModule.h"

#include "game/modules/vip/VipModel.h"
#include "game/modules/vip/VipView.h"

namespace game::vip {

void VipModule::initialize() {
    build<VipModel, VipView, ActivityPageController>();
}

}  // namespace game::vip
