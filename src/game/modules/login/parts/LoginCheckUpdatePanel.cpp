#include "game/modules/login/parts/LoginCheckUpdatePanel.h"

#include "game/controls/Create.h"

namespace game::login {

LoginCheckUpdatePanel::LoginCheckUpdatePanel() {
    setName("updatePanel");
    setSize(750, 500);
}

void LoginCheckUpdatePanel::initialize() {
    auto message = add(label({.size = 32, .align = Align::Centre}, text("banbenguodi")));
    message->setWrap(true);
    // Breaks where a breath is taken.
    message->setWidth(490);
    message->validate();
    message->place((width() - message->width()) / 2, 150);
    auto update = add(button("red80", text("gengxin")));
    update->setName("updateGame");
    update->validate();
    update->place((width() - update->width()) / 2, message->y() + message->height() + 100);
    update->onTap(this, [this] { dispatch("UpdateGame"); });
}

}  // namespace game::login
