#include "game/controls/NewGuideArrow.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double WAY = 30;
constexpr double SECONDS = 0.5;

}  // namespace

NewGuideArrow::NewGuideArrow(int style) : style(style) {
    setTouchable(false);
}

void NewGuideArrow::setStyle(int value) {
    update(this, style, value, Flag::Styles);
}

void NewGuideArrow::initialize() {
    arrow = add(picture("arrow", "scene"));
    arrow->setPivot(arrow->width() / 2, arrow->height());
}

void NewGuideArrow::draw() {
    arrow->setScaleY(style);
}

void NewGuideArrow::play() {
    if (bobbing)
        return;
    validate();
    bobbing = moveTo(arrow.get(), 0, -style * WAY, SECONDS);
    bobbing->setRepeat(0)->setReverse();
}

void NewGuideArrow::stop() {
    if (!bobbing)
        return;
    std::exchange(bobbing, nullptr)->cancel();
    arrow->place(0, 0);
}

void NewGuideArrow::onDispose() {
    stop();
    Control::onDispose();
}

}  // namespace game
