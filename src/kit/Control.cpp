/*
 * Keeps the size of a control and redraws it only after a change. Setters collect dirty flags
 * through invalidate(), which queues the control at its stage. validate() builds the control if
 * necessary and answers all collected flags with one draw(). Changes of size go through
 * updateSize(), which raises "resize" only if the result differs.
 */
#include "kit/Control.h"

#include <algorithm>

#include "engine/display/Stage.h"
#include "kit/Theme.h"

namespace kit {

Control::Control() = default;

void Control::setWidth(double width) {
    if (fixedSize.x == width)
        return;
    fixedSize.x = width;
    invalidate(Flag::Size);
    updateSize();
}

void Control::setHeight(double height) {
    if (fixedSize.y == height)
        return;
    fixedSize.y = height;
    invalidate(Flag::Size);
    updateSize();
}

void Control::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
}

void Control::useNaturalWidth() {
    setWidth(NOT_SET);
}

void Control::setMinWidth(double width) {
    if (update(this, minSize.x, width, Flag::Size))
        updateSize();
}

void Control::setMinHeight(double height) {
    if (update(this, minSize.y, height, Flag::Size))
        updateSize();
}

void Control::setMaxWidth(double width) {
    if (update(this, maxSize.x, width, Flag::Size))
        updateSize();
}

void Control::setMaxHeight(double height) {
    if (update(this, maxSize.y, height, Flag::Size))
        updateSize();
}

void Control::centreHorizontally(DisplayObject* part) {
    part->validate();
    part->setX(std::floor((width() - part->width()) / 2));
}

void Control::setEnabled(bool value) {
    update(this, isEnabled_, value, Flag::State);
    setTouchable(value);
}

bool Control::setNaturalSize(double width, double height) {
    naturalSize = {width, height};
    return updateSize();
}

bool Control::updateSize() {
    const auto fit = [](double wanted, double natural, double least, double greatest) {
        // A size that was set wins over the limits, and the minimum wins over the maximum. With
        // limits 50 and 200, a natural width of 300 becomes 200, but a set width of 300 stays.
        return wanted >= 0 ? wanted : std::max(least, std::min(natural, greatest));
    };
    const Point size{fit(fixedSize.x, naturalSize.x, minSize.x, maxSize.x),
                     fit(fixedSize.y, naturalSize.y, minSize.y, maxSize.y)};
    if (size == actualSize)
        return false;
    // Stored before "resize" is raised, so that listeners already read the new size.
    actualSize = size;
    requestDrawing();
    invalidate(Flag::Size);
    dispatch("resize");
    return true;
}

void Control::invalidate(Flag flag) {
    dirtyFlags |= static_cast<unsigned>(flag);
    requestDrawing();
    queueForValidation();
}

void Control::queueForValidation() {
    // A control that is off the stage or not built keeps its flags, and enterStage() queues it
    // later.
    if (isQueued || isDrawing || !isInitialized_)
        return;
    if (engine::Stage* stage = this->stage()) {
        isQueued = true;
        stage->queueForValidation(this);
    }
}

// If draw() marks its own control again, these flags are cleared too, so that they don't cause another
// draw().
void Control::validate() {
    isQueued = false;
    if (isDrawing || isDisposed())
        return;
    if (!isInitialized_)
        buildTree(this);
    if (!dirtyFlags)
        return;
    // A listener called during draw() may drop the last other reference to this control.
    const Ref<Control> keepAlive(this);
    isDrawing = true;
    try {
        draw();
    } catch (...) {
        // Without this reset the control would never draw again. The dirty flags stay set, so the
        // next validate() tries once more.
        isDrawing = false;
        throw;
    }
    isDrawing = false;
    dirtyFlags = 0;
}

void Control::applyTheme() {
    if (std::exchange(isThemeApplied, true))
        return;
    Theme::current().apply(*this);
}

void Control::enterStage() {
    // A mark left from an earlier time on the stage would keep the control out of the queue.
    isQueued = false;
    buildOnce();
    if (dirtyFlags)
        queueForValidation();
}

void Control::buildOnce() {
    if (isInitialized_)
        return;
    applyTheme();
    // Set before initialize(), so that parts added there find a built parent and invalidate() can
    // already queue.
    isInitialized_ = true;
    initialize();
    dispatch("initialize");
}

DisplayObject* Control::hitTest(Point local) {
    if (DisplayObject* hit = Container::hitTest(local))
        return hit;
    // A control 30 wide with a minimum of 50 gets 10 more on both sides: it is touched from -10 to
    // 40.
    const double marginX = std::max(0.0, minTouchSize.x - actualSize.x) / 2;
    const double marginY = std::max(0.0, minTouchSize.y - actualSize.y) / 2;
    const Rect area{-marginX, -marginY, actualSize.x + 2 * marginX, actualSize.y + 2 * marginY};
    const bool canBeTouched = isVisible() && isTouchable() && !clip();
    return canBeTouched && area.contains(local) ? this : nullptr;
}

}  // namespace kit
