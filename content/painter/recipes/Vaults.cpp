// Pictures for the windows in which players buy gold: backgrounds, heaps of gems and coins, and a treasure
// chest.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws a heap of coins and a few gems, which stands on the lower edge of the box. `size` is the width of a
// coin.
void drawCoinHeap(Canvas& canvas, const Box& box, double size) {
    const Canvas coin = pictureOf("coin", 64, 64, {"gold"}), stone = pictureOf("gemstone", 64, 64, {"red"});
    int count = 0;
    for (double rise = box.height; rise >= 0; rise -= size * 0.36) {
        const double halfWidth = box.width / 2 * std::pow(1 - rise / (box.height + size * 0.2), 0.75);
        for (double x = -halfWidth; x <= halfWidth; x += size * 0.62) {
            const double scatter = std::sin(++count * 12.9898);
            const bool isStone = count % 11 == 3;
            canvas.drawCanvas(isStone ? stone : coin, {box.middleX() + x - size / 2 + scatter * size * 0.16,
                                                       box.bottom() - rise - size * (0.6 + 0.12 * scatter),
                                                       size, isStone ? size : size * (0.72 + 0.2 * scatter)});
        }
    }
}

// Recipe heap SIZE: one to five large gems on a heap of coins. SIZE is from 1 to 5. A larger heap is wider, but
// hardly higher, because the game shows a label above it.
void paintHeap(Canvas& canvas, const Arguments& arguments) {
    const double size = arguments.number(0, 1), w = canvas.width(), h = canvas.height();
    const double heapWidth = w * (0.38 + 0.1 * size), heapHeight = h * (0.17 + 0.02 * size),
                 ground = h * 0.84;
    canvas.circle({w / 2, h * 0.52}, h / 2)
        .fill(
            Paint::radialGradient({w / 2, h * 0.52}, h / 2, {{0xffd060, 0.2 + 0.08 * size}, {0xffd060, 0}}));
    drawCoinHeap(canvas, {(w - heapWidth) / 2, ground - heapHeight, heapWidth, heapHeight}, h * 0.24);
    const Canvas stone = pictureOf("gemstone", 64, 64, {"red"});
    const Point places[]{{0, 0.12}, {-0.24, -0.04}, {0.24, -0.04}, {-0.4, 0}, {0.4, 0}};
    for (int i = int(size) - 1; i >= 0; --i) {
        const double stoneSize = h * (i == 0 ? 0.47 : 0.34);
        canvas.drawCanvas(stone, {w / 2 + places[i].x * heapWidth - stoneSize / 2,
                                  ground - places[i].y * h - stoneSize, stoneSize, stoneSize});
    }
}

// Recipe vault COLOUR X Y: a background with rays of light, and with gold in the lower corners. The rays come
// from the point (X, Y), whose coordinates are shares of the picture's size.
void paintVault(Canvas& canvas, const Arguments& arguments) {
    const Shades colours = shadesOf(arguments.text(0, "red"));
    const double w = canvas.width(), h = canvas.height();
    const Point lightPoint{w * arguments.number(1, 0.5), h * arguments.number(2, 0.3)};
    canvas.box(canvas.box(), 12).saveAndClip();
    canvas.box(canvas.box())
        .fill(Paint::radialGradient(lightPoint, w * 0.8,
                                    {colours.middle, colours.dark, colours.dark.darker(0.7)}));
    canvas.drawRays(lightPoint, 22,
                    Paint::radialGradient(lightPoint, w * 0.7, {{0xffe9a0, 0.3}, {0xffe9a0, 0}}));
    for (int i = 1; i <= 36; ++i) {
        const double size = 3 + i % 4 * 2;
        canvas.star({w * std::fmod(i * 0.618, 1), h * std::fmod(i * i * 0.137, 0.8)}, size, size / 4, 4)
            .fill(Colour(0xfff3c0, 0.55));
    }
    for (const double x : {-0.2 * w, 0.76 * w})
        drawCoinHeap(canvas, {x, h * 0.8, w * 0.44, h * 0.2}, h * 0.075);
    canvas.restore();
}

