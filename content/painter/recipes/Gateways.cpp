// The rooms in which two players meet before a dungeon.
#include <algorithm>
#include <cmath>
#include <utility>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Lands.h"

namespace painter {

namespace {

// Recipe gateway [SHAPE HOUR LANDMARK PLANTS] [seed=NUMBER]: a dark hall with an arch, through which the
// dungeon's landscape is visible. Without a landmark it is dark behind the arch; the list of rooms shows that
// picture. The hall is dark, so that the players in front of it stand out.
void paintGateway(Canvas& c, const Arguments& words) {
    Land land = parseLand(words);
    const Hour& at = hour(land.hour);
    double w = c.width(), h = c.height(), floor = h * 0.66, halfArch = w * 0.29, archStart = h * 0.36;
    double scale = std::max(0.5, h / 486);
    Dice dice(land.seed);
    c.box(c.box()).fill(Paint::verticalGradient(c.box(), {0x1c141c, 0x3a2a30, 0x241a20}));
    for (int row = 0; row < 13; ++row)  // A wall of stones, which are brighter near the arch.
        for (int i = -1; i < 16; ++i) {
            Box stone{(i + row % 2 * 0.5) * w / 14 + 1, row * floor / 12 + 1, w / 14 - 2, floor / 12 - 2};
            double near = std::max(
                0.0, 1 - std::hypot(stone.middleX() - w / 2, stone.middleY() - h * 0.4) / (w * 0.56));
            c.box(stone, 3).fill(
                Paint::verticalGradient(stone, {Colour(0xb08a78, 0.1 + 0.42 * near * dice.between(0.6, 1)),
                                                Colour(0x40282c, 0.25 + 0.3 * near)}));
        }
    auto archShape = [&](double margin) {
        std::vector<Point> edge{{w / 2 - halfArch - margin, floor + 2}};
        for (int i = 0; i <= 40; ++i) {
            double a = FULL_CIRCLE / 2 * i / 40;
            edge.push_back({w / 2 - std::cos(a) * (halfArch + margin),
                            archStart - std::sin(a) * (archStart - h * 0.07 + margin)});
        }
        edge.push_back({w / 2 + halfArch + margin, floor + 2});
        return edge;
    };
    double rim = 20 * scale;
    c.polygon(archShape(rim))
        .drawShadow({0x000000, 0.8}, 16 * scale)
        .fill(Paint::verticalGradient({0, 0, 1, floor}, {0xc8a888, 0x7a5c50, 0x4a3438}));
    for (int i = 0; i <= 22; ++i) {
        double a = FULL_CIRCLE / 2 * i / 22, x = std::cos(a), y = std::sin(a);
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), w / 2 - x * halfArch, archStart - y * (archStart - h * 0.07));
        cairo_line_to(c.pen(), w / 2 - x * (halfArch + rim), archStart - y * (archStart - h * 0.07 + rim));
        c.stroke({{0x2a181c, 0.8}}, 1.6);
    }
    std::string landmark = std::exchange(land.landmark, "");
    if (landmark.empty()) {
        c.polygon(archShape(0))
            .fill(Paint::radialGradient({w / 2, floor * 0.7}, h * 0.6, {0x8a5030, 0x3a1c20, 0x120a12}));
    } else {
        Canvas landscape(int(halfArch * 2 + 4), int(floor));
        land.seed += 2;
        drawLand(landscape, land, floor * 0.66, 0, 1.05, false);
        c.polygon(archShape(0)).saveAndClip();
        c.drawCanvas(landscape, {w / 2 - halfArch - 2, 0, halfArch * 2 + 4, floor});
        drawSoftSpot(c, {w / 2, floor * 0.6}, w * 0.25, h * 0.27, at.light.withAlpha(0.7));
        c.box({0, 0, w, floor * 0.66}).saveAndClip();
        c.drawRays({w / 2, floor * 0.6}, 14, at.light.withAlpha(0.2), 0.2);
        c.restore();
        // The road leads straight to the landmark.
        c.polygon({{w / 2 - 12, floor * 0.84},
                   {w / 2 + 12, floor * 0.84},
                   {w / 2 + 92, floor + 3},
                   {w / 2 - 92, floor + 3}})
            .fill(
                Paint::verticalGradient({0, floor * 0.82, 1, floor * 0.2}, {at.road, at.road.darker(0.25)}));
        drawOnGround(c, landmark, {w / 2, floor * 0.88}, h * 0.34, at, 0.05);
        c.restore();
    }
    c.polygon(archShape(0)).drawInnerShadow({0x10060c, 0.8}, 16);
    c.polygon(archShape(0)).stroke({{0x1a0c10}}, 2.5);

