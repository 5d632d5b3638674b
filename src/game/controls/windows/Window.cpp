/*
 * Builds and lays out two kinds of screen frame, one with a border and one with a picture over the
 * whole game area. In the first, initialize() only creates the parts, and draw() sizes and places
 * them. The second is placed once, in initialize(). Both only raise an event when the close button
 * is tapped, and stay open themselves.
 */
#include "game/controls/windows/Window.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"
#include "game/manager/GameConfig.h"

namespace game {

void Window::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    createImgBorder();
    createBorder();
}

void Window::createImgBorder() {
    border_ = add(make<Panel>(Panel::PANEL_TWENTYTHREE));
}

void Window::createBorder() {
    closeButton_ = add(makeCloseButton())->onTap(this, &Window::onTriggeredClose);
}

void Window::createMiddle() {
    middleLine = add(picture("border-middle", "windows", {5, 6, 2, 2}));
    // The new line has no height or position yet. It gets them in layout(), which draw() calls.
    invalidate(Flag::Size);
}

void Window::setHasMiddle(bool hasMiddle) {
    // The line is created when it is first wanted. Later calls only show or hide it.
    if (!middleLine && hasMiddle)
        createMiddle();
    if (middleLine)
        middleLine->setVisible(hasMiddle);
}

void Window::onTriggeredClose() {
    dispatch(ControlsEvent::CLOSE);
}

void Window::draw() {
    WithBackground<View>::draw();
    // The border is missing if a subclass overrides createImgBorder() without calling this class's
    // version.
    if (border_) {
        placeInFrame(border_.get(), *this, 0, 0, 0);
        placeInFrame(background(), *this, 5, 5, 10);
    }
    layout();
}

void Window::layout() {
    if (closeButton_)
        closeButton_->place(width() - closeButton_->width(), 0);
    if (middleLine) {
        // Leaves 12 units free above and below the line.
        middleLine->setHeight(height() - 24);
        middleLine->place((width() - middleLine->width()) / 2, (height() - middleLine->height()) / 2);
    }
}

void FullWindow::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The picture is made for the widest screens. Narrower screens show only its middle part.
    const Point size{1136, 768};
    // Negative if the game area is smaller than the picture: a width of 1024 gives (1024 - 1136) /
    // 2 = -56, so 56 units are cut off on each side.
    const Point corner{(width() - size.x) / 2, (height() - size.y) / 2};
    add(picture("full-window-bg", "windows"), corner.x, corner.y, size.x, size.y);
    if (!hasButton)
        return;
    // Counted from the picture's corner, so that the button stays on the same spot of the picture
    // at every screen width.
    closeButton = add(button(CustomButton::CLOSE), corner.x + 974, corner.y + 72)
                      ->onTap(this, &FullWindow::onTriggeredClose);
    closeButton->setName("close");
    closeButton->setMinTouchWidth(100);
    closeButton->setMinTouchHeight(60);
}

void FullWindow::onTriggeredClose() {
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game
