/*
 * Sets up two picture buttons: one opens the top-up itself, the other leaves its tap to its owner.
 */
#include "game/controls/vip/VipButtons.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"

namespace game {

VipRechargeBtn::VipRechargeBtn() {
    setName("recharge");
    setSkins(texture("vip/pay-button-up-skin", "modulesUI2"),
             texture("vip/pay-button-down-skin", "modulesUI2"));
    onTap(this, [] { openTopUp(); });
}

VipArrowButton::VipArrowButton(const std::string& direction) {
    setName(direction);
    setSkins(texture("arrow-" + direction, "sceneIcons"));
    setMinTouchWidth(80);
    setMinTouchHeight(70);
}

void VipArrowButton::setEnabled(bool enabled) {
    // The arrow has a single picture, so fading it is what shows the disabled state.
    CustomButton::setEnabled(enabled);
    setAlpha(enabled ? 1 : 0.3);
}

}  // namespace game
