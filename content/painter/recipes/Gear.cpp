#include "content/painter/recipes/Gear.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// All pieces are drawn on a square of this size, which is then scaled.
constexpr double SHEET_SIZE = 100;

/// The material of a piece. A higher `rank` adds gems and ornaments.
struct Material {
    Shades metal, cloth;
    int rank;

    Paint metalPaint(double top, double bottom) const {
        return gradientBetween(
            top, bottom, {metal.light.lighter(0.5), metal.light, metal.middle, metal.dark, metal.middle});
    }
    Paint clothPaint(double left, double right) const {
        return Paint::horizontalGradient(
            {left, 0, right - left, 1},
            {cloth.dark, cloth.middle, cloth.light, cloth.middle, cloth.dark, cloth.middle});
    }
    Paint ornamentPaint(double top, double bottom) const {
        if (rank >= 3)
            return gradientBetween(top, bottom, {0xfff3c4, 0xf0c45a, 0xa8701f, 0xe9c46a});
        return gradientBetween(top, bottom, {metal.light, metal.dark, metal.middle});
    }
};

const Material& materialOf(double quality) {
    static const Material MATERIALS[] = {
        {{0xd9bd94, 0xa07a4c, 0x5e3f22}, {0xcbb489, 0x8f7346, 0x4d3a1e}, 1},  // cloth and wood
        {{0xe2a86a, 0x9c6230, 0x55300f}, {0x9ed07a, 0x4c8a3c, 0x1d4a1c}, 2},  // leather and copper
        {{0xeef6ff, 0x9fb6cc, 0x4b6279}, {0x9ccaff, 0x3a72c4, 0x163766}, 3},  // steel
        {{0xffffff, 0xd2cbe6, 0x76698f}, {0xe2a0ff, 0x8a3ac8, 0x3a1362}, 4},  // silver
        {{0xfff3b0, 0xf0b63c, 0x9a5c12}, {0xffb27a, 0xd0521c, 0x661d06}, 5},  // gold
        {{0xffe2a8, 0xe8622c, 0x7a1408}, {0xff8a7a, 0xc4201c, 0x560608}, 6},  // dragon's scales
    };
    return MATERIALS[std::size_t(std::clamp(quality, 1.0, 6.0)) - 1];
}

std::vector<Point> arcPoints(Point middle, double width, double height, double from, double to) {
    constexpr int STEPS = 24;
    std::vector<Point> points;
    for (int i = 0; i <= STEPS; ++i) {
        const double angle = (from + (to - from) * i / STEPS) * FULL_CIRCLE;
        points.push_back({middle.x + width * std::cos(angle), middle.y + height * std::sin(angle)});
    }
    return points;
}

// Returns a paint for a gem or a bead. The light falls on `light`.
Paint gemPaint(Point light, double radius, const Shades& colours) {
    return Paint::radialGradient(light, radius, {0xffffff, colours.light, colours.middle, colours.dark});
}

void drawJewel(Canvas& c, Point at, double size, const Material& material) {
    c.circle(at, size).fill(material.ornamentPaint(at.y - size, at.y + size)).stroke(INK, 1.8);
    c.circle(at, size * 0.66)
        .fill(gemPaint({at.x - size * 0.2, at.y - size * 0.25}, size * 0.8, material.cloth));
}

// Draws a bright reflection on metal.
void drawReflection(Canvas& c, const std::vector<Point>& points, double strength = 0.55) {
    c.smoothShape(points).fill({{0xffffff, strength}});
}

void drawHelmet(Canvas& c, const Material& material) {
    if (material.rank >= 5)  // Two long feathers.
        for (const double side : {-1, 1})
            setOpenCurve(
                c, {{50 + side * 8, 24}, {50 + side * 12, -6}, {50 + side * 34, -4}, {50 + side * 47, 20}})
                .stroke(INK, 8.5)
                .stroke(material.clothPaint(0, 100), 4.5);
    if (material.rank >= 4)  // A bunch of feathers on top.
        c.smoothShape({{44, 22}, {36, 8}, {50, -2}, {64, 8}, {56, 22}})
            .fill(material.clothPaint(34, 66))
            .stroke(INK, 2.6);
    std::vector<Point> guard{{18, 54}, {34, 58}, {32, 82}, {24, 92}, {15, 78}};
    for (const bool right : {false, true}) {
        std::vector<Point> shape = guard;
        for (Point& at : shape)
            at.x = right ? 100 - at.x : at.x;
        c.polygon(shape)
            .fill(material.rank < 3 ? material.clothPaint(10, 90) : material.metalPaint(52, 92))
            .stroke(INK, 3);
    }
    std::vector<Point> dome = arcPoints({50, 58}, 36, 40, 0.5, 1);
    c.polygon(dome).fill(material.metalPaint(18, 60)).stroke(INK, 3);
    drawReflection(c, {{28, 48}, {32, 34}, {42, 26}, {36, 38}, {33, 50}});
    c.box({46, 18, 8, 40}, 3).fill(material.ornamentPaint(18, 58)).stroke(INK, 1.8);
    c.box({10, 52, 80, 13}, 6).fill(material.ornamentPaint(52, 65)).stroke(INK, 3);
    if (material.rank >= 2)
        c.polygon({{50, 2}, {55, 20}, {45, 20}}).fill(material.ornamentPaint(2, 20)).stroke(INK, 2);
    if (material.rank >= 3)
        drawJewel(c, {50, 58}, 8, material);
}

