// Helpers for the drawings of things. They give all things the same dark lines and the same materials.
#pragma once

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/things/Things.h"

namespace painter {

/// The whole picture of a thing.
constexpr Box SHEET{-200, -200, 400, 400};
/// The widths of the dark lines around a thing and around its parts.
constexpr double EDGE = 11, LINE = 8;

inline Paint fromAbove(const Shades& colours) {
    return down({colours.light, colours.middle, colours.dark});
}
inline Paint fromLeft(const Shades& colours) {
    return across({colours.light, colours.middle, colours.dark});
}
/// Returns a paint for a ball. The light falls on `light`.
inline Paint roundPaint(Point light, double radius, const Shades& colours) {
    return Paint::radialGradient(light, radius,
                                 {colours.light, colours.middle, colours.middle.darker(0.3), colours.dark});
}

inline const Shades YELLOW{0xfff6bc, 0xffcb48, 0xbe7814}, RED{0xff8a60, 0xe83c26, 0xa41c14},
    GREEN{0xdcffec, 0x5cd0a0, 0x187860}, TIMBER{0xf0b878, 0xb07040, 0x6c3e20};

/// Materials that the light hits from above.
inline const Paint GOLDEN = fromAbove(YELLOW), SILVER = down({0xffffff, 0xc4d0e0, 0x74839c, 0xdce6f4}),
                   COPPER = down({0xffd0a0, 0xd07c40, 0x8a4420, 0xe09858}), JADE = fromAbove(GREEN),
                   IRON = down({0xe4ecf8, 0x94a4c0, 0x4c5a78}), LACQUER = fromAbove(RED),
                   WOOD = fromAbove(TIMBER), PAPER = down({0xfffcf0, 0xf4dfae}),
                   WHITE = down({0xffffff, 0xf0f0fa, 0xb4bcd8}), LEAF = down({0xb8e870, 0x58a840, 0x24703c});
/// The same for things that are round, such as sticks and pots.
inline const Paint ROUND_GOLD = across({0xb87818, 0xfff2b0, 0xe0a030, 0x8c5410}),
                   ROUND_LACQUER = across({0xc02a1c, 0xff7450, 0xa41c14}), ROUND_WOOD = fromLeft(TIMBER),
                   ROUND_BAMBOO = across({0xc89c54, 0xffeeb4, 0xdcb468}),
                   ROUND_STONE = across({0xf6efe0, 0xc4b498, 0x83705a});

/// Draws a shape with a dark line around it. setShape() explains the description.
void drawShape(Canvas& c, const char* shape, const Paint& paint, double line = EDGE);
/// Draws such a shape together with its mirror image.
void drawHalves(Canvas& c, const char* shape, const Paint& paint, double line = EDGE);
/// Draws a red cord, or a line of another colour.
void drawCord(Canvas& c, const char* curve, unsigned colour = 0xe83c28, double width = 13);
/// Draws a tassel that hangs down from `top`. Its length is 100 times `size`.
void drawTassel(Canvas& c, Point top, double size, const Paint& silk = LACQUER);
/// Draws a flower of metal.
void drawRosette(Canvas& c, Point middle, double radius, int petals, const Paint& metal = GOLDEN);
/// Draws a pearl, or a gem of another colour.
void drawBead(Canvas& c, Point middle, double radius, const char* colour);
/// Draws a Chinese sign as if it was written with a brush.
void drawSign(Canvas& c, const char* sign, Point middle, double size, const Paint& paint, double outline = 0);
/// Draws a square red seal.
void drawSeal(Canvas& c, Point middle, double size = 1);
/// Draws a band of silk that is tied to a bow.
void drawBow(Canvas& c, Point knot, const Shades& silk);

}  // namespace painter
