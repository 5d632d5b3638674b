// A window of buttons for which the city has no room. They open features just as the city's own do.
//
//     void MoreView::initialize() {
//         NavitionWindow::initialize();
//         addIcon("设置", "setting-navition-up-skin");
//     }
#pragma once

#include "game/controls/windows/Window.h"

namespace game {

class NavitionWindow : public Window {
protected:
    /// `title` is the picture over the upper edge, `gap` the way between two buttons.
    NavitionWindow(std::string_view title, Point gap) : Window(title), gap(gap) {}

    void initialize() override;
    void createTitle() override;
    /// Four buttons a row, in the order in which they were added. A hidden one leaves no gap; invalidate the
    /// layout after hiding one.
    void layout() override;

    /// `name` is what the city opens; the button is called so too.
    Ref<CustomButton> addIcon(const char* name, const char* picture);
    /// Takes the window away and lets the city open the feature.
    virtual void onTapIcon(const std::string& name);

private:
    std::vector<Ref<CustomButton>> icons;
    Point gap;
};

}  // namespace game
