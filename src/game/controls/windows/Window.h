// The frames for a feature's screen: a window, and a view that covers the whole game area.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game {

/// A window with a border and a close button. The button only raises "Close": the object that has opened the
/// window must close it.
class Window : public WithBackground<View> {
public:
    explicit Window(std::string_view title = "") : title(title) {}

    WindowKind windowKind() const override { return WindowKind::Window; }
    virtual CustomButton* closeButton() const { return closeButton_.get(); }
    /// The panel with the border, or null before initialize().
    Panel* border() const { return border_.get(); }

protected:
    void initialize() override;
    /// Creates the vertical line in the middle of the window.
    virtual void createMiddle();
    virtual void createBackground() {}
    virtual void createImgBorder();
    /// Creates the close button.
    virtual void createBorder();
    virtual void createTitle() {}
    virtual void onTriggeredClose();
    virtual void setHasMiddle(bool hasMiddle);
    void draw() override;
    virtual void layout();

    std::string title;

private:
    Ref<CustomButton> closeButton_;
    Ref<DisplayObject> middleLine;
    Ref<Panel> border_;
};

/// A view with a background picture that covers the whole game area. Its close button raises "Close".
class FullWindow : public View {
public:
    WindowKind windowKind() const override { return WindowKind::FullWindow; }

protected:
    void initialize() override;
    virtual void onTriggeredClose();

    /// Set this to false in the constructor if the view needs no close button.
    bool hasButton = true;
    Ref<CustomButton> closeButton;
};

}  // namespace game
