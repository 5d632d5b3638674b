#include "content/painter/recipes/Gear.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

// All pieces are drawn on a square of this size, which is then scaled.
constexpr double SHEET = 100;
const Colour INK{0x1a0c06, 0.95};

/// The material of a piece. A higher `rank` adds gems and ornaments.
struct Make {
    Gem metal, cloth;
    int rank;

    Paint plate(double top, double bottom) const {
        return Paint::down({0, top, 1, bottom - top},
                           {metal.light.lighter(0.5), metal.light, metal.body, metal.deep, metal.body});
    }
    Paint fold(double left, double right) const {
        return Paint::across({left, 0, right - left, 1},
                             {cloth.deep, cloth.body, cloth.light, cloth.body, cloth.deep, cloth.body});
    }
    Paint trim(double top, double bottom) const {
        if (rank >= 3)
            return Paint::down({0, top, 1, bottom - top}, {0xfff3c4, 0xf0c45a, 0xa8701f, 0xe9c46a});
        return Paint::down({0, top, 1, bottom - top}, {metal.light, metal.deep, metal.body});
    }
};

const Make& makeOf(double quality) {
    static const Make MAKES[] = {
        {{0xd9bd94, 0xa07a4c, 0x5e3f22}, {0xcbb489, 0x8f7346, 0x4d3a1e}, 1},  // cloth and wood
        {{0xe2a86a, 0x9c6230, 0x55300f}, {0x9ed07a, 0x4c8a3c, 0x1d4a1c}, 2},  // leather and copper
        {{0xeef6ff, 0x9fb6cc, 0x4b6279}, {0x9ccaff, 0x3a72c4, 0x163766}, 3},  // steel
        {{0xffffff, 0xd2cbe6, 0x76698f}, {0xe2a0ff, 0x8a3ac8, 0x3a1362}, 4},  // silver
        {{0xfff3b0, 0xf0b63c, 0x9a5c12}, {0xffb27a, 0xd0521c, 0x661d06}, 5},  // gold
        {{0xffe2a8, 0xe8622c, 0x7a1408}, {0xff8a7a, 0xc4201c, 0x560608}, 6},  // dragon's scales
    };
    return MAKES[std::size_t(std::clamp(quality, 1.0, 6.0)) - 1];
}

std::vector<Point> arc(Point middle, double wide, double high, double from, double to) {
    constexpr int STEPS = 24;
    std::vector<Point> points;
    for (int i = 0; i <= STEPS; ++i) {
        const double turn = (from + (to - from) * i / STEPS) * TURN;
        points.push_back({middle.x + wide * std::cos(turn), middle.y + high * std::sin(turn)});
    }
    return points;
}

void edge(Canvas& c, double width = 3) {
    c.line(INK, width);
}

void jewel(Canvas& c, Point at, double size, const Make& make) {
    c.circle(at, size).fill(make.trim(at.y - size, at.y + size));
    edge(c, 1.8);
    c.circle(at, size * 0.66)
        .fill(Paint::outward({at.x - size * 0.2, at.y - size * 0.25}, size * 0.8,
                             {0xffffff, make.cloth.light, make.cloth.body, make.cloth.deep}));
}

// Draws a bright reflection on metal.
void shine(Canvas& c, const std::vector<Point>& points, double strength = 0.55) {
    c.blob(points).fill({{0xffffff, strength}});
}

void drawHelmet(Canvas& c, const Make& make) {
    if (make.rank >= 5)  // Two long feathers.
        for (const double way : {-1.0, 1.0}) {
            cairo_new_path(c.pen());
            cairo_move_to(c.pen(), 50 + way * 8, 24);
            cairo_curve_to(c.pen(), 50 + way * 12, -6, 50 + way * 34, -4, 50 + way * 47, 20);
            c.line(INK, 8.5);
            c.line(make.fold(0, 100), 4.5);
        }
    if (make.rank >= 4)  // A bunch of feathers on top.
        c.blob({{44, 22}, {36, 8}, {50, -2}, {64, 8}, {56, 22}}).fill(make.fold(34, 66)).line(INK, 2.6);
    std::vector<Point> guard{{18, 54}, {34, 58}, {32, 82}, {24, 92}, {15, 78}};
    for (const bool right : {false, true}) {
        std::vector<Point> shape = guard;
        for (Point& at : shape)
            at.x = right ? 100 - at.x : at.x;
        c.polygon(shape).fill(make.rank < 3 ? make.fold(10, 90) : make.plate(52, 92));
        edge(c);
    }
    std::vector<Point> dome = arc({50, 58}, 36, 40, 0.5, 1);
    c.polygon(dome).fill(make.plate(18, 60));
    edge(c);
    shine(c, {{28, 48}, {32, 34}, {42, 26}, {36, 38}, {33, 50}});
    c.box({46, 18, 8, 40}, 3).fill(make.trim(18, 58));
    edge(c, 1.8);
    c.box({10, 52, 80, 13}, 6).fill(make.trim(52, 65));
    edge(c);
    if (make.rank >= 2)
        c.polygon({{50, 2}, {55, 20}, {45, 20}}).fill(make.trim(2, 20)).line(INK, 2);
    if (make.rank >= 3)
        jewel(c, {50, 58}, 8, make);
}

