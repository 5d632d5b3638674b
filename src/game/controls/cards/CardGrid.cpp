#include "game/controls/cards/CardGrid.h"

#include "game/controls/PageTurner.h"

namespace game {

CardGrid::CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds, CardGridPlaces places)
    : places(places),
      tiles(make<DropList>(std::move(factory),
                           TiledRows{.gap = {places.gap.x, places.gap.y}, .pages = Pages::Down})),
      choice(make<CardPickers>(std::move(kinds))) {
    tiles->setDataProvider(offered);
    choice->on("change", this, &CardGrid::refresh);
}

void CardGrid::initialize() {
    add(choice, places.pickers.x, places.pickers.y)->validate();
    add(tiles, places.tiles.x, places.tiles.y, places.tiles.width, places.tiles.height)->setName("cardTiles");
    add(make<PageTurner>(tiles.get(), places.showsCount), places.turner.x, places.turner.y);
    const Rect turner{places.turner.x, places.turner.y, PageTurner::WIDTH, PageTurner::HEIGHT};
    const Rect whole = places.tiles.united(choice->bounds()).united(turner);
    setNaturalSize(whole.right(), whole.bottom());
    refresh();
}

void CardGrid::setCards(std::vector<Ref<CardItemData>> cards) {
    all = std::move(cards);
    refresh();
}

void CardGrid::refresh() {
    if (!choice->isInitialized())
        return;
    std::vector<Ref<CardItemData>> kept;
    std::ranges::copy_if(all, std::back_inserter(kept), [&](const auto& card) { return isOffered(*card); });
    sort(kept);
    offered->replaceAll(kept);
}

}  // namespace game
