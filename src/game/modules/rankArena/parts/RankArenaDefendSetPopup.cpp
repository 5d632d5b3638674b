/*
 * Switches the defence window between its two pages and asks `arenaView` for the data of the page
 * that is shown. The request goes out when the window comes on stage and again after each real
 * change of page. Closing asks for the defence list.
 */
#include "game/modules/rankArena/parts/RankArenaDefendSetPopup.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/rankArena/parts/RankArenaDefendSetWin.h"
#include "game/modules/rankArena/parts/RankArenaDefendSoldierWin.h"

namespace game::rankArena {

void RankArenaDefendSetPopup::open() {
    CustomPopUpManager::show(this);
}

void RankArenaDefendSetPopup::initialize() {
    TabWindow::initialize();
    setChildren(
        {make<RankArenaDefendSetWin>(arenaView, arena), make<RankArenaDefendSoldierWin>(arenaView, arena)});
    setTabBarDataProvider({text("rankArena_huanjunbuzhen"), text("rankArena_huanjunqinghua")});
    on("addedToStage", this, &RankArenaDefendSetPopup::requestPageData);
}

void RankArenaDefendSetPopup::changeChild(int index) {
    // Read this before the base class changes the selection. Without the old index, tapping the
    // current tab again would send another request.
    const int previousIndex = lastSelectedIndex();
    TabWindow::changeChild(index);
    if (isOnStage() && previousIndex >= 0 && previousIndex != lastSelectedIndex())
        requestPageData();
}

void RankArenaDefendSetPopup::requestPageData() {
    arenaView.dispatch(lastSelectedIndex() == 1 ? "getSoldierDataRequest" : "openSoldierListRequest");
}

void RankArenaDefendSetPopup::onTriggeredClose() {
    removeFromParent();
    arenaView.dispatch("openDefendListRequest");
}

}  // namespace game::rankArena
