// Cards to choose from, nine a page: pickers above them, page arrows beside. A model lists what they allow.
//
//     cards = add(make<CardGrid>(cells<PickCardItemRenderer>()), 490, 45);
//     cards->list()->setDataProvider(model->pickCardCollection);
//     cards->pickers()->on("change", this, [this] { model->pickCardSet(cards->pickers()->filter()); });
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

    DropList* list() const { return tiles.get(); }
    CardPickers* pickers() const { return choice.get(); }

protected:
    void initialize() override;

private:
    const CardGridPlaces places;
    Ref<DropList> tiles;
    Ref<CardPickers> choice;
};

}  // namespace game
