#include "engine/display/DisplayObject.h"

#include <cmath>
#include <numbers>

#include "engine/display/Container.h"
#include "engine/display/Filter.h"
#include "engine/display/Stage.h"

namespace engine {

bool DisplayObject::drawingRequested = true;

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

void DisplayObject::setWidth(double width) {
    const double natural = contentBounds().width;
    if (natural > 0)
        setScaleX(std::copysign(width / natural, scaling.x));
}

void DisplayObject::setHeight(double height) {
    const double natural = contentBounds().height;
    if (natural > 0)
        setScaleY(std::copysign(height / natural, scaling.y));
}

void DisplayObject::setScale(double scale) {
    setScaleX(scale);
    setScaleY(scale);
}

void DisplayObject::setRotation(double angle) {
    if (degrees == angle)
        return;
    change(degrees, angle);
    const double radians = angle * std::numbers::pi / 180;
    sine = std::sin(radians);
    cosine = std::cos(radians);
}

void DisplayObject::setPivot(double x, double y) {
    change(pivot.x, x);
    change(pivot.y, y);
}

void DisplayObject::centrePivot() {
    const Point centre = contentBounds().centre();
    const Point stays = matrix() * centre;
    setPivot(centre.x, centre.y);
    place(stays.x, stays.y);
}

void DisplayObject::setAlpha(double alpha) {
    change(opacity, std::fmin(1, std::fmax(0, alpha)));
}

void DisplayObject::setVisible(bool value) {
    change(visible, value);
}

void DisplayObject::setFilter(Ref<Filter> filter) {
    change(ownFilter, std::move(filter));
}

void DisplayObject::setClip(std::optional<Rect> rect) {
    change(clipRect, rect);
}

Stage* DisplayObject::stage() const {
    const DisplayObject* top = this;
    while (top->parentContainer)
        top = top->parentContainer;
    return const_cast<Stage*>(dynamic_cast<const Stage*>(top));
}

void DisplayObject::removeFromParent() {
    if (parentContainer)
        parentContainer->remove(this);
}

Matrix DisplayObject::matrix() const {
    const double a = cosine * scaling.x, b = sine * scaling.x;
    const double c = -sine * scaling.y, d = cosine * scaling.y;
    return {a, b, c, d, position.x - pivot.x * a - pivot.y * c, position.y - pivot.x * b - pivot.y * d};
}

Matrix DisplayObject::matrixToStage() const {
    Matrix all = matrix();
    for (const DisplayObject* above = parentContainer; above; above = above->parentContainer)
        all = above->matrix() * all;
    return all;
}

Rect DisplayObject::boundsIn(const DisplayObject& other) const {
    return (other.matrixToStage().inverse() * matrixToStage()).bounds(contentBounds());
}

DisplayObject* DisplayObject::hitTest(Point own) {
    const bool reachable = visible && touchable && (!clipRect || clipRect->contains(own));
    return reachable && covers(own) ? this : nullptr;
}

Object* DisplayObject::eventParent() const {
    return parentContainer;
}

void DisplayObject::onDispose() {
    removeFromParent();
    Object::onDispose();
}

}  // namespace engine