    Box ground{0, floor, w, h - floor};
    c.box(ground).fill(Paint::verticalGradient(ground, {0x6a5048, 0x46343a, 0x241a22}));
    c.saveAndClip();
    for (int i = -14; i <= 14; ++i) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), w / 2 + i * w * 0.055, floor);
        cairo_line_to(c.pen(), w / 2 + i * w * 0.14, h);
        c.stroke({{0x160c12, 0.55}}, 1.5);
    }
    for (double share : {0.1, 0.26, 0.5, 0.82}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 0, floor + ground.height * share);
        cairo_line_to(c.pen(), w, floor + ground.height * share);
        c.stroke({{0x160c12, 0.55}}, 1.5);
    }
    // The light that falls through the arch onto the floor.
    c.polygon({{w / 2 - halfArch, floor},
               {w / 2 + halfArch, floor},
               {w / 2 + halfArch * 1.55, h},
               {w / 2 - halfArch * 1.55, h}})
        .fill(Paint::verticalGradient(
            ground, {at.light.withAlpha(0.5), at.light.withAlpha(0.16), at.light.withAlpha(0)}));
    c.restore();
    for (double side : {0.06, 0.94}) {  // A fire on each side.
        Point p{w * side, h * 0.3};
        drawSoftSpot(c, p, w * 0.17, h * 0.3, Colour(0xff8a2a, 0.5));
        auto bowl = [&](double x, double y) { return Point{p.x + x * scale, p.y + y * scale}; };
        c.box({p.x - 3 * scale, p.y + 24 * scale, 6 * scale, h * 0.42}, 2)
            .fill(Paint::horizontalGradient({p.x - 3 * scale, 0, 6 * scale, 1}, {0xb98a4e, 0x53351a}));
        c.polygon({bowl(-15, 12), bowl(15, 12), bowl(8, 26), bowl(-8, 26)})
            .fill(Paint::verticalGradient({0, p.y + 12 * scale, 1, 14 * scale}, GOLD));
        c.stroke({{0x180c08}}, 2 * scale);
        c.drawEmoji("🔥", bowl(0, -8), 44 * scale, {0, side < 0.5 ? 1.0 : -1.0, 1, {0x5a1408, 0.6}, scale});
    }
    drawParticles(c, hour("war"), dice, int(26 * scale), 1.5 * scale);
    darkenEdges(c, 34 * scale);
}

// Recipe dais COLOUR: the round platform on which a player stands. The game shows a yellow one while he
// waits, and a green one when he is ready.
void paintDais(Canvas& c, const Arguments& words) {
    Shades glow = shadesOf(words.text(std::size_t(0), "yellow"));
    double w = c.width(), h = c.height();
    Point p{w / 2, h * 0.42};
    drawSoftSpot(c, {p.x, h * 0.62}, w * 0.5, h * 0.38, Colour(0x060206, 0.85));
    for (auto [down, top, low] :
         {std::tuple{0.2, 0x5a4038u, 0x1e1218u}, {0.1, 0x8a6850u, 0x3a262au}, {0.0, 0xe8cca4u, 0x94705cu}}) {
        double rx = w * (0.4 + down * 0.2);
        Box disc{p.x - rx, p.y - h * 0.3 + h * down, rx * 2, h * 0.6};
        c.oval(disc).fill(Paint::verticalGradient(disc, {top, low}));
        c.stroke({{0x180c10}}, 1.8);
    }
    Box ring{p.x - w * 0.345, p.y - h * 0.25, w * 0.69, h * 0.5};
    c.oval(ring).stroke(glow.light.withAlpha(0.35), 9);
    c.oval(ring).stroke(glow.light.lighter(0.35), 3);
    drawSoftSpot(c, p, w * 0.34, h * 0.24, glow.light.withAlpha(0.85));
    drawSoftSpot(c, {p.x, p.y + 2}, w * 0.24, h * 0.14, Colour(0x1a0c10, 0.75));
}

}  // namespace

void addGateways(Recipes& recipes) {
    recipes.insert({{"gateway", paintGateway}, {"dais", paintDais}});
}

}  // namespace painter
