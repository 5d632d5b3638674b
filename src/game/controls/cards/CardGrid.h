// The player's cards to choose from, nine a page: pickers above them, page arrows beside.
//
//     cards = add(make<CardGrid>(cells<PickCardItemRenderer>()), 490, 45);
//     cards->setCards(store->getAllCard());
//
// Tiles that carry their card away are in CardTiles.h. What is carried may also be dropped here:
//
//     cards->list()->accept("KitDragCard");
//     cards->list()->on("dragDrop", this, &CardSetView::onTakeOut);
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/cards/CardPickers.h"

namespace game {

/// Where the parts of a grid stand in it. As many cards are on a page as fit into `tiles`.
struct CardGridPlaces {
    Point pickers{12, 0};
    Rect tiles{0, 55, 370, 510};
    Point gap{20, 5};
    Point turner{395, 300};
    /// The turner also says how many pages there are.
    bool showsCount = true;
};

class CardGrid : public Control {
public:
    explicit CardGrid(CellFactory tiles, std::vector<CardPickers::Kind> kinds = CardPickers::USUAL,
                      CardGridPlaces places = {});

    /// All that there are. Those that the pickers allow are shown, in the order of the player's settings.
    void setCards(std::vector<Ref<CardItemData>> cards);
    /// Chooses anew, after the cards or the settings have changed.
    void refresh();

    DropList* list() const { return tiles.get(); }
    CardPickers* pickers() const { return choice.get(); }

protected:
    void initialize() override;
    virtual bool isOffered(const CardItemData& card) const { return choice->filter().accepts(card); }
    virtual void sort(std::vector<Ref<CardItemData>>& cards) const { sortCards(cards); }

private:
    const CardGridPlaces places;
    std::vector<Ref<CardItemData>> all;
    Ref<ListCollection> offered = make<ListCollection>();
    Ref<DropList> tiles;
    Ref<CardPickers> choice;
};

}  // namespace game