void drawArmour(Canvas& c, const Material& material) {
    c.polygon({{27, 62}, {73, 62}, {82, 96}, {18, 96}}).fill(material.clothPaint(18, 82)).stroke(INK, 3);
    for (const double x : {36.0, 50.0, 64.0})
        c.box({x - 6, 66, 12, 24}, 2).fill(material.metalPaint(66, 90)).stroke(INK, 1.8);
    c.smoothShape(
         {{28, 14}, {38, 12}, {50, 24}, {62, 12}, {72, 14}, {78, 40}, {73, 64}, {50, 69}, {27, 64}, {22, 40}})
        .fill(material.metalPaint(12, 68))
        .stroke(INK, 3);
    for (const bool right : {false, true}) {
        const auto x = [&](double at) { return right ? 100 - at : at; };
        c.smoothShape({{x(31), 12}, {x(14), 14}, {x(5), 30}, {x(10), 42}, {x(25), 34}})
            .fill(material.ornamentPaint(12, 42))
            .stroke(INK, 3);
        c.polygon({{x(29), 22}, {x(34), 18}, {x(47), 38}, {x(44), 43}})
            .fill(material.ornamentPaint(18, 43))
            .stroke(INK, 1.6);
    }
    // The polished disc in front of the heart.
    c.circle({50, 41}, 12).fill(material.ornamentPaint(29, 53)).stroke(INK, 2.2);
    c.circle({50, 41}, 8).fill(gemPaint({47, 37}, 10, material.metal)).stroke(INK, 1.4);
    c.box({22, 58, 56, 9}, 4).fill(material.ornamentPaint(58, 67)).stroke(INK, 2.2);
    drawJewel(c, {50, 62}, material.rank >= 3 ? 8 : 5.5, material);
}

void drawCape(Canvas& c, const Material& material) {
    const std::vector<Point> shape{{34, 12}, {66, 12}, {80, 46}, {94, 88}, {78, 92}, {64, 86},
                                   {50, 94}, {36, 86}, {22, 92}, {6, 88},  {20, 46}};
    c.smoothShape(shape).fill(material.clothPaint(6, 94));
    c.saveAndClip();
    for (const double position : {-0.9, -0.45, 0.0, 0.45, 0.9})
        c.polygon({{50 + position * 12, 14}, {50 + position * 50 - 3, 96}, {50 + position * 50 + 3, 96}})
            .fill({material.cloth.dark.darker(0.3).withAlpha(0.55)});
    if (material.rank >= 3)
        c.smoothShape(shape).stroke(material.ornamentPaint(10, 94), 9);
    c.restore();
    c.smoothShape(shape).stroke(INK, 3);
    if (material.rank >= 5)
        c.star({50, 58}, 15, 6, material.rank == 6 ? 8 : 5)
            .fill(material.ornamentPaint(42, 74))
            .stroke(INK, 1.6);
    c.smoothShape({{28, 18}, {36, 6}, {50, 12}, {64, 6}, {72, 18}, {50, 27}})
        .fill(material.metalPaint(4, 28))
        .stroke(INK, 3);
    drawJewel(c, {50, 17}, 7, material);
}

void drawMace(Canvas& c, const Material& material) {
    c.save();
    cairo_translate(c.pen(), 50, 50);
    cairo_rotate(c.pen(), FULL_CIRCLE / 8);
    cairo_translate(c.pen(), -50, -50);
    c.box({45, 34, 10, 68}, 4).fill(across({0x8a5a30, 0x5a3416, 0x34190a})).stroke(INK, 3);
    c.star({50, 22}, 31, 18, 12, 0.13).fill(material.metalPaint(-8, 52)).stroke(INK, 3);
    c.smoothShape({{50, -8}, {64, 6}, {66, 30}, {58, 46}, {42, 46}, {34, 30}, {36, 6}})
        .fill(material.metalPaint(-8, 46))
        .stroke(INK, 3);
    for (const Point& at : {Point{50, 4}, {42, 17}, {58, 17}, {50, 29}, {43, 39}, {57, 39}})
        c.star(at, 6, 2.4, 4).fill(0xffffffu).stroke(INK, 1.2);
    c.box({42, 46, 16, 6}, 2).fill(material.ornamentPaint(46, 52)).stroke(INK, 2);
    c.restore();
}

