#include "game/modules/alchemy/AlchemyView.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/Pages.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

/// The width of the tabs if features that are normally hidden are shown too. Then eight tabs must fit beside
/// the close button.
constexpr double NARROW_TAB_WIDTH = 68;

}  // namespace

void AlchemyView::settle(Model* alchemyModel, IAssetFactory* factory) {
    TabWindow::settle(alchemyModel, factory);
    for (const Page& page : alchemy::pages()) {
        const std::size_t index = views.size();
        if (!page.tabTextKey.empty() && (!page.isHiddenFeature || areHiddenFeaturesShown()))
            pageIndexOfTab.push_back(index);
        if (const auto view = views.emplace_back(page.parts.createView ? page.parts.createView() : nullptr)) {
            view->setOwner(owner());
            view->settle(model()->models[index].get(), factory);
        }
    }
}

void AlchemyView::initialize() {
    Atlases::loadForWindow(this, "effect2");
    Atlases::loadForWindow(this, "cauldron");
    Atlases::loadForWindow(this, "lights");
    TabWindow::initialize();
    std::vector<Ref<DisplayObject>> contents;
    std::vector<std::string> labels;
    for (const std::size_t pageIndex : pageIndexOfTab) {
        contents.push_back(views[pageIndex]);
        contents.back()->place(10, 55, SubModuleView::WIDTH, SubModuleView::HEIGHT);
        labels.push_back(text(alchemy::pages()[pageIndex].tabTextKey));
    }
    setChildren(std::move(contents));
    setTabBarDataProvider(labels);
    for (std::size_t tab = 0; tab < pageIndexOfTab.size(); ++tab)
        if (alchemy::pages()[pageIndexOfTab[tab]].isHiddenFeature)
            tabBar()->tab(static_cast<int>(tab))->setWidth(NARROW_TAB_WIDTH);
}

// If the player's level is too low for the tab, shows a message with the needed level, and the first tab.
void AlchemyView::changeChild(int index) {
    if (index < 0 || index == lastSelectedIndex())
        return;
    const std::size_t pageIndex = pageIndexOfTab.at(static_cast<std::size_t>(index));
    const Page& page = alchemy::pages()[pageIndex];
    if (DataManager::userData->level < page.minLevel) {
        CustomAlert::show(text("kaifangdengji", page.minLevel));
        return setTabIndex(0);
    }
    TabWindow::changeChild(index);
    bringToFront(tabBar());
    bringToFront(closeButton());
}

View* AlchemyView::shownPage() const {
    return lastSelectedIndex() < 0
               ? nullptr
               : views[pageIndexOfTab[static_cast<std::size_t>(lastSelectedIndex())]].get();
}

// An upgrade may have completed a task for army pay, so load the list of these tasks again.
void AlchemyView::onTriggeredClose() {
    TabWindow::onTriggeredClose();
    ModuleManager::tell("scene", "AlchemyClosed");
    ModuleManager::tell("provisions", "get_army_pay_list");
}

void AlchemyView::onDispose() {
    for (const auto& view : views)
        if (view)
            view->dispose();
    TabWindow::onDispose();
}

}  // namespace game::alchemy
