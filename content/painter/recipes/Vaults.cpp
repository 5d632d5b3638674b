// Pictures for the windows in which players buy gold: backgrounds, heaps of gems and coins, and a treasure
// chest.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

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

// Recipe heap SIZE: one to three large gems on a heap of coins. SIZE is from 1 to 5.
void paintHeap(Canvas& canvas, const Arguments& arguments) {
    const double size = arguments.number(0, 1), w = canvas.width(), h = canvas.height();
    const double heapWidth = w * (0.4 + 0.08 * size), heapHeight = h * (0.12 + 0.07 * size),
                 ground = h * 0.84;
    canvas.circle({w / 2, h * 0.52}, h / 2)
        .fill(
            Paint::radialGradient({w / 2, h * 0.52}, h / 2, {{0xffd060, 0.2 + 0.08 * size}, {0xffd060, 0}}));
    drawCoinHeap(canvas, {(w - heapWidth) / 2, ground - heapHeight, heapWidth, heapHeight}, h * 0.24);
    const Canvas stone = pictureOf("gemstone", 64, 64, {"red"});
    for (const double side : {-1.0, 1.0, 0.0}) {
        if (side != 0 && size < 3 + side)
            continue;
        const double stoneSize = h * (side == 0 ? 0.4 + 0.03 * size : 0.34);
        const double bottom = ground - (side == 0 ? heapHeight * 0.55 : -h * 0.04);
        canvas.drawCanvas(stone, {w / 2 + side * heapWidth * 0.36 - stoneSize / 2, bottom - stoneSize,
                                  stoneSize, stoneSize});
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

// Draws the body or the lid of a chest, with two vertical gold bands.
void drawWithGoldBands(Canvas& canvas, const Box& box, double radius, const std::vector<Colour>& wood) {
    canvas.box(box, radius).fill(down(wood)).saveAndClip();
    for (const double share : {0.14, 0.75})
        canvas.box({box.x + box.width * share, box.y, box.width * 0.11, box.height})
            .fill(Paint::verticalGradient(box, GOLD));
    canvas.restore();
    drawRim(canvas, box, radius, box.width * 0.045, GOLD);
}

// Recipe coffer closed|open: a red treasure chest. The open chest is empty.
void paintCoffer(Canvas& canvas, const Arguments& arguments) {
    const bool isOpen = arguments.text(0) == "open";
    const Shades red = shadesOf("red");
    const double scale = canvas.width() / 100.0;
    const Box body{12 * scale, 50 * scale, 76 * scale, 38 * scale};
    canvas.oval({4 * scale, 80 * scale, 92 * scale, 14 * scale}).fill(Colour(0x000000, 0.4));
    if (isOpen) {
        const Box lid{15 * scale, 8 * scale, 70 * scale, 35 * scale};
        canvas.box(lid, 10 * scale).fill(down({red.dark, red.dark.darker(0.6)}));
        drawRim(canvas, lid, 10 * scale, 3.4 * scale, GOLD);
        canvas
            .polygon({{18 * scale, 41 * scale},
                      {82 * scale, 41 * scale},
                      {87 * scale, 52 * scale},
                      {13 * scale, 52 * scale}})
            .fill(Colour(0x1c0c04))
            .stroke(GOLD[1], 2 * scale);
    } else {
        drawWithGoldBands(canvas, {10 * scale, 20 * scale, 80 * scale, 42 * scale}, 15 * scale,
                          {red.light, red.middle, red.dark});
    }
    drawWithGoldBands(canvas, body, 4 * scale, {red.middle, red.dark});
    const Box lock{42 * scale, (isOpen ? 52 : 44) * scale, 16 * scale, 19 * scale};
    canvas.box(lock, 4 * scale).fill(down(GOLD)).stroke(Colour(0x1c0c04), scale);
    canvas.circle({lock.middleX(), lock.middleY()}, 2.6 * scale).fill(Colour(0x1c0c04));
}

}  // namespace

void addVaults(Recipes& recipes) {
    recipes.insert({{"vault", paintVault}, {"heap", paintHeap}, {"coffer", paintCoffer}});
}

}  // namespace painter