void drawLegs(Canvas& c, const Material& material) {
    for (const double x : {5.0, 52.0}) {
        c.smoothShape({{x + 7, 22}, {x + 36, 22}, {x + 38, 48}, {x + 31, 92}, {x + 12, 92}, {x + 5, 48}})
            .fill(material.rank == 1 ? material.clothPaint(x, x + 43) : material.metalPaint(20, 94))
            .stroke(INK, 3);
        drawReflection(c, {{x + 13, 42}, {x + 18, 40}, {x + 17, 66}, {x + 15, 80}},
                       material.rank == 1 ? 0.2 : 0.5);
        for (const double y : {56.0, 76.0})
            c.box({x + 7, y, 29, 6}, 3).fill(material.ornamentPaint(y, y + 6)).stroke(INK, 1.8);
        c.smoothShape({{x + 21, 6}, {x + 40, 18}, {x + 36, 40}, {x + 21, 47}, {x + 7, 40}, {x + 3, 18}})
            .fill(material.ornamentPaint(4, 48))
            .stroke(INK, 3);
        if (material.rank >= 3)
            drawJewel(c, {x + 21.5, 26}, 8, material);
    }
}

void drawGauntlet(Canvas& c, const Material& material) {
    const double tops[] = {12, 6, 8, 17};
    for (int finger = 0; finger < 4; ++finger) {
        const double x = 24 + 13.5 * finger;
        c.box({x, tops[finger], 13, 40}, 6)
            .fill(material.rank < 3 ? material.clothPaint(x, x + 13) : material.metalPaint(6, 46))
            .stroke(INK, 2.4);
        c.box({x + 1, 27, 11, 4}, 2).fill({material.metal.dark.withAlpha(0.7)});
    }
    c.smoothShape({{14, 36}, {6, 46}, {14, 62}, {30, 66}, {30, 50}})
        .fill(material.metalPaint(36, 66))
        .stroke(INK, 3);
    c.box({22, 38, 56, 30}, 9).fill(material.metalPaint(38, 68)).stroke(INK, 3);
    c.polygon({{25, 64}, {75, 64}, {86, 97}, {14, 97}}).fill(material.ornamentPaint(64, 97)).stroke(INK, 3);
    c.polygon({{30, 71}, {70, 71}, {76, 90}, {24, 90}}).fill(material.clothPaint(24, 76)).stroke(INK, 1.4);
    drawJewel(c, {50, 52}, material.rank >= 3 ? 9 : 6, material);
}

void drawBoot(Canvas& c, const Material& material) {
    c.smoothShape({{30, 12},
                   {62, 12},
                   {62, 48},
                   {72, 60},
                   {94, 66},
                   {97, 54},
                   {99, 72},
                   {92, 86},
                   {60, 88},
                   {26, 88},
                   {25, 60}})
        .fill(material.rank == 1 ? material.clothPaint(20, 98) : material.metalPaint(10, 90))
        .stroke(INK, 3);
    drawReflection(c, {{36, 28}, {42, 26}, {41, 52}, {37, 62}}, material.rank == 1 ? 0.2 : 0.45);
    c.box({22, 85, 74, 9}, 4).fill(down({0x6b4422, 0x2a160a})).stroke(INK, 2.4);
    c.box({24, 6, 44, 16}, 6).fill(material.ornamentPaint(6, 22)).stroke(INK, 3);
    for (const double y : {42.0, 56.0})
        c.box({27, y, 37, 6}, 3).fill(material.ornamentPaint(y, y + 6)).stroke(INK, 1.8);
    if (material.rank >= 4)  // Small wings.
        for (int feather = 0; feather < 3; ++feather) {
            const double y = 40 + 11.0 * feather;
            c.smoothShape({{32, y}, {14, y - 18}, {1, y - 20}, {6, y - 4}, {22, y + 8}})
                .fill(Paint::verticalGradient({0, y - 20, 1, 28},
                                              {0xffffff, material.metal.light, material.metal.middle}))
                .stroke(INK, 1.8);
        }
    drawJewel(c, {46, 14}, material.rank >= 3 ? 7 : 4.5, material);
}

