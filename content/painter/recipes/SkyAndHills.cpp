/*
 * Paints a landscape in layers, from back to front. weather() supplies a set of colours: drawSky()
 * takes the whole set, the other functions take single colours. drawSky() covers the whole
 * picture, so it must come first. drawHills() fills everything below its outline, so farther hills
 * must be drawn before nearer ones. The hills make their own random numbers from a seed, but the
 * meadow uses the caller's Dice, so a change in its number of draws also changes whatever uses
 * these dice later.
 */
#include "content/painter/recipes/SkyAndHills.h"

#include <cmath>
#include <map>

#include "content/painter/Catalogue.h"

namespace painter {

const Weather& weather(const std::string& name) {
    static const std::map<std::string, Weather> WEATHERS{
        {"dusk",
         {{0x243a73, 0x5a5aa0, 0xd98aa0, 0xffcf9a, 0xffe9c0},
          0xffdca0,
          0x7d7ab0,
          0x4f6a8a,
          0x5f8f4a,
          0xe6cf9a}},
        {"day", {{0x2f78c8, 0x6fb4ea, 0xbfe4fa, 0xeaf7ff}, 0xffffff, 0x8fb8d9, 0x5f93a8, 0x6fae4c, 0xe9d6a6}},
        {"night",
         {{0x080c26, 0x15204f, 0x35407f, 0x6a5a90}, 0xe6ecff, 0x2a3058, 0x1d2748, 0x24403a, 0x6a6a78}},
    };
    return lookUp(WEATHERS, name);
}

void drawHills(Canvas& canvas, double level, double height, Colour colour, unsigned seed) {
    Dice dice(seed);
    double w = canvas.width();
    // The outline begins and ends 80 pixels outside of the picture, so the bends at its corners
    // stay out of sight. Between them lie peaks at random distances: with a level of 300 and a
    // height of 100, their y is from 200 to 290.
    std::vector<Point> points{{-80, canvas.height() + 80.0}, {-80, level}};
    for (double x = 0; x < w + 80; x += dice.between(60, 130))
        points.push_back({x, level - height * dice.between(0.1, 1)});
    points.push_back({w + 80, level});
    points.push_back({w + 80, canvas.height() + 80.0});
    canvas.smoothShape(points).fill(Paint::verticalGradient(
        {0, level - height, 1, height * 2.2}, {colour.lighter(0.1), colour, colour.lighter(0.35)}));
}

void drawCloud(Canvas& canvas, Point middle, double size, double alpha) {
    const Box bounds{middle.x - size, middle.y - size * 0.34, 2 * size, size * 0.54};
    // The group keeps the mask below from erasing the sky. It also lets alpha apply once to the
    // finished cloud, so the overlapping puffs do not show through each other.
    cairo_push_group(canvas.pen());
    for (const auto& [x, y, r] : {std::tuple{-0.55, 0.08, 0.2},
                                  {-0.28, -0.06, 0.28},
                                  {0.05, -0.14, 0.34},
                                  {0.36, 0.0, 0.26},
                                  {0.6, 0.1, 0.17},
                                  {0.0, 0.1, 0.3}}) {
        const Point puff{middle.x + x * size, middle.y + y * size * 0.6};
        canvas.oval({puff.x - r * size, puff.y - r * size * 0.55, 2 * r * size, 1.1 * r * size})
            .fill(Paint::radialGradient({puff.x - r * size * 0.2, puff.y - r * size * 0.4}, r * size * 1.3,
                                        {0xffffff, 0xffffff, 0xece4f4}));
    }
    // The lower edge fades away.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_DEST_IN);
    // This operator also clears what is outside the box. For a size of 100 the box ends 20 below
    // the middle, while the lowest puff reaches 22.5. Popping the group restores the old operator.
    canvas.box(bounds).fill(down({0xffffff, 0xffffff, 0xffffff, {0xffffff, 0.1}}));
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint_with_alpha(canvas.pen(), alpha);
}

void drawSky(Canvas& canvas, const Weather& weather, double horizon, Point sun) {
    canvas.box(canvas.box()).fill(Paint::verticalGradient({0, 0, 1, horizon * 1.1}, weather.sky));
    // The sunlight makes the colours of the sky brighter instead of covering them.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_SCREEN);
    // Black changes nothing with the screen operator, so the glow ends without an edge. The
    // operator must be set back afterwards, or the sun and later shapes would be blended too.
    Colour glow = weather.light.darker(0.3), dim = weather.light.darker(0.75);
    canvas.box(canvas.box()).fill(Paint::radialGradient(sun, canvas.width() * 0.34, {glow, dim, 0x000000}));
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
    canvas.circle(sun, canvas.width() * 0.032).fill(weather.light.lighter(0.5));
}

void drawMeadow(Canvas& canvas, double level, const Colour& colour, Dice& dice) {
    double w = canvas.width(), h = canvas.height();
    Box meadow{0, level, w, h - level};
    canvas.box(meadow).fill(down({colour.lighter(0.14), colour, colour.darker(0.35)}));
    // The patches grow from far to near: for a width of 1000, their radius rises from 50 to 168.
    // The scaling flattens the circle and its gradient together.
    for (int i = 0; i < 60; ++i) {
        const Point middle{w * dice.between(0, 1), level + meadow.height * (i + 1) / 60};
        const double size = w * (0.05 + 0.12 * i / 60);
        const Colour patch = i % 2 ? colour.lighter(0.3) : colour.darker(0.5);
        canvas.save();
        cairo_translate(canvas.pen(), middle.x, middle.y);
        cairo_scale(canvas.pen(), 1, 0.16);
        canvas.circle({0, 0}, size)
            .fill(Paint::radialGradient({0, 0}, size,
                                        {patch.withAlpha(0.34), patch.withAlpha(0.2), patch.withAlpha(0)}));
        canvas.restore();
    }
    // Tufts of grass, and a flower here and there
    for (int i = 0; i < 700; ++i) {
        // Depth runs from 0 at `level` to almost 1 at the lower edge. Larger, nearer tufts are
        // drawn later and so cover the farther ones.
        const double depth = i / 700.0, size = h * (0.005 + 0.013 * depth);
        const Point foot{w * dice.between(0, 1), level + meadow.height * depth + size};
        const Colour blade = i % 3 ? colour.darker(0.4) : colour.lighter(0.35);
        for (const double lean : {-0.6, 0.0, 0.6})
            canvas
                .polygon({{foot.x + size * (lean * 0.4 - 0.13), foot.y},
                          {foot.x + size * lean, foot.y - size * (1.3 - std::abs(lean) * 0.6)},
                          {foot.x + size * (lean * 0.4 + 0.13), foot.y}})
                .fill(blade.withAlpha(0.6));
        if (i % 19 == 0)
            canvas.circle({foot.x, foot.y - size * 1.3}, size * 0.3)
                .fill(colour.lighter(0.75).withAlpha(0.9));
    }
}

}  // namespace painter