void drawArmour(Canvas& c, const Make& make) {
    c.polygon({{27, 62}, {73, 62}, {82, 96}, {18, 96}}).fill(make.fold(18, 82));
    edge(c);
    for (const double x : {36.0, 50.0, 64.0}) {
        c.box({x - 6, 66, 12, 24}, 2).fill(make.plate(66, 90));
        edge(c, 1.8);
    }
    c.blob(
         {{28, 14}, {38, 12}, {50, 24}, {62, 12}, {72, 14}, {78, 40}, {73, 64}, {50, 69}, {27, 64}, {22, 40}})
        .fill(make.plate(12, 68));
    edge(c);
    for (const bool right : {false, true}) {
        const auto x = [&](double at) { return right ? 100 - at : at; };
        c.blob({{x(31), 12}, {x(14), 14}, {x(5), 30}, {x(10), 42}, {x(25), 34}}).fill(make.trim(12, 42));
        edge(c);
        c.polygon({{x(29), 22}, {x(34), 18}, {x(47), 38}, {x(44), 43}})
            .fill(make.trim(18, 43))
            .line(INK, 1.6);
    }
    // The polished disc in front of the heart.
    c.circle({50, 41}, 12).fill(make.trim(29, 53));
    edge(c, 2.2);
    c.circle({50, 41}, 8)
        .fill(Paint::outward({47, 37}, 10, {0xffffff, make.metal.light, make.metal.body, make.metal.deep}));
    edge(c, 1.4);
    c.box({22, 58, 56, 9}, 4).fill(make.trim(58, 67));
    edge(c, 2.2);
    jewel(c, {50, 62}, make.rank >= 3 ? 8 : 5.5, make);
}

void drawCape(Canvas& c, const Make& make) {
    const std::vector<Point> shape{{34, 12}, {66, 12}, {80, 46}, {94, 88}, {78, 92}, {64, 86},
                                   {50, 94}, {36, 86}, {22, 92}, {6, 88},  {20, 46}};
    c.blob(shape).fill(make.fold(6, 94));
    c.saveInside();
    for (const double way : {-0.9, -0.45, 0.0, 0.45, 0.9})
        c.polygon({{50 + way * 12, 14}, {50 + way * 50 - 3, 96}, {50 + way * 50 + 3, 96}})
            .fill({make.cloth.deep.darker(0.3).faded(0.55)});
    if (make.rank >= 3)
        c.blob(shape).line(make.trim(10, 94), 9);
    c.restore();
    c.blob(shape);
    edge(c);
    if (make.rank >= 5)
        c.star({50, 58}, 15, 6, make.rank == 6 ? 8 : 5).fill(make.trim(42, 74)).line(INK, 1.6);
    c.blob({{28, 18}, {36, 6}, {50, 12}, {64, 6}, {72, 18}, {50, 27}}).fill(make.plate(4, 28));
    edge(c);
    jewel(c, {50, 17}, 7, make);
}

