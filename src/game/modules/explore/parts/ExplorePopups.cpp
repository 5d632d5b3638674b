/*
 * Lays out two pop-ups of fixed size. The first shows a collection that exists before its controls
 * do, so it can be filled at any time. The second stores its chest and copies it to the controls
 * in the next draw().
 */
#include "game/modules/explore/parts/ExplorePopups.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::explore {

void ExploreRewardPopup::initialize() {
    Popup::initialize();
    setSize(640, 470);
    add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}, text("nihuodele")),
        0, 28, width());
    // Five cells of 104 with gaps of 10 take 560 of the 568, and two rows of 150 with a gap of 5
    // take 305 of the 308, so ten rewards fit without scrolling.
    const auto list =
        add(make<List>(cells<BaseAwardItemRenderer>(104, 150), TiledRows{.gap = {10, 5}}), 36, 74, 568, 308);
    list->setName("won");
    list->setSelectable(false);
    list->setScrollBarsVisible(false);
    list->setDataProvider(rewardList);
    add(button("blue48", text("explore_close")), 255, 396, 130, 52)
        ->onTap(this, &ExploreRewardPopup::onTapClose);
}

void ExploreFloorPointRewardPopup::initialize() {
    Popup::initialize();
    setSize(408, 340);
    lblText = add(paragraph({.size = 24, .colour = Ink::PLAIN, .align = Align::Centre}), 44, 40, 320);
    rewardCell = add(make<BaseAwardItemRenderer>(104, 142), 152, 106);
    btnDone =
        add(button("blue48"), 139, 264, 130, 52)->onTap(this, &ExploreFloorPointRewardPopup::onTapClose);
}

void ExploreFloorPointRewardPopup::setChest(Chest newChest) {
    chest = std::move(newChest);
    // The controls may not exist yet, so they are left to draw().
    invalidate(Flag::Data);
}

void ExploreFloorPointRewardPopup::draw() {
    Popup::draw();
    if (!isInvalid(Flag::Data))
        return;
    lblText->setText(text(chest.isReached ? "exploreGongxi" : "explorePointRewardDesc", chest.threshold));
    btnDone->setLabel(text(chest.isReached ? "explore_lingqu" : "explore_close"));
    // The cell is reused for each chest, so it must be hidden when there is no reward.
    rewardCell->setVisible(chest.reward != nullptr);
    rewardCell->setData(chest.reward);
}

}  // namespace game::explore
