/*
 * Shows the server's reply as it stands: the VIP level and is_get decide the status line, the
 * chest and the rays. A tap on the chest either asks for the claim or offers a top-up, depending
 * on is_get. The tap itself changes nothing on the page; the next commitData brings the new state.
 */
#include "game/modules/vipDayReward/VipDayRewardView.h"

#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/vip/VipProgress.h"
#include "game/manager/Atlases.h"
#include "game/modules/vipDayReward/VipDayRewardModel.h"
#include "game/net/cmd/VipCmd.h"

namespace game::vipDayReward {

void VipDayRewardView::initialize() {
    Atlases::loadForWindow(this, "vipDayReward");
    Atlases::loadForWindow(this, "lights");
    addBackdrop();
    levels = add(make<VipDayRewardCanvas>(), 44, 20);
    add(label({.size = 24, .colour = Ink::PLAIN, .bold = true}, text("vip_yourviplevel")), 550, 38);
    levelPicture = add(make<Image>(), 745, 34);
    rays = add(light("rays", {340, 300}, 0xFFC040, 0.6), 700, 272);
    rays->setVisible(false);
    statusLine = add(iconText({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 485, 92, 430);
    btnChest = add(pictureButton("vipDayReward/chest_close", {}, "vipDayReward/chest_open", "vipDayReward"),
                   590, 160)
                   ->onTap(this, &VipDayRewardView::onTapChest);
    btnChest->setName("chest");
    btnChest->setEnabled(false);
    add(label({.size = 20, .colour = 0xFF6050, .align = Align::Centre}, text("vip_dayResetTime")), 485, 398,
        430);
}

void VipDayRewardView::commitData() {
    const int state = data()["is_get"].toInt();
    levels->setData(data()["listVip"], data()["vip_lv"].toInt());
    levelPicture->setTexture(vipLevelTexture(data()["vip_lv"].toInt()));
    statusLine->setText(statusText());
    // The chest is also enabled for a player without a VIP level, because his tap leads to the
    // offer to top up.
    btnChest->setEnabled(state == VipCmd::NO_VIP || state == VipCmd::CHEST_FULL);
    rays->setVisible(state == VipCmd::CHEST_FULL);
}

// The level is tested first, so a player at level 0 reads that he has no VIP, whatever is_get
// says. After that, any state but CHEST_FULL gives the same line, and a full chest adds the silver
// amount.
std::string VipDayRewardView::statusText() const {
    if (data()["vip_lv"].toInt() <= 0)
        return text("vip_noVip");
    if (data()["is_get"].toInt() != VipCmd::CHEST_FULL)
        return text("vip_yilingqu");
    return text("vip_canGet") + priceText(playerReward(data())[0]["num"].toInt(), "S");
}

void VipDayRewardView::onTapChest() {
    if (data()["is_get"].toInt() != VipCmd::NO_VIP)
        return dispatch("getDayReward");
    // The status line uses the same text; for the question, its line breaks are removed.
    std::string question = text("vip_noVip");
    std::erase(question, '\n');
    confirmTopUp(question);
}

}  // namespace game::vipDayReward
