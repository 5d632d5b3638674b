// The cards of a ten-pack draw, as they are dealt: each lands in its cell, with its light behind it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/shop/parts/CardLight.h"
#include "kit/List.h"

namespace game::shop {

/// A small card, with the mark of a new one if its NewCardData says so. It also shows a plain CardData.
class NewCardItemRenderer : public BaseListItemRenderer {
public:
    /// Comes down into its place. The list cuts off what is above its first row.
    void land();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Container> body;
    Ref<BaseCardItemRenderer> face;
    Ref<Image> mark;
};

/// A tap on a card shows its tip. The lights reach beyond the grid: its parent clips them.
class DealtGrid : public Control {
public:
    explicit DealtGrid(Ref<ListCollection> cards) : cards(std::move(cards)) {}

    List* list() const { return lstCards.get(); }

protected:
    void initialize() override;

private:
    void onDealt(Event& event);
    void placeLights();
    void onSelect();

    const Ref<ListCollection> cards;
    Ref<Container> lights;
    Ref<List> lstCards;
};

}  // namespace game::shop
