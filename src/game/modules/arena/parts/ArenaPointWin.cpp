#include "game/modules/arena/parts/ArenaPointWin.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/modules/arena/ArenaModel.h"

namespace game::arena {

namespace {

constexpr int GOALS = 1;

}  // namespace

void ArenaPointWin::settle(Model* model, IAssetFactory* assets) {
    TabWindow::settle(model, assets);
    shop->initialize();
    badgeShopWin->settle(shop.get(), assets);
    till->settle(badgeShopWin.get(), shop.get());
    personalGoals->settle(model, assets);
    periods->settle(model, assets);
}

void ArenaPointWin::initialize() {
    TabWindow::initialize();
    std::vector<Ref<DisplayObject>> pages{badgeShopWin};
    std::vector<std::string> labels{text("arena_huizhanshangdian")};
    if (areAllDoorsOpen()) {
        pages.insert(pages.end(), {personalGoals, periods});
        labels.insert(labels.end(), {text("arena_jifenjiangli"), text("arena_reward")});
    }
    // The shop has a fixed size, so centre it. The other pages fill the window.
    badgeShopWin->place((width() - 900) / 2, 92);
    for (View* page : std::initializer_list<View*>{personalGoals.get(), periods.get()})
        page->place(10, 92, width() - 20, height() - 104);
    setChildren(std::move(pages));
    setTabBarDataProvider(labels);
    on("addedToStage", this, &ArenaPointWin::askForGoals);
}

void ArenaPointWin::onTabBarChange() {
    TabWindow::onTabBarChange();
    if (isOnStage())
        askForGoals();
}

void ArenaPointWin::askForGoals() {
    if (lastSelectedIndex() == GOALS)
        dispatch("getRankAwardRequest");
}

void ArenaPointWin::onTriggeredClose() {
    dispatch("onCloseArenaPointPopup");
}

void ArenaPointWin::onDispose() {
    for (Object* part : std::initializer_list<Object*>{badgeShopWin.get(), personalGoals.get(), periods.get(),
                                                       till.get(), shop.get()})
        part->dispose();
    TabWindow::onDispose();
}

}  // namespace game::arena
