/*
 * Builds framed pop-ups, and the similar frame behind drop-down lists, from stacked panels.
 * initialize() creates the panels and one way to close, and draw() fits them to the current size.
 * The close button and Escape both lead to onTapClose(). layout() is called from draw() after the
 * frame is placed, and only when the size is invalid.
 */
#include "game/controls/windows/Popup.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"

namespace game {

Ref<CustomButton> makeCloseButton() {
    auto button = pictureButton("window-close-normal-skin", "window-close-down-skin",
                                "window-close-disable-skin", "sceneIcons");
    button->setName("close");
    button->setMinTouchWidth(100);
    button->validate();
    return button;
}

void Popup::initialize() {
    createImgBottom();
    createImgBorder();
    // The choice is made once, here. A later call of setIsHasCloseButton() can show or hide an
    // existing button, but does not create one.
    if (isHasCloseButton)
        createCloseButton();
    else
        on("escape", this, &Popup::onTapClose);
}

void Popup::createImgBottom() {
    outerLayer = add(make<Panel>(Panel::PANEL_ONE));
    innerLayer = add(make<Panel>(Panel::PANEL_TWENTY));
}

void Popup::createImgBorder() {
    border = add(make<Panel>(Panel::PANEL_TWENTYTHREE));
}

void Popup::createCloseButton() {
    closeButton_ = add(makeCloseButton())->onTap(this, &Popup::onTapClose);
    // Derived classes add their parts later. Bring the close button to the front afterwards, so that no part
    // covers it.
    once("initialize", this, [this] { bringToFront(closeButton_.get()); });
}

void Popup::onTapClose() {
    // A listener of the close event may drop the last other reference. This one keeps the object
    // alive until removeFromParent() has returned.
    const Ref<Popup> keepAlive(this);
    dispatch(ControlsEvent::CLOSE);
    removeFromParent();
}

void Popup::setIsHasCloseButton(bool hasCloseButton) {
    isHasCloseButton = hasCloseButton;
    if (closeButton_)
        closeButton_->setVisible(hasCloseButton);
}

void Popup::draw() {
    ThemeBackground::draw();
    // Null if a derived class overrides createImgBorder() without calling this version; the
    // background is then not placed here either.
    if (border) {
        placeInFrame(border.get(), *this, 0, 0, 0);
        placeInFrame(background(), *this, 5, 5, 10);
    }
    placeInFrame(outerLayer.get(), *this, 9, 9, 18);
    placeInFrame(innerLayer.get(), *this, 11, 13, 24);
    if (isInvalid(Flag::Size))
        layout();
}

void Popup::layout() {
    if (closeButton_)
        closeButton_->place(width() - closeButton_->width(), 0);
}

void PickerListCanvas::initialize() {
    createImgBottom();
    createImgBorder();
}

void PickerListCanvas::createImgBottom() {
    outerLayer = add(make<Panel>(Panel::PANEL_ONE));
    innerLayer = add(make<Panel>(Panel::PANEL_TWENTY));
}

void PickerListCanvas::createImgBorder() {
    border = add(make<Panel>(Panel::PANEL_TWENTYTHREE));
}

void PickerListCanvas::draw() {
    placeInFrame(border.get(), *this, 0, 0, 0);
    placeInFrame(outerLayer.get(), *this, 8, 8, 17);
    placeInFrame(innerLayer.get(), *this, 10, 12, 23);
}

}  // namespace game
