#include "kit/Control.h"

#include <algorithm>

#include "engine/display/Stage.h"
#include "kit/Theme.h"

namespace kit {

Control::Control() = default;

void Control::setWidth(double width) {
    if (wanted.x == width)
        return;
    wanted.x = width;
    invalidate(Flag::Size);
    resize();
}

void Control::setHeight(double height) {
    if (wanted.y == height)
        return;
    wanted.y = height;
    invalidate(Flag::Size);
    resize();
}

void Control::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
}

void Control::freeWidth() {
    setWidth(NONE);
}

void Control::setMinWidth(double width) {
    if (update(this, least.x, width, Flag::Size))
        resize();
}

void Control::setMinHeight(double height) {
    if (update(this, least.y, height, Flag::Size))
        resize();
}

void Control::setMaxWidth(double width) {
    if (update(this, greatest.x, width, Flag::Size))
        resize();
}

void Control::setMaxHeight(double height) {
    if (update(this, greatest.y, height, Flag::Size))
        resize();
}

void Control::centre(DisplayObject* part) {
    part->validate();
    part->setX(std::floor((width() - part->width()) / 2));
}

void Control::setEnabled(bool value) {
    update(this, enabled, value, Flag::State);
    setTouchable(value);
}

bool Control::setNaturalSize(double width, double height) {
    natural = {width, height};
    return resize();
}

bool Control::resize() {
    const auto fit = [](double wanted, double natural, double least, double greatest) {
        return wanted >= 0 ? wanted : std::max(least, std::min(natural, greatest));
    };
    const Point size{fit(wanted.x, natural.x, least.x, greatest.x),
                     fit(wanted.y, natural.y, least.y, greatest.y)};
    if (size == actual)
        return false;
    actual = size;
    requestDrawing();
    invalidate(Flag::Size);
    dispatch("resize");
    return true;
}

void Control::invalidate(Flag flag) {
    flags |= static_cast<unsigned>(flag);
    requestDrawing();
    awaitDraw();
}

void Control::awaitDraw() {
    if (awaited || drawing || !initialized)
        return;
    if (engine::Stage* stage = this->stage()) {
        awaited = true;
        stage->awaitValidation(this);
    }
}

// draw() may mark its own control again. These flags are cleared too, so that they don't cause another
// draw().
void Control::validate() {
    awaited = false;
    if (drawing || isDisposed())
        return;
    if (!initialized)
        buildTree(this);
    if (!flags)
        return;
    const Ref<Control> held(this);
    drawing = true;
    try {
        draw();
    } catch (...) {
        drawing = false;
        throw;
    }
    drawing = false;
    flags = 0;
}

void Control::skin() {
    if (std::exchange(skinned, true))
        return;
    Theme::current().apply(*this);
}

void Control::enterStage() {
    awaited = false;
    buildOnce();
    if (flags)
        awaitDraw();
}

void Control::buildOnce() {
    if (initialized)
        return;
    skin();
    initialized = true;
    initialize();
    dispatch("initialize");
}

DisplayObject* Control::hitTest(Point own) {
    if (DisplayObject* hit = Container::hitTest(own))
        return hit;
    const double besideX = std::max(0.0, touchArea.x - actual.x) / 2;
    const double besideY = std::max(0.0, touchArea.y - actual.y) / 2;
    const Rect area{-besideX, -besideY, actual.x + 2 * besideX, actual.y + 2 * besideY};
    const bool reachable = isVisible() && isTouchable() && !clip();
    return reachable && area.contains(own) ? this : nullptr;
}

}  // namespace kit
