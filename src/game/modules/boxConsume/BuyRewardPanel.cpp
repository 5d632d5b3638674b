/*
 * Offers a button that closes the pop-up and one that opens the top-up window; after a payment,
 * BoxConsumeView::setData removes the pop-up when the new record has has_pay above 0.
 */
#include "game/modules/boxConsume/BuyRewardPanel.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"

namespace game::boxConsume {

void BuyRewardPanel::initialize() {
    Popup::initialize();
    setSize(480, 270);
    add(panel(Panel::PANEL_EIGHTTEEN), 36, 36, 408, 126);
    addCentred(label(24, Ink::PLAIN, text("boxConsume_buyShow0")), 62);
    addCentred(label(24, Ink::ACCENT, text("boxConsume_buyShow1")), 102);
    add(button(CustomButton::BLUE48, text("fanhui")), 56, 178, 160)
        ->onTap(this, &BuyRewardPanel::onTapClose)
        ->setName("close");
    add(pictureButton("pay/pay_chongzhi_skin", "pay/pay_chongzhi_down", {}, "modulesUI2"), 250, 178)
        ->onTap(this, [] { openTopUp(); })
        ->setName("recharge");
}

}  // namespace game::boxConsume
