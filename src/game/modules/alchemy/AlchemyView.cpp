#include "game/modules/alchemy/AlchemyView.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/Pages.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

/// The width of the tabs that are only shown while areAllDoorsOpen(). They are narrow so that eight tabs fit
/// beside the close button.
constexpr double ASIDE_WIDTH = 68;

}  // namespace

void AlchemyView::settle(Model* settled, IAssetFactory* factory) {
    TabWindow::settle(settled, factory);
    for (const Page& row : alchemy::pages()) {
        const std::size_t index = views.size();
        if (!row.tab.empty() && (!row.isAside || areAllDoorsOpen()))
            rows.push_back(index);
        if (const auto view = views.emplace_back(row.parts.view ? row.parts.view() : nullptr)) {
            view->setOwner(owner());
            view->settle(model<AlchemyModel>()->models[index].get(), factory);
        }
    }
}

void AlchemyView::initialize() {
    Atlases::keepFor(this, "effect2");
    Atlases::keepFor(this, "cauldron");
    Atlases::keepFor(this, "lights");
    TabWindow::initialize();
    std::vector<Ref<DisplayObject>> contents;
    std::vector<std::string> labels;
    for (const std::size_t row : rows) {
        contents.push_back(views[row]);
        contents.back()->place(10, 55, SubModuleView::WIDTH, SubModuleView::HEIGHT);
        labels.push_back(text(alchemy::pages()[row].tab));
    }
    setChildren(std::move(contents));
    setTabBarDataProvider(labels);
    for (std::size_t tab = 0; tab < rows.size(); ++tab)
        if (alchemy::pages()[rows[tab]].isAside)
            tabBar()->tab(static_cast<int>(tab))->setWidth(ASIDE_WIDTH);
}

// If the player's level is too low for the tab, the first tab is shown instead.
void AlchemyView::changeChild(int index) {
    if (index < 0 || index == lastSelectedIndex())
        return;
    const std::size_t row = rows.at(static_cast<std::size_t>(index));
    const Page& wanted = alchemy::pages()[row];
    if (DataManager::userData->level < wanted.level) {
        CustomAlert::show(text("kaifangdengji", wanted.level));
        return setTabIndex(0);
    }
    TabWindow::changeChild(index);
    bringToFront(tabBar());
    bringToFront(closeButton());
}

View* AlchemyView::shownPage() const {
    return lastSelectedIndex() < 0 ? nullptr
                                   : views[rows[static_cast<std::size_t>(lastSelectedIndex())]].get();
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
