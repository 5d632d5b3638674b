/*
 * Adds pictures of a card's state to the cells of card lists. initialize() creates the pictures,
 * and commitData() sets their visibility anew from the card, so that no mark of an earlier card
 * remains. KitCardProjectItemRenderer asks the virtual statePictureOf() for its state picture, so
 * a subclass can add states without repeating the drawing.
 */
#include "game/modules/alchemy/parts/MarkedCells.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

namespace {

// Here the pictures do not hide the face of the card's hero.
constexpr Point LOCK_CENTRE{80, 72}, IN_USE_CENTRE{36, 100};

}  // namespace

CardMarks::CardMarks() {
    setTouchable(false);
    imgNew = add(picture("new", "cardParts"));
    imgNew->place(BaseCardItemRenderer::WIDTH - imgNew->width(), 26);
    imgInKit = add(picture("alchemy/fight", "modulesUI"), 5, 85);
    show(nullptr);
}

void CardMarks::show(const Ref<CardItemData>& card) {
    imgNew->setVisible(card && card->status != 0);
    imgInKit->setVisible(card && card->isInKit);
}

void LockCardItemRenderer::initialize() {
    EnabledCardItemRenderer::initialize();
    cardMarks = add(make<CardMarks>());
    imgLock = centreOn(add(picture("cardset/lock", "modulesUI")), LOCK_CENTRE);
    // The base class made the mask before these pictures. In front, it covers them as well.
    bringToFront(mask.get());
}

void LockCardItemRenderer::commitData() {
    EnabledCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    cardMarks->show(card);
    imgLock->setVisible(card && card->isLock);
    // Also covers a card whose chosen copies have reached the limit: with a limit of 3, the mask
    // appears at decomNum 3, not at 2.
    mask->setVisible(card && (!card->enabled || card->decomNum >= maxCopiesToDecompose(*card)));
}

void KitCardProjectItemRenderer::initialize() {
    DragCardItemRenderer::initialize();
    disabledMask = add(picture("disabled-mask", "cardParts"));
    imgState = add(make<Image>());
}

void KitCardProjectItemRenderer::commitData() {
    DragCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    const std::string_view state = card ? statePictureOf(*card) : "";
    disabledMask->setVisible(card && !card->enabled);
    imgState->setVisible(!state.empty());
    if (!state.empty()) {
        setPicture(*imgState, state, "scene");
        // The picture must be set first, because centring depends on its size. The card cannot be
        // null here, since a null card gives an empty state.
        centreOn(imgState, card->isLock ? LOCK_CENTRE : IN_USE_CENTRE);
    }
}

std::string_view KitCardProjectItemRenderer::statePictureOf(const CardItemData& card) const {
    return card.isLock ? "jinhua/lock-icon" : "";
}

void PickCardProjectItemRenderer::createCountLabel() {
    lblCount = add(label({.size = 16, .colour = 0xD2B095, .bold = true, .align = Align::Centre}), 0,
                   HEIGHT + 5, WIDTH);
}

void PickCardProjectItemRenderer::commitData() {
    KitCardProjectItemRenderer::commitData();
    // Must follow the base class, which sets the mask for the new card.
    setTapEnabled(!disabledMask->isVisible());
}

std::string_view PickCardProjectItemRenderer::statePictureOf(const CardItemData& card) const {
    // The lock wins: a card that is both locked and in use shows the lock.
    return card.isUsing && !card.isLock ? "jinhua/txt-ing" : KitCardProjectItemRenderer::statePictureOf(card);
}

void FlagEvolutionItemRenderer::initialize() {
    PickCardProjectItemRenderer::initialize();
    cardMarks = add(make<CardMarks>());
}

void FlagEvolutionItemRenderer::commitData() {
    PickCardProjectItemRenderer::commitData();
    cardMarks->show(data<CardItemData>());
}

}  // namespace game::alchemy
