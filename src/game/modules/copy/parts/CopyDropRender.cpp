/*
 * Builds the reward panel of a dungeon in its open and its locked form, and the window that lists
 * the rewards in full. Both forms share one frame, but only the open one connects the magnifier to
 * the window. The lists are bound to collections that exist from construction on, so new rewards
 * reach them without rebuilding.
 */
#include "game/modules/copy/parts/CopyDropRender.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/copy/items/CopyDropItemRender.h"

namespace game::copy {

namespace {

// Shared by both forms, so that the backs lie about where the cards would. The row's cards are 104
// wide with a gap of 10, so the second one starts at 46 + 114 = 160. The second back starts at 46
// - 2 + 115 = 159.
constexpr Point FIRST_CARD{46, 66};

/// Adds the frame and the title. Returns the button with the magnifier.
Ref<CustomButton> addFrame(Control& drops) {
    drops.setSize(652, 280);
    drops.add(panel(Panel::PANEL_THIRTEEN), 0, 0, 652, 280);
    drops.addCentred(picture("flag", "sceneIcons"), -20);
    drops.addCentred(picture("treasure", "rooms"), -16);
    drops.addCentred(label(18, 0xC9B48E, text("diaoluo")), 35);
    return drops.add(pictureButton("copy/fangdajing", {}, {}, "rooms"), 584, 8);
}

}  // namespace

void DropCanvas::initialize() {
    Window::initialize();
    setSize(630, 580);
    addCentred(picture("invite-bg", "sceneIcons"), 20);
    addCentred(picture("yulan", "wordart"), 26);
    add(panel(Panel::PANEL_THREE), 28, 92, 574, 462);
    add(make<List>(cells<CopyDropItemRender>(), TiledRows{.gap = {5, 8}}), 40, 102, 550, 442)
        ->setDataProvider(drops);
}

void CopyDropRender::initialize() {
    addFrame(*this)
        ->onTap(this, [this] { CustomPopUpManager::show(allRewardsWindow.get(), this); })
        ->setName("magnifier");
    const auto row =
        add(make<List>(cells<CopyDropItemRender>(), Row{.gap = 10}), FIRST_CARD.x, FIRST_CARD.y, 560, 142);
    row->setScrolling(Scrolling::Off);
    // The cards in the row ignore taps. Tips are available in the window.
    row->setTouchable(false);
    row->setDataProvider(bestRewards);
    firstRewardPanel = add(panel(Panel::PANEL_EIGHTTEEN), 126, 222, 400, 38);
    lblFirstReward =
        add(label({.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 126, 226, 400);
}

// The label is created in initialize, so this must be called after it. The same holds for
// setFirstRewardStatus.
void CopyDropRender::setFirstReward(const std::string& rewardText) {
    lblFirstReward->setText(text("copy_first") + rewardText);
}

void CopyDropRender::setFirstRewardStatus(int status) {
    setAllVisible(status == 0, firstRewardPanel, lblFirstReward);
}

void CopyDropLockRender::initialize() {
    // The magnifier stays visible but faint, and it gets no tap handler here.
    addFrame(*this)->setAlpha(0.4);
    for (int card = 0; card < 5; ++card)
        add(picture("default", "cardParts"), FIRST_CARD.x - 2 + 115 * card, FIRST_CARD.y);
}

}  // namespace game::copy
