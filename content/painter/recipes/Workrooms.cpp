// Backgrounds for the windows in which the player equips his general and changes cards, and two pictures for
// improved equipment and empty lists.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Draws a chest that is full of coins.
void drawChest(Canvas& canvas, const Box& box) {
    double lidHeight = box.height * 0.52;
    canvas.oval({box.x - 4, box.bottom() - 7, box.width + 8, 14}).fill({{0x08040a, 0.55}});
    Box inside{box.x, box.y - lidHeight * 0.55, box.width, lidHeight * 1.9};
    canvas.box(inside, lidHeight * 0.6).fill(down({0x7a4a24, 0x3a1e0e}));
    canvas.stroke(0x1a0c08, 2.4);
    canvas.box(inside.inset(3), lidHeight * 0.5).stroke(Paint::verticalGradient(inside, GOLD), 3);
    for (int i = 0; i < 9; ++i) {
        Point coin{box.x + box.width * (0.12 + 0.095 * i),
                   box.y + lidHeight * 0.62 - 5 * std::sin(i * 0.4) - i % 2 * 5};
        canvas.circle(coin, box.width * 0.09)
            .fill(Paint::radialGradient({coin.x - 2, coin.y - 2}, box.width * 0.1,
                                        {0xfff6c8, 0xf0bc40, 0xa06a18}));
        canvas.stroke({{0x3a1c08, 0.9}}, 1.2);
    }
    Box front{box.x, box.y + lidHeight * 0.7, box.width, box.height - lidHeight * 0.7};
    canvas.box(front, 4).fill(down({0xa8662e, 0x7a441c, 0x4a2810}));
    canvas.stroke(0x1a0c08, 2.4);
    for (double x : {0.04, 0.80})
        canvas.box({front.x + front.width * x, front.y, front.width * 0.16, front.height}, 2)
            .fill(Paint::verticalGradient(front, GOLD));
    canvas.box({front.x, front.y, front.width, 5}, 2).fill(down(GOLD));
    canvas.box({front.middleX() - 6, front.y - 1, 12, 14}, 3).fill(Paint::verticalGradient(front, GOLD));
    canvas.stroke(0x1a0c08, 1.4);
}

// Draws dark curtains on both sides, where the game shows the slots for equipment, and cloth at the top.
void drawCurtains(Canvas& canvas) {
    double w = canvas.width(), h = canvas.height(), middle = w / 2;
    for (double side : {-1.0, 1.0})
        for (int i = 0; i < 8; ++i) {
            double x = middle + side * (w * 0.5 - i * w * 0.045);
            Box fold{std::min(x, x - side * w * 0.06), 0, w * 0.06, h * 0.9};
            canvas.box(fold).fill(across({0x3c0d16, 0x7a1c26, 0x4c1019, 0x2a0810}));
        }
    for (int i = -1; i < 6; ++i) {
        Box curtain{(i + (i % 2 ? 0.12 : 0)) * w / 5.2, -h * 0.06, w / 4.2, h * 0.125};
        canvas.oval(curtain).fill(
            Paint::verticalGradient({0, 0, 1, curtain.bottom()}, {0x5c131c, 0x98262e, 0x6a1620}));
        canvas.stroke(Paint(0xd9a441), 4);
        canvas.stroke({{0x1a0c08, 0.8}}, 1);
    }
}

// Draws the bright niche behind the general.
void drawNiche(Canvas& canvas, double floor) {
    double w = canvas.width(), h = canvas.height(), middle = w / 2;
    double halfWidth = w * 0.27, top = h * 0.07;
    auto setNicheShape = [&](double margin) {
        cairo_t* pen = canvas.pen();
        cairo_new_path(pen);
        cairo_arc(pen, middle, top + halfWidth, halfWidth + margin, FULL_CIRCLE / 2, FULL_CIRCLE);
        cairo_line_to(pen, middle + halfWidth + margin, floor);
        cairo_line_to(pen, middle - halfWidth - margin, floor);
        cairo_close_path(pen);
    };
    setNicheShape(17);
    canvas.fill(0x120810);
    setNicheShape(14);
    canvas.fill(
        Paint::horizontalGradient({middle - halfWidth - 14, 0, 2 * halfWidth + 28, 1},
                                  {0x6a4420, 0xf3d488, 0xb07a30, 0x8a5a1e, 0xb07a30, 0xf3d488, 0x6a4420}));
    setNicheShape(2);
    canvas.fill(0x120810);
    setNicheShape(0);
    canvas.fill(Paint::radialGradient({middle, h * 0.34}, h * 0.52,
                                      {0xc4dcff, 0x7f96e6, 0x4c4aa6, 0x2a2266, 0x18123c}));
    setNicheShape(0);
    canvas.saveAndClip();
    canvas.drawRays({middle, h * 0.02}, 22, Colour(0xffffff, 0.09));
    for (int i = 0; i < 26; ++i) {
        double x = middle + halfWidth * std::sin(i * 12.9) * 0.95,
               y = top + (floor - top) * (0.5 + 0.5 * std::sin(i * 7.7));
        canvas.star({x, y}, 2.0 + i % 3 * 1.6, 0.7, 4).fill({{0xffffff, 0.3 + 0.15 * (i % 3)}});
    }
    canvas.restore();
    setNicheShape(0);
    canvas.drawInnerShadow({0x05030f, 0.75}, 26);
}

