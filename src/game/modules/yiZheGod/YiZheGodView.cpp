/*
 * Builds the page once in initialize(), and passes the page's data on to the GodView whenever
 * commitData() runs.
 */
#include "game/modules/yiZheGod/YiZheGodView.h"

#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::yiZheGod {

void YiZheGodView::initialize() {
    addPaintedBackdrop("yiZheGod/nook", "yiZheGod");
    Atlases::loadForWindow(this, "shop");
    addPeriod(490, 34)->setTextFormat(18, Ink::ACCENT);
    add(godView);
}

void YiZheGodView::commitData() {
    godView->getListData(data());
}

}  // namespace game::yiZheGod
