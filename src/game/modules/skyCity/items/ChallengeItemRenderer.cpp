/*
 * Draws one floor of an area as a row with its enemies, its possible rewards and the button that
 * starts the fight. The row takes a floor record and hands its cards and awards to two inner
 * lists, whose cells adapt the common award cell: one can cover an unknown enemy, the other
 * replaces some captions.
 */
#include "game/modules/skyCity/items/ChallengeItemRenderer.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/records/skyCity/SkyLevelData.h"

namespace game::skyCity {

namespace {

constexpr int TERRACE_PICTURES = 3;

Ref<List> cardRow(CellFactory cells) {
    auto row = make<List>(std::move(cells), Row{.gap = 12});
    row->setSelectable(false);
    row->setScrollBarsVisible(false);
    return row;
}

}  // namespace

void ChallengeItemRenderer::initialize() {
    add(panel(Panel::PANEL_SEVENTEEN), 0, 0, WIDTH, HEIGHT);
    imgTerrace = add(make<Image>(), 4, 4);
    add(picture("main-enemy", "wordart"), 28, 8);
    add(panel(Panel::PANEL_TWO), 12, 48, 352, 156);
    enemies = add(cardRow(cells<SkyCardItemRenderer>()), 20, 55, 336, 142);
    add(picture("reward", "wordart"), 384, 8);
    // The list is scaled so that up to four rewards fit beside one another.
    rewards = add(cardRow(cells<SkyAwardItemRenderer>()), 376, 69, 452, 142);
    rewards->setScale(0.8);
    // The floor is read at the moment of the tap, because the row may have received another one
    // since it was built.
    btnFight = add(button("red48"), 757, 146, 118, 52)->onTap(this, [this] {
        const auto floor = data<SkyLevelData>();
        bubble("GoChallenge", {{"id", floor->id}, {"no", floor->no}});
    });
    btnFight->setIcon(texture("tiaozhan", "wordart"));
    btnFight->setName("challenge");
    lblFloorName = add(label({.size = 18, .bold = true, .align = Align::Centre}), 757, 120, 118);
}

void ChallengeItemRenderer::commitData() {
    const auto floor = data<SkyLevelData>();
    if (!floor)
        return;
    // There are pictures for three terraces only: floor 2 uses the second, and floor 5 the third,
    // like every floor above it.
    imgTerrace->setTexture(
        texture("sky/terrace-" + std::to_string(std::min(floor->no, TERRACE_PICTURES)), "skyCity"));
    enemies->setDataProvider(make<ListCollection>(floor->cardArr));
    rewards->setDataProvider(make<ListCollection>(floor->awardArr));
    // The states are ordered, and the button works up to and including NEXT.
    btnFight->setEnabled(floor->proc_flag <= SkyLevelData::NEXT);
    lblFloorName->setText(text("skyCity_levelName" + std::to_string(floor->no)));
}

void SkyCardItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    cardBack = add(picture("default", "cardParts"));
    unknownMask = add(picture("unknow-mask", "cardParts"));
}

void SkyCardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto enemy = data<SkyAwardData>();
    const bool isUnknown = enemy && enemy->flag == SkyLevelData::UNKNOWN;
    // Without a record the enemy does not count as unknown, so the cover stays hidden.
    setAllVisible(isUnknown, cardBack, unknownMask);
    card->setVisible(!isUnknown);
}

void SkyAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto reward = data<SkyAwardData>();
    // These rewards come without an amount, so the text replaces the caption that the base class
    // has just set.
    if (reward && (reward->type == "item" || reward->type == "H"))
        lblCaption->setText(text("skyCity_suiji"));
    // The label must be measured with its new text before it is centred. In a cell 100 wide, a
    // caption of 60 starts at 20.
    lblCaption->validate();
    lblCaption->setX((width() - lblCaption->width()) / 2);
}

}  // namespace game::skyCity
