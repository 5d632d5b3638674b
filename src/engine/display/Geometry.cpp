/*
 * Does the calculations with points, rectangles and matrices that are too long for the header.
 * Everything returns a new value and changes nothing.
 */
#include "engine/display/Geometry.h"

#include <algorithm>
#include <cmath>

namespace engine {

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

Rect Rect::united(const Rect& other) const {
    // An empty rectangle still counts with its position, so uniting with Rect{} extends the result
    // to the origin.
    const double left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
}

Rect Rect::intersected(const Rect& other) const {
    const double left = std::max(x, other.x), top = std::max(y, other.y);
    // Without an overlap, the width or height becomes 0 instead of negative.
    return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
            std::max(0.0, std::min(bottom(), other.bottom()) - top)};
}

Matrix Matrix::inverse() const {
    const double determinant = a * d - b * c;
    // A scale of 0 makes the determinant 0, and dividing by it would give infinite or undefined
    // numbers.
    if (determinant == 0 || !std::isfinite(determinant))
        return {};
    return {d / determinant,
            -b / determinant,
            -c / determinant,
            a / determinant,
            (c * ty - d * tx) / determinant,
            (b * tx - a * ty) / determinant};
}

Rect Matrix::bounds(const Rect& rect) const {
    // After a rotation, any corner can be the outermost. A quarter turn that maps (x, y) to (-y,
    // x) turns {0, 0, 10, 20} into {-20, 0, 20, 10}.
    const Point corners[] = {*this * Point{rect.x, rect.y}, *this * Point{rect.right(), rect.y},
                             *this * Point{rect.x, rect.bottom()},
                             *this * Point{rect.right(), rect.bottom()}};
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, top, right - left, bottom - top};
}

}  // namespace engine