// Draws a plate of lacquer whose metal corners look like clouds. `edge` is the width of its outline.
void drawLacquerPlate(Canvas& c, const Box& plate, const Shades& lacquer, const Paint& metal, double edge) {
    const double size = plate.height / 200;
    c.box(plate, 10).fill(fromAbove(lacquer)).saveAndClip();
    for (const double right : {0, 1})
        for (const double bottom : {0, 1})
            drawAt(c, {plate.x + right * plate.width, plate.y + bottom * plate.height},
                   {(1 - 2 * right) * size, (1 - 2 * bottom) * size}, [&] {
                       drawShape(c,
                                 "M 0 0 L 76 0 C 80 24 58 26 52 34 C 54 54 34 54 32 52 C 26 60 24 78 0 76 Z",
                                 metal, edge / size);
                   });
    c.restore();
    c.box(plate, 10).stroke(INK, edge);
}

// Draws the upper or the lower half of a round lock.
void drawHalfLock(Canvas& c, bool isUpper, const Paint& metal, double edge) {
    c.box({-100, isUpper ? -100. : 0, 200, 100}).saveAndClip();
    c.circle({0, 0}, 66).fill(metal.spanning({0, -66, 1, 132})).stroke(INK, edge);
    c.circle({0, 0}, 46).stroke(INK.withAlpha(0.5), edge * 0.7);
    c.box({-30, -13, 60, 26}, 8).fill(INK);
    c.restore();
}

// Recipe chest COLOUR closed|open|ajar [LIFT] [edge=WIDTH]: a chest of lacquer. The open one is empty. The
// one that is ajar is full of gold, and LIFT says how high its lid is. `edge` is the width of the outlines.
void paintChest(Canvas& c, const Arguments& words) {
    const Shades lacquer = shadesOf(words.text(0));
    const Paint& metal = words.text(0) == "brown" ? SILVER : GOLDEN;
    const std::string state = words.text(1);
    const double lift = state == "ajar" ? words.number(2) : 0, scale = c.width() / 430.0,
                 edge = words.number("edge", std::min(EDGE, 3.6 / scale));
    drawAt(c, {c.width() / 2.0, c.height() / 2.0}, {scale}, [&] {
        c.oval({-196, 126, 392, 56}).fill(Colour(0x000000, 0.4));
        for (const double side : {-1, 1})
            c.circle({side * 168, 56}, 20).stroke(INK, 14 + 2 * edge).stroke(metal, 14);
        drawHalves(c, "M 0 126 L 172 126 L 172 172 L 112 172 C 112 156 100 150 84 150 L 0 150", metal, edge);
        if (state == "open") {
            drawHalves(c, "M 0 -172 L 164 -172 L 172 -76 L 0 -76", metal, edge);
            drawHalves(c, "M 0 -150 L 142 -150 L 148 -76 L 0 -76",
                       down({lacquer.dark.darker(0.4), lacquer.middle}), edge);
            drawHalves(c, "M 0 -76 L 172 -76 L 162 -14 L 0 -14", down({0x080404, 0x381808}), edge);
        }
        if (state == "ajar") {
            c.box({-160, -60 - lift, 320, 60 + lift}).fill(down({0xff9020, 0xfff6c8})).stroke(INK, edge);
            for (const double x : {-120, -60, 0, 60, 120})
                c.circle({x, -20}, 32).fill(GOLDEN).stroke(INK, edge);
        }
        drawLacquerPlate(c, {-164, -18, 328, 154}, lacquer, metal, edge);
        setMirroredShape(
            c, "M 0 114 L 78 114 C 82 92 108 92 118 90 L 138 90 L 138 26 L 118 26 C 108 24 86 22 82 4 L 60 4")
            .stroke(metal, 7);
        drawAt(c, {0, -18}, {}, [&] { drawHalfLock(c, false, metal, edge); });
        if (state == "open")
            return;
        drawAt(c, {0, -18 - lift}, {}, [&] {
            drawHalves(c, "M 0 -130 L 140 -130 L 182 -76 L 0 -76", down({lacquer.middle, lacquer.light}),
                       edge);
            setMirroredShape(c, "M 0 -112 L 126 -112 L 144 -90 L 0 -90").stroke(metal, 7);
            drawLacquerPlate(c, {-182, -78, 364, 78}, lacquer, metal, edge);
            drawHalfLock(c, true, metal, edge);
        });
    });
}

}  // namespace

void addVaults(Recipes& recipes) {
    recipes.insert({{"vault", paintVault}, {"heap", paintHeap}, {"chest", paintChest}});
}

}  // namespace painter
