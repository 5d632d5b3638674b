// A list from which the player chooses cards, usually with nine cards on a page. Above it are drop-down lists
// that filter the cards, and beside it arrows that change the page. The cards themselves come from a model.
//
//     cards = add(make<CardGrid>(cells<CardItemRenderer>()), 490, 45);
//     cards->list()->setDataProvider(model()->cards);
//     cards->pickers()->on("change", this, &LanternView::filterCards);       // cards->pickers()->filter()
//
// The cells can be any of those in CardTiles.h; some of them let the player carry a card to another list. The
// grid can also accept cards from another list:
//
//     cards->list()->accept("KitDragCard");
//     cards->list()->on("dragDrop", this, &LanternView::onTakeOut);
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/cards/CardPickers.h"

namespace game {

/// The positions of the parts in a CardGrid. A page has as many cards as fit into `tiles`.
struct CardGridPositions {
    Point pickers{12, 0};
    Rect tiles{0, 55, 370, 510};
    /// The space between two cards.
    Point gap{20, 5};
    Point pageButtons{395, 300};
    /// Whether the number of pages is shown, too.
    bool showsPageCount = true;
};

class CardGrid : public Control {
public:
    explicit CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds = CardPickers::USUAL_KINDS,
                      CardGridPositions gridPositions = {});

    DropList* list() const { return list_.get(); }
    CardPickers* pickers() const { return pickers_.get(); }

protected:
    void initialize() override;

private:
    const CardGridPositions positions;
    Ref<DropList> list_;
    Ref<CardPickers> pickers_;
};

}  // namespace game
