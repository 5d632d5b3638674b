/*
 * Joins the medal shop and the two reward pages into one tabbed window. settle() connects every
 * page, even those that initialize() may leave out of the tabs. The shop works on its own model
 * and controller, while the reward pages share the model of the window.
 */
#include "game/modules/arena/parts/ArenaPointWin.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/modules/arena/ArenaModel.h"

namespace game::arena {

namespace {

// Must match the order of the pages in initialize(). With the shop as the only tab, this index is
// not reached and no request goes out.
constexpr int PERSONAL_REWARDS_TAB = 1;

}  // namespace

void ArenaPointWin::settle(Model* model, IAssetFactory* assets) {
    TabWindow::settle(model, assets);
    // The shop's model is made ready before its view and controller are connected to it.
    badgeShopModel->initialize();
    badgeShopWin->settle(badgeShopModel.get(), assets);
    badgeShopController->settle(badgeShopWin.get(), badgeShopModel.get());
    personalRewardsPage->settle(model, assets);
    allRewardsPage->settle(model, assets);
}

void ArenaPointWin::initialize() {
    TabWindow::initialize();
    std::vector<Ref<DisplayObject>> pages{badgeShopWin};
    std::vector<std::string> labels{text("arena_huizhanshangdian")};
    if (areHiddenFeaturesShown()) {
        pages.insert(pages.end(), {personalRewardsPage, allRewardsPage});
        labels.insert(labels.end(), {text("arena_jifenjiangli"), text("arena_reward")});
    }
    // The shop has a fixed size, so centre it. The other pages fill the window.
    badgeShopWin->place((width() - 900) / 2, 92);
    for (View* page : std::initializer_list<View*>{personalRewardsPage.get(), allRewardsPage.get()})
        page->place(10, 92, width() - 20, height() - 104);
    setChildren(std::move(pages));
    setTabBarDataProvider(labels);
    on("addedToStage", this, &ArenaPointWin::requestPersonalRewards);
}

void ArenaPointWin::onTabBarChange() {
    TabWindow::onTabBarChange();
    // A tab change off the stage sends nothing, because the "addedToStage" handler makes the
    // request when the window appears.
    if (isOnStage())
        requestPersonalRewards();
}

void ArenaPointWin::requestPersonalRewards() {
    if (lastSelectedIndex() == PERSONAL_REWARDS_TAB)
        dispatch("getRankAwardRequest");
}

void ArenaPointWin::onTriggeredClose() {
    dispatch("onCloseArenaPointPopup");
}

}  // namespace game::arena
