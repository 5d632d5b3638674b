#include "game/controls/items/IconGrid.h"

#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"

namespace game {

namespace {

constexpr double TURN_SECONDS = 0.25;

}  // namespace

void IconCell::initialize() {
    BaseItemItemRenderer::initialize();
    setSize(PLACE, PLACE);
    imgPlace = addAt(picture("border-in", "sceneIcons"), 0);
    imgPlace->place(0, 0, PLACE, PLACE);
    const double beside = (PLACE - SIZE) / 2;
    imgIcon->place(beside, beside);
    imgSelected->place((PLACE - imgSelected->width()) / 2, (PLACE - imgSelected->height()) / 2);
    lblNum = add(make<Text>("", ResourceManager::instance().createBitmapFontTextFormat(24, 0xFFFFFF)));
}

void IconCell::commitData() {
    BaseItemItemRenderer::commitData();
    const Ref<ItemData> item = data<ItemData>();
    const bool isThere = item && item->item_id != 0;
    const int count = isThere ? data()["num"].toInt() : 0;
    imgIcon->setVisible(isThere);
    lblNum->setText(count > 1 ? std::to_string(count) : "");
    lblNum->place(PLACE - 8 - lblNum->width(), PLACE - 6 - lblNum->height());
}

IconGrid::IconGrid(CellFactory factory, int columns, int rows)
    : icons(add(make<List>(std::move(factory), TiledRows{.pages = Pages::Across}))),
      pages(add(make<PageIndicator>())) {
    icons->setSize(columns * IconCell::PLACE, rows * IconCell::PLACE);
    icons->setScrollBarsVisible(false);
    icons->on("scroll", this, &IconGrid::showPage);
    pages->on("change", this, &IconGrid::turn);
}

void IconGrid::showPage() {
    following = true;
    pages->setPageCount(icons->pageCount());
    pages->setSelectedIndex(icons->pageIndex());
    following = false;
    invalidate(Flag::Layout);
}

void IconGrid::turn() {
    if (!following)
        icons->scrollToPage(pages->selectedIndex(), TURN_SECONDS);
}

void IconGrid::draw() {
    pages->validate();
    pages->place((icons->width() - pages->width()) / 2, icons->height() + 5);
    setNaturalSize(icons->width(), pages->y() + pages->height());
}

}  // namespace game
