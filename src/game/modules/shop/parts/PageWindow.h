// A window for one page of the shop alone.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/TabWindow.h"

namespace game::shop {

class PageWindow : public TabWindow {
public:
    /// Before it is first shown.
    void setPage(std::string_view titleKey, Ref<View> content) {
        title = titleKey;
        shown = std::move(content);
    }
    View* page() const { return shown.get(); }

protected:
    void initialize() override {
        TabWindow::initialize();
        setChildren({shown});
        setTabBarDataProvider({text(title)});
        // The page reaches under the corners of the frame.
        border()->setTouchable(false);
        bringToFront(border());
        bringToFront(closeButton());
    }

private:
    Ref<View> shown;
};

}  // namespace game::shop
