// The player's cards with their marks: new, in the deck, locked, protected, in use.
#pragma once

#include "game/controls/cards/CardTiles.h"

namespace game::alchemy {

/// "New" and "in the deck", over a small face.
class CardBadges : public Container {
public:
    CardBadges();
    void show(const Ref<CardItemData>& card);

private:
    Ref<Image> isNew, isInKit;
};

/// Is tapped to be dissolved or locked. A card of the deck that can spare no more copies is grey, yet answers.
class LockCardItemRenderer : public EnabledCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardBadges> badges;
    Ref<Image> lock;
};

/// A protected card, which can be carried back.
class KitCardProjectItemRenderer : public DragCardItemRenderer {
public:
    explicit KitCardProjectItemRenderer(std::string_view format = "KitDragCard")
        : DragCardItemRenderer(format) {}

protected:
    void initialize() override;
    void commitData() override;
    /// The picture in its middle; none for an empty name.
    virtual std::string_view stateOf(const CardItemData& card) const;

    Ref<Image> disabledMask, imgState;
};

/// A card to carry off, unless it is grey.
class PickCardProjectItemRenderer : public KitCardProjectItemRenderer {
public:
    PickCardProjectItemRenderer() : KitCardProjectItemRenderer("PickDragCard") {}

protected:
    void createCountLabel() override;
    void commitData() override;
    std::string_view stateOf(const CardItemData& card) const override;
};

class FlagEvolutionItemRenderer : public PickCardProjectItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardBadges> badges;
};

}  // namespace game::alchemy
