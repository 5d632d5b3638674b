// Cells for the player's cards, with marks that say whether a card is new, in the deck, locked or protected.
#pragma once

#include "game/controls/cards/CardTiles.h"

namespace game::alchemy {

/// The marks "new" and "in the deck", which lie over a small card.
class CardMarks : public Container {
public:
    CardMarks();
    void show(const Ref<CardItemData>& card);

private:
    Ref<Image> imgNew, imgInKit;
};

/// A card that the player taps in order to decompose or lock it. The card is grey in two cases:
/// - It lies in the slot for locking, or all its copies lie in the slots for decomposing. Then it ignores
///   taps.
/// - The deck needs all its remaining copies. Then a tap tells the player so.
class LockCardItemRenderer : public EnabledCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardMarks> cardMarks;
    Ref<Image> imgLock;
};

/// A card in the list of protected cards. The player can drag it back to the list of all cards.
class KitCardProjectItemRenderer : public DragCardItemRenderer {
public:
    explicit KitCardProjectItemRenderer(std::string_view dragDataName = "KitDragCard")
        : DragCardItemRenderer(dragDataName) {}

protected:
    void initialize() override;
    void commitData() override;
    /// Returns the name of the picture that shows whether the card is locked or in use, or "" for no picture.
    virtual std::string_view statePictureOf(const CardItemData& card) const;

    Ref<Image> disabledMask, imgState;
};

/// A card that the player can drag away, unless it is grey.
class PickCardProjectItemRenderer : public KitCardProjectItemRenderer {
public:
    PickCardProjectItemRenderer() : KitCardProjectItemRenderer("PickDragCard") {}

protected:
    void createCountLabel() override;
    void commitData() override;
    std::string_view statePictureOf(const CardItemData& card) const override;
};

/// A card that the player can drag away, with the marks "new" and "in the deck".
class FlagEvolutionItemRenderer : public PickCardProjectItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardMarks> cardMarks;
};

}  // namespace game::alchemy
