#include "game/controls/LoginButton.h"

#include "game/controls/Create.h"

namespace game {

LoginButton::LoginButton(Style style) : look(style) {
    if (style == ENTER)
        setSize(215, 70);
    else
        setSize(220, 50);
}

void LoginButton::initialize() {
    CustomButton::initialize();
    if (look == ENTER) {
        setSkins(texture("red-button", "login"));
        add(picture("title-login", "login"), (width() - 90) / 2, (height() - 50) / 2, 90, 50)
            ->setTouchable(false);
        return;
    }
    setSkins(texture("blue-button-up-skin", "login"), texture("blue-button-down-skin", "login"));
    line = add(game::label("font24_bold", words), 10, 10);
    line->setTouchable(false);
}

void LoginButton::setText(const std::string& text) {
    words = text;
    invalidate(Flag::Data);
}

// A long name is drawn smaller, so that it does not cover the mark "new" or "hot" in the upper right corner.
void LoginButton::draw() {
    constexpr double ROOM = 165;
    CustomButton::draw();
    if (!line)
        return;
    line->setText(words);
    line->validate();
    line->setScale(std::min(1.0, ROOM / std::max(1.0, line->width())));
    line->setY((height() - line->height() * line->scale()) / 2);
}

}  // namespace game
