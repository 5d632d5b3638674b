/*
 * Connects a tab bar with a list of pages and keeps the page of the selected tab on display. A tab
 * change runs through onTabBarChange() to changeChild(), which checks the player's level, takes
 * off the old page and adds the new one. lastSelectedIndex_ is the state they share; it changes
 * only after the level check has passed.
 */
#include "game/controls/windows/TabWindow.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/records/common/UserData.h"

namespace game {

void TabWindow::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    createTabBackground();
    createImgBorder();
    createBorder();
}

void TabWindow::createTabBackground() {
    tabStrip = add(tiles("window-background2", "sceneIcons"));
    divider = add(picture("border-middle", "windows", {8, 4, 1, 7}));
    divider->setRotation(270);
    invalidate(Flag::Size);
}

void TabWindow::draw() {
    Window::draw();
    // Null if a derived class replaces createTabBackground(), and then there is no divider to
    // place either.
    if (!tabStrip)
        return;
    const double length = width() - 26;
    tabStrip->place(13, 5, length, 73);
    // The line is a vertical picture that is rotated, so its height is the visible width.
    divider->setHeight(length);
    divider->place(13, lineHeight);
}

void TabWindow::setChildren(std::vector<Ref<DisplayObject>> views) {
    if (!pages.empty())
        return;
    pages = std::move(views);
    // If a tab was selected before the pages arrived, its page is added now. Otherwise the index
    // is still -1 and page() returns null.
    if (DisplayObject* shown = page(lastSelectedIndex_))
        add(shown);
}

void TabWindow::setTabBarDataProvider(const std::vector<std::string>& labels) {
    if (!tabBar_) {
        tabBar_ = add(make<TabBar>(), 60, 20);
        tabBar_->setHeight(58);
        tabBar_->setName("tabBar");
        tabBar_->on("change", this, &TabWindow::onTabBarChange);
    }
    tabBar_->setLabels(labels);
}

void TabWindow::setTabIndex(int index) {
    if (tabBar_)
        tabBar_->setSelectedIndex(index);
}

void TabWindow::onTabBarChange() {
    changeChild(tabBar_->selectedIndex());
}

void TabWindow::changeChild(int index) {
    if (index == lastSelectedIndex_)
        return;
    // With levels {0, 10}, tab 1 needs level 10, and tab 2 has no entry and gets 0.
    const int minLevel =
        index >= 0 && index < std::ssize(condition) ? condition[static_cast<std::size_t>(index)] : 0;
    if (DataManager::userData->level < minLevel) {
        CustomAlert::show(text("kaifangdengji", minLevel));
        // Puts the bar back on the old tab. Should this raise "change" again, the check at the top
        // ends it, because the index is unchanged.
        setTabIndex(lastSelectedIndex_);
        return;
    }
    if (DisplayObject* oldPage = page(lastSelectedIndex_))
        remove(oldPage);
    lastSelectedIndex_ = index;
    if (DisplayObject* newPage = page(index))
        add(newPage);
}

DisplayObject* TabWindow::page(int index) const {
    return index >= 0 && index < std::ssize(pages) ? pages[static_cast<std::size_t>(index)].get() : nullptr;
}

// Dispose all pages here. The pages that are not shown have no parent that could dispose them.
void TabWindow::onDispose() {
    // The member is emptied before the loop, so page() finds no disposed page from here on.
    for (const auto& view : std::exchange(pages, {}))
        view->dispose();
    Window::onDispose();
}

}  // namespace game
