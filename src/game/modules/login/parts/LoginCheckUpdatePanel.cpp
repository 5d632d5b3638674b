/*
 * Lays out an alert of fixed size with a wrapped message and, below it, one button whose tap is
 * passed on as an event.
 */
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
    // With this width, the lines break at a natural place.
    message->setWidth(490);
    message->setY(150);
    centreHorizontally(message.get());
    // The message needs its wrap, width and y first, because the button hangs 100 below its
    // measured height.
    auto btnUpdate = addCentred(button("red80", text("gengxin")), message->y() + message->height() + 100);
    btnUpdate->setName("updateGame");
    btnUpdate->onTap(this, [this] { dispatch("UpdateGame"); });
}

}  // namespace game::login
