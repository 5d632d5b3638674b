// Pictures for the map of the campaign: a road with a board for each mission.
#include <algorithm>
#include <cmath>
#include <utility>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Lands.h"

namespace painter {

namespace {

// Recipe land SHAPE HOUR LANDMARK PLANT,PLANT [seed=NUMBER]: a landscape with a road along its lower edge.
// The missions of a chapter stand on this road.
void paintLand(Canvas& c, const Arguments& words) {
    Land land = parseLand(words);
    const Hour& colours = hour(land.hour);
    double w = c.width(), h = c.height();
    drawLand(c, land, h * 0.36, 0.25, 1, true);
    auto roadMiddle = [&](double t) {
        return Point{w * (t * 1.02 - 0.01), h * 0.885 + 7 * std::sin(t * 15 + land.seed)};
    };
    drawRoad(
        c, roadMiddle, [](double) { return 21.0; }, colours.road, colours.ground);
    Dice dice(land.seed + 9);
    for (int i = 0; i < 130; ++i) {  // Small stones and bare patches on the road.
        Point p = roadMiddle(dice.between(0, 1));
        double r = dice.between(0.8, 2.8);
        c.oval({p.x, p.y + dice.between(-17, 16), r * 2.4, r * 1.1})
            .fill((i % 3 ? colours.road.darker(0.35) : colours.road.lighter(0.5)).withAlpha(0.55));
    }
    for (int i = 0; i < 420; ++i) {  // Grass in front of the road and behind it.
        double x = w * dice.between(0, 1), height = dice.between(4, 10);
        double y =
            i % 2 ? h - dice.between(0, 12) : roadMiddle((x / w + 0.01) / 1.02).y - dice.between(22, 46);
        Colour bladeColour =
            dice.between(0, 1) < 0.5 ? colours.ground.lighter(0.3) : colours.ground.darker(0.35);
        for (double lean : {-3.0, 0.0, 3.2})
            c.polygon({{x - 1.1, y}, {x + 1.1, y}, {x + lean, y - height}}).fill(bladeColour.withAlpha(0.8));
    }
    // The lower edge cuts off these plants, as if the player stood among them.
    for (int i = 0; i < 16 && !land.plants.empty(); ++i) {
        const double size = dice.between(30, 44);
        drawOnGround(c, land.plants[std::size_t(i) % land.plants.size()],
                     {w * (i + dice.between(0.1, 0.9)) / 16, h + dice.between(4, 15)}, size, colours, 0,
                     i % 2);
    }
    // Darken the land behind the boards, so that the bright boards stand out.
    Colour dark = colours.ground.darker(0.75);
    c.box(c.box()).fill(Paint::verticalGradient({0, h * 0.3, 1, h * 0.7},
                                                {dark.withAlpha(0), dark.withAlpha(0.3), dark.withAlpha(0.45),
                                                 dark.withAlpha(0.1), dark.withAlpha(0.5)}));
    drawParticles(c, colours, dice, 46, 1.9);
    c.box({0, 0, w, 26}).fill(down({{0x140a10, 0.6}, {0x140a10, 0}}));
}

// Recipe camp SHAPE HOUR LANDMARK ENEMY NUMBER: the picture of a mission or a dungeon, with its enemy. Each
// landscape has seven such pictures; higher numbers repeat them. The first mission of a chapter shows number
// 2, the next one number 3, and the last one number 1. From mission to mission the landmark becomes larger.
// The enemy of the last mission stands in red light.
void paintCamp(Canvas& c, const Arguments& words) {
    Land land{words.text(0), words.text(1), words.text(2), {}, 3};
    int number = int(words.number(4, 1)), missionIndex = (number + 5) % 7;
    land.seed = unsigned(missionIndex * 17 + int(land.shape.size()));
    const Hour& colours = hour(land.hour);
    double w = c.width(), h = c.height(), closeness = missionIndex / 6.0;
    drawLand(c, land, h * 0.5, closeness, h / 210, false);
    Colour lightColour = missionIndex == 6 ? Colour(0xff4a20) : colours.light;
    drawSoftSpot(c, {w * 0.42, h * 0.56}, w * 0.5, w * 0.42, lightColour.withAlpha(0.4));
    const Point feet{w * 0.42, h * 0.8};  // The game writes the name below.
    const double scale = std::min(w, h * 0.8) * (0.0027 + 0.0002 * closeness);
    drawSoftSpot(c, feet, 100 * scale, 22 * scale, {0x0c0814, 0.6});
    drawHero(c, words.text(3), feet, scale);
    Dice dice(land.seed);
    drawParticles(c, missionIndex == 6 ? hour("war") : colours, dice, 9, 1.3);
    darkenEdges(c, 14);
    // Make the corners as round as those of the board.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    cairo_push_group(c.pen());
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    c.box(c.box(), 7).fill(0x000000);
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
}

// Recipe board: the board of a mission, on two posts. The game shows the picture of the mission in its
// middle, with 120 by 150 pixels.
void paintBoard(Canvas& c, const Arguments&) {
    double w = c.width(), h = c.height(), top = (h - 162) / 2;
    drawSoftSpot(c, {w / 2, h - 9}, w * 0.5, 9, Colour(0x0c0610, 0.7));
    for (double x : {w * 0.2, w * 0.8}) {
        Box post{x - 5.5, 7, 11, h - 12};
        c.box(post, 3).fill(across({0x3a2412, 0xa8743c, 0x6b4421, 0x2a180c}));
        c.stroke(0x160b05, 1.4);
        c.circle({x, 7}, 6.2).fill(Paint::radialGradient({x - 2, 5}, 8, {0xfff2b8, 0xe0a83e, 0x7a4a14}));
        c.stroke(0x160b05, 1.3);
    }
    Box board{0, top, w, 162};
    c.box(board.inset(1.5), 12).drawShadow({0x000000, 0.5}, 6, 0, 4);
    c.box(board.inset(1), 12).fill(Paint::verticalGradient(board, {0x6d4a2c, 0x2a1a10}));
    drawRim(c, board.inset(0.5), 12, 5, GOLD);
}

// Recipe mist: the fog over missions that are still closed.
void paintMist(Canvas& c, const Arguments&) {
    Dice dice(4);
    double w = c.width(), h = c.height();
    for (int i = 0; i < 60; ++i) {
        double x = dice.between(0.04, 1), size = h * dice.between(0.16, 0.4) * std::min(1.0, x * 3.5 + 0.25);
        drawSoftSpot(c, {w * x, h * dice.between(0.2, 0.84)}, size * 1.6, size * 0.6,
                     Colour(i % 3 ? 0xe6ecf8 : 0xb8c4e0, 0.26));
    }
}

// Recipe trail: golden hoofprints on the part of the road that the player has already won. The game repeats
// this picture.
void paintTrail(Canvas& c, const Arguments&) {
    for (int i = 0; i < 6; ++i) {
        const Point print{c.width() * (i + 0.5) / 6, c.height() / 2.0 + (i % 2 ? 4 : -4)};
        drawSoftSpot(c, print, 13, 8, Colour(0xffb030, 0.5));
        setOpenCurve(c, {{print.x - 5, print.y - 3},
                         {print.x + 8, print.y - 6},
                         {print.x + 8, print.y + 6},
                         {print.x - 5, print.y + 3}});
        c.stroke(0x5a2a06, 6).stroke(0xffd860, 3);
    }
}

// Recipe beacon: rays of light behind the board that the player has chosen. The game adds their colours to
// those below.
void paintBeacon(Canvas& c, const Arguments&) {
    double w = c.width(), h = c.height();
    Point middle{w / 2, h / 2};
    drawSoftSpot(c, middle, w / 2, h / 2, Colour(0xffa820, 0.75));
    for (int i = 0; i < 18; ++i) {
        double angle = FULL_CIRCLE * (i + 0.3 * noise(i * 1.3, 2)) / 18,
               halfAngle = 0.04 + 0.05 * noise(i * 2.1, 4), length = w * (0.36 + 0.14 * noise(i * 3.3, 6));
        c.polygon({middle,
                   {middle.x + std::cos(angle - halfAngle) * length,
                    middle.y + std::sin(angle - halfAngle) * length},
                   {middle.x + std::cos(angle + halfAngle) * length,
                    middle.y + std::sin(angle + halfAngle) * length}})
            .fill(Paint::radialGradient(middle, length,
                                        {Colour(0xffe890, 0.9), Colour(0xffdc78, 0.5), Colour(0xffc850, 0)}));
    }
    drawSoftSpot(c, middle, w * 0.3, h * 0.34, Colour(0xffe9a0, 0.95));
}

// Recipe rod: the rod at the end of a scroll. Its middle part looks the same everywhere, so the game can
// stretch it.
void paintRod(Canvas& c, const Arguments&) {
    double w = c.width(), h = c.height();
    for (double y : {1.0, h - 21}) {
        Box knob{w * 0.2, y, w * 0.6, 20};
        c.box(knob, 7).fill(across({0x9a6420, 0xfff2b8, 0xe0a83e, 0x7a4a14}));
        c.stroke(0x160b05, 1.4);
    }
    Box roll{1, 15, w - 2, h - 30};
    c.box(roll, 4).fill(across({0x8a6a3c, 0xfff0cc, 0xe2c696, 0x7a5a30}));
    c.stroke(0x160b05, 1.4);
}

}  // namespace

void addMap(Recipes& recipes) {
    recipes.insert({{"land", paintLand},
                    {"camp", paintCamp},
                    {"board", paintBoard},
                    {"mist", paintMist},
                    {"trail", paintTrail},
                    {"beacon", paintBeacon},
                    {"rod", paintRod}});
}

}  // namespace painter