void drawMace(Canvas& c, const Make& make) {
    c.save();
    cairo_translate(c.pen(), 50, 50);
    cairo_rotate(c.pen(), TURN / 8);
    cairo_translate(c.pen(), -50, -50);
    c.box({45, 34, 10, 68}, 4).fill(Paint::across({45, 0, 10, 1}, {0x8a5a30, 0x5a3416, 0x34190a}));
    edge(c);
    c.star({50, 22}, 31, 18, 12, 0.13).fill(make.plate(-8, 52));
    edge(c);
    c.blob({{50, -8}, {64, 6}, {66, 30}, {58, 46}, {42, 46}, {34, 30}, {36, 6}}).fill(make.plate(-8, 46));
    edge(c);
    for (const Point& at : {Point{50, 4}, {42, 17}, {58, 17}, {50, 29}, {43, 39}, {57, 39}})
        c.star(at, 6, 2.4, 4).fill(0xffffffu).line(INK, 1.2);
    c.box({42, 46, 16, 6}, 2).fill(make.trim(46, 52));
    edge(c, 2);
    c.restore();
}

void drawLegs(Canvas& c, const Make& make) {
    for (const double x : {5.0, 52.0}) {
        c.blob({{x + 7, 22}, {x + 36, 22}, {x + 38, 48}, {x + 31, 92}, {x + 12, 92}, {x + 5, 48}})
            .fill(make.rank == 1 ? make.fold(x, x + 43) : make.plate(20, 94));
        edge(c);
        shine(c, {{x + 13, 42}, {x + 18, 40}, {x + 17, 66}, {x + 15, 80}}, make.rank == 1 ? 0.2 : 0.5);
        for (const double y : {56.0, 76.0}) {
            c.box({x + 7, y, 29, 6}, 3).fill(make.trim(y, y + 6));
            edge(c, 1.8);
        }
        c.blob({{x + 21, 6}, {x + 40, 18}, {x + 36, 40}, {x + 21, 47}, {x + 7, 40}, {x + 3, 18}})
            .fill(make.trim(4, 48));
        edge(c);
        if (make.rank >= 3)
            jewel(c, {x + 21.5, 26}, 8, make);
    }
}

void drawGauntlet(Canvas& c, const Make& make) {
    const double tops[] = {12, 6, 8, 17};
    for (int finger = 0; finger < 4; ++finger) {
        const double x = 24 + 13.5 * finger;
        c.box({x, tops[finger], 13, 40}, 6).fill(make.rank < 3 ? make.fold(x, x + 13) : make.plate(6, 46));
        edge(c, 2.4);
        c.box({x + 1, 27, 11, 4}, 2).fill({make.metal.deep.faded(0.7)});
    }
    c.blob({{14, 36}, {6, 46}, {14, 62}, {30, 66}, {30, 50}}).fill(make.plate(36, 66));
    edge(c);
    c.box({22, 38, 56, 30}, 9).fill(make.plate(38, 68));
    edge(c);
    c.polygon({{25, 64}, {75, 64}, {86, 97}, {14, 97}}).fill(make.trim(64, 97));
    edge(c);
    c.polygon({{30, 71}, {70, 71}, {76, 90}, {24, 90}}).fill(make.fold(24, 76)).line(INK, 1.4);
    jewel(c, {50, 52}, make.rank >= 3 ? 9 : 6, make);
}

