#include "kit/Box.h"

namespace kit {

Box::Box(Axis axis, double spacing, Across alignment) : axis(axis), gap(spacing), across(alignment) {
}

void Box::setSpacing(double value) {
    update(this, gap, value, Flag::Data);
}

void Box::insert(DisplayObject* child, int index) {
    Control::insert(child, index);
    if (child->parent() != this)
        return;
    child->on("resize", this, &Box::onChildResized);
    invalidate(Flag::Data);
}

void Box::onRemoved(DisplayObject* child) {
    child->off("resize", this, &Box::onChildResized);
    invalidate(Flag::Data);
}

void Box::onChildResized() {
    invalidate(Flag::Size);
}

// Positions are whole pixels, so that texts stay sharp.
void Box::draw() {
    const bool row = axis == Axis::Row;
    double end = 0, widest = 0;
    for (const auto& child : children()) {
        child->validate();
        row ? child->setX(end) : child->setY(end);
        end = std::trunc(end + (row ? child->width() : child->height()) + gap);
        widest = std::max(widest, std::trunc(row ? child->height() : child->width()));
    }
    const double length = count() ? end - gap : 0;
    row ? setNaturalSize(length, widest) : setNaturalSize(widest, length);

    if (across == Across::None)
        return;
    const double share = across == Across::Start ? 0 : across == Across::Middle ? 0.5 : 1;
    for (const auto& child : children())
        row ? child->setY((height() - child->height()) * share)
            : child->setX((width() - child->width()) * share);
}

}  // namespace kit
