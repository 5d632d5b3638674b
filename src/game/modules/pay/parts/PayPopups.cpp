/*
 * Each pop-up builds its controls once in initialize() and fills them from its record in
 * commitData(). The first looks up the rewards of a VIP level, the second offers two packs side by
 * side, and the third asks a question that the player accepts or declines. The buttons that raise
 * events read nothing in advance: the pack is taken from data() at the moment of the tap, so new
 * data needs no new handlers.
 */
#include "game/modules/pay/parts/PayPopups.h"

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/vip/VipRewardItemRender.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/records/common/PayData.h"

namespace game::pay {

void PayGoOnWin::initialize() {
    Popup::initialize();
    setSize(560, 400);
    progress = addCentred(make<VipProgress>(), 40);
    add(panel(Panel::PANEL_EIGHTTEEN), 40, 126, 480, 166);
    caption = add(label({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}), 40, 140, 480);
    rewards = add(rewardRow(cells<VipRewardItemRender>(96, 96)), 50, 182, 460, 96);
    add(button(CustomButton::RED48, text("payReward_goOnPay")), 195, 306, 170)
        ->onTap(this, &PayGoOnWin::onTapClose)
        ->setName("close");
}

void PayGoOnWin::commitData() {
    const auto vipInfo = data<VipInfoData>();
    // At the highest level there is no next one, so the lookup below stays at MAX_LEVEL instead of
    // asking for vip_lv + 1. A player one level below it sees the same rewards, but under the
    // caption for the next level.
    const bool isHighestLevel = vipInfo->vip_lv >= VipInfoData::MAX_LEVEL;
    setAllVisible(PlatformManager::channelData().isVip != 0, progress, caption);
    progress->setVipData(vipInfo);
    caption->setText(text(isHighestLevel ? "payReward_maxVip" : "payReward_nextVip"));
    rewards->setDataProvider(vipRewards(
        DataManager::getVipAwardById(isHighestLevel ? VipInfoData::MAX_LEVEL : vipInfo->vip_lv + 1)));
}

void PayMaxConfirmWin::initialize() {
    Popup::initialize();
    // The picture of the girl is hidden while an app store examines the game.
    const bool hasGirl = PlatformManager::channelData().isTishen == 0;
    // Left edge of the content, which is 460 wide and has a margin of 30 on its right. With the
    // girl the window is 230 + 490 = 720 wide, without her 30 + 490 = 520. Place new parts
    // relative to this value, or they will be wrong in one of the two layouts.
    const double left = hasGirl ? 230 : 30;
    setSize(left + 490, 380);
    if (hasGirl)
        add(picture("pay-girl", "pay"), 14, 10);
    // Centres a part over the content and not over the whole window, because the girl takes up the
    // left side. A part 200 wide starts at left + 230 - 100 = left + 130.
    const auto addCentredPart = [&](auto part, double y) {
        return add(part, left + 230 - part->width() / 2, y);
    };
    addCentredPart(picture("pay/pay_title_background", "pay"), 40);
    addCentredPart(picture("pay-double", "pay"), 44);
    add(panel(Panel::PANEL_EIGHTTEEN), left, 112, 460, 160);
    addCentredPart(picture("pay/pay_first_double", "pay"), 124);
    addCentredPart(picture("pay-tip", "pay"), 162);
    tip = add(iconText({.size = 26, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre}), left, 214,
              460);
    // The left button stands for entry 0 of the data and the right one for entry 1. The labels in
    // commitData() rely on the same order.
    btnChosenPack = add(button(CustomButton::BLUE48), left + 40, 286, 160)->onTap(this, [this] {
        dispatch("Pay", data()[0]);
    });
    btnBiggerPack = add(button(CustomButton::RED48), left + 260, 286, 160)->onTap(this, [this] {
        dispatch("Pay", data()[1]);
    });
    btnChosenPack->setName("nowPrice");
    btnBiggerPack->setName("maxPrice");
}

void PayMaxConfirmWin::commitData() {
    const auto chosen = data()[0].as<PayData>(), biggerPack = data()[1].as<PayData>();
    const auto highlighted = [](const Value& number) {
        return coloured(readableOnLeather(0xBE00FD), number.toText());
    };
    btnChosenPack->setLabel(text("payReward_chong") + Value(chosen->pay_price).toText());
    btnBiggerPack->setLabel(text("payReward_chong") + Value(biggerPack->pay_price).toText());
    tip->setText(
        text("payReward_gain", highlighted(biggerPack->pay_price), highlighted(biggerPack->pay_value)) +
        "#!g#" + coloured(0xFF5040, text("payReward_X2")));
}

void PayAwardPopup::initialize() {
    Popup::initialize();
    setSize(480, 320);
    question =
        add(label({.size = 26, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 30, 38, 420);
    addCentred(label(20, Ink::PLAIN, text("awardCouple_popuptips2")), 124);
    add(button(CustomButton::BLUE48, text("awardCouple_popupnotget")), 60, 226, 160)
        ->onTap(this, &PayAwardPopup::onTapClose)
        ->setName("close");
    // The tap only raises the event; nothing here closes the pop-up afterwards.
    add(button(CustomButton::RED48, text("awardCouple_get")), 260, 226, 160)
        ->onTap(this, [this] { dispatch("getPayReward"); })
        ->setName("takeAward");
}

void PayAwardPopup::commitData() {
    question->setText(text("pay_awardTimes", data()["times"].toInt()));
}

}  // namespace game::pay
