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
    strip = add(tiles("window-background2", "sceneIcons"));
    line = add(picture("border-middle", "windows", {8, 4, 1, 7}));
    line->setRotation(270);
    invalidate(Flag::Size);
}

void TabWindow::draw() {
    Window::draw();
    if (!strip)
        return;
    const double length = width() - 26;
    strip->place(13, 5, length, 73);
    // The line is a vertical picture that is rotated, so its height is the visible width.
    line->setHeight(length);
    line->place(13, lineHeight);
}

void TabWindow::setChildren(std::vector<Ref<DisplayObject>> views) {
    if (!pages.empty())
        return;
    pages = std::move(views);
    if (DisplayObject* shown = page(lastIndex))
        add(shown);
}

void TabWindow::setTabBarDataProvider(const std::vector<std::string>& labels) {
    if (!bar) {
        bar = add(make<TabBar>(), 60, 20);
        bar->setHeight(58);
        bar->setName("tabBar");
        bar->on("change", this, &TabWindow::onTabBarChange);
    }
    bar->setLabels(labels);
}

void TabWindow::setTabIndex(int index) {
    if (bar)
        bar->setSelectedIndex(index);
}

void TabWindow::onTabBarChange() {
    changeChild(bar->selectedIndex());
}

void TabWindow::changeChild(int index) {
    if (index == lastIndex)
        return;
    const int least =
        index >= 0 && index < std::ssize(condition) ? condition[static_cast<std::size_t>(index)] : 0;
    if (DataManager::userData->level < least) {
        CustomAlert::show(text("kaifangdengji", least));
        setTabIndex(lastIndex);
        return;
    }
    if (DisplayObject* last = page(lastIndex))
        remove(last);
    lastIndex = index;
    if (DisplayObject* next = page(index))
        add(next);
}

DisplayObject* TabWindow::page(int index) const {
    return index >= 0 && index < std::ssize(pages) ? pages[static_cast<std::size_t>(index)].get() : nullptr;
}

// Dispose all pages here. The pages that are not shown have no parent that could dispose them.
void TabWindow::onDispose() {
    for (const auto& view : std::exchange(pages, {}))
        view->dispose();
    Window::onDispose();
}

}  // namespace game
