/*
 * Turns the selected tab into a request for its page: showing the window, changing the tab and
 * refreshWhenUncovered() lead to refresh(), which looks up the request in PAGES and dispatches it.
 * setTabBar() decides from the player's membership which tabs exist and which one opens. Its tab
 * changes pass through onTabBarChange() and so load the new page as well.
 */
#include "game/modules/corps/CorpsView.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/parts/CorpsNewDiscWin.h"
#include "game/modules/corps/parts/CorpsNewShopWin.h"
#include "game/modules/corps/parts/CorpsRankView.h"
#include "game/modules/corps/parts/CorpsTechsWin.h"
#include "game/modules/corps/parts/CorpsUserWin.h"
#include "kit/PopUps.h"

namespace game::corps {

namespace {

// Must keep the order of Page, because refresh() uses the index of the tab here. For SHOP, which
// is 4, it raises "openCorpShopRequest".
constexpr struct {
    const char* labelKey;
    const char* request;
} PAGES[] = {{"corps_rank", "openCorpsRankRequest"},
             {"corps_user", "openUserFamilyRequest"},
             {"corps_techs", "familyGetTechsRequest"},
             {"corps_disc", "familyGetDaysRequest"},
             {"corps_shop", "openCorpShopRequest"}};

std::vector<std::string> pageLabels(std::size_t count) {
    std::vector<std::string> result;
    for (std::size_t page = 0; page < count; ++page)
        result.push_back(text(PAGES[page].labelKey));
    return result;
}

}  // namespace

CorpsView::CorpsView() {
    on("addedToStage", this, &CorpsView::onShown);
}

CorpsView::~CorpsView() = default;

void CorpsView::raiseRequest(std::string_view request, Value data) {
    ModuleManager::view<CorpsView>()->dispatch(request, std::move(data));
}

void CorpsView::initialize() {
    Atlases::loadForWindow(this, "guild");
    TabWindow::initialize();
    // The pages come before the tabs, because a tab change uses corpsUserWin.
    addPages();
    setTabs(pageLabels(1));
    // Set last, so that tab changes during the setup send no request.
    hasPages = true;
}

void CorpsView::createTabBackground() {
    add(picture("ArmyGroup/corpsBg", "guild"), 11, 84);
    TabWindow::createTabBackground();
}

void CorpsView::addPages() {
    corpsUserWin = make<CorpsUserWin>(*model());
    setChildren({make<CorpsRankView>(*model()), corpsUserWin, make<CorpsTechsWin>(*model()),
                 make<CorpsNewDiscWin>(*model()), make<CorpsNewShopWin>(*model())});
    model()->on("getOutFamilyResult", this, [this] { setTabIndex(RANK); });
}

// If the list of all guilds is still selected, no tab change would load it, so it is refreshed
// directly.
void CorpsView::onShown() {
    if (lastSelectedIndex() == RANK)
        refresh();
    else
        setTabIndex(RANK);
}

void CorpsView::refresh() {
    // This refresh replaces the waiting one. Without the cancel, the page would be requested again
    // shortly afterwards.
    if (const auto previousRefresh = std::exchange(pendingRefresh, nullptr))
        previousRefresh->cancel();
    if (isOnStage())
        dispatch(PAGES[lastSelectedIndex()].request);
}

// New data would disturb a player who has a pop-up open, for example while he chooses the emblem of his new
// guild.
void CorpsView::refreshWhenUncovered() {
    constexpr double RETRY_SECONDS = 0.1;
    if (!isOnStage() || !PopUps::isCovered(this))
        return refresh();
    // Keeps at most one retry waiting, however often this is called while a pop-up is open.
    if (pendingRefresh)
        pendingRefresh->cancel();
    pendingRefresh = after(RETRY_SECONDS, this, &CorpsView::refreshWhenUncovered);
}

// The tab bar also calls this when only the labels of the tabs have changed.
void CorpsView::onTabBarChange() {
    if (tabBar()->selectedIndex() == lastSelectedIndex())
        return;
    TabWindow::onTabBarChange();
    corpsUserWin->closeMemberMenu();
    if (hasPages)
        refresh();
}

void CorpsView::setTabs(const std::vector<std::string>& labels) {
    if (tabLabels == labels)
        return;
    tabLabels = labels;
    setTabBarDataProvider(labels);
}

void CorpsView::setTabBar(int value) {
    // Cleared for players with and without a guild, so that one wish opens the shop or shows the
    // alert only once.
    const bool opensShop = std::exchange(model()->isGoToBuy, false);
    if (value == 1) {
        if (opensShop)
            CustomAlert::show(text("corps_mustJoin"));
        return setTabs(pageLabels(1));
    }
    setTabs(pageLabels(std::size(PAGES)));
    // The flag is set before the tab changes, so the switch is not repeated. If the shop is wanted
    // too, the tab then moves on to SHOP.
    if (!std::exchange(hasOpenedMembers, true))
        setTabIndex(MEMBERS);
    if (opensShop)
        setTabIndex(SHOP);
}

void CorpsView::onTriggeredClose() {
    hasOpenedMembers = false;
    TabWindow::onTriggeredClose();
}

}  // namespace game::corps
