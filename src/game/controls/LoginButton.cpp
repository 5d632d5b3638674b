/*
 * A button with two looks, fixed at construction by the style. ENTER carries a picture as its
 * title, while SERVER has a caption label that draw() fills, shrinks and centres vertically.
 */
#include "game/controls/LoginButton.h"

#include "game/controls/Create.h"

namespace game {

LoginButton::LoginButton(Style style) : buttonStyle(style) {
    if (style == ENTER)
        setSize(215, 70);
    else
        setSize(220, 50);
}

void LoginButton::initialize() {
    CustomButton::initialize();
    if (buttonStyle == ENTER) {
        setSkins(texture("red-button", "login"));
        add(picture("title-login", "login"), (width() - 90) / 2, (height() - 50) / 2, 90, 50)
            ->setTouchable(false);
        // `captionLabel` stays null for ENTER, and draw() relies on this to skip the caption.
        return;
    }
    setSkins(texture("blue-button-up-skin", "login"), texture("blue-button-down-skin", "login"));
    captionLabel = add(game::label("font24_bold", caption), 10, 10);
    captionLabel->setMarkup(true);
    captionLabel->setTouchable(false);
}

// Only stores the caption, so it may be called before the label exists.
void LoginButton::setText(const std::string& text) {
    caption = text;
    invalidate(Flag::Data);
}

// A long name is made smaller, so that it does not cover the mark "new" or "hot" in the upper right corner.
void LoginButton::draw() {
    constexpr double MAX_CAPTION_WIDTH = 165;
    CustomButton::draw();
    if (!captionLabel)
        return;
    captionLabel->setText(caption);
    captionLabel->validate();
    // A caption 330 wide is scaled to 0.5, and one of 100 keeps its size. The inner max() prevents
    // a division by zero for an empty caption.
    captionLabel->setScale(std::min(1.0, MAX_CAPTION_WIDTH / std::max(1.0, captionLabel->width())));
    // The label's height is unscaled, so it is multiplied by the scale before centring.
    captionLabel->setY((height() - captionLabel->height() * captionLabel->scale()) / 2);
}

}  // namespace game