// Draws the floor, and three round steps for the general.
void drawFloorWithSteps(Canvas& canvas, double floor) {
    double w = canvas.width(), h = canvas.height(), middle = w / 2;
    Box ground{0, floor, w, h - floor};
    canvas.box(ground).fill(down({0x4a2c30, 0x24141c, 0x100810}));
    for (int step = 2; step >= 0; --step) {
        double rx = w * (0.25 + 0.045 * step), ry = h * 0.036 + step * 3, y = floor - 6 + step * 11;
        canvas.oval({middle - rx, y - ry + 10, 2 * rx, 2 * ry})
            .fill(across({0x3a2218, 0xa87838, 0x5a3820, 0x2a180f}));
        canvas.stroke(0x120810, 2.4);
        canvas.oval({middle - rx, y - ry, 2 * rx, 2 * ry})
            .fill(Paint::radialGradient({middle, y}, rx, {0xffe9b8, 0xd9aa66, 0x8f6238, 0x6a4428}));
        canvas.stroke(0x120810, 2);
    }
}

// Draws the precious things that lie on the floor.
void drawTreasures(Canvas& canvas) {
    double w = canvas.width(), h = canvas.height();
    struct Thing {
        const char* emoji;
        double x, y, size, angle;
    };
    for (const Thing& thing : {Thing{"wine-jar", 0.272, 0.752, 0.088, -4}, Thing{"👑", 0.325, 0.797, 0.062, -8},
                               Thing{"🪙", 0.262, 0.812, 0.05, 12}, Thing{"💎", 0.372, 0.824, 0.046, -14},
                               Thing{"🪙", 0.665, 0.816, 0.05, -8}, Thing{"📜", 0.735, 0.820, 0.056, 16},
                               Thing{"🪙", 0.615, 0.830, 0.036, 0}}) {
        double size = thing.size * h;
        Point at{thing.x * w, thing.y * h};
        canvas.oval({at.x - size * 0.5, at.y + size * 0.3, size, size * 0.24}).fill({{0x08040a, 0.5}});
        canvas.drawEmoji(thing.emoji, at, size, {thing.angle, 1, 1, {0x1a0c08, 0.95}, 1.6});
    }
}

// Recipe alcove: the place where the general stands, in the left half of his window. The light behind him is
// blue, so that gold and skin stand out.
void paintAlcove(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height(), floor = h * 0.785;
    Box bounds = canvas.box();
    canvas.box(bounds).fill(down({0x3a2038, 0x2c1730, 0x170c1c}));
    drawCurtains(canvas);
    drawNiche(canvas, floor);
    drawFloorWithSteps(canvas, floor);
    drawChest(canvas, {w * 0.645, h * 0.722, h * 0.112, h * 0.085});
    drawTreasures(canvas);
    canvas.box(bounds).drawInnerShadow({0x08040a, 0.85}, 40);
}

// Draws a magic sign of circles and the eight trigrams. It floats above the cauldron.
void drawMagicCircle(Canvas& canvas, Point middle, double radius, Colour colour) {
    drawAsLight(canvas, [&] {
        for (const double size : {1.0, 0.95, 0.62})
            canvas.circle(middle, radius * size).stroke(colour.withAlpha(0.3), 2);
        drawAt(canvas, middle, {}, [&] { drawTrigrams(canvas, radius * 0.7, colour.withAlpha(0.4)); });
        for (int i = 0; i < 24; ++i) {
            const double angle = i * FULL_CIRCLE / 24;
            canvas
                .star({middle.x + std::cos(angle) * radius * 0.975,
                       middle.y + std::sin(angle) * radius * 0.975},
                      i % 4 ? 3 : 7, 1.2, 4)
                .fill(colour.withAlpha(0.55));
        }
    });
}

