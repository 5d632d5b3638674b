#include "game/modules/alchemy/parts/MarkedCells.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

namespace {

constexpr Point MARK{BaseCardItemRenderer::WIDTH / 2, CardItemRenderer::TILE_HEIGHT / 2 - 10};

}  // namespace

CardBadges::CardBadges() {
    setTouchable(false);
    isNew = add(picture("new", "cardParts"));
    isNew->place(BaseCardItemRenderer::WIDTH - isNew->width(), 26);
    isInKit = add(picture("alchemy/fight", "modulesUI"), 5, 85);
    show(nullptr);
}

void CardBadges::show(const Ref<CardItemData>& card) {
    isNew->setVisible(card && card->status != 0);
    isInKit->setVisible(card && card->isInKit);
}

void LockCardItemRenderer::initialize() {
    EnabledCardItemRenderer::initialize();
    badges = add(make<CardBadges>());
    lock = centreOn(add(picture("cardset/lock", "modulesUI")), MARK);
    bringToFront(mask.get());
}

void LockCardItemRenderer::commitData() {
    EnabledCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    badges->show(card);
    lock->setVisible(card && card->isLock);
    mask->setVisible(card && (!card->enabled || card->decomNum >= copiesToSpare(*card)));
}

void KitCardProjectItemRenderer::initialize() {
    DragCardItemRenderer::initialize();
    disabledMask = add(picture("disabled-mask", "cardParts"));
    imgState = add(make<Image>());
}

void KitCardProjectItemRenderer::commitData() {
    DragCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    const std::string_view state = card ? stateOf(*card) : "";
    disabledMask->setVisible(card && !card->enabled);
    imgState->setVisible(!state.empty());
    if (!state.empty()) {
        showPicture(*imgState, state, "scene");
        centreOn(imgState, MARK);
    }
}

std::string_view KitCardProjectItemRenderer::stateOf(const CardItemData& card) const {
    return card.isLock ? "jinhua/lock-icon" : "";
}

void PickCardProjectItemRenderer::createCountLabel() {
    lblCount = add(label({.size = 16, .colour = 0xD2B095, .bold = true, .align = Align::Centre}), 0,
                   HEIGHT + 5, WIDTH);
}

void PickCardProjectItemRenderer::commitData() {
    KitCardProjectItemRenderer::commitData();
    setTapEnabled(!disabledMask->isVisible());
}

std::string_view PickCardProjectItemRenderer::stateOf(const CardItemData& card) const {
    return card.isUsing && !card.isLock ? "jinhua/txt-ing" : KitCardProjectItemRenderer::stateOf(card);
}

void FlagEvolutionItemRenderer::initialize() {
    PickCardProjectItemRenderer::initialize();
    badges = add(make<CardBadges>());
}

void FlagEvolutionItemRenderer::commitData() {
    PickCardProjectItemRenderer::commitData();
    badges->show(data<CardItemData>());
}

}  // namespace game::alchemy
