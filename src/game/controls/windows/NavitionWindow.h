// A window of buttons that open features, such as the menus 更多 and 历练.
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
    /// `title` is the name of the picture at the top of the window. `gap` is the space between the buttons,
    /// in pixels.
    NavitionWindow(std::string_view title, Point gap) : Window(title), gap(gap) {}

    void initialize() override;
    void createTitle() override;
    /// Places the visible buttons in rows of four, in the order in which they were added. The visible previews
    /// follow them. After a button or a preview was hidden, invalidate Flag::Layout.
    void layout() override;

    /// Adds a button that opens a feature. `name` is the feature's name in SceneController.cpp, such as "设置".
    /// The button also gets this name. `picture` is the name of its texture.
    Ref<CustomButton> addIcon(const char* name, const char* picture);
    /// Adds a grey picture of a feature that opens later, with this text below it.
    Ref<Container> addPreview(const char* picture, const std::string& text);
    /// Closes the window, and tells the city to open the feature.
    virtual void onTapIcon(const std::string& name);

private:
    std::vector<Ref<CustomButton>> icons;
    std::vector<Ref<Container>> previews;
    Point gap;
};

}  // namespace game