void drawRing(Canvas& c, const Material& material) {
    c.circle({50, 62}, 34).fill(material.ornamentPaint(28, 96)).stroke(INK, 3);
    c.circle({50, 62}, 29).stroke({material.metal.dark.withAlpha(0.5)}, 2);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_OUT);
    c.circle({50, 63}, 21).fill(0x000000u);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    c.circle({50, 63}, 21).stroke(INK, 2.6);
    if (material.rank == 1) {
        c.box({38, 24, 24, 11}, 5).fill(material.ornamentPaint(24, 35)).stroke(INK, 2.4);
        return;
    }
    const double size = 13 + material.rank * 1.4;
    c.polygon({{50 - size, 20}, {50 - size * 0.55, 5}, {50 + size * 0.55, 5}, {50 + size, 20}, {50, 43}})
        .fill(gemPaint({44, 14}, 26, material.cloth))
        .stroke(INK, 3);
    c.polygon({{50 - size * 0.5, 20}, {50 + size * 0.5, 20}, {50, 41}}).fill({{0xffffff, 0.25}});
    c.polygon({{50 - size, 20}, {50 + size, 20}}).stroke({{0xffffff, 0.6}}, 1.6);
}

void drawNecklace(Canvas& c, const Material& material) {
    const auto beads = arcPoints({50, 24}, 39, 44, 0.5, 0);
    for (std::size_t i = 0; i < beads.size(); i += 2) {
        const double size = material.rank < 3 ? 5.6 : i % 4 ? 4.4 : 6;
        c.circle(beads[i], size)
            .fill(gemPaint({beads[i].x - 1.5, beads[i].y - 2}, size * 1.2, material.metal))
            .stroke(INK, 1.8);
    }
    if (material.rank >= 4)
        for (const double side : {-1.0, 1.0})
            drawJewel(c, {50 + side * 24, 64}, 7, material);
    c.smoothShape({{50, 60}, {66, 72}, {62, 90}, {50, 99}, {38, 90}, {34, 72}})
        .fill(material.ornamentPaint(60, 99))
        .stroke(INK, 3);
    c.smoothShape({{50, 67}, {59, 75}, {57, 86}, {50, 92}, {43, 86}, {41, 75}})
        .fill(gemPaint({46, 74}, 18, material.cloth))
        .stroke(INK, 1.6);
}

// Draws a broken piece of a card. Players collect such pieces until they can make the card from them.
void drawShard(Canvas& c, const std::string& emoji) {
    const std::vector<Point> outline{{12, 9},   {52, 0},   {62, 13}, {96, 8},  {90, 50},
                                     {100, 65}, {75, 100}, {50, 85}, {24, 98}, {1, 57}};
    c.polygon(outline).fill(Paint::verticalGradient({0, 0, 1, SHEET_SIZE}, {0xfff4d6, 0xd9b884, 0x8a6a44}));
    c.saveAndClip();
    drawAt(c, {50, 60}, {0.4}, [&] { drawHeadWithHat(c, emoji); });
    c.polygon({{0, 12}, {50, -12}, {2, 110}, {-12, 110}}).fill({{0xffffff, 0.22}});
    c.restore();
    c.polygon(outline).stroke(INK, 3);
    c.polygon(outline).stroke({{0xffffff, 0.6}}, 1);
}

// Draws a hat that heroes wear too. Their list of hats is in Hats.cpp.
void drawHeroesHat(Canvas& c, const std::string& hat, const Material& material) {
    const Arguments words({"hat=" + hat});
    const std::vector<Colour> silver{0xf4f8ff, 0xc0ccdf, 0x74829c, 0xb0bcd0};
    drawAt(c, {48, 91}, {0.4}, [&] {
        drawHat(c, {material.cloth, shadesOf("dark"), silver, material.metal.middle, words});
    });
}

constexpr std::string_view SHARD = "shard", HAT = "hat-";

using DrawFunction = void (*)(Canvas&, const Material&);
const std::map<std::string, DrawFunction> DRAWINGS{
    {"helmet", drawHelmet}, {"armour", drawArmour}, {"cape", drawCape},
    {"mace", drawMace},     {"legs", drawLegs},     {"gauntlet", drawGauntlet},
    {"boot", drawBoot},     {"ring", drawRing},     {"necklace", drawNecklace}};

}  // namespace

bool isGear(const std::string& piece) {
    return DRAWINGS.contains(piece) || piece.starts_with(SHARD) || piece.starts_with(HAT);
}

void drawGear(Canvas& canvas, const Box& target, const std::string& piece, double quality) {
    // The piece is drawn at double size, which makes its edges smooth. It needs its own canvas, because some
    // pieces have a hole.
    Canvas sheet(int(target.width * 2), int(target.height * 2));
    cairo_scale(sheet.pen(), sheet.width() / SHEET_SIZE, sheet.height() / SHEET_SIZE);
    if (const auto found = DRAWINGS.find(piece); found != DRAWINGS.end())
        found->second(sheet, materialOf(quality));
    else if (piece.starts_with(HAT))
        drawHeroesHat(sheet, piece.substr(HAT.size()), materialOf(quality));
    else
        drawShard(sheet, piece.substr(SHARD.size()));
    canvas.drawCanvas(sheet, target);
}

}  // namespace painter
