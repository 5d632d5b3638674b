// The rooms in which two players meet before a dungeon.
#include <algorithm>
#include <cmath>
#include <utility>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Lands.h"

namespace painter {

namespace {

// The measures of the dark hall. The wall ends at `floor`. `halfArch` is half the width of the arch, and its
// curve begins at `archStart`. `scale` is the factor for the things in the hall.
struct Hall {
    double width, height, floor, halfArch, archStart, scale;
};

Hall measureHall(const Canvas& c) {
    const double w = c.width(), h = c.height();
    return {w, h, h * 0.66, w * 0.29, h * 0.36, std::max(0.5, h / 486)};
}

// Returns the outline of the arch. A `margin` makes it larger by this distance.
std::vector<Point> archShape(const Hall& hall, double margin) {
    const double middle = hall.width / 2, halfWidth = hall.halfArch + margin;
    std::vector<Point> edge{{middle - hall.halfArch - margin, hall.floor + 2}};
    for (int i = 0; i <= 40; ++i) {
        double a = FULL_CIRCLE / 2 * i / 40;
        edge.push_back({middle - std::cos(a) * halfWidth,
                        hall.archStart - std::sin(a) * (hall.archStart - hall.height * 0.07 + margin)});
    }
    edge.push_back({middle + hall.halfArch + margin, hall.floor + 2});
    return edge;
}

// Draws a wall of stones, which are brighter near the arch.
void drawWall(Canvas& c, const Hall& hall, Dice& dice) {
    for (int row = 0; row < 13; ++row)
        for (int i = -1; i < 16; ++i) {
            Box stone{(i + row % 2 * 0.5) * hall.width / 14 + 1, row * hall.floor / 12 + 1,
                      hall.width / 14 - 2, hall.floor / 12 - 2};
            double near = std::max(
                0.0, 1 - std::hypot(stone.middleX() - hall.width / 2, stone.middleY() - hall.height * 0.4) /
                             (hall.width * 0.56));
            c.box(stone, 3).fill(down({Colour(0xb08a78, 0.1 + 0.42 * near * dice.between(0.6, 1)),
                                       Colour(0x40282c, 0.25 + 0.3 * near)}));
        }
}

// Draws the stones around the opening of the arch.
void drawArchStones(Canvas& c, const Hall& hall) {
    double rim = 20 * hall.scale;
    c.polygon(archShape(hall, rim))
        .drawShadow({0x000000, 0.8}, 16 * hall.scale)
        .fill(Paint::verticalGradient({0, 0, 1, hall.floor}, {0xc8a888, 0x7a5c50, 0x4a3438}));
    for (int i = 0; i <= 22; ++i) {
        double a = FULL_CIRCLE / 2 * i / 22, x = std::cos(a), y = std::sin(a);
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), hall.width / 2 - x * hall.halfArch,
                      hall.archStart - y * (hall.archStart - hall.height * 0.07));
        cairo_line_to(c.pen(), hall.width / 2 - x * (hall.halfArch + rim),
                      hall.archStart - y * (hall.archStart - hall.height * 0.07 + rim));
        c.stroke({{0x2a181c, 0.8}}, 1.6);
    }
}

// Draws the landscape behind the arch. A straight road leads to the landmark.
void drawLandscapeInArch(Canvas& c, const Hall& hall, Land land, const std::string& landmark) {
    const Hour& at = hour(land.hour);
    Canvas landscape(int(hall.halfArch * 2 + 4), int(hall.floor));
    land.seed += 2;
    drawLand(landscape, land, hall.floor * 0.66, 0, 1.05, false);
    c.polygon(archShape(hall, 0)).saveAndClip();
    c.drawCanvas(landscape, {hall.width / 2 - hall.halfArch - 2, 0, hall.halfArch * 2 + 4, hall.floor});
    drawSoftSpot(c, {hall.width / 2, hall.floor * 0.6}, hall.width * 0.25, hall.height * 0.27,
                 at.light.withAlpha(0.7));
    c.box({0, 0, hall.width, hall.floor * 0.66}).saveAndClip();
    c.drawRays({hall.width / 2, hall.floor * 0.6}, 14, at.light.withAlpha(0.2), 0.2);
    c.restore();
    c.polygon({{hall.width / 2 - 12, hall.floor * 0.84},
               {hall.width / 2 + 12, hall.floor * 0.84},
               {hall.width / 2 + 92, hall.floor + 3},
               {hall.width / 2 - 92, hall.floor + 3}})
        .fill(Paint::verticalGradient({0, hall.floor * 0.82, 1, hall.floor * 0.2},
                                      {at.road, at.road.darker(0.25)}));
    drawOnGround(c, landmark, {hall.width / 2, hall.floor * 0.88}, hall.height * 0.34, at, 0.05);
    c.restore();
}

