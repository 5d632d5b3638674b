// The grid for many new cards, such as those of ten packs. They appear one after the other, each with a light
// behind it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/shop/parts/CardLight.h"
#include "kit/List.h"

namespace game::shop {

/// A small card. Its data is a NewCardData, which can mark the card as new, or a plain CardData.
class NewCardItemRenderer : public BaseListItemRenderer {
public:
    /// Shows how the card lands: it shrinks to its normal size. In the first row, the upper edge of the card
    /// stays in place, because the list cuts off everything above that row.
    void playLanding();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Container> body;
    Ref<BaseCardItemRenderer> face;
    Ref<Image> newMark;
};

/// A tap on a card shows its details. The lights reach beyond the edges of the grid, so the parent must cut
/// them off with setClip().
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
