// Backgrounds for the windows in which the player equips his general and changes cards, and two pictures for
// improved equipment and empty lists.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Outline colour for the gate, the silk and the steps. The cauldron uses its own darker tone.
const Colour INK{0x14080c};

// Draws a wall of dark wood, into which a lattice is carved.
void drawLatticeWall(Canvas& canvas) {
    // Equals the full width of a diamond, from -26 to 26, so neighbours touch and form a lattice.
    // The loops run one step beyond the canvas, so that cut diamonds fill the right and lower
    // edges.
    constexpr double STEP = 52;
    canvas.box(canvas.box()).fill(down({0x43202a, 0x351822, 0x1c0c14}));
    // The dark pass, 2 lower, comes first and remains visible as a shadow below the light pass.
    // Inside the loop, `down` is this offset and hides the function of the same name. The first
    // element names its type because the list takes its type from it.
    for (const auto& [down, colour] : {std::pair{2.0, Colour(0x10060a, 0.8)}, {0.0, Colour(0x8a5038, 0.7)}})
        for (double y = 0; y < canvas.height() + STEP; y += STEP)
            for (double x = 0; x < canvas.width() + STEP; x += STEP)
                drawAt(canvas, {x, y + down}, {}, [&, &colour = colour] {
                    setMirroredShape(canvas, "M 0 -26 L 26 0 L 0 26 M 0 -17 L 17 0 L 0 17")
                        .stroke(colour, 2.2);
                    canvas.star({0, 0}, 9, 4, 4).fill(colour);
                });
}

// Draws what the player sees through the round gate: the moon above hills in the mist.
void drawMoonlight(Canvas& canvas, Point middle, double radius) {
    // The clip keeps the glow and the hills inside the gate until restore() ends it, so the two
    // calls must stay paired.
    canvas.circle(middle, radius).fill(down({0x2c2c78, 0x5460b4, 0x98a4e4, 0xd8dcf8})).saveAndClip();
    // The moon has a radius of 0.62 and sits 0.22 above the middle. Its top is at 0.84 of the
    // gate's radius, so the disc is not cut off.
    const Point moon{middle.x, middle.y - radius * 0.22};
    drawGlow(canvas, moon, radius, radius, 0xa8b8ff, 0.6);
    canvas.circle(moon, radius * 0.62)
        .fill(Paint::radialGradient(moon, radius * 0.62, {0xeceaff, 0xdcdcfc, 0xc4caf6}));
    // From the farthest ridge to the nearest: each one lies lower, is darker and covers the foot
    // of the one before.
    for (const auto& [level, colour] : {std::pair{0.42, 0xa0a8e0u}, {0.62, 0x7c84c8u}, {0.82, 0x585ca4u}}) {
        const double y = middle.y + radius * level;
        // The first and the last point lie outside the clip, at 1.3 radii to the side and at least
        // 1.42 below the middle, so the sides and the bottom of the shape never show.
        std::vector<Point> ridge{{middle.x - radius * 1.3, y + radius}};
        // The absolute sine gives peaks between 0 and 0.3 radii high. `level * 9` shifts the wave,
        // so that the three ridges differ, yet each run draws the same hills.
        for (int i = -6; i <= 6; ++i)
            ridge.push_back(
                {middle.x + i * radius * 0.2, y - radius * 0.3 * std::abs(std::sin(i * 1.7 + level * 9))});
        ridge.push_back({middle.x + radius * 1.3, y + radius});
        canvas.smoothShape(ridge).fill(
            gradientBetween(y - radius * 0.3, y + radius * 0.3, {colour, Colour(0xe4e4fc)}));
    }
    canvas.restore();
    // The circle is set again, because the ridges have replaced the current path.
    canvas.circle(middle, radius).drawInnerShadow({0x0c0828, 0.7}, 22);
}

// Draws the frame of the round gate: jade between two rings of gold.
void drawMoonGate(Canvas& canvas, Point middle, double radius) {
    // The ink band is 32 wide and runs from radius - 4 to radius + 28. The jade, 26 wide on the
    // same circle, leaves 3 of ink on both sides, and the two gold rings then cover the edges of
    // the jade.
    canvas.circle(middle, radius + 12).stroke(INK, 32);
    canvas.stroke(down({0xb8e8d0, 0x4c9c84, 0x1c5450}), 26);
    for (const double ring : {radius, radius + 24})
        canvas.circle(middle, ring).stroke(INK, 7).stroke(down({0xfff0b8, 0xd9a441, 0x8a5a1e}), 4);
    // One pale dot every 15 degrees on the middle line of the jade.
    for (int i = 0; i < 24; ++i) {
        const double angle = i * FULL_CIRCLE / 24;
        canvas
            .circle({middle.x + std::cos(angle) * (radius + 12), middle.y + std::sin(angle) * (radius + 12)},
                    3.4)
            .fill({{0xf4e0a0, 0.8}});
    }
}

