/*
 * Turns an object's position, scale, rotation and pivot into a matrix, and derives bounds, hit
 * tests and conversions between objects from it. Chaining the matrices through the parents leads
 * to the coordinates of the root. Setters that affect the picture go through change(), which
 * requests a frame only for a new value on an object that is on the stage.
 */
#include "engine/display/DisplayObject.h"

#include <cmath>
#include <numbers>

#include "engine/display/Container.h"
#include "engine/display/Filter.h"
#include "engine/display/Stage.h"

namespace engine {

bool DisplayObject::isDrawingRequested = true;

DisplayObject::DisplayObject() = default;

DisplayObject::~DisplayObject() = default;

void DisplayObject::place(double x, double y) {
    setX(x);
    setY(y);
}

void DisplayObject::place(double x, double y, double width, double height) {
    place(x, y);
    setWidth(width);
    setHeight(height);
}

double DisplayObject::width() const {
    return bounds().width;
}

double DisplayObject::height() const {
    return bounds().height;
}

// Works from the unscaled content and keeps the mirroring: content 50 wide with scale -1 gets
// scale -2 for a width of 100. Content without a width keeps its scale.
void DisplayObject::setWidth(double width) {
    const double contentWidth = contentBounds().width;
    if (contentWidth > 0)
        setScaleX(std::copysign(width / contentWidth, scaling.x));
}

void DisplayObject::setHeight(double height) {
    const double contentHeight = contentBounds().height;
    if (contentHeight > 0)
        setScaleY(std::copysign(height / contentHeight, scaling.y));
}

void DisplayObject::setScale(double scale) {
    setScaleX(scale);
    setScaleY(scale);
}

void DisplayObject::setRotation(double degrees) {
    if (rotation_ == degrees)
        return;
    change(rotation_, degrees);
    const double radians = degrees * std::numbers::pi / 180;
    sine = std::sin(radians);
    cosine = std::cos(radians);
}

void DisplayObject::setPivot(double x, double y) {
    change(pivot.x, x);
    change(pivot.y, y);
}

void DisplayObject::centrePivot() {
    const Point centre = contentBounds().centre();
    // Must be calculated before the pivot changes, since matrix() depends on it.
    const Point fixedPoint = matrix() * centre;
    setPivot(centre.x, centre.y);
    place(fixedPoint.x, fixedPoint.y);
}

void DisplayObject::setAlpha(double alpha) {
    // NaN becomes 0, because fmax() prefers the operand that is a number.
    change(alpha_, std::fmin(1, std::fmax(0, alpha)));
}

void DisplayObject::setVisible(bool value) {
    change(isVisible_, value);
}

void DisplayObject::setFilter(Ref<Filter> filter) {
    change(filter_, std::move(filter));
}

void DisplayObject::setClip(std::optional<Rect> rect) {
    change(clip_, rect);
}

Stage* DisplayObject::stage() const {
    const DisplayObject* root = this;
    while (root->parent_)
        root = root->parent_;
    return const_cast<Stage*>(dynamic_cast<const Stage*>(root));
}

void DisplayObject::removeFromParent() {
    if (parent_)
        parent_->remove(this);
}

Matrix DisplayObject::matrix() const {
    const double a = cosine * scaling.x, b = sine * scaling.x;
    const double c = -sine * scaling.y, d = cosine * scaling.y;
    // The offsets make the pivot land on the position. With pivot (10, 0), scale 2 and x 100, the
    // offset is 80, and 10 * 2 + 80 is 100 again.
    return {a, b, c, d, position.x - pivot.x * a - pivot.y * c, position.y - pivot.x * b - pivot.y * d};
}

Matrix DisplayObject::matrixToStage() const {
    Matrix result = matrix();
    // Each parent's matrix goes on the left because it applies after those further inside.
    for (const DisplayObject* ancestor = parent_; ancestor; ancestor = ancestor->parent_)
        result = ancestor->matrix() * result;
    return result;
}

Rect DisplayObject::boundsIn(const DisplayObject& other) const {
    // The path leads through the common root, so both objects must be in the same tree, though it
    // need not be on the stage.
    return (other.matrixToStage().inverse() * matrixToStage()).bounds(contentBounds());
}

DisplayObject* DisplayObject::hitTest(Point local) {
    const bool isReachable = isVisible_ && isTouchable_ && (!clip_ || clip_->contains(local));
    return isReachable && covers(local) ? this : nullptr;
}

Object* DisplayObject::eventParent() const {
    return parent_;
}

void DisplayObject::onDispose() {
    removeFromParent();
    Object::onDispose();
}

}  // namespace engine
