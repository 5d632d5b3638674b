// Helpers for all recipes: lines, curves and shapes that are described in words, and drawings that are moved,
// turned, stretched or mirrored.
#pragma once

#include <array>
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <string_view>
#include <type_traits>
#include <utility>

#include "content/painter/Canvas.h"

namespace painter {

/// How a drawing is changed before it is drawn. `size` is the factor for its width, and also for its height
/// if there is no `heightFactor`. A negative `size` mirrors it. `degrees` turns it clockwise.
struct Placement {
    double size = 1, heightFactor = std::abs(size), degrees = 0;
};

/// Runs `draw` with `origin` as the point (0, 0). Everything that it draws is scaled and turned around this
/// point.
template <class Drawing>
void drawAt(Canvas& c, Point origin, const Placement& placement, const Drawing& draw) {
    c.save();
    cairo_translate(c.pen(), origin.x, origin.y);
    cairo_scale(c.pen(), placement.size, placement.heightFactor);
    cairo_rotate(c.pen(), placement.degrees / 360 * FULL_CIRCLE);
    if constexpr (std::is_invocable_v<const Drawing&, Canvas&>)
        draw(c);
    else
        draw();
    c.restore();
}

/// Sets an open curve as the current shape. The first point is its start. Three points follow for each part
/// of the curve: two that bend it, and its end.
inline Canvas& setOpenCurve(Canvas& c, const std::vector<Point>& points) {
    cairo_new_path(c.pen());
    cairo_move_to(c.pen(), points[0].x, points[0].y);
    for (std::size_t i = 1; i + 2 < points.size(); i += 3)
        cairo_curve_to(c.pen(), points[i].x, points[i].y, points[i + 1].x, points[i + 1].y, points[i + 2].x,
                       points[i + 2].y);
    return c;
}

/// Sets a straight line as the current shape. The canvas draws round line ends from now on.
inline Canvas& setStraightLine(Canvas& c, Point from, Point to) {
    cairo_new_path(c.pen());
    cairo_move_to(c.pen(), from.x, from.y);
    cairo_line_to(c.pen(), to.x, to.y);
    cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_ROUND);
    return c;
}

/// Sets a shape that is described in words as the current shape. M moves to a point, L draws a straight line,
/// C a curve with two control points, and Z closes the shape. With `isMirrored`, the shape is added once
/// more, mirrored at x = 0.
inline Canvas& setShape(Canvas& c, const std::string& description, bool isMirrored = false) {
    cairo_new_path(c.pen());
    for (int side = 1; side >= (isMirrored ? -1 : 1); side -= 2) {
        std::istringstream words(description);
        for (char step; words >> step;) {
            std::array<Point, 3> p{};
            for (std::size_t i = 0; i < (step == 'C' ? 3 : step != 'Z'); ++i)
                words >> p[i].x >> p[i].y, p[i].x *= side;
            if (!words || std::string_view("MLCZ").find(step) == std::string_view::npos)
                throw std::runtime_error("not a shape: " + description);
            if (step == 'C')
                cairo_curve_to(c.pen(), p[0].x, p[0].y, p[1].x, p[1].y, p[2].x, p[2].y);
            else if (step == 'Z')
                cairo_close_path(c.pen());
            else
                (step == 'M' ? cairo_move_to : cairo_line_to)(c.pen(), p[0].x, p[0].y);
        }
    }
    cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_ROUND);
    return c;
}

/// Like setShape(), but adds the shape once more, mirrored at x = 0.
inline Canvas& setMirroredShape(Canvas& c, const std::string& description) {
    return setShape(c, description, true);
}

/// Returns a gradient from `top` down to `bottom`.
inline Paint gradientBetween(double top, double bottom, std::vector<Colour> colours) {
    return Paint::verticalGradient({0, top, 1, bottom - top}, std::move(colours));
}

}  // namespace painter