// Draws silk that hangs from the upper left corner. A cord with a tassel holds it.
void drawSilk(Canvas& canvas) {
    // The stroke comes before the fill, so the fill covers its inner half and 2.5 of ink remain
    // outside.
    setShape(canvas, "M 0 0 L 128 0 C 122 52 96 92 44 112 C 62 170 66 240 58 484 L 0 484 Z")
        .stroke(INK, 5)
        .fill(across({0x14283c, 0x34687c, 0x1c3c54, 0x4c8894, 0x1c3c54}))
        .saveAndClip();
    // The folds run together at y = 112, where the cord gathers the silk. The clip cuts off what
    // leaves the cloth.
    setShape(canvas, "M 26 0 C 26 50 24 90 18 112 M 58 0 C 58 50 42 94 28 112 M 92 0 C 88 50 60 96 38 112")
        .stroke({{0x0c1a28, 0.6}}, 4);
    canvas.restore();
    // The cord and its tassel follow restore(), because they reach beyond the silk and the clip
    // would cut them.
    setShape(canvas, "M 0 110 C 16 118 32 118 46 110").stroke(INK, 12).stroke(GOLD[1], 7);
    setShape(canvas, "M 40 116 L 36 158 L 52 158 L 48 116 Z").stroke(INK, 4).fill(down({0xf4d488, 0xa86c28}));
}

// Draws the floor, and three round steps of jade for the general.
void drawFloorWithSteps(Canvas& canvas, double floor) {
    double w = canvas.width(), h = canvas.height(), middle = w / 2;
    Box ground{0, floor, w, h - floor};
    canvas.box(ground).fill(down({0x4a2c30, 0x24141c, 0x100810}));
    // The widest and lowest step comes first, and the smaller ones lie on it. The half widths are
    // 0.34, 0.295 and 0.25 of the canvas, at floor + 16, + 5 and - 6.
    for (int step = 2; step >= 0; --step) {
        double rx = w * (0.25 + 0.045 * step), ry = h * 0.036 + step * 3, y = floor - 6 + step * 11;
        // The same oval 10 lower forms the side of the step; the second oval is its top.
        canvas.oval({middle - rx, y - ry + 10, 2 * rx, 2 * ry})
            .fill(across({0x1c4c48, 0x78c0a4, 0x2c6c60, 0x143c3c}));
        canvas.stroke(INK, 2.4);
        canvas.oval({middle - rx, y - ry, 2 * rx, 2 * ry})
            .fill(Paint::radialGradient({middle, y}, rx, {0xf4fff4, 0xb4e4cc, 0x64ac94, 0x3c8070}));
        canvas.stroke(INK, 4).stroke(GOLD[1], 2);
    }
}

// Recipe alcove: the place where the general stands, in the left half of his window. The light behind him is
// blue, so that gold and skin stand out.
void paintAlcove(Canvas& canvas, const Arguments&) {
    const double w = canvas.width(), h = canvas.height(), floor = h * 0.785;
    const Point gate{w / 2, h * 0.47};
    // The order matters: the frame of the gate hides the edge of the moonlight, and the floor
    // covers the lower ends of whatever reaches it.
    drawLatticeWall(canvas);
    drawMoonlight(canvas, gate, w * 0.35);
    drawMoonGate(canvas, gate, w * 0.35);
    // The silk is written for the left corner. For the right one, the origin moves to x = w and
    // the factor -1 mirrors it.
    for (const double side : {1.0, -1.0})
        drawAt(canvas, {side > 0 ? 0 : w, 0}, {side}, drawSilk);
    drawFloorWithSteps(canvas, floor);
    for (const double x : {0.25, 0.75}) {
        const Point censer{w * x, h * 0.74};
        drawContactShadow(canvas, {censer.x, censer.y + 34}, 90, 0.7);
        canvas.drawEmoji("bronze-tripod", censer, 70, {.tint = {0x2a1430, 0.4}});
        // Eight puffs of smoke, each 13 higher and wider than the last. Their strength falls from
        // 0.2 to 0.046; a longer column needs a smaller step, or the value becomes negative.
        for (int i = 0; i < 8; ++i)
            drawGlow(canvas, {censer.x + 7 * std::sin(i * 0.9), censer.y - 38 - i * 13.0}, 9 + i, 15,
                     0xd8d0ff, 0.2 - i * 0.022);
    }
    canvas.box(canvas.box()).drawInnerShadow({0x08040a, 0.85}, 40);
}

