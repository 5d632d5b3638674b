// Pictures for the windows in which players buy gold: backgrounds, heaps of gems and coins, and a treasure
// chest.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

// Returns a small picture that another recipe paints.
Canvas small(const char* recipe, const char* kind) {
    Canvas thing(64, 64);
    allRecipes().at(recipe)(thing, Arguments({kind}));
    return thing;
}

// Draws a heap of coins and a few gems, which stands on the lower edge of the box. `size` is the width of a
// coin.
void drawMound(Canvas& canvas, const Box& box, double size) {
    const Canvas coin = small("coin", "gold"), stone = small("gemstone", "red");
    int count = 0;
    for (double rise = box.height; rise >= 0; rise -= size * 0.36) {
        const double half = box.width / 2 * std::pow(1 - rise / (box.height + size * 0.2), 0.75);
        for (double x = -half; x <= half; x += size * 0.62) {
            const double scatter = std::sin(++count * 12.9898);
            const bool isStone = count % 11 == 3;
            canvas.picture(isStone ? stone : coin, {box.middleX() + x - size / 2 + scatter * size * 0.16,
                                                    box.bottom() - rise - size * (0.6 + 0.12 * scatter), size,
                                                    isStone ? size : size * (0.72 + 0.2 * scatter)});
        }
    }
}

// Recipe heap SIZE: one to three large gems on a heap of coins. SIZE is from 1 to 5.
void paintHeap(Canvas& canvas, const Arguments& arguments) {
    const double size = arguments.number(std::size_t(0), 1), w = canvas.width(), h = canvas.height();
    const double wide = w * (0.4 + 0.08 * size), high = h * (0.12 + 0.07 * size), foot = h * 0.84;
    canvas.circle({w / 2, h * 0.52}, h / 2)
        .fill(Paint::outward({w / 2, h * 0.52}, h / 2, {{0xffd060, 0.2 + 0.08 * size}, {0xffd060, 0}}));
    drawMound(canvas, {(w - wide) / 2, foot - high, wide, high}, h * 0.24);
    const Canvas stone = small("gemstone", "red");
    for (const double side : {-1.0, 1.0, 0.0}) {
        if (side != 0 && size < 3 + side)
            continue;
        const double large = h * (side == 0 ? 0.4 + 0.03 * size : 0.34);
        const double bottom = foot - (side == 0 ? high * 0.55 : -h * 0.04);
        canvas.picture(stone, {w / 2 + side * wide * 0.36 - large / 2, bottom - large, large, large});
    }
}

// Recipe vault COLOUR X Y: a background with rays of light, and with gold in the lower corners. The rays come
// from the point (X, Y), whose coordinates are shares of the picture's size.
void paintVault(Canvas& canvas, const Arguments& arguments) {
    const Gem colours = gem(arguments.text(std::size_t(0), "red"));
    const double w = canvas.width(), h = canvas.height();
    const Point source{w * arguments.number(1, 0.5), h * arguments.number(2, 0.3)};
    canvas.box(canvas.box(), 12).saveInside();
    canvas.box(canvas.box())
        .fill(Paint::outward(source, w * 0.8, {colours.body, colours.deep, colours.deep.darker(0.7)}));
    canvas.rays(source, 22, Paint::outward(source, w * 0.7, {{0xffe9a0, 0.3}, {0xffe9a0, 0}}));
    for (int i = 1; i <= 36; ++i) {
        const double size = 3 + i % 4 * 2;
        canvas.star({w * std::fmod(i * 0.618, 1), h * std::fmod(i * i * 0.137, 0.8)}, size, size / 4, 4)
            .fill(Colour(0xfff3c0, 0.55));
    }
    for (const double x : {-0.2 * w, 0.76 * w})
        drawMound(canvas, {x, h * 0.8, w * 0.44, h * 0.2}, h * 0.075);
    canvas.restore();
}

// Draws the body or the lid of a chest, with two vertical gold bands.
void drawBanded(Canvas& canvas, const Box& box, double radius, const std::vector<Colour>& wood) {
    canvas.box(box, radius).fill(Paint::down(box, wood)).saveInside();
    for (const double share : {0.14, 0.75})
        canvas.box({box.x + box.width * share, box.y, box.width * 0.11, box.height})
            .fill(Paint::down(box, GOLD));
    canvas.restore();
    drawRim(canvas, box, radius, box.width * 0.045, GOLD);
}

// Recipe coffer closed|open: a red treasure chest. The open chest is empty.
void paintCoffer(Canvas& canvas, const Arguments& arguments) {
    const bool isOpen = arguments.text(std::size_t(0)) == "open";
    const Gem red = gem("red");
    const double u = canvas.width() / 100.0;
    const Box body{12 * u, 50 * u, 76 * u, 38 * u};
    canvas.oval({4 * u, 80 * u, 92 * u, 14 * u}).fill(Colour(0x000000, 0.4));
    if (isOpen) {
        const Box lid{15 * u, 8 * u, 70 * u, 35 * u};
        canvas.box(lid, 10 * u).fill(Paint::down(lid, {red.deep, red.deep.darker(0.6)}));
        drawRim(canvas, lid, 10 * u, 3.4 * u, GOLD);
        canvas.polygon({{18 * u, 41 * u}, {82 * u, 41 * u}, {87 * u, 52 * u}, {13 * u, 52 * u}})
            .fill(Colour(0x1c0c04))
            .line(GOLD[1], 2 * u);
    } else {
        drawBanded(canvas, {10 * u, 20 * u, 80 * u, 42 * u}, 15 * u, {red.light, red.body, red.deep});
    }
    drawBanded(canvas, body, 4 * u, {red.body, red.deep});
    const Box lock{42 * u, (isOpen ? 52 : 44) * u, 16 * u, 19 * u};
    canvas.box(lock, 4 * u).fill(Paint::down(lock, GOLD)).line(Colour(0x1c0c04), u);
    canvas.circle({lock.middleX(), lock.middleY()}, 2.6 * u).fill(Colour(0x1c0c04));
}

}  // namespace

void addVaults(Recipes& recipes) {
    recipes.insert({{"vault", paintVault}, {"heap", paintHeap}, {"coffer", paintCoffer}});
}

}  // namespace painter
