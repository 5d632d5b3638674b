// Light that is added to what lies below it.
#pragma once

#include "content/painter/Canvas.h"

namespace painter {

template <class Drawing>
void adding(Canvas& canvas, Drawing draw) {
    canvas.save();
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    draw();
    canvas.restore();
}

/// A soft ellipse, brightest in its middle.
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

}  // namespace painter
