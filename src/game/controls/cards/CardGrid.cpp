#include "game/controls/cards/CardGrid.h"

#include "game/controls/PageTurner.h"

namespace game {

CardGrid::CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds, CardGridPositions places)
    : positions(places),
      list_(make<DropList>(std::move(factory),
                           TiledRows{.gap = {places.gap.x, places.gap.y}, .pages = Pages::Down})),
      pickers_(make<CardPickers>(std::move(kinds))) {
}

void CardGrid::initialize() {
    add(pickers_, positions.pickers.x, positions.pickers.y)->validate();
    add(list_, positions.tiles.x, positions.tiles.y, positions.tiles.width, positions.tiles.height)
        ->setName("cardTiles");
    pickers_->on("change", this, [this] { list_->scrollToStart(); });
    add(make<PageTurner>(list_.get(), positions.showsCount), positions.turner.x, positions.turner.y);
    const Rect turner{positions.turner.x, positions.turner.y, PageTurner::WIDTH, PageTurner::HEIGHT};
    const Rect whole = positions.tiles.united(pickers_->bounds()).united(turner);
    setNaturalSize(whole.right(), whole.bottom());
}

}  // namespace game
