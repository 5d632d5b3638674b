/*
 * Plays a frame animation around a button; the clip takes no touches, so taps still reach the
 * button beneath it, and it stays hidden until setOn(true).
 */
#include "game/controls/ButtonGlow.h"

#include "game/controls/Create.h"
#include "game/controls/IdleClock.h"

namespace game {

namespace {

constexpr double SIZE = 130;

}  // namespace

ButtonGlow::ButtonGlow(const Control* button, Point offset)
    : FrameClip(game::textures("ball-flicker", "effect"), 12) {
    setTouchable(false);
    setVisible(false);
    setWidth(SIZE);
    setHeight(SIZE);
    make<IdleClock>(this)->add(motion());
    if (button)
        placeAround(*button, offset);
}

void ButtonGlow::setOn(bool isOn) {
    setVisible(isOn);
}

void ButtonGlow::placeAround(const Control& button, Point offset) {
    const Point middle = button.bounds().centre() + offset;
    // A middle at x = 200 gives a left edge at 200 - 65 = 135.
    place(middle.x - SIZE / 2, middle.y - SIZE / 2);
}

}  // namespace game
