// A window with a tab bar, and one page for each tab.
//
//     void FriendsView::initialize() {
//         TabWindow::initialize();
//         setChildren({friends, applications});
//         setTabBarDataProvider({text("friendShip_friendlist"), text("friendShip_applylist")});
//     }
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/TabBar.h"

namespace game {

class TabWindow : public Window {
public:
    using Window::Window;

    /// Selects a tab. Does nothing before the tabs are created.
    virtual void setTabIndex(int index);
    virtual TabBar* tabBar() const { return tabBar_.get(); }
    /// The index of the tab whose page is shown, or -1.
    virtual int lastSelectedIndex() const { return lastSelectedIndex_; }

protected:
    void initialize() override;
    void createTitle() override {}
    /// Creates the strip behind the tabs, and the line below it.
    virtual void createTabBackground();

    /// Shows the page of a tab. If the player's level is too low for it, the player reads which level is
    /// needed, and the old tab stays selected.
    virtual void changeChild(int index);
    virtual void onTabBarChange();

    /// Sets the pages, one for each tab. Only the first call has an effect.
    virtual void setChildren(std::vector<Ref<DisplayObject>> pages);
    /// Sets the labels of the tabs, and selects the first tab.
    virtual void setTabBarDataProvider(const std::vector<std::string>& labels);
    /// Sets the lowest player level for each tab. Tabs without an entry are always open.
    virtual void setCondition(std::vector<int> levels) { condition = std::move(levels); }

    void draw() override;
    void onDispose() override;

    /// The y position of the line below the tabs.
    int lineHeight = 88;

private:
    DisplayObject* page(int index) const;

    Ref<TabBar> tabBar_;
    std::vector<Ref<DisplayObject>> pages;
    std::vector<int> condition;
    int lastSelectedIndex_ = -1;
    Ref<DisplayObject> tabStrip;
    Ref<DisplayObject> divider;
};

}  // namespace game
