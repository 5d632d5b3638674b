#include "game/modules/bliss/BlissView.h"

#include "engine/core/Event.h"
#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/modules/bliss/BlissAwardListItemRenderer.h"
#include "game/modules/bliss/BlissModel.h"

namespace game::bliss {

namespace {

constexpr Colour ORANGE = 0xFF9933;
// The first VIP level at which every single player who reaches it brings a reward. The lower levels need
// several players.
constexpr int ONE_BY_ONE = 7;
constexpr double LEFT = 345, TOP = 62, BOTTOM = 592;

std::string describe(const BlissDataVo& group) {
    if (!group.isVip())
        return {};
    const std::string vip = coloured(ORANGE, "VIP" + std::to_string(group.lv));
    if (group.lv >= ONE_BY_ONE)
        return text("bliss_vipDesc2", vip);
    return text("bliss_vipDesc1", vip, progressText(group.cur, group.num),
                coloured(0x00FF00, std::to_string(group.num)));
}

}  // namespace

void BlissView::initialize() {
    addBackdrop(*this, {"bliss", "bliss/land"}, {11, 9, 938, 622}, 0xFFFFFF);
    Window::initialize();
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 318, 12, 5, 616);
    groups = add(make<List>(cells<BlissBtnListItemRenderer>(), Column{.gap = 5}), 30, 60, 280, 536);
    groups->setName("groups");
    groups->setDataProvider(model<BlissModel>()->groups);
    groups->on("change", this, &BlissView::showGroup);
    notePlate = add(panel(Panel::PANEL_EIGHTTEEN), LEFT - 12, 16);
    time = add(paragraph(CustomLabel::FONT20), LEFT, 26, 520);
    description = add(paragraph(CustomLabel::FONT20), LEFT, TOP, 540);
    rewards = add(make<List>(nullptr, Column{.gap = 6}), LEFT, TOP, 560, BOTTOM - TOP);
    rewards->setName("rewards");
    rewards->setSelectable(false);
    rewards->setDataProvider(rows);
    rewards->on("claimEntry", this, [this](Event& event) { onClaim(*event.data.as<VipShareFreeListVO>()); });
    arrow = add(picture("next-arrow", "scene"));
    arrow->place(LEFT + 262, BOTTOM + 6);
    arrow->setTouchable(false);
    clock = make<SceneryClock>(this, 10);
    clock->onStep(this, &BlissView::blink);
}

void BlissView::showGroups() {
    if (!groups)
        return;
    if (groups->selectedIndex() < 0)
        groups->setSelectedIndex(0);
    else
        showGroup();
}

void BlissView::showGroup() {
    const auto group = groups->selectedItem<BlissDataVo>();
    if (!group) {
        time->setText("");
        description->setText("");
        return rows->removeAll();
    }
    time->setText(text("bliss_timeStr",
                       coloured(ORANGE, group->time_str.empty() ? text("bliss_yongjiu") : group->time_str)));
    description->setText(describe(*group));
    const double top = group->isVip() ? TOP + 58 : TOP;
    notePlate->setSize(564, top - 22);
    rewards->place(LEFT, top, 560, BOTTOM - top);
    // Replace the rows before the cells. Otherwise the new cells would get the old rows, which may be of the
    // other kind.
    rows->replaceAll(group->awardList);
    const std::string name = group->type + std::to_string(group->lv) + group->name;
    if (std::exchange(shown, name) != name) {
        rewards->setCellFactory(group->isVip() ? cells<BlissAwardListItemRenderer>()
                                               : cells<BlissOtherAwardListItemRenderer>());
        rewards->scrollToStart();
    }
}

void BlissView::onClaim(const VipShareFreeListVO& entry) {
    const auto group = groups->selectedItem<BlissDataVo>();
    Value claim = Value::object({{"type", group->type},
                                 {"level", group->isVip() ? group->lv : entry.num},
                                 {"is_free", entry.isFeel}});
    if (entry.user_id != 0)
        claim.set("touserid", entry.user_id);
    dispatch("getAward", claim);
}

void BlissView::blink(double seconds) {
    constexpr double FADE = 0.3;
    blinking = std::fmod(blinking + seconds, 2 * FADE);
    arrow->setVisible(rewards->scrollY() < rewards->maxScrollY() - 1);
    arrow->setAlpha(std::abs(blinking - FADE) / FADE);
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
