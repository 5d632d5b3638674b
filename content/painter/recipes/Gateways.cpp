// The rooms in which two players meet before a dungeon.
#include <algorithm>
#include <cmath>
#include <utility>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Lands.h"

namespace painter {

namespace {

// The measures of the dark hall. The wall ends at `floor`. `gate` is the middle of the round gate in it, whose
// lower part is hidden below the floor. `scale` is the factor for the things in the hall.
struct Hall {
    double width, height, floor;
    Point gate;
    double radius, scale;
};

Hall measureHall(const Canvas& c) {
    const double w = c.width(), h = c.height(), radius = std::min(w * 0.31, h * 0.39);
    return {w, h, h * 0.66, {w / 2, h * 0.08 + radius}, radius, std::max(0.5, h / 486)};
}

// Draws a wall of stones, which are brighter near the gate.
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

// Draws the ring of stones around the gate.
void drawGateStones(Canvas& c, const Hall& hall) {
    const double rim = 24 * hall.scale;
    c.circle(hall.gate, hall.radius + rim)
        .drawShadow({0x000000, 0.8}, 16 * hall.scale)
        .fill(Paint::verticalGradient({0, 0, 1, hall.floor}, {0xf0dcb8, 0xa88468, 0x6a4c44}))
        .stroke(0x1a0c10, 2.5 * hall.scale);
    for (int i = 0; i < 28; ++i)
        drawAt(c, hall.gate, {.degrees = i * 360 / 28.0}, [&] {
            setStraightLine(c, {0, hall.radius}, {0, hall.radius + rim}).stroke(Colour(0x2a181c, 0.7), 1.6);
        });
    c.circle(hall.gate, hall.radius + 3 * hall.scale).stroke(down(GOLD), 6 * hall.scale);
}

// Draws the landscape behind the gate. A straight road leads to the landmark.
void drawLandscapeInGate(Canvas& c, const Hall& hall, Land land, const std::string& landmark) {
    const Hour& at = hour(land.hour);
    Canvas landscape(int(hall.radius * 2 + 4), int(hall.floor));
    land.seed += 2;
    drawLand(landscape, land, hall.floor * 0.66, 0, 1.05, false);
    c.circle(hall.gate, hall.radius).saveAndClip();
    c.drawCanvas(landscape, {hall.width / 2 - hall.radius - 2, 0, hall.radius * 2 + 4, hall.floor});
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

// Draws the floor of the hall, with the light that falls through the gate.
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
    c.polygon({{hall.width / 2 - hall.radius * 0.85, hall.floor},
               {hall.width / 2 + hall.radius * 0.85, hall.floor},
               {hall.width / 2 + hall.radius * 1.4, hall.height},
               {hall.width / 2 - hall.radius * 1.4, hall.height}})
        .fill(Paint::verticalGradient(ground,
                                      {light.withAlpha(0.5), light.withAlpha(0.16), light.withAlpha(0)}));
    c.restore();
}

// Draws a column with a lantern on each side of the gate.
void drawColumns(Canvas& c, const Hall& hall) {
    for (const double x : {hall.width * 0.06, hall.width * 0.94}) {
        const double half = 15 * hall.scale, line = 2.5 * hall.scale;
        c.box({x - half, 0, 2 * half, hall.floor + 12 * hall.scale})
            .fill(across({0x8c2018, 0xe0503c, 0xa02818, 0x54100c}))
            .stroke(0x1a0c10, line);
        c.box({x - half * 1.5, hall.floor, half * 3, 20 * hall.scale}, 5 * hall.scale)
            .fill(down({0xd8c4a4, 0x7a6458}))
            .stroke(0x1a0c10, line);
        const Point lantern{x, hall.height * 0.34};
        drawSoftSpot(c, lantern, hall.width * 0.17, hall.height * 0.3, Colour(0xff8a2a, 0.5));
        c.drawEmoji("🏮", lantern, 74 * hall.scale);
    }
}

// Recipe gateway [SHAPE HOUR LANDMARK PLANTS] [seed=NUMBER]: a dark hall with a round gate, through which the
// dungeon's landscape is visible. Without a landmark it is dark behind the gate; the list of rooms shows that
// picture. The hall is dark, so that the players in front of it stand out.
void paintGateway(Canvas& c, const Arguments& words) {
    Land land = parseLand(words);
    const Hour& at = hour(land.hour);
    const Hall hall = measureHall(c);
    Dice dice(land.seed);
    c.box(c.box()).fill(Paint::verticalGradient(c.box(), {0x1c141c, 0x3a2a30, 0x241a20}));
    drawWall(c, hall, dice);
    drawGateStones(c, hall);
    std::string landmark = std::exchange(land.landmark, "");
    if (landmark.empty()) {
        c.circle(hall.gate, hall.radius)
            .fill(Paint::radialGradient({hall.width / 2, hall.floor * 0.7}, hall.height * 0.6,
                                        {0x8a5030, 0x3a1c20, 0x120a12}));
    } else {
        drawLandscapeInGate(c, hall, land, landmark);
    }
    c.circle(hall.gate, hall.radius).drawInnerShadow({0x10060c, 0.8}, 16);
    c.circle(hall.gate, hall.radius).stroke(0x1a0c10, 2.5);

    drawFloor(c, hall, at.light);
    drawColumns(c, hall);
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
