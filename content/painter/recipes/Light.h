// Draws light. Its colours are added to the colours below it, which become brighter.
#pragma once

#include <algorithm>

#include "content/painter/Canvas.h"

namespace painter {

/// Runs `draw`. Everything that it draws is added to the colours below.
template <class Drawing>
void adding(Canvas& canvas, Drawing draw) {
    canvas.save();
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    draw();
    canvas.restore();
}

/// Adds a soft ellipse of light. It is brightest in the middle, where `strength` is its alpha value.
inline void drawGlow(Canvas& canvas, Point at, double wide, double high, Colour colour, double strength) {
    adding(canvas, [&] {
        cairo_translate(canvas.pen(), at.x, at.y);
        cairo_scale(canvas.pen(), 1, high / wide);
        canvas.circle({0, 0}, wide)
            .fill(Paint::outward(
                {0, 0}, wide,
                {colour.faded(strength), colour.faded(strength * 0.55), colour.faded(strength * 0.2),
                 colour.faded(strength * 0.05), colour.faded(0)}));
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
            for (const double part : {colour.blue, colour.green, colour.red, 1.0})
                row[4 * x + channel++] =
                    static_cast<unsigned char>(alpha * (part + (1 - part) * white) * 255 + 0.5);
        }
    cairo_surface_mark_dirty(canvas.surface());
}

}  // namespace painter
