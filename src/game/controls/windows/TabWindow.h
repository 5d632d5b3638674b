// A window with a tab bar and one page for each tab.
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

    /// Selects a tab; nothing before there are any.
    virtual void setTabIndex(int index);
    virtual TabBar* tabBar() const { return bar.get(); }
    /// The tab whose page is shown, or -1.
    virtual int lastSelectedIndex() const { return lastIndex; }

protected:
    void initialize() override;
    void createTitle() override {}
    /// The strip on which the tabs stand, and the line below it.
    virtual void createTabBackground();

    /// Shows the page of a tab, unless the player's level is too low for it.
    virtual void changeChild(int index);
    virtual void onTabBarChange();

    /// One page a tab; only the first call counts.
    virtual void setChildren(std::vector<Ref<DisplayObject>> pages);
    /// The labels. New ones select the first tab.
    virtual void setTabBarDataProvider(const std::vector<std::string>& labels);
    /// The least level for each tab; tabs beyond the list have none.
    virtual void setCondition(std::vector<int> levels) { condition = std::move(levels); }

    void draw() override;
    void onDispose() override;

    /// How far down the line lies.
    int lineHeight = 88;

private:
    DisplayObject* page(int index) const;

    Ref<TabBar> bar;
    std::vector<Ref<DisplayObject>> pages;
    std::vector<int> condition;
    int lastIndex = -1;
    Ref<DisplayObject> strip;
    Ref<DisplayObject> line;
};

}  // namespace game