// Draws a magic sign of circles and the eight trigrams. It floats above the cauldron.
void drawMagicCircle(Canvas& canvas, Point middle, double radius, Colour colour) {
    drawAsLight(canvas, [&] {
        for (const double size : {1.0, 0.95, 0.62})
            canvas.circle(middle, radius * size).stroke(colour.withAlpha(0.3), 2);
        drawAt(canvas, middle, {}, [&] { drawTrigrams(canvas, radius * 0.7, colour.withAlpha(0.4)); });
        // A star every 15 degrees, halfway between the circles at 1.0 and 0.95. Every fourth is
        // large, which makes six large ones.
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
    // All main measures derive from the rim and `halfWidth`, so the cauldron keeps its proportions
    // at any size.
    const double x = rim.x, y = rim.y, depth = halfWidth * 0.78;
    // The gradient is tied to the position of the cauldron and not to a single part, so the
    // reflections run on from the body into the feet.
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
        // The handles are drawn before the body and the rim, which hide their lower ends.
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
    // Clips to the body, so that the straight band and the shade below it follow the curved sides.
    canvas.saveAndClip();
    const Box band{x - halfWidth, y + depth * 0.28, 2 * halfWidth, depth * 0.34};
    canvas.box(band).fill({{0x14120c, 0.45}});
    // Seven frames, 0.29 apart and 0.22 wide. The outer ones reach 0.87 + 0.11 = 0.98 of the half
    // width, where the clip trims them to the body.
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
    // The rim is wider than the body, 1.04 against 1, so it must come after restore(). It also
    // hides the open top of the body.
    canvas.oval({x - halfWidth * 1.04, y - halfWidth * 0.2, halfWidth * 2.08, halfWidth * 0.4})
        .fill(Paint::horizontalGradient({x - halfWidth, 0, 2 * halfWidth, 1},
                                        {0x6a5a30, 0xf0dc98, 0x9a8446, 0xf0dc98, 0x6a5a30}));
    canvas.stroke(0x0c0a08, 3);
    // Smaller than the rim's oval, so that a ring of metal stays visible around the liquid.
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
    // Every second row is shifted by 35, half a stone. The columns start at -1 to fill the gap
    // that this leaves on the left.
    for (int row = 0; row * 34 < h; ++row)
        for (int i = -1; i * 70 < w; ++i) {
            const Box stone{i * 70 + row % 2 * 35.0 + 2, row * 34.0 + 2, 66, 30};
            // The remainder is 0, 1 or 2 from column 0 on, which gives an alpha of 0.05, 0.07 or
            // 0.09. In column -1 it can be -2, and the alpha of 0.01 is still positive.
            canvas.box(stone, 6).fill(
                down({{0xb8b0ff, 0.05 + 0.02 * ((i * 5 + row * 3) % 3)}, {0x000000, 0.14}}));
        }
    const Box floor{0, h * 0.87, w, h * 0.13};
    canvas.box(floor).fill(down({0x4a4070, 0x241c3c, 0x120e1e}));
    const Point rim{w / 2, h * 0.7};
    drawGlow(canvas, {w / 2, h * 0.38}, w * 0.62, h * 0.42, violet, 0.4);
    drawMagicCircle(canvas, {w / 2, h * 0.36}, w * 0.4, 0xc9b8ff);
    for (const double side : {-1.0, 1.0}) {
        const Point lamp{w / 2 + side * w * 0.43, h * 0.84};
        drawContactShadow(canvas, {lamp.x, lamp.y + 32}, 70, 0.7);
        canvas.drawEmoji("bronze-lamp", lamp, 66);
        drawGlow(canvas, {lamp.x, lamp.y - 20}, 64, 64, 0xffb040, 0.5);
    }
    // Comes before the steam and the sparks, which start at the same `rim` and must shine over the
    // liquid.
    drawCauldron(canvas, rim, w * 0.29, liquidColour);
    // The shining steam, which becomes narrower and weaker towards the top.
    for (int i = 0; i < 9; ++i)
        drawGlow(canvas, {rim.x + std::sin(i * 1.3) * (6 + i * 3), rim.y - i * 26.0}, w * (0.3 - i * 0.021),
                 42, liquidColour, 0.34 - i * 0.03);
    for (int i = 0; i < 16; ++i)
        canvas.star({rim.x + std::sin(i * 5.1) * w * 0.24, rim.y - 20 - i * 17.0}, 3.0 + i % 3 * 2, 1, 4)
            .fill({{0xd8fff4, 0.8 - i * 0.035}});
    // The shadow comes before the frame, so that it does not darken the frame.
    canvas.box(bounds).drawInnerShadow({0x05040a, 0.9}, 34);
    drawRoomFrame(canvas);
}

// Recipe temper FRAME FRAMES: one frame of the effect for equipment that has become stronger. A light flies
// from the equipment on the left to the number of its new level.
void paintTemper(Canvas& canvas, const Arguments& arguments) {
    // FRAME counts from 1 and FRAMES must be above 0. With 12 frames, progress runs from 0 to
    // 11/12, so the last picture still shows weak sparks.
    double progress = (arguments.number(0, 1) - 1) / arguments.number(1, 12);
    double w = canvas.width(), h = canvas.height();
    // Maps t from 0 to 1 onto an arc from (0.03 w, 0.32 h) to (0.47 w, 0.54 h). The sine lifts the
    // middle, so that t = 0.5 lies at 0.01 h.
    auto pathPoint = [&](double t) {
        return Point{w * (0.03 + 0.44 * t), h * (0.32 + 0.22 * t) - h * 0.42 * std::sin(t * FULL_CIRCLE / 2)};
    };
    auto drawLight = [&](Point at, double size, Colour colour, double strength) {
        canvas.circle(at, size).fill(
            Paint::radialGradient(at, size,
                                  {Colour(0xffffff, strength), colour.withAlpha(strength * 0.7),
                                   colour.withAlpha(strength * 0.2), colour.withAlpha(0)}));
    };
    // The flight takes the first 45 percent, the burst the rest. Frame 6 of 12 has progress 0.417,
    // so flight is 0.93 and fading 0; frame 7 has 0.5, so flight is 1 and fading 0.09.
    double flight = std::min(1.0, progress / 0.45), fading = std::max(0.0, (progress - 0.45) / 0.55);
    // Overlapping lights add up to a brighter core. The operator stays set on the pen, so the last
    // line must put it back for whatever is drawn next.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    // The tail: 30 lights, each 0.018 further back, smaller and weaker. Those with t of 0 or less
    // have not started yet and are skipped.
    for (int i = 0; i < 30; ++i) {
        double t = flight - i * 0.018;
        if (t > 0)
            drawLight(pathPoint(t), 13 - i * 0.36, 0xffb63a, (1 - i / 30.0) * 0.55 * (1 - fading));
    }
    drawLight(pathPoint(flight), 22 + 14 * fading, 0xffc850, (1 - fading) * (1 - fading));
    if (fading > 0)
        for (int i = 0; i < 14; ++i) {
            // Steps of 2.4 radians, close to the golden angle, spread the sparks evenly without
            // visible rows. The square root makes them fast at first and slower later, while the
            // squared term below lets them sink.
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
    // On a canvas of 200 by 200, the sign is 188 wide without a text and 154 with one.
    const double size = std::min(canvas.width(), canvas.height()) * 0.94 - textHeight;
    // The sign above a text is weaker, so that it is not more important than the text.
    const double strength = text.empty() ? 1 : 0.6;
    // Both copies go into a group that is then painted once with `strength`. If each copy were
    // faded alone, the light one would show through the dark one.
    cairo_push_group(canvas.pen());
    // The light copy lies 1.5 lower, so a thin bright edge remains below the dark sign and makes
    // it look carved.
    canvas.drawEmoji(emoji, {middle.x, middle.y + 1.5}, size, {0, 1, 1, 0, 0, 0, 0, {0xc8925a, 1}});
    canvas.drawEmoji(emoji, middle, size, {0, 1, 1, 0, 0, 0, 0, {0x1c110a, 0.82}});
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint_with_alpha(canvas.pen(), strength);
    // Drawn outside the group, so the text keeps its full strength.
    canvas.drawText(text, {middle.x, canvas.height() - textHeight / 2}, {22, 0xf4dcb4});
}

}  // namespace

// The painting functions are local to this file, so other code reaches them through the names
// entered here.
void addWorkrooms(Recipes& recipes) {
    recipes.insert({{"alcove", paintAlcove},
                    {"cauldron", paintCauldron},
                    {"temper", paintTemper},
                    {"relief", paintRelief}});
}

}  // namespace painter