// Draws a cauldron of old bronze, full of a shining liquid. `rim` is the middle of its opening.
void drawCauldron(Canvas& canvas, Point rim, double halfWidth, Colour liquidColour) {
    const double x = rim.x, y = rim.y, depth = halfWidth * 0.78;
    const Paint bronze =
        Paint::horizontalGradient({x - halfWidth, 0, 2 * halfWidth, 1},
                                  {0x1c1a14, 0x5a5a3c, 0xb8a468, 0x6e6a44, 0x3a3a28, 0x7c7850, 0x1c1a14});
    for (const double side : {-1.0, 1.0}) {
        canvas
            .polygon({{x + side * halfWidth * 0.72, y + depth * 0.7},
                      {x + side * halfWidth * 0.5, y + depth * 0.95},
                      {x + side * halfWidth * 0.62, y + depth * 1.42},
                      {x + side * halfWidth * 0.86, y + depth * 1.42}})
            .fill(bronze);
        canvas.stroke(0x0c0a08, 3);
        canvas
            .smoothShape({{x + side * halfWidth * 0.82, y},
                          {x + side * halfWidth * 0.86, y - halfWidth * 0.36},
                          {x + side * halfWidth * 1.08, y - halfWidth * 0.36},
                          {x + side * halfWidth * 1.04, y + 4}})
            .stroke(0x0c0a08, 15);
        canvas.stroke(
            Paint::verticalGradient({0, y - halfWidth * 0.36, 1, halfWidth * 0.4}, {0xd8c078, 0x7a6a3c}), 9);
    }
    canvas
        .smoothShape({{x - halfWidth, y},
                      {x - halfWidth * 0.9, y + depth * 0.5},
                      {x - halfWidth * 0.6, y + depth},
                      {x, y + depth * 1.08},
                      {x + halfWidth * 0.6, y + depth},
                      {x + halfWidth * 0.9, y + depth * 0.5},
                      {x + halfWidth, y}})
        .fill(bronze);
    canvas.saveAndClip();
    const Box band{x - halfWidth, y + depth * 0.28, 2 * halfWidth, depth * 0.34};
    canvas.box(band).fill({{0x14120c, 0.45}});
    for (int i = -3; i <= 3; ++i) {
        const Point ornament{x + i * halfWidth * 0.29, band.middleY()};
        canvas
            .box({ornament.x - halfWidth * 0.11, ornament.y - band.height * 0.32, halfWidth * 0.22,
                  band.height * 0.64},
                 4)
            .stroke({{0xe0cc88, 0.5}}, 2.2);
        canvas.circle(ornament, band.height * 0.13).fill(liquidColour.withAlpha(0.75));
    }
    canvas.box({x - halfWidth, y + depth * 0.6, 2 * halfWidth, depth})
        .fill(
            Paint::verticalGradient({0, y + depth * 0.6, 1, depth * 0.5}, {{0x000000, 0}, {0x000000, 0.55}}));
    canvas.restore();
    canvas.oval({x - halfWidth * 1.04, y - halfWidth * 0.2, halfWidth * 2.08, halfWidth * 0.4})
        .fill(Paint::horizontalGradient({x - halfWidth, 0, 2 * halfWidth, 1},
                                        {0x6a5a30, 0xf0dc98, 0x9a8446, 0xf0dc98, 0x6a5a30}));
    canvas.stroke(0x0c0a08, 3);
    const Box pool{x - halfWidth * 0.92, y - halfWidth * 0.145, halfWidth * 1.84, halfWidth * 0.29};
    canvas.oval(pool).fill(Paint::radialGradient(
        {x, y}, halfWidth,
        {liquidColour.lighter(0.85), liquidColour.lighter(0.3), liquidColour, liquidColour.darker(0.55)}));
    canvas.stroke({{0x0c0a08, 0.8}}, 2);
}

