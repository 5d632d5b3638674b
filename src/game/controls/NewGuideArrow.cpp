/*
 * An arrow that ignores touches and can bob up and down or jump by growing briefly. The two
 * motions are independent: bobbing moves the inner picture, jumping scales the whole control.
 * `style` is used as a factor, so its sign sets both the arrow's direction and the side to which
 * it bobs.
 */
#include "game/controls/NewGuideArrow.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double BOB_DISTANCE = 30;
constexpr double BOB_SECONDS = 0.5;

}  // namespace

NewGuideArrow::NewGuideArrow(int style) : style(style) {
    setTouchable(false);
}

void NewGuideArrow::setStyle(int value) {
    update(this, style, value, Flag::Styles);
}

void NewGuideArrow::initialize() {
    arrow = add(picture("arrow", "scene"));
    // With the pivot at the middle of the lower edge, a negative vertical scale flips the arrow
    // around that edge.
    arrow->setPivot(arrow->width() / 2, arrow->height());
}

void NewGuideArrow::draw() {
    arrow->setScaleY(style);
}

void NewGuideArrow::play() {
    if (bobTween)
        return;
    // Makes sure that initialize() has created the arrow before the tween uses it.
    validate();
    // Style 1 moves to y = -30 and style -1 to 30. A style set during the motion changes this
    // target only after stop() and play().
    bobTween = moveTo(arrow.get(), 0, -style * BOB_DISTANCE, BOB_SECONDS);
    bobTween->setRepeat(0)->setReverse();
}

void NewGuideArrow::stop() {
    if (!bobTween)
        return;
    std::exchange(bobTween, nullptr)->cancel();
    arrow->place(0, 0);
}

void NewGuideArrow::jump() {
    if (jumpTween)
        jumpTween->cancel();
    // A cancelled jump may leave the control partly enlarged, so each jump begins from scale 1.
    setScale(1);
    jumpTween = scaleTo(this, 1.5, 0.2, ease::out);
    jumpTween->setRepeat(2)->setReverse();
}

void NewGuideArrow::onDispose() {
    stop();
    Control::onDispose();
}

}  // namespace game
