#include "game/controls/cards/CardGrid.h"

#include "game/controls/PageTurner.h"

namespace game {

CardGrid::CardGrid(CellFactory factory, std::vector<CardPickers::Kind> kinds)
    : tiles(make<DropList>(std::move(factory), TiledRows{.gap = {20, 5}, .pages = Pages::Down})),
      choice(make<CardPickers>(std::move(kinds))) {
    tiles->setDataProvider(offered);
    choice->on("change", this, &CardGrid::refresh);
}

void CardGrid::initialize() {
    setSize(WIDTH, HEIGHT);
    add(choice, 12, 0);
    add(tiles, 0, 55, 370, 510);
    add(make<PageTurner>(tiles.get(), true), 395, 300);
    choice->validate();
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
    sortCards(kept);
    offered->replaceAll(kept);
}

}  // namespace game
