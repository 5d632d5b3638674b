// The cards of a deck editor: those to pick from, and those in the deck.
#pragma once

#include "game/controls/cards/CardTiles.h"

namespace game {

/// Marks a new card, and lets the best ones shine.
class DeckCardItemRenderer : public DragCardItemRenderer {
public:
    using DragCardItemRenderer::DragCardItemRenderer;
    /// Settles like a card that was just laid down.
    void land();

protected:
    void initialize() override;
    void commitData() override;

private:
    void swell(double scale);

    Ref<Image> badge, seam;
};

class KitCardItemRenderer : public DeckCardItemRenderer {
public:
    static constexpr const char* FORMAT = "KitDragCard";
    KitCardItemRenderer() : DeckCardItemRenderer(FORMAT) {}
};

/// A card that may not go into the deck is dark and stays where it is; its tip still opens.
class PickCardItemRenderer : public DeckCardItemRenderer {
public:
    static constexpr const char* FORMAT = "PickDragCard";
    PickCardItemRenderer() : DeckCardItemRenderer(FORMAT) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> cover;
};

}  // namespace game
