/*
 * Shows the tower's floors in a list that scrolls down page by page. The list has the size of one
 * row, so one page of floors fills it.
 */
#include "game/modules/tower/parts/TowerFloorCanvas.h"

#include "game/base/View.h"
#include "game/modules/tower/items/TowerFloorItemRenderer.h"
#include "game/records/tower/TowerFloorItemData.h"

namespace game::tower {

TowerFloorCanvas::TowerFloorCanvas(Ref<ListCollection> pages)
    : list(make<List>(cells<TowerFloorItemRenderer>(), TiledRows{.pages = Pages::Down})) {
    setSize(TowerFloorItemRenderer::WIDTH, TowerFloorItemRenderer::HEIGHT);
    add(list, 0, 0, width(), height())->setName("floors");
    list->setSelectable(false);
    list->setScrollBarsVisible(false);
    list->setDataProvider(std::move(pages));
}

void TowerFloorCanvas::setListItemPosition(int floor) {
    // The highest page comes first, so the index is reversed: with ten pages, floor 13 gives 9 -
    // 12 / 5 = 7.
    if (floor > 0)
        list->scrollToPage(TowerFloorItemData::PAGE_COUNT - 1 -
                           (floor - 1) / TowerFloorItemData::FLOORS_PER_PAGE);
}

}  // namespace game::tower