void drawBoot(Canvas& c, const Make& make) {
    c.blob({{30, 12},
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
        .fill(make.rank == 1 ? make.fold(20, 98) : make.plate(10, 90));
    edge(c);
    shine(c, {{36, 28}, {42, 26}, {41, 52}, {37, 62}}, make.rank == 1 ? 0.2 : 0.45);
    c.box({22, 85, 74, 9}, 4).fill(Paint::down({0, 85, 1, 9}, {0x6b4422, 0x2a160a}));
    edge(c, 2.4);
    c.box({24, 6, 44, 16}, 6).fill(make.trim(6, 22));
    edge(c);
    for (const double y : {42.0, 56.0}) {
        c.box({27, y, 37, 6}, 3).fill(make.trim(y, y + 6));
        edge(c, 1.8);
    }
    if (make.rank >= 4)  // Small wings.
        for (int feather = 0; feather < 3; ++feather) {
            const double y = 40 + 11.0 * feather;
            c.blob({{32, y}, {14, y - 18}, {1, y - 20}, {6, y - 4}, {22, y + 8}})
                .fill(Paint::down({0, y - 20, 1, 28}, {0xffffff, make.metal.light, make.metal.body}));
            edge(c, 1.8);
        }
    jewel(c, {46, 14}, make.rank >= 3 ? 7 : 4.5, make);
}

void drawRing(Canvas& c, const Make& make) {
    c.circle({50, 62}, 34).fill(make.trim(28, 96));
    edge(c);
    c.circle({50, 62}, 29).line({make.metal.deep.faded(0.5)}, 2);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_OUT);
    c.circle({50, 63}, 21).fill(0x000000u);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    c.circle({50, 63}, 21);
    edge(c, 2.6);
    if (make.rank == 1) {
        c.box({38, 24, 24, 11}, 5).fill(make.trim(24, 35)).line(INK, 2.4);
        return;
    }
    const double size = 13 + make.rank * 1.4;
    c.polygon({{50 - size, 20}, {50 - size * 0.55, 5}, {50 + size * 0.55, 5}, {50 + size, 20}, {50, 43}})
        .fill(Paint::outward({44, 14}, 26, {0xffffff, make.cloth.light, make.cloth.body, make.cloth.deep}));
    edge(c);
    c.polygon({{50 - size * 0.5, 20}, {50 + size * 0.5, 20}, {50, 41}}).fill({{0xffffff, 0.25}});
    c.polygon({{50 - size, 20}, {50 + size, 20}}).line({{0xffffff, 0.6}}, 1.6);
}

void drawNecklace(Canvas& c, const Make& make) {
    const auto beads = arc({50, 24}, 39, 44, 0.5, 0);
    for (std::size_t i = 0; i < beads.size(); i += 2) {
        const double size = make.rank < 3 ? 5.6 : i % 4 ? 4.4 : 6;
        c.circle(beads[i], size)
            .fill(Paint::outward({beads[i].x - 1.5, beads[i].y - 2}, size * 1.2,
                                 {0xffffff, make.metal.light, make.metal.body, make.metal.deep}));
        edge(c, 1.8);
    }
    if (make.rank >= 4)
        for (const double way : {-1.0, 1.0})
            jewel(c, {50 + way * 24, 64}, 7, make);
    c.blob({{50, 60}, {66, 72}, {62, 90}, {50, 99}, {38, 90}, {34, 72}}).fill(make.trim(60, 99));
    edge(c);
    c.blob({{50, 67}, {59, 75}, {57, 86}, {50, 92}, {43, 86}, {41, 75}})
        .fill(Paint::outward({46, 74}, 18, {0xffffff, make.cloth.light, make.cloth.body, make.cloth.deep}));
    edge(c, 1.6);
}

// Draws a broken piece of a card. Players collect such pieces until they can make the card from them.
void drawShard(Canvas& c, const std::string& emoji) {
    const std::vector<Point> outline{{12, 9},   {52, 0},   {62, 13}, {96, 8},  {90, 50},
                                     {100, 65}, {75, 100}, {50, 85}, {24, 98}, {1, 57}};
    c.polygon(outline).fill(Paint::down({0, 0, 1, SHEET}, {0xfff4d6, 0xd9b884, 0x8a6a44}));
    c.saveInside();
    c.figure(emoji, {52, 57}, 88, {-0.12});
    c.polygon({{0, 12}, {50, -12}, {2, 110}, {-12, 110}}).fill({{0xffffff, 0.22}});
    c.restore();
    c.polygon(outline);
    edge(c);
    c.polygon(outline).line({{0xffffff, 0.6}}, 1);
}

constexpr std::string_view SHARD = "shard";

using Drawing = void (*)(Canvas&, const Make&);
const std::map<std::string, Drawing> PIECES{
    {"helmet", drawHelmet}, {"armour", drawArmour}, {"cape", drawCape},
    {"mace", drawMace},     {"legs", drawLegs},     {"gauntlet", drawGauntlet},
    {"boot", drawBoot},     {"ring", drawRing},     {"necklace", drawNecklace}};

}  // namespace

bool isGear(const std::string& piece) {
    return PIECES.contains(piece) || piece.starts_with(SHARD);
}

void drawGear(Canvas& canvas, const Box& place, const std::string& piece, double quality) {
    // The piece is drawn at double size, which makes its edges smooth. It needs its own canvas, because some
    // pieces have a hole.
    Canvas sheet(int(place.width * 2), int(place.height * 2));
    cairo_scale(sheet.pen(), sheet.width() / SHEET, sheet.height() / SHEET);
    if (const auto found = PIECES.find(piece); found != PIECES.end())
        found->second(sheet, makeOf(quality));
    else
        drawShard(sheet, piece.substr(SHARD.size()));
    canvas.picture(sheet, place);
}

}  // namespace painter
