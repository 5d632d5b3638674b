/*
 * Shows a group of cards with its reward, and marks the cards that the player owns. The outer
 * renderer gives the group's card list to an inner list, whose cells are CheckCardItemRenderer.
 * Each entry of that list is a pair: the id of the card, and a number that is not 0 if the player
 * owns it. Both renderers read this pair, so its order matters in both.
 */
#include "game/modules/assemble/AssembleListItemRenderer.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/RewardRow.h"
#include "game/manager/DataManager.h"

namespace game::assemble {

void AssembleListItemRenderer::initialize() {
    setSize(735, 215);
    // The panel is narrower than the row, and leaves room for the scroll bar of the list.
    add(panel(Panel::PANEL_THIRTEEN), 35, 0, 688, 215);
    add(picture("flag", "sceneIcons"), 35, 3);
    nameLabel = add(label({.size = 24, .bold = true, .align = Align::Centre}), 45, 12, 180);
    cards = add(rewardRow(cells<CheckCardItemRenderer>(), 5), 45, 58, 545, 150);
    centreOn(add(picture("red-diamond", "sceneIcons")), {620, 62});
    goldLabel = add(label("font20_bold"), 640, 50);
    btnClaim = add(button(CustomButton::RED48), 594, 90, 120, 60)->onTap(this, [this] {
        bubble("getReward", {{"gid", data()["gid"]}});
    });
    btnClaim->setName("claim");
}

void AssembleListItemRenderer::commitData() {
    const auto group = data<AssembleData>();
    // Without a group the row keeps its contents, as there is nothing to read.
    if (!group)
        return;
    const auto& cardEntries = group->cardlist.items();
    // One card with 0 makes the group incomplete. An empty list counts as complete, because all_of
    // is true for no elements.
    const bool isComplete =
        std::ranges::all_of(cardEntries, [](const Value& card) { return card[1].toInt() != 0; });
    nameLabel->setText(group->name);
    cards->setDataProvider(make<ListCollection>(group->cardlist));
    goldLabel->setText(group->reward["num"].toText());
    btnClaim->setLabel(text(group->is_get == 1 ? "achievement_getAward3" : "getValue_btn"));
    // The button works only for a complete group whose reward is not yet claimed. A claimed group
    // also gets a different label, while an incomplete one keeps the normal label on a disabled
    // button.
    btnClaim->setEnabled(group->is_get != 1 && isComplete);
}

void CheckCardItemRenderer::initialize() {
    setSize(BaseCardItemRenderer::WIDTH, BaseCardItemRenderer::HEIGHT);
    card = add(make<TapCardItemRenderer>());
    card->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    // The check mark lies on a free part of the card: above its numbers, and beside the sign of its army.
    checkMark = add(picture("check-selected-up-icon", "themeworks"), 6, 80);
    // The mark lies on top of the card, so it must let taps through to open the card's tip.
    checkMark->setTouchable(false);
}

void CheckCardItemRenderer::commitData() {
    card->setData(DataManager::getCardByID(data()[0].toInt()));
    checkMark->setVisible(data()[1].toInt() != 0);
}

}  // namespace game::assemble
