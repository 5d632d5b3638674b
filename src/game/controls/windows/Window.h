// The frames of a feature's screen: the window, and the view over the whole game area.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game {

/// Its owner closes it when it raises "Close".
class Window : public Backed<View> {
public:
    explicit Window(std::string_view title = "") : title(title) {}

    Slot slot() const override { return Slot::Window; }
    virtual CustomButton* closeButton() const { return closer.get(); }
    /// The frame's border, null before it is made.
    Panel* border() const { return frame.get(); }

protected:
    void initialize() override;
    /// The line down the middle.
    virtual void createMiddle();
    virtual void createBackground() {}
    virtual void createImgBorder();
    /// The close button.
    virtual void createBorder();
    virtual void createTitle() {}
    virtual void onTriggeredClose();
    virtual void setHasMiddle(bool hasMiddle);
    void draw() override;
    virtual void layout();

    std::string title;

private:
    Ref<CustomButton> closer;
    Ref<DisplayObject> middle;
    Ref<Panel> frame;
};

/// A picture over the whole game area.
class FullWindow : public View {
public:
    Slot slot() const override { return Slot::FullWindow; }

protected:
    void initialize() override;
    virtual void onTriggeredClose();

    /// Cleared in a constructor, there is no close button.
    bool hasButton = true;
    Ref<CustomButton> closeButton;
};

}  // namespace game
