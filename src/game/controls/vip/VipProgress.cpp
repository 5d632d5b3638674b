/*
 * Draws a player's VIP progress from one data record: a sentence about the gold still needed, the
 * points as text, and a stretched bar. The setter only stores the record and marks it as changed;
 * draw() then updates the parts that initialize() has created. A separate function picks the
 * picture for a level.
 */
#include "game/controls/vip/VipProgress.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game {

namespace {

// The width of both round ends of the bar together. The filled part is never shorter than this.
constexpr double ENDS_WIDTH = 24;

std::string tipFor(const VipInfoData& vip) {
    return vip.vip_lv >= VipInfoData::MAX_LEVEL ? text("vip_maxVip")
                                                : text("vip_title1", vip.need_gold, vip.vip_lv + 1);
}

}  // namespace

Ref<Texture> vipLevelTexture(int level) {
    return texture("vip/txt-vip" + std::to_string(std::clamp(level, 0, VipInfoData::MAX_LEVEL)),
                   "modulesUI2");
}

void VipProgress::initialize() {
    setSize(WIDTH, 62);
    lblTip =
        add(label({.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 0, 0, WIDTH);
    add(picture("vip/track", "modulesUI2"), 0, 36);
    imgFill = add(picture("vip/fill", "modulesUI2", {ENDS_WIDTH / 2, 0, 48, 26}), 0, 36, ENDS_WIDTH, 26);
    imgFill->setName("vipFill");
    imgFill->setVisible(false);
    lblPoints = add(label({.size = 18, .bold = true, .align = Align::Centre}), 0, 36, WIDTH);
}

void VipProgress::draw() {
    if (!isInvalid(Flag::Data) || !vipData)
        return;
    // The lower bound of 1 prevents a division by zero when there is no goal. With 300 of 1200
    // points, the share is 0.25 and the filled part is 24 + 420 * 0.25 = 129 wide.
    const double share = std::clamp(vipData->point / std::max(1.0, 1.0 * vipData->need_gold_max), 0.0, 1.0);
    lblTip->setText(tipFor(*vipData));
    // After the last level, the server may send no goal.
    const bool hasGoal = vipData->need_gold_max > 0;
    lblPoints->setText(std::to_string(vipData->point) +
                       (hasGoal ? " /" + std::to_string(vipData->need_gold_max) : ""));
    imgFill->setVisible(vipData->point > 0);
    imgFill->setWidth(ENDS_WIDTH + (WIDTH - ENDS_WIDTH) * share);
}

}  // namespace game
