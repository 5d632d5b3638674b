#include "game/controls/cards/CardGrid.h"

#include "game/controls/PageTurner.h"

namespace game {

CardGrid::CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds, CardGridPlaces places)
    : places(places),
      tiles(make<DropList>(std::move(factory),
                           TiledRows{.gap = {places.gap.x, places.gap.y}, .pages = Pages::Down})),
      choice(make<CardPickers>(std::move(kinds))) {
}

void CardGrid::initialize() {
    add(choice, places.pickers.x, places.pickers.y)->validate();
    add(tiles, places.tiles.x, places.tiles.y, places.tiles.width, places.tiles.height)->setName("cardTiles");
    choice->on("change", this, [this] { tiles->scrollToStart(); });
    add(make<PageTurner>(tiles.get(), places.showsCount), places.turner.x, places.turner.y);
    const Rect turner{places.turner.x, places.turner.y, PageTurner::WIDTH, PageTurner::HEIGHT};
    const Rect whole = places.tiles.united(choice->bounds()).united(turner);
    setNaturalSize(whole.right(), whole.bottom());
}

}  // namespace game
