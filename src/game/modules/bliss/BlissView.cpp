/*
 * Builds a window with the reward groups on the left and the period, description and rewards of
 * the selected group on the right. Each selection ends in showSelectedGroup(), which refills and
 * moves the one rewards list that the groups share. A claim goes the other way: a cell raises
 * "claimEntry", and onClaim() combines the entry with the selected group into the data of
 * "getAward". A clock blinks the arrow below the list while there is more to scroll.
 */
#include "game/modules/bliss/BlissView.h"

#include "engine/core/Event.h"
#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/modules/bliss/BlissAwardListItemRenderer.h"

namespace game::bliss {

namespace {

constexpr Colour ORANGE = 0xFF9933;
// From this VIP level on, all players get a reward for each player who reaches the level. For lower levels,
// they get it when several players have reached the level.
constexpr int MIN_VIP_LEVEL_REWARDED_PER_PLAYER = 7;
constexpr double LEFT = 345, TOP = 62, BOTTOM = 592;

std::string descriptionOf(const BlissDataVo& group) {
    if (!group.isVip())
        return {};
    const std::string vip = coloured(ORANGE, "VIP" + std::to_string(group.lv));
    if (group.lv >= MIN_VIP_LEVEL_REWARDED_PER_PLAYER)
        return text("bliss_vipDesc2", vip);
    return text("bliss_vipDesc1", vip, reachedText(group.cur, group.num),
                coloured(0x00FF00, std::to_string(group.num)));
}

}  // namespace

void BlissView::initialize() {
    addBackdrop(*this, {"bliss", "bliss/land"}, {11, 9, 938, 622}, 0xFFFFFF);
    Window::initialize();
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 318, 12, 5, 616);
    groups = add(make<List>(cells<BlissBtnListItemRenderer>(), Column{.gap = 5}), 30, 60, 280, 536);
    groups->setName("groups");
    groups->setDataProvider(model()->groups);
    groups->on("change", this, &BlissView::showSelectedGroup);
    descriptionPanel = add(panel(Panel::PANEL_EIGHTTEEN), LEFT - 12, 16);
    periodLabel = add(paragraph(CustomLabel::FONT20), LEFT, 26, 520);
    description = add(paragraph(CustomLabel::FONT20), LEFT, TOP, 540);
    rewards = add(make<List>(nullptr, Column{.gap = 6}), LEFT, TOP, 560, BOTTOM - TOP);
    rewards->setName("rewards");
    rewards->setSelectable(false);
    rewards->setDataProvider(rewardEntries);
    rewards->on("claimEntry", this, [this](Event& event) { onClaim(*event.data.as<VipShareFreeListVO>()); });
    scrollArrow = add(picture("next-arrow", "scene"));
    scrollArrow->place(LEFT + 262, BOTTOM + 6);
    scrollArrow->setTouchable(false);
    clock = make<SceneryClock>(this, 10);
    clock->onStep(this, &BlissView::animateArrow);
}

void BlissView::showGroups() {
    // The list does not exist until initialize() has run.
    if (!groups)
        return;
    // A first selection reaches showSelectedGroup() through the "change" listener. A selection
    // that stays is drawn again directly, because its data may be new.
    if (groups->selectedIndex() < 0)
        groups->setSelectedIndex(0);
    else
        showSelectedGroup();
}

void BlissView::showSelectedGroup() {
    const auto group = groups->selectedItem<BlissDataVo>();
    if (!group) {
        periodLabel->setText("");
        description->setText("");
        return rewardEntries->removeAll();
    }
    periodLabel->setText(
        text("bliss_timeStr",
             coloured(ORANGE, group->time_str.empty() ? text("bliss_yongjiu") : group->time_str)));
    description->setText(descriptionOf(*group));
    // Only VIP groups have a description. Their list starts at 62 + 58 = 120 and is 592 - 120 =
    // 472 high. The panel behind the texts starts at 16 and ends 6 above the list, here at 16 + 98
    // = 114.
    const double top = group->isVip() ? TOP + 58 : TOP;
    descriptionPanel->setSize(564, top - 22);
    rewards->place(LEFT, top, 560, BOTTOM - top);
    // Replace the data before the cell factory. Otherwise the new cells would first receive the old data,
    // which may be of another kind.
    rewardEntries->replaceAll(group->awardList);
    // The same group keeps its cells and scroll position when its data is refreshed. The key
    // contains the level and so is not empty, which means that the first group shown always sets
    // the cell factory.
    const std::string groupKey = group->type + std::to_string(group->lv) + group->name;
    if (std::exchange(shownGroupKey, groupKey) != groupKey) {
        rewards->setCellFactory(group->isVip() ? cells<BlissAwardListItemRenderer>()
                                               : cells<BlissOtherAwardListItemRenderer>());
        rewards->scrollToStart();
    }
}

void BlissView::onClaim(const VipShareFreeListVO& entry) {
    // This relies on a selected group. Without one, showSelectedGroup() has emptied the list, so
    // there is no entry to claim.
    const auto group = groups->selectedItem<BlissDataVo>();
    Value claimData = {
        {"type", group->type}, {"level", group->isVip() ? group->lv : entry.num}, {"is_free", entry.isFeel}};
    if (entry.user_id != 0)
        claimData.set("touserid", entry.user_id);
    dispatch("getAward", claimData);
}

void BlissView::animateArrow(double seconds) {
    constexpr double FADE_SECONDS = 0.3;
    // The time runs from 0 to 0.6 and starts again. The alpha is the distance from the middle: 1
    // at 0, 0.5 at 0.15, 0 at 0.3, and 0.5 again at 0.45.
    blinkSeconds = std::fmod(blinkSeconds + seconds, 2 * FADE_SECONDS);
    scrollArrow->setVisible(rewards->scrollY() < rewards->maxScrollY() - 1);
    scrollArrow->setAlpha(std::abs(blinkSeconds - FADE_SECONDS) / FADE_SECONDS);
}

void BlissBtnListItemRenderer::initialize() {
    TaskListItemRenderer::initialize();
    imgFinish->place(0, 0);
}

void BlissBtnListItemRenderer::commitData() {
    const auto group = data<BlissDataVo>();
    showName(group->name.empty() ? text("bliss_vipBtnName", group->lv) : group->name);
    imgFinish->setVisible(group->get != 0);
}

}  // namespace game::bliss