// Draws the floor of the hall, with the light that falls through the arch.
void drawFloor(Canvas& c, const Hall& hall, Colour light) {
    Box ground{0, hall.floor, hall.width, hall.height - hall.floor};
    c.box(ground).fill(down({0x6a5048, 0x46343a, 0x241a22}));
    c.saveAndClip();
    for (int i = -14; i <= 14; ++i) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), hall.width / 2 + i * hall.width * 0.055, hall.floor);
        cairo_line_to(c.pen(), hall.width / 2 + i * hall.width * 0.14, hall.height);
        c.stroke({{0x160c12, 0.55}}, 1.5);
    }
    for (double share : {0.1, 0.26, 0.5, 0.82}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 0, hall.floor + ground.height * share);
        cairo_line_to(c.pen(), hall.width, hall.floor + ground.height * share);
        c.stroke({{0x160c12, 0.55}}, 1.5);
    }
    c.polygon({{hall.width / 2 - hall.halfArch, hall.floor},
               {hall.width / 2 + hall.halfArch, hall.floor},
               {hall.width / 2 + hall.halfArch * 1.55, hall.height},
               {hall.width / 2 - hall.halfArch * 1.55, hall.height}})
        .fill(Paint::verticalGradient(ground,
                                      {light.withAlpha(0.5), light.withAlpha(0.16), light.withAlpha(0)}));
    c.restore();
}

// Draws a fire on each side of the arch.
void drawFires(Canvas& c, const Hall& hall) {
    for (double side : {0.06, 0.94}) {
        Point p{hall.width * side, hall.height * 0.3};
        drawSoftSpot(c, p, hall.width * 0.17, hall.height * 0.3, Colour(0xff8a2a, 0.5));
        auto pointAtFire = [&](double x, double y) {
            return Point{p.x + x * hall.scale, p.y + y * hall.scale};
        };
        c.box({p.x - 3 * hall.scale, p.y + 24 * hall.scale, 6 * hall.scale, hall.height * 0.42}, 2)
            .fill(across({0xb98a4e, 0x53351a}));
        c.polygon({pointAtFire(-15, 12), pointAtFire(15, 12), pointAtFire(8, 26), pointAtFire(-8, 26)})
            .fill(Paint::verticalGradient({0, p.y + 12 * hall.scale, 1, 14 * hall.scale}, GOLD));
        c.stroke(0x180c08, 2 * hall.scale);
        c.drawEmoji("🔥", pointAtFire(0, -8), 44 * hall.scale,
                    {0, side < 0.5 ? 1.0 : -1.0, 1, {0x5a1408, 0.6}, hall.scale});
    }
}

// Recipe gateway [SHAPE HOUR LANDMARK PLANTS] [seed=NUMBER]: a dark hall with an arch, through which the
// dungeon's landscape is visible. Without a landmark it is dark behind the arch; the list of rooms shows that
// picture. The hall is dark, so that the players in front of it stand out.
void paintGateway(Canvas& c, const Arguments& words) {
    Land land = parseLand(words);
    const Hour& at = hour(land.hour);
    const Hall hall = measureHall(c);
    Dice dice(land.seed);
    c.box(c.box()).fill(Paint::verticalGradient(c.box(), {0x1c141c, 0x3a2a30, 0x241a20}));
    drawWall(c, hall, dice);
    drawArchStones(c, hall);
    std::string landmark = std::exchange(land.landmark, "");
    if (landmark.empty()) {
        c.polygon(archShape(hall, 0))
            .fill(Paint::radialGradient({hall.width / 2, hall.floor * 0.7}, hall.height * 0.6,
                                        {0x8a5030, 0x3a1c20, 0x120a12}));
    } else {
        drawLandscapeInArch(c, hall, land, landmark);
    }
    c.polygon(archShape(hall, 0)).drawInnerShadow({0x10060c, 0.8}, 16);
    c.polygon(archShape(hall, 0)).stroke(0x1a0c10, 2.5);

    drawFloor(c, hall, at.light);
    drawFires(c, hall);
    drawParticles(c, hour("war"), dice, int(26 * hall.scale), 1.5 * hall.scale);
    darkenEdges(c, 34 * hall.scale);
}

// Recipe dais COLOUR: the round platform on which a player stands. The game shows a yellow one while he
// waits, and a green one when he is ready.
void paintDais(Canvas& c, const Arguments& words) {
    Shades glow = shadesOf(words.text(0, "yellow"));
    double w = c.width(), h = c.height();
    Point p{w / 2, h * 0.42};
    drawSoftSpot(c, {p.x, h * 0.62}, w * 0.5, h * 0.38, Colour(0x060206, 0.85));
    for (auto [down, top, low] :
         {std::tuple{0.2, 0x5a4038u, 0x1e1218u}, {0.1, 0x8a6850u, 0x3a262au}, {0.0, 0xe8cca4u, 0x94705cu}}) {
        double rx = w * (0.4 + down * 0.2);
        Box disc{p.x - rx, p.y - h * 0.3 + h * down, rx * 2, h * 0.6};
        c.oval(disc).fill(painter::down({top, low}));
        c.stroke(0x180c10, 1.8);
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