// Recipe cauldron: the room in which the player decomposes and upgrades cards.
void paintCauldron(Canvas& canvas, const Arguments&) {
    const double w = canvas.width(), h = canvas.height();
    const Box bounds = canvas.box();
    const Colour liquidColour{0x3fd8b8}, violet{0x9a5cff};
    canvas.box(bounds).fill(down({0x1a1730, 0x2a2346, 0x14101f}));
    for (int row = 0; row * 34 < h; ++row)
        for (int i = -1; i * 70 < w; ++i) {
            const Box stone{i * 70 + row % 2 * 35.0 + 2, row * 34.0 + 2, 66, 30};
            canvas.box(stone, 6).fill(
                down({{0xb8b0ff, 0.05 + 0.02 * ((i * 5 + row * 3) % 3)}, {0x000000, 0.14}}));
        }
    const Box floor{0, h * 0.87, w, h * 0.13};
    canvas.box(floor).fill(down({0x4a4070, 0x241c3c, 0x120e1e}));
    const Point rim{w / 2, h * 0.7};
    drawGlow(canvas, {w / 2, h * 0.38}, w * 0.62, h * 0.42, violet, 0.4);
    drawMagicCircle(canvas, {w / 2, h * 0.36}, w * 0.4, 0xc9b8ff);
    for (const double side : {-1.0, 1.0}) {
        canvas.drawEmoji("🕯️", {w / 2 + side * w * 0.43, h * 0.84}, 52, {0, 1, 1, {0x0c0a14, 0.9}, 1.6});
        drawGlow(canvas, {w / 2 + side * w * 0.43, h * 0.805}, 60, 60, 0xffb040, 0.5);
    }
    drawCauldron(canvas, rim, w * 0.29, liquidColour);
    // The shining steam, which becomes narrower and weaker towards the top.
    for (int i = 0; i < 9; ++i)
        drawGlow(canvas, {rim.x + std::sin(i * 1.3) * (6 + i * 3), rim.y - i * 26.0}, w * (0.3 - i * 0.021),
                 42, liquidColour, 0.34 - i * 0.03);
    for (int i = 0; i < 16; ++i)
        canvas.star({rim.x + std::sin(i * 5.1) * w * 0.24, rim.y - 20 - i * 17.0}, 3.0 + i % 3 * 2, 1, 4)
            .fill({{0xd8fff4, 0.8 - i * 0.035}});
    canvas.box(bounds).drawInnerShadow({0x05040a, 0.9}, 34);
}

// Recipe temper FRAME FRAMES: one frame of the effect for equipment that has become stronger. A light flies
// from the equipment on the left to the number of its new level.
void paintTemper(Canvas& canvas, const Arguments& arguments) {
    double progress = (arguments.number(0, 1) - 1) / arguments.number(1, 12);
    double w = canvas.width(), h = canvas.height();
    auto pathPoint = [&](double t) {
        return Point{w * (0.03 + 0.44 * t), h * (0.32 + 0.22 * t) - h * 0.42 * std::sin(t * FULL_CIRCLE / 2)};
    };
    auto drawLight = [&](Point at, double size, Colour colour, double strength) {
        canvas.circle(at, size).fill(
            Paint::radialGradient(at, size,
                                  {Colour(0xffffff, strength), colour.withAlpha(strength * 0.7),
                                   colour.withAlpha(strength * 0.2), colour.withAlpha(0)}));
    };
    double flight = std::min(1.0, progress / 0.45), fading = std::max(0.0, (progress - 0.45) / 0.55);
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    for (int i = 0; i < 30; ++i) {
        double t = flight - i * 0.018;
        if (t > 0)
            drawLight(pathPoint(t), 13 - i * 0.36, 0xffb63a, (1 - i / 30.0) * 0.55 * (1 - fading));
    }
    drawLight(pathPoint(flight), 22 + 14 * fading, 0xffc850, (1 - fading) * (1 - fading));
    if (fading > 0)
        for (int i = 0; i < 14; ++i) {
            double angle = i * 2.4, distance = (34 + i * 3.2) * std::sqrt(fading);
            Point at{pathPoint(1).x + std::cos(angle) * distance * 1.5,
                     pathPoint(1).y + std::sin(angle) * distance + 26 * fading * fading};
            canvas.star(at, 7 * (1 - fading) + 2, 1.4, 4).fill({{0xfff0b0, 1 - fading}});
        }
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
}

// Recipe relief EMOJI [TEXT]: a sign that is carved into dark wood, with a text below it.
void paintRelief(Canvas& canvas, const Arguments& arguments) {
    const std::string emoji = arguments.text(0), text = arguments.text(1);
    const double textHeight = text.empty() ? 0 : 34;
    const Point middle{canvas.width() / 2.0, (canvas.height() - textHeight) / 2};
    const double size = std::min(canvas.width(), canvas.height()) * 0.94 - textHeight;
    // The sign above a text is weaker, so that it is not more important than the text.
    const double strength = text.empty() ? 1 : 0.6;
    cairo_push_group(canvas.pen());
    canvas.drawEmoji(emoji, {middle.x, middle.y + 1.5}, size, {0, 1, 1, 0, 0, 0, 0, {0xc8925a, 1}});
    canvas.drawEmoji(emoji, middle, size, {0, 1, 1, 0, 0, 0, 0, {0x1c110a, 0.82}});
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint_with_alpha(canvas.pen(), strength);
    canvas.drawText(text, {middle.x, canvas.height() - textHeight / 2}, {22, 0xf4dcb4});
}

}  // namespace

void addWorkrooms(Recipes& recipes) {
    recipes.insert({{"alcove", paintAlcove},
                    {"cauldron", paintCauldron},
                    {"temper", paintTemper},
                    {"relief", paintRelief}});
}

}  // namespace painter
