/*
 * Places the children one after another and takes its own size from the result. The "resize"
 * listener is added and removed together with each child, so a change of a child's size leads to a
 * new layout. In draw(), the alignment across the row or column comes last, because it needs the
 * size set just before.
 */
#include "kit/Box.h"

namespace kit {

Box::Box(Axis axis, double gap, CrossAlign alignment) : axis(axis), gap(gap), alignment(alignment) {
}

void Box::setGap(double value) {
    update(this, gap, value, Flag::Data);
}

void Box::insert(DisplayObject* child, int index) {
    Control::insert(child, index);
    // A child that did not end up in this box must not get a listener here.
    if (child->parent() != this)
        return;
    child->on("resize", this, &Box::onChildResized);
    invalidate(Flag::Data);
}

void Box::onChildRemoved(DisplayObject* child) {
    child->off("resize", this, &Box::onChildResized);
    invalidate(Flag::Data);
}

void Box::onChildResized() {
    invalidate(Flag::Size);
}

// Positions along the row or column are whole pixels.
void Box::draw() {
    const bool isRow = axis == Axis::Row;
    double nextStart = 0, maxBreadth = 0;
    for (const auto& child : children()) {
        // The child must be up to date before its size is read.
        child->validate();
        isRow ? child->setX(nextStart) : child->setY(nextStart);
        nextStart = std::trunc(nextStart + (isRow ? child->width() : child->height()) + gap);
        maxBreadth = std::max(maxBreadth, std::trunc(isRow ? child->height() : child->width()));
    }
    // The loop also adds a gap after the last child. Widths of 30 and 20 with a gap of 5 end at
    // 60, so the length is 55.
    const double length = count() ? nextStart - gap : 0;
    isRow ? setNaturalSize(length, maxBreadth) : setNaturalSize(maxBreadth, length);

    if (alignment == CrossAlign::None)
        return;
    const double freeSpaceShare = alignment == CrossAlign::Start    ? 0
                                  : alignment == CrossAlign::Middle ? 0.5
                                                                    : 1;
    for (const auto& child : children())
        isRow ? child->setY((height() - child->height()) * freeSpaceShare)
              : child->setX((width() - child->width()) * freeSpaceShare);
}

}  // namespace kit
