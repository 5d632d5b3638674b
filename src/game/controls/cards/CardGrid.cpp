/*
 * Puts a scrolling card list, its filter lists and the page buttons together. The constructor
 * creates the card list and the pickers, and initialize() places them and connects them.
 */
#include "game/controls/cards/CardGrid.h"

#include "game/controls/Create.h"
#include "game/controls/PageButtons.h"

namespace game {

CardGrid::CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds, CardGridPositions gridPositions)
    : positions(gridPositions),
      list_(make<DropList>(std::move(factory), TiledRows{.gap = {gridPositions.gap.x, gridPositions.gap.y},
                                                         .pages = Pages::Down})),
      pickers_(make<CardPickers>(std::move(kinds))) {
}

void CardGrid::initialize() {
    // validate() is needed here because the pickers set their own size, 347 by 45, while they
    // initialize, and bounds() is read below. The "change" they raise meanwhile comes before the
    // listener is added, so it doesn't scroll the list.
    add(pickers_, positions.pickers.x, positions.pickers.y)->validate();
    add(list_, positions.tiles.x, positions.tiles.y, positions.tiles.width, positions.tiles.height)
        ->setName("cardTiles");
    list_->setEmptyText(text("common_noCards"));
    pickers_->on("change", this, [this] { list_->scrollToStart(); });
    add(make<PageButtons>(list_.get(), positions.showsPageCount), positions.pageButtons.x,
        positions.pageButtons.y);
    const Rect pageButtonsArea{positions.pageButtons.x, positions.pageButtons.y, PageButtons::WIDTH,
                               PageButtons::HEIGHT};
    const Rect wholeArea = positions.tiles.united(pickers_->bounds()).united(pageButtonsArea);
    setNaturalSize(wholeArea.right(), wholeArea.bottom());
}

}  // namespace game
