#include "game/controls/ChatButton.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double BUTTON_WIDTH = 50, BUTTON_HEIGHT = 129;

}  // namespace

ChatButton::ChatButton() {
    setSkins(Skin(texture("chat-up", "sceneIcons")));
    setSize(BUTTON_WIDTH, BUTTON_HEIGHT);
    arrow = add(picture("chat-down", "sceneIcons"));
    arrow->setTouchable(false);
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    arrow->place(BUTTON_WIDTH / 2, BUTTON_HEIGHT / 2);
}

void ChatButton::turn(double degrees) {
    arrow->setRotation(degrees);
}

}  // namespace game
