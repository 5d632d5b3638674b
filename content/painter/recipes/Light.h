// Draws light. Its colours are added to the colours below it, which become brighter.
#pragma once

#include <algorithm>

#include "content/painter/Canvas.h"

namespace painter {

/// Runs `draw`. Everything that it draws is added to the colours below.
template <class Drawing>
void drawAsLight(Canvas& canvas, Drawing draw) {
    canvas.save();
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    draw();
    canvas.restore();
}

/// Adds a soft ellipse of light. It is brightest in the middle, where `strength` is its alpha value.
inline void drawGlow(Canvas& canvas, Point middle, double radiusX, double radiusY, Colour colour,
                     double strength) {
    drawAsLight(canvas, [&] {
        cairo_translate(canvas.pen(), middle.x, middle.y);
        cairo_scale(canvas.pen(), 1, radiusY / radiusX);
        canvas.circle({0, 0}, radiusX)
            .fill(Paint::radialGradient(
                {0, 0}, radiusX,
                {colour.withAlpha(strength), colour.withAlpha(strength * 0.55),
                 colour.withAlpha(strength * 0.2), colour.withAlpha(strength * 0.05), colour.withAlpha(0)}));
    });
}

/// Fills a canvas with light of one colour. `strengthAt(x, y)` returns the strength for a pixel: from 0 to 1
/// the light becomes less transparent, and above `whiteFrom` its colour becomes white.
template <class Strength>
void fillWithLight(Canvas& canvas, Colour colour, double whiteFrom, const Strength& strengthAt) {
    cairo_surface_flush(canvas.surface());
    unsigned char* row = cairo_image_surface_get_data(canvas.surface());
    for (int y = 0; y < canvas.height(); ++y, row += cairo_image_surface_get_stride(canvas.surface()))
        for (int x = 0; x < canvas.width(); ++x) {
            const double strength = std::max(0.0, double(strengthAt(x, y)));
            const double alpha = std::min(1.0, strength), white = std::clamp(strength - whiteFrom, 0.0, 1.0);
            int channel = 0;
            for (const double component : {colour.blue, colour.green, colour.red, 1.0})
                row[4 * x + channel++] =
                    static_cast<unsigned char>(alpha * (component + (1 - component) * white) * 255 + 0.5);
        }
    cairo_surface_mark_dirty(canvas.surface());
}

}  // namespace painter
