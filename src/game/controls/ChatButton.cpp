/*
 * Draws the handle from one texture and turns a single arrow picture for both directions.
 */
#include "game/controls/ChatButton.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double HANDLE_WIDTH = 50, HANDLE_HEIGHT = 129;

}  // namespace

ChatButton::ChatButton() {
    setSkins(Skin(texture("chat-up", "sceneIcons")));
    setSize(HANDLE_WIDTH, HANDLE_HEIGHT);
    arrow = add(picture("chat-down", "sceneIcons"));
    arrow->setTouchable(false);
    // With the pivot in its middle, the arrow turns on the spot, and place() puts that middle at
    // (25, 64.5).
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    arrow->place(HANDLE_WIDTH / 2, HANDLE_HEIGHT / 2);
}

void ChatButton::rotateArrow(double degrees) {
    arrow->setRotation(degrees);
}

}  // namespace game
