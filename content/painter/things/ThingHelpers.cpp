/*
 * Draws the outlined shapes and small ornaments that the pictures have in common. The helpers
 * paint straight onto the canvas they are given and keep nothing between calls, so the order of
 * calls decides what lies on top. Most fill a shape and then ink its edge, and the tassel and the
 * bow are themselves built from mirrored halves. Ornaments with a size or a knot are drawn around
 * their own origin and placed by drawAt.
 */
#include "content/painter/things/ThingHelpers.h"

namespace painter {

void drawShape(Canvas& c, const char* shape, const Paint& paint, double line) {
    setShape(c, shape).fill(paint).stroke(INK, line);
}

void drawHalves(Canvas& c, const char* shape, const Paint& paint, double line) {
    setMirroredShape(c, shape).fill(paint).stroke(INK, line);
}

void drawCord(Canvas& c, const char* curve, unsigned colour, double width) {
    setShape(c, curve).stroke(INK, width + 2 * LINE).stroke(colour, width);
}

void drawTassel(Canvas& c, Point top, double size, const Paint& silk) {
    drawAt(c, top, {size}, [&] {
        drawHalves(c, "M 0 20 L 12 20 C 16 56 24 76 38 100 L 14 92 L 0 102", silk, LINE);
        setMirroredShape(c, "M 4 40 L 8 78").stroke(INK.withAlpha(0.5), 5);
        c.circle({0, 14}, 17).fill(GOLDEN).stroke(INK, LINE);
    });
}

void drawRosette(Canvas& c, Point middle, double radius, int petals, const Paint& metal) {
    // The petals touch the outer radius exactly. With radius 60 and 8 petals, their middles lie 60
    // / 1.5 = 40 out and each has a radius of 20.
    const double distance = radius / (1 + 4.0 / petals), petalRadius = radius - distance;
    // The gradient spans the whole rosette, so that it doesn't start anew in each petal.
    const Paint gold = metal.spanning({0, middle.y - radius, 1, 2 * radius});
    // The first round lays larger discs of ink and the second covers them with gold, which leaves
    // ink only around the outside.
    for (const double edge : {EDGE, 0.0})
        for (int i = 0; i < petals; ++i) {
            const double angle = i * FULL_CIRCLE / petals;
            c.circle({middle.x + std::sin(angle) * distance, middle.y - std::cos(angle) * distance},
                     petalRadius + edge)
                .fill(edge > 0 ? INK : gold);
        }
}

void drawBead(Canvas& c, Point middle, double radius, const char* colour) {
    c.circle(middle, radius)
        .fill(roundPaint({middle.x - radius * 0.3, middle.y - radius * 0.4}, radius * 1.7, shadesOf(colour)))
        .stroke(INK, LINE);
    c.circle({middle.x - radius * 0.3, middle.y - radius * 0.35}, radius * 0.26).fill(0xffffff);
}

void drawSign(Canvas& c, const char* sign, Point middle, double size, const Paint& paint, double outline) {
    c.drawText(sign, middle, {size, paint, INK, outline, "Noto Serif CJK SC"});
}

void drawSeal(Canvas& c, Point middle, double size) {
    drawAt(c, middle, {size}, [&] {
        c.box({-50, -50, 100, 100}, 14).fill(0xdc3a24).stroke(INK, LINE);
        c.box({-29, -29, 58, 58}, 4).stroke(0xfff0d0, 11);
        c.box({-8, -8, 16, 16}).fill(0xfff0d0);
    });
}

void drawBow(Canvas& c, Point knot, const Shades& silk) {
    drawAt(c, knot, {}, [&] {
        drawHalves(c, "M 0 0 L 60 70 L 76 34 L 110 40 C 90 10 50 -10 0 -10 Z", silk.dark, LINE);
        drawHalves(c, "M 0 4 C 20 -50 90 -90 124 -58 C 146 -20 90 26 0 14 Z", fromAbove(silk));
        c.circle({0, 0}, 26).fill(down({silk.light, silk.middle})).stroke(INK, EDGE);
    });
}

}  // namespace painter
