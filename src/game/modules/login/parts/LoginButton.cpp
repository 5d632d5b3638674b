#include "game/modules/login/parts/LoginButton.h"

#include "game/controls/Create.h"

namespace game::login {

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
    if (line)
        line->setText(text);
}

}  // namespace game::login
