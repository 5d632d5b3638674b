// Helpers for the large pictures of places: random patterns, light that is computed for each pixel, round
// corners, and emoji with their shadows.
#pragma once

#include <algorithm>
#include <cmath>

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Style.h"

namespace painter {

// Returns a random number from 0 to 1. The same arguments always give the same number.
inline double randomAt(int x, int y, unsigned seed) {
    unsigned hash = unsigned(x) * 374761393u + unsigned(y) * 668265263u + seed * 2246822519u;
    hash = (hash ^ (hash >> 13)) * 1274126177u;
    return double((hash ^ (hash >> 16)) & 0xffff) / 65535;
}

/// Returns a value from 0 to 1 that changes smoothly from place to place, like the density of fog. The same
/// arguments always give the same value.
inline double smoothNoise(double x, double y, unsigned seed) {
    double sum = 0, weight = 0.53;
    for (int octave = 0; octave < 4; ++octave, weight /= 2, x *= 2, y *= 2) {
        int left = int(std::floor(x)), top = int(std::floor(y));
        double u = x - left, v = y - top;
        u *= u * (3 - 2 * u), v *= v * (3 - 2 * v);
        auto cornerValue = [&](int right, int down) {
            return randomAt(left + right, top + down, seed + unsigned(octave));
        };
        sum += weight * ((cornerValue(0, 0) * (1 - u) + cornerValue(1, 0) * u) * (1 - v) +
                         (cornerValue(0, 1) * (1 - u) + cornerValue(1, 1) * u) * v);
    }
    return sum;
}

/// Returns the distances from a place to the nearest and the second nearest of many random points. Where they
/// are equal, lines form a net, like the cracks in dry soil. There is one point in each square of a grid, and
/// the points repeat after `period` squares in each direction.
inline std::pair<double, double> distancesToPoints(double x, double y, unsigned seed, int period = 64) {
    double nearest = 9, second = 9;
    const int left = int(std::floor(x)), top = int(std::floor(y));
    auto wrapIndex = [&](int i) { return (i % period + period) % period; };
    for (int i = left - 1; i <= left + 1; ++i)
        for (int j = top - 1; j <= top + 1; ++j) {
            const double distance =
                std::hypot(i + 0.1 + 0.8 * randomAt(wrapIndex(i), wrapIndex(j), seed) - x,
                           j + 0.1 + 0.8 * randomAt(wrapIndex(i), wrapIndex(j), seed + 9) - y);
            if (distance < nearest)
                second = nearest, nearest = distance;
            else
                second = std::min(second, distance);
        }
    return {nearest, second};
}

// Adds light of one colour to a box of the picture. `strengthAt(x, y)` returns the strength for a pixel of
// the picture. At 1 the light has its full colour; above 1 it becomes white.
template <class Light>
void addLightByPixel(Canvas& c, const Box& box, Colour colour, const Light& strengthAt) {
    Canvas layer(int(box.width), int(box.height));
    fillWithLight(layer, colour, 1, [&](int x, int y) { return strengthAt(box.x + x, box.y + y); });
    drawAsLight(c, [&] { c.drawCanvas(layer, box); });
}

/// Makes everything outside of a box with round corners transparent.
inline void cutOut(Canvas& c, const Box& box, double radius) {
    Canvas mask(c.width(), c.height());
    mask.box(box, radius).fill(0xffffff);
    cairo_save(c.pen());
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    cairo_set_source_surface(c.pen(), mask.surface(), 0, 0);
    cairo_paint(c.pen());
    cairo_restore(c.pen());
}

/// Makes the corners of a picture round. Pictures that fill a window need this, because the window's frame has
/// metal plates there. With `keepsTop`, only the lower corners change.
inline void roundCorners(Canvas& c, bool keepsTop = false) {
    Box box = c.box();
    if (keepsTop)
        box.y -= 40, box.height += 40;
    cutOut(c, box, 32);
}

/// Gives the picture of a room the same gold frame as the panel that stands beside it in the window.
inline void drawRoomFrame(Canvas& c) {
    cutOut(c, c.box().inset(1), 13);
    drawRim(c, c.box().inset(1), 13, 3, GOLD);
}

/// Draws the eight groups of three bars that stand for heaven, earth and the forces between them, in a circle
/// around (0, 0). `radius` is the distance to their inner bars.
inline void drawTrigrams(Canvas& c, double radius, const Paint& paint) {
    // One digit for each bar, from the inner one to the outer one. 0 is a bar with a gap in its middle.
    double degrees = 0;
    for (const std::string_view bars : {"111", "011", "010", "001", "000", "100", "101", "110"}) {
        drawAt(c, {0, 0}, {.degrees = degrees}, [&] {
            const double half = radius * 0.16, thickness = radius * 0.05;
            for (std::size_t bar = 0; bar < 3; ++bar)
                for (const double left : {-half, half * 0.2})
                    c.box({left, -radius - (double(bar) * 1.8 + 1) * thickness,
                           half * (bars[bar] == '1' ? 1.2 : 0.8), thickness})
                        .fill(paint);
        });
        degrees += 45;
    }
}

/// Draws a lantern of this height, and the light of its candle.
inline void drawBurningLantern(Canvas& c, Point middle, double height) {
    drawGlow(c, middle, height * 1.4, height * 1.4, 0xff8a30, 0.45);
    c.drawEmoji("🏮", middle, height);
}

/// Draws the flat shadow below something that stands on the ground. `size` is about the width of the shadow.
inline void drawContactShadow(Canvas& c, Point feet, double size, double alpha) {
    const double radius = size * 0.47;
    drawAt(c, {feet.x, feet.y - 2}, {1, 0.27}, [&] {
        c.circle({0, 0}, radius)
            .fill(Paint::radialGradient({0, 0}, radius,
                                        {{0x06020a, alpha}, {0x06020a, alpha * 0.8}, {0x06020a, 0}}));
    });
}

}  // namespace painter
