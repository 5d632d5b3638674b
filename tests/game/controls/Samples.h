// Example windows that are written as in the features. With them, tests check what all windows have in
// common.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/Popup.h"
#include "game/controls/windows/TabWindow.h"

namespace samples {

using namespace game;

struct DonatePopup : Popup {
    void initialize() override {
        Popup::initialize();
        setSize(560, 380);
        add(label("font24_bold", "公会捐献"), 40, 30);
        add(panel("panel_three"), 40, 80, 480, 180);
        add(label("font20", "捐献银币可以提升公会等级。"), 60, 100);
        add(make<QuantityChooser>(1, 50), 60, 180);
        add(button("blue48", "捐献"), 220, 290, 120, 60);
    }
};

struct Page : Control {
    explicit Page(const char* title) { setName(title); }
    void initialize() override {
        add(label("font32_bold", name()), 40, 110);
        add(panel("panel_SEVENTEEN"), 40, 170, 400, 420);
        add(panel("panel_three"), 460, 170, 460, 420);
        add(button("red48", "删除"), 480, 510, 120, 60);
        add(button("blue48", "聊天"), 780, 510, 120, 60);
    }
};

/// The second tab opens when the player reaches level 10.
struct FriendsView : TabWindow {
    void initialize() override {
        TabWindow::initialize();
        setChildren({make<Page>("好友"), make<Page>("申请"), make<Page>("邀请")});
        setTabBarDataProvider({"好友列表", "申请列表", "邀请"});
        setCondition({0, 10});
    }
};

}  // namespace samples
