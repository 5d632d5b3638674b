// Points, rectangles, matrices and colours.
#pragma once

#include <cstdint>

namespace engine {

/// A colour as 0xRRGGBB.
using Colour = std::uint32_t;

struct Point {
    double x = 0;
    double y = 0;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(double factor) const { return {x * factor, y * factor}; }
    bool operator==(const Point&) const = default;
};

double distance(Point a, Point b);

struct Rect {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point centre() const { return {x + width / 2, y + height / 2}; }
    bool isEmpty() const { return !(width > 0 && height > 0); }
    bool contains(Point point) const {
        return point.x >= x && point.y >= y && point.x < right() && point.y < bottom();
    }
    /// Returns a rectangle that is larger by `margin` on each side, or smaller if `margin` is negative.
    Rect grownBy(double margin) const {
        return {x - margin, y - margin, width + 2 * margin, height + 2 * margin};
    }
    Rect united(const Rect& other) const;
    Rect intersected(const Rect& other) const;
    bool operator==(const Rect&) const = default;
};

/// Maps (x, y) to (a x + c y + tx, b x + d y + ty).
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator*(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    /// The product first applies `m` to a point, then this matrix.
    Matrix operator*(const Matrix& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
    }
    /// Returns the identity matrix if there is no inverse.
    Matrix inverse() const;
    /// Returns the axis-aligned bounding box of the transformed rectangle.
    Rect bounds(const Rect& rect) const;
};

}  // namespace engine
