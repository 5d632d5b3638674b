// The cells of a deck editor: the cards of the deck, and the cards that the player can add.
#pragma once

#include "game/controls/cards/CardTiles.h"

namespace game {

/// A card that has the mark "new" until the player has looked at it. The best cards shine.
class DeckCardItemRenderer : public DragCardItemRenderer {
public:
    using DragCardItemRenderer::DragCardItemRenderer;
    /// Shows the card larger for a moment. Call this when the player has dropped it here.
    void showDropped();

protected:
    void initialize() override;
    void commitData() override;

private:
    void setFaceScale(double scale);

    Ref<Image> newMark, shine;
};

/// A card in the deck. `FORMAT` is the name by which other lists accept it.
class KitCardItemRenderer : public DeckCardItemRenderer {
public:
    static constexpr const char* FORMAT = "KitDragCard";
    KitCardItemRenderer() : DeckCardItemRenderer(FORMAT) {}
};

/// A card that the player can add to the deck. If the deck can't take another copy, the card is dark and
/// can't be carried, but a tap still shows its tip.
class PickCardItemRenderer : public DeckCardItemRenderer {
public:
    static constexpr const char* FORMAT = "PickDragCard";
    PickCardItemRenderer() : DeckCardItemRenderer(FORMAT) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> disabledMask;
};

}  // namespace game
