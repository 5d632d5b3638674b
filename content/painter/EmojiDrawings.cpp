/*
 * Paints small pictures with cairo, such as old Chinese buildings, books and weapons, and finds
 * the right one for a text. findEmojiDrawing keeps a table from names and emoji to draw functions,
 * so each of those takes a canvas and nothing else. They use fixed coordinates from 0 to about
 * 400, apart from drawCoin, which measures the canvas it gets. Helpers for columns, floors, roofs,
 * stakes and ropes are shared between pictures. Later shapes cover earlier ones, so the order of
 * the calls is part of a picture. withNaturalSkin stands apart and works on text alone.
 */
#include "content/painter/EmojiDrawings.h"

#include <array>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// The lists are the colours of gradients, from start to end. RED is dark at both ends and light in
// the middle, which makes a flat bar look round.
const Colour INK{0x1c1210};
const std::vector<Colour> RED{0x8a1c14, 0xe0503a, 0x8a1c14}, TILES{0x6fb6a6, 0x2f7f78, 0x174a4e},
    LACQUER{0x2f6f8f, 0x173a5a}, STONE{0xdccbab, 0x8a7660};

// The gradient runs across the width of the box, so the light strip stands upright along the
// column. `edge` is the width of the outline.
void drawColumn(Canvas& c, const Box& box, double edge) {
    c.box(box).fill(Paint::horizontalGradient(box, RED)).stroke(INK, edge);
}

// Draws a roof with ends that curve upwards. `eaves` and `ridge` are the y of its lower and upper edge,
// `reach` and `ridgeReach` half of their widths. `lift` is how far the ends rise.
void drawRoof(Canvas& c, double eaves, double ridge, double reach, double ridgeReach, double lift,
              double middle = 200) {
    cairo_t* pen = c.pen();
    const double height = eaves - ridge;
    // Starts a new path from the left tip to the right tip and leaves it open, so that `shape` can
    // go on from there. `inset` moves only the two tips inwards, not the curve between them.
    const auto lowerEdge = [&](double inset) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle - reach + inset, eaves - lift);
        cairo_curve_to(pen, middle - reach * 0.78, eaves + 2, middle - reach * 0.4, eaves, middle, eaves);
        cairo_curve_to(pen, middle + reach * 0.4, eaves, middle + reach * 0.78, eaves + 2,
                       middle + reach - inset, eaves - lift);
    };
    // Continues from the right tip up to the ridge, along it to the left and down to the left tip.
    // It needs lowerEdge(0) first, because that sets the point from which these curves start.
    const auto shape = [&] {
        lowerEdge(0);
        cairo_curve_to(pen, middle + reach * 0.74, eaves - lift * 0.75, middle + ridgeReach * 1.12,
                       eaves - height * 0.5, middle + ridgeReach, ridge);
        cairo_line_to(pen, middle - ridgeReach, ridge);
        cairo_curve_to(pen, middle - ridgeReach * 1.12, eaves - height * 0.5, middle - reach * 0.74,
                       eaves - lift * 0.75, middle - reach, eaves - lift);
    };
    shape();
    // The clip keeps the lines between the tiles inside the roof, since they run on to 4 below the
    // eaves.
    c.fill(Paint::verticalGradient({0, ridge, 1, height}, TILES)).saveAndClip();
    for (int i = -12; i <= 12; ++i) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle + i * ridgeReach / 12, ridge);
        cairo_curve_to(pen, middle + i * ridgeReach / 11, eaves - height * 0.4, middle + i * reach / 14,
                       eaves - 8, middle + i * reach / 12, eaves + 4);
        c.stroke({{0x0a1a1a, 0.42}}, 2.6);
    }
    // The clip has to end before the outline is drawn, or the outer half of that line would be cut
    // off.
    c.restore();
    // The tile lines have replaced the path, so the shape must be built again for its outline.
    shape();
    c.stroke(INK, 5);
    // A golden edge along the eaves, on top of the dark outline. The inset of 3 keeps its ends a
    // little inside the tips.
    lowerEdge(3);
    c.stroke(Paint::verticalGradient({0, eaves - lift, 1, lift}, GOLD), 6);
    // Covers the upper edge of the tiles: it reaches from 8 above the ridge to 5 below it and
    // sticks out by 7 at both ends.
    const Box beam{middle - ridgeReach - 7, ridge - 8, 2 * ridgeReach + 14, 13};
    c.box(beam, 5).fill(Paint::verticalGradient(beam, GOLD)).stroke(INK, 3.5);
}

// Draws one floor of a building: windows with light in them, between red columns.
void drawFloor(Canvas& c, const Box& hall, int windows) {
    c.box(hall).fill(Paint::verticalGradient(hall, {0x4a1712, 0x7a2418})).stroke(INK, 4);
    // A bay is the space between the middles of two columns. A hall 244 wide with 5 windows has
    // bays of 48.8.
    const double bay = hall.width / windows;
    for (int i = 0; i < windows; ++i) {
        // The window takes 48% of its bay and leaves 26% free on both sides, so it stands in the
        // middle between two columns.
        const Box window{hall.x + i * bay + bay * 0.26, hall.y + 8, bay * 0.48, hall.height - 12};
        c.box(window, 4).fill(Paint::verticalGradient(window, {0xffd978, 0xf39a32})).stroke(0x3a120a, 3);
    }
    // There is one column more than there are windows. The first and last stand on the ends of the
    // hall and reach 5 beyond it.
    for (int i = 0; i <= windows; ++i)
        drawColumn(c, {hall.x + i * bay - 5, hall.y, 10, hall.height}, 2);
}

// Draws a tower above a city gate.
void drawGateTower(Canvas& c) {
    // Kept in a variable because it is needed twice: for the fill with its clip, and for the
    // outline once the bricks are done.
    const std::vector<Point> wall{{56, 262}, {344, 262}, {372, 392}, {28, 392}};
    c.polygon(wall)
        .fill(Paint::verticalGradient({0, 262, 1, 130}, {0xc9b89a, 0x9a8468, 0x6a5746}))
        .saveAndClip();
    // Odd rows are shifted by 19, half of the step of 38, so the joints do not line up. The rows
    // run past the slanting sides, where the clip cuts them.
    for (int row = 0; row < 6; ++row)
        for (int i = 0; i < 11; ++i)
            c.box({12.0 + i * 38 + row % 2 * 19, 266.0 + row * 21, 36, 19}, 2).stroke({{0x3a2a1e, 0.35}}, 2);
    c.restore();
    c.polygon(wall).stroke(INK, 5);
    // The battlements end at y 268, 6 below the top of the wall, so no gap shows between them.
    for (int i = 0; i < 8; ++i)
        c.box({50.0 + i * 39, 246, 26, 22}, 2)
            .fill(Paint::verticalGradient({0, 246, 1, 22}, STONE))
            .stroke(INK, 3.5);
    c.polygon({{158, 392}, {158, 338}, {170, 314}, {200, 302}, {230, 314}, {242, 338}, {242, 392}})
        .fill(Paint::verticalGradient({0, 300, 1, 92}, {0x2a1410, 0x5a2a18}))
        .stroke(Paint::verticalGradient({0, 300, 1, 92}, GOLD), 6);
    // Built from the bottom up. A roof hides the top of the floor under it, and the upper floor,
    // which ends at y 152, hides part of the lower ridge at y 150.
    drawFloor(c, {78, 196, 244, 54}, 5);
    drawRoof(c, 202, 150, 178, 104, 26);
    drawFloor(c, {114, 108, 172, 44}, 3);
    drawRoof(c, 114, 48, 140, 62, 28);
    // `side` mirrors the ornament, so that one stands at each end of the upper ridge.
    for (const double side : {-1, 1})
        c.polygon(
             {{200 + side * 58, 44}, {200 + side * 74, 44}, {200 + side * 80, 20}, {200 + side * 66, 30}})
            .fill(Paint::verticalGradient({0, 20, 1, 24}, GOLD))
            .stroke(INK, 3);
}

// Draws a pagoda with five floors.
void drawPagoda(Canvas& c) {
    // The spire comes first because the top roof, with its ridge at y 40, has to cover its foot.
    c.polygon({{194, 60}, {206, 60}, {203, 6}, {197, 6}})
        .fill(Paint::verticalGradient({0, 6, 1, 54}, GOLD))
        .stroke(INK, 6);
    for (const double y : {24, 42})
        c.oval({200 - y * 0.4, y - 6, y * 0.8, 13}).fill(0xf4c860).stroke(INK, 4);
    c.box({62, 366, 276, 28}, 4).fill(Paint::verticalGradient({0, 366, 1, 28}, STONE)).stroke(INK, 5);
    for (int floor = 0; floor < 5; ++floor) {
        // `y` is the foot of the floor and `half` is half its width. Each floor is 65 higher and
        // 13 narrower on both sides. Floor 0 has its roof ridge at y 300, and the hall of floor 1
        // ends at y 303, so it seems to stand on that roof.
        const double y = 366 - floor * 65, half = 98 - floor * 13;
        // The two upper floors are only 118 and 92 wide, so they get two windows instead of three.
        drawFloor(c, {200 - half, y - 40, 2 * half, 42}, floor < 3 ? 3 : 2);
        drawRoof(c, y - 34, y - 66, half + 40, half * 0.72, 16);
    }
}

// Draws an archway with three roofs, as it stands over a road.
void drawArchway(Canvas& c) {
    const auto board = [&](const Box& box) {
        c.box(box, 4)
            .fill(Paint::verticalGradient(box, LACQUER))
            .stroke(Paint::verticalGradient(box, GOLD), 5);
    };
    for (const double x : {52, 140, 260, 348}) {
        // The two inner columns go up to y 110, behind the high board in the middle. The outer
        // ones stop at y 172, where the side boards begin.
        const double top = x > 100 && x < 300 ? 110 : 172;
        drawColumn(c, {x - 12, top, 24, 382 - top}, 4);
        c.box({x - 21, 366, 42, 26}, 4).fill(Paint::verticalGradient({0, 366, 1, 26}, STONE)).stroke(INK, 4);
    }
    for (const double x : {96, 304}) {
        board({x - 52, 172, 104, 34});
        drawRoof(c, 168, 124, 78, 36, 20, x);
    }
    // The middle part comes last, as its board hides the inner tips of the side roofs. The left
    // one ends at x 174, y 148, inside this board.
    board({130, 96, 140, 66});
    drawRoof(c, 94, 26, 116, 60, 30);
}

// Draws three stems of bamboo.
void drawBamboo(Canvas& c) {
    const Paint bark = Paint::verticalGradient({0, 0, 1, 400}, {0xa8e070, 0x5ca83c, 0x2c6a2c});
    // `foot` and `top` are the x of the lower and upper end, and `high` is the y of the upper end.
    // All stems start at y 392.
    for (const auto& [foot, top, high] :
         {std::tuple{150., 104., 118.}, {268., 304., 100.}, {206., 214., 76.}}) {
        for (int joint = 0; joint < 6; ++joint) {
            // One sixth of the way along the stem. For the first stem this is about -7.7 across
            // and -45.7 down, which means upwards.
            const Point step{(top - foot) / 6, (high - 392) / 6};
            const Point low{foot + step.x * joint, 392 + step.y * joint}, up{low.x + step.x, low.y + step.y};
            // Each piece is 26 wide below and 22 above, and stops 3 short of the next one. That
            // makes the steps at the joints.
            c.polygon(
                {{low.x - 13, low.y}, {up.x - 11, up.y + 3}, {up.x + 11, up.y + 3}, {low.x + 13, low.y}});
            // The line is drawn before the fill, which then covers its inner half. Only the outer
            // half stays visible.
            c.stroke(INK, 9).fill(bark);
            // The two lowest joints stay bare.
            if (joint < 2)
                continue;
            for (const double lean : {-2.1, -1.2, 1.1, 2.0}) {
                c.save();
                cairo_translate(c.pen(), up.x, up.y + 8);
                // Four leaves spread from the joint, turned 0.13 radians further at each joint so
                // that the bunches differ.
                cairo_rotate(c.pen(), lean + joint * 0.13);
                c.smoothShape({{0, 0}, {11, -34}, {0, -84}, {-11, -34}}).stroke(INK, 7).fill(bark);
                c.restore();
            }
        }
    }
}

// Draws an ancient book: bamboo strips with writing, half rolled up and tied with silk.
template <unsigned SILK>
void drawSlips(Canvas& c) {
    // The silk colour is a template argument, so each colour gives a plain function of its own
    // that fits into the table of drawings.
    const std::vector<Colour> bamboo{0xb88a48, 0xf4dc9c, 0xcfa45c};
    for (int i = 0; i < 8; ++i) {
        const Box slip{108.0 + i * 34, 66, 34, 268};
        c.box(slip, 5).fill(Paint::horizontalGradient(slip, bamboo)).stroke(INK, 4);
        // Columns have 5 and 6 signs by turns, which gives the writing an uneven end.
        for (int sign = 0; sign < 5 + i % 2; ++sign)
            c.box({slip.x + 11, 132.0 + sign * 23, 12, 13}, 3).fill(0x4a2410);
    }
    for (const double y : {92, 292})
        c.box({104, y, 280, 16}).fill(SILK).stroke(INK, 3);
    // The roll ends at x 122 and so covers the start of the first strip at x 108. The band is 4
    // wider on each side, as if wrapped around it.
    const Box roll{18, 46, 104, 308}, band{14, 164, 112, 72};
    c.box(roll, 26)
        .fill(Paint::horizontalGradient(roll, {0x8a5c28, 0xf4dc9c, 0xb88a48, 0x6a4420}))
        .stroke(INK, 6);
    c.box(band, 8).fill(Paint::horizontalGradient(
        band, {Colour(SILK).darker(0.3), Colour(SILK).lighter(0.35), SILK, Colour(SILK).darker(0.45)}));
    c.stroke(INK, 5);
}

// Moves the origin to the middle of the card, so that it turns around its own centre. `lean` is in
// radians, and positive values turn it clockwise. At size 1 the card is 252 by 344, and canvases
// of other sizes are scaled to that.
void drawTiltedCard(Canvas& c, const Canvas& card, Point middle, double size, double lean) {
    c.save();
    cairo_translate(c.pen(), middle.x, middle.y);
    cairo_rotate(c.pen(), lean);
    c.drawCanvas(card, {-126 * size, -172 * size, 252 * size, 344 * size});
    c.restore();
}

Canvas makeCardBack() {
    // 104 by 142 has almost the same proportions as 252 by 344, so drawTiltedCard does not distort
    // it.
    Canvas back(104, 142);
    allRecipes().at("cardback")(back, {});
    return back;
}

// Draws the back of one of the game's cards.
void drawCardBack(Canvas& c) {
    drawTiltedCard(c, makeCardBack(), {200, 200}, 1, 0.14);
}

// Draws two of the game's cards: one from behind, the other from the front.
void drawTwoCards(Canvas& c) {
    // The face has the size that drawTiltedCard uses at size 1. Frame and picture lie inside one
    // another: dark edge, gold, then the landscape.
    Canvas face(252, 344);
    const Box box = face.box().inset(3);
    face.box(box, 24).fill(INK);
    face.box(box.inset(5), 20).fill(Paint::verticalGradient(box, GOLD));
    const Box land = box.inset(17);
    face.box(land, 11).fill(Paint::verticalGradient(land, {0x2c66c4, 0x7fb8f5, 0x3f9a3a})).saveAndClip();
    face.drawRays({126, 172}, 14, Paint({0xffffff, 0.2}));
    // Without this the head and hat would be cut off at the edge of the landscape.
    face.restore();
    drawAt(face, {126, 196}, {0.72}, [&] { drawHeadWithHat(face, "🐲"); });
    // The back goes first, so that the face lies on top of it.
    drawTiltedCard(c, makeCardBack(), {138, 206}, 0.94, -0.22);
    drawTiltedCard(c, face, {246, 200}, 0.94, 0.16);
}

// Draws an old Chinese coin, which has a square hole.
void drawCoin(Canvas& c) {
    // All sizes are shares of the canvas width, because drawMoneyBag draws the same coin on a
    // canvas of only 150.
    const Box box = c.box();
    const Point middle{box.middleX(), box.middleY()};
    const double size = box.width;
    const Colour edge = 0x9a5a10;
    c.circle(middle, size * 0.48).fill(INK);
    c.circle(middle, size * 0.45).fill(Paint::verticalGradient(box, {0xfff6c0, 0xffd24a, 0xc98a14}));
    c.circle(middle, size * 0.34)
        .fill(Paint::verticalGradient(box, {0xffc83c, 0xffe27a}))
        .stroke(edge, size * 0.03);
    // The hole is painted, not cut out: a square for the rim, then a smaller dark one on it. On a
    // canvas 400 wide they measure 120 and 80.
    for (const auto& [side, colour] : {std::pair{0.3, edge}, {0.2, INK}})
        c.box({middle.x - size * side / 2, middle.y - size * side / 2, size * side, size * side}, size * 0.02)
            .fill(colour);
}

// Draws a closed treasure box. The font shows a box for tools instead.
void drawTreasureBox(Canvas& c) {
    allRecipes().at("coffer")(c, Arguments({"closed"}));
}

// Draws a large treasure chest. The font shows a box for files instead.
void drawTreasureChest(Canvas& c) {
    allRecipes().at("chest")(c, Arguments({"4", "4"}));
}

// Draws a money bag with a coin on it.
void drawMoneyBag(Canvas& c) {
    // One gradient from x 40 to 360 serves for both neck and body, so that the light matches where
    // they meet.
    const Paint cloth = Paint::horizontalGradient({40, 0, 320, 1}, {0xb8742a, 0xf6cf7c, 0xdc9c44, 0x8a5218});
    c.polygon({{156, 124}, {112, 44}, {160, 62}, {200, 30}, {240, 62}, {288, 44}, {244, 124}});
    c.stroke(INK, 12).fill(cloth);
    c.smoothShape({{158, 118},
                   {242, 118},
                   {318, 196},
                   {356, 296},
                   {314, 374},
                   {200, 386},
                   {86, 374},
                   {44, 296},
                   {82, 196}});
    c.stroke(INK, 12).fill(cloth);
    // The red band hides the seam between the neck, which ends at y 124, and the body, which
    // starts at y 118.
    c.box({140, 102, 120, 28}, 13).fill(Paint::horizontalGradient({140, 0, 120, 1}, RED)).stroke(INK, 5);
    // The coin gets its own canvas because drawCoin fills the whole canvas it is given.
    Canvas coin(150, 150);
    drawCoin(coin);
    c.drawCanvas(coin, {125, 184, 150, 150});
}

// Draws a burning arrow that flies up to the right. The font shows a rocket instead, which has the same name.
void drawFireArrow(Canvas& c) {
    c.save();
    cairo_translate(c.pen(), 200, 200);
    // An eighth of a turn to the left makes the x axis point up to the right. From here on the
    // arrow is drawn as if it lay flat, with its tip at x 252.
    cairo_rotate(c.pen(), -FULL_CIRCLE / 8);
    const Box shaft{-226, -12, 400, 24};
    c.box(shaft, 4).stroke(INK, 12).fill(Paint::verticalGradient(shaft, {0xe8b878, 0x8a5428}));
    for (const double side : {-1, 1})
        c.polygon({{-236, side * 8}, {-262, side * 48}, {-186, side * 48}, {-150, side * 8}})
            .stroke(INK, 10)
            .fill(side < 0 ? 0xffffff : 0xd8dce8);
    // Four flames from large to small, each painted over the one before, from red outside to pale
    // yellow inside.
    for (const auto& [size, colour] :
         {std::pair{1.0, 0xd8280c}, {0.78, 0xff7a14}, {0.54, 0xffc43a}, {0.3, 0xfff6c0}}) {
        // `y` is half the height of the flame and `back` the x of its rear end. Size 1 gives 74
        // and -50, size 0.3 gives 22.2 and 104. The front stays at x 214 for all sizes, so the
        // flames shrink towards the tip.
        const double y = 74 * size, back = 170 - 220 * size;
        c.smoothShape({{214, 0},
                       {168, -y * 0.8},
                       {90, -y},
                       {back + 70, -y * 0.95},
                       {back + 96, -y * 0.5},
                       {back, -y * 0.2},
                       {back + 80, y * 0.25},
                       {back + 30, y * 0.85},
                       {90, y},
                       {168, y * 0.8}});
        // Only the outermost flame gets an outline. The comparison is exact, as the 1.0 comes
        // straight from the list.
        if (size == 1)
            c.stroke(INK, 12);
        c.fill(colour);
    }
    c.polygon({{252, 0}, {172, -36}, {190, 0}, {172, 36}}).stroke(INK, 10).fill(0xdfe6f2);
    c.restore();
}

// Draws the yellow paper with red signs with which a priest drives out evil. The font shows a bookmark
// instead.
void drawTalisman(Canvas& c) {
    c.save();
    cairo_translate(c.pen(), 200, 200);
    cairo_rotate(c.pen(), 0.12);
    // The paper is centred on the origin, so the turn above tilts it around its middle.
    const Box paper{-92, -188, 184, 376};
    const Colour cinnabar = 0xd0281c;
    c.box(paper, 8).stroke(INK, 12).fill(Paint::verticalGradient(paper, {0xffe98a, 0xf6c23c}));
    c.box(paper.inset(16), 4).stroke(cinnabar, 7);
    c.drawText("敕", {0, -112}, {104, cinnabar});
    c.drawText("令", {0, -10}, {104, cinnabar});
    cairo_new_path(c.pen());
    cairo_move_to(c.pen(), 0, 52);
    // A winding line of four bows, right and left by turns. Each starts where the last one ended:
    // the first goes from y 52 to 78, the second on to 103.
    for (int turn = 0; turn < 4; ++turn) {
        const double side = turn % 2 ? -52 : 52, y = 66 + turn * 25;
        cairo_curve_to(c.pen(), side, y - 14, side, y + 14, 0, y + 12);
    }
    c.stroke(cinnabar, 11);
    c.restore();
}

// Draws a swamp with bubbles and reeds. The font shows a hole instead.
void drawSwamp(Canvas& c) {
    // The reeds are drawn before the pool, which then covers the lower ends of their stems at y
    // 240.
    for (const auto& [x, top] : {std::pair{92.0, 96.0}, {132.0, 40.0}, {318.0, 84.0}}) {
        c.box({x - 5, top, 10, 240 - top}, 4).stroke(INK, 9).fill(0x6a9a3a);
        c.box({x - 15, top, 30, 78}, 15).stroke(INK, 9).fill(0x8a5428);
    }
    const Box pool{14, 190, 372, 176};
    c.oval(pool).stroke(INK, 12).fill(Paint::verticalGradient(pool, {0x8a7a3a, 0x5a4a24, 0x3a3018}));
    c.oval({60, 216, 280, 104}).fill(Paint::verticalGradient(pool, {0xa89a4c, 0x6a5a2c}));
    for (const auto& [x, y, radius] :
         {std::tuple{150., 250., 38.}, {236., 222., 54.}, {292., 290., 26.}, {206., 312., 20.}}) {
        // The centre of the gradient and the white spot both lie up and to the left, so the light
        // seems to come from there. With radius 38 the spot has radius 7.6.
        c.circle({x, y}, radius)
            .stroke(INK, 8)
            .fill(Paint::radialGradient({x - radius * 0.3, y - radius * 0.4}, radius * 1.4,
                                        {0xe8f0a0, 0xa8a850, 0x6a6a2c}));
        c.circle({x - radius * 0.35, y - radius * 0.4}, radius * 0.2).fill(0xffffff);
    }
}

// Draws a low wall with battlements. The light falls on its left side. `drawSurface` draws what it is made of.
template <class Drawing>
void drawRampart(Canvas& c, const std::vector<Colour>& colours, const Drawing& drawSurface) {
    // Goes round the wall from the lower left corner. Each battlement adds its two upper corners,
    // the step down and the start of the next one.
    std::vector<Point> wall{{20, 376}, {42, 120}};
    for (const double x : {42, 128, 214, 300})
        for (const Point corner : {Point{x, 84}, {x + 58, 84}, {x + 58, 120}, {x + 86, 120}})
            wall.push_back(corner);
    // The last battlement has no next one. Its fourth corner would lie at x 386, outside the wall,
    // so it is removed before the right side goes down to the ground.
    wall.pop_back();
    wall.push_back({380, 376});
    c.polygon(wall).fill(Paint::horizontalGradient({20, 0, 360, 1}, colours)).saveAndClip();
    // Runs inside the clip, so the surface may be drawn beyond the edges of the wall.
    drawSurface();
    // A shadow that grows towards the ground. It comes after the surface, so that it darkens that
    // too.
    c.box({0, 290, 400, 90})
        .fill(Paint::verticalGradient({0, 290, 1, 90}, {INK.withAlpha(0), INK.withAlpha(0.4)}));
    c.restore();
    c.polygon(wall).stroke(INK, 11);
}

// Draws a wall of rammed earth: layers of clay with pebbles and straw in it. The font shows bricks instead.
void drawEarthWall(Canvas& c) {
    Dice dice(3);
    drawRampart(c, {0xd8ac70, 0xb07c48, 0x7c4e2a}, [&] {
        // Gives six layers, at y 126, 168 and so on up to 336: a darker stripe and a wavy line
        // along its top.
        for (double y = 126; y < 376; y += 42) {
            c.box({0, y, 400, 20}).fill(Colour(0x5c3818, 0.22));
            setOpenCurve(c, {{0, y}, {130, y - 9}, {260, y + 11}, {400, y - 2}})
                .stroke(Colour(0x4a2a10, 0.6), 5);
        }
        for (int i = 0; i < 110; ++i) {
            // The braces make sure that x is rolled before y. Another order of rolls, or an extra
            // one, would change the pebbles that follow.
            const Point at{dice.between(20, 380), dice.between(90, 370)};
            const double width = dice.between(5, 17);
            // The same oval 3 lower and darker serves as the shadow of the pebble.
            c.oval({at.x, at.y + 3, width, 7}).fill(Colour(0x4a2a10, 0.5));
            c.oval({at.x, at.y, width, 7}).fill(i % 3 ? 0xc8965c : 0xf0d49c);
        }
    });
    // Tufts of three blades in front of the wall. They come after drawRampart, since its clip and
    // outline must not touch them. Blades that lean have their tips 12 lower than the upright one.
    for (const double x : {36, 96, 290, 352})
        for (const double lean : {-0.5, 0.0, 0.5})
            c.polygon({{x - 9, 382}, {x + lean * 46, 330 + std::abs(lean) * 24}, {x + 9, 382}})
                .stroke(INK, 6)
                .fill(0x78a838);
}

// Draws a wall of field stones.
void drawStoneWall(Canvas& c) {
    drawRampart(c, {0x6a625c, 0x4a4440}, [&] {
        for (int row = 0; row < 6; ++row)
            for (int i = 0; i < 6; ++i) {
                // Odd rows move by 36, and the remainder of `i * row` by 3 adds 0, 5 or 10, so the
                // joints look irregular. Stone 2 in row 1 starts at -30 + 156 + 36 + 10 = 172.
                const Box stone{-30.0 + i * 78 + row % 2 * 36 + i * row % 3 * 5, 84.0 + row * 49, 74, 46};
                c.box(stone, 19)
                    .fill(Paint::radialGradient(
                        {stone.x + 20, stone.y + 10}, 76,
                        {0xf0ece4, i * row % 2 ? Colour(0xa8a4a0) : Colour(0xb8ac98), 0x68625e}))
                    .stroke(INK, 5);
            }
    });
}

// Draws a log with a sharp upper end, which leans to the right by `degrees`.
void drawStake(Canvas& c, Point foot, double height, double width, double degrees = 0) {
    // The foot is at y 0 and up is negative. `neck` is the y where the point starts, 1.1 widths
    // below the tip: for height 332 and width 54 it is -272.6. The height must be more than 1.1
    // widths, or the neck would sink below the foot.
    const double edge = width / 2, neck = 1.1 * width - height;
    const Box log{-edge, -height, width, height};
    drawAt(c, foot, {.degrees = degrees}, [&] {
        c.polygon({{-edge, 0}, {-edge, neck}, {0, -height}, {edge, neck}, {edge, 0}})
            .stroke(INK, 11)
            .fill(Paint::horizontalGradient(log, {0xe0a060, 0xb87038, 0x6c3c1c}));
        // The pale cut wood. Its lower edge dips by 9 in the middle, which makes the log look
        // round.
        c.polygon({{-edge, neck}, {0, -height}, {edge, neck}, {0, neck + 9}})
            .fill(Paint::horizontalGradient(log, {0xfff0c8, 0xf0cc90, 0xc08c50}));
    });
}

void drawBeam(Canvas& c, const Box& beam) {
    c.box(beam, 12).stroke(INK, 11).fill(Paint::verticalGradient(beam, {0xe8ac6c, 0xa86430, 0x6c3c1c}));
}

// Three turns of rope side by side, each a third of `width`, centred on `middle`.
void drawRope(Canvas& c, Point middle, double width, double height) {
    for (int i = 0; i < 3; ++i)
        c.box({middle.x - width / 2 + i * width / 3, middle.y - height / 2, width / 3, height}, 5)
            .stroke(INK, 5)
            .fill(Paint::verticalGradient({0, middle.y - height / 2, 1, height}, {0xfff0c0, 0xc09048}));
}

// Draws a fence of pointed logs.
void drawPalisade(Canvas& c) {
    // Logs of 332 and 296 take turns. They are 54 wide and stand 60 apart, and their outlines fill
    // the gaps.
    for (int i = 0; i < 6; ++i)
        drawStake(c, {50.0 + i * 60, 378}, i % 2 ? 296 : 332, 54);
    for (const double y : {190, 300}) {
        drawBeam(c, {12, y, 376, 28});
        // The ropes are 42 high on a beam of 28, so they reach 7 beyond it above and below.
        for (const double x : {110, 290})
            drawRope(c, {x, y + 14}, 42, 42);
    }
}

// Draws crossed stakes on a beam, which stop horses.
void drawBarricade(Canvas& c) {
    // The stakes that lean left come first, then the beam, then those that lean right, so the beam
    // runs between them. With the foot 72 to the side and 27 degrees, a pair crosses about 141
    // above the ground, near y 233, where the beam and the rope have their middle.
    for (const double x : {84, 200, 316})
        drawStake(c, {x + 72, 374}, 330, 34, -27);
    drawBeam(c, {10, 214, 380, 40});
    for (const double x : {84, 200, 316}) {
        drawStake(c, {x - 72, 374}, 330, 34, 27);
        drawRope(c, {x, 234}, 48, 52);
    }
}

// Draws a fortress with walls of iron. The font shows a castle of knights instead.
void drawFortress(Canvas& c) {
    const std::vector<Colour> iron{0xc0c8d4, 0x7c8694, 0x444c5a};
    // An iron wall with rows of rivets, 24 apart across and 36 apart down.
    const auto plate = [&](const Box& box) {
        c.box(box).fill(Paint::horizontalGradient(box, iron)).stroke(INK, 6);
        for (double y = box.y + 18; y < box.bottom(); y += 36)
            for (double x = box.x + 14; x < box.right(); x += 24)
                c.circle({x, y}, 4.5).fill(0xe8eef8).stroke(INK, 2);
    };
    // The hall stands behind the wall, so it is drawn first and the wall covers its foot. The
    // towers come last and cover both ends of the wall.
    drawFloor(c, {124, 128, 152, 60}, 3);
    drawRoof(c, 134, 62, 128, 62, 28);
    plate({84, 186, 232, 200});
    c.polygon({{150, 386}, {150, 290}, {168, 258}, {200, 244}, {232, 258}, {250, 290}, {250, 386}})
        .fill(Paint::verticalGradient({0, 244, 1, 142}, {0x8a2418, 0x4a120c}))
        .stroke(Paint::verticalGradient({0, 244, 1, 142}, GOLD), 8);
    c.box({198, 248, 4, 138}).fill(INK);
    for (const double x : {66, 334}) {
        plate({x - 44, 200, 88, 190});
        drawRoof(c, 206, 142, 64, 26, 20, x);
    }
}

// Draws a stone that makes equipment stronger. A sign on it shows its grade.
template <int GRADE>
void drawStrengtheningStone(Canvas& c) {
    c.drawEmoji("🪨", {200, 200}, 390);
    // `GRADE` must be from 1 to 4, as it picks one of these four numerals.
    c.drawText(std::array{"一", "二", "三", "四"}[GRADE - 1], {206, 214}, {200, 0xffe070, INK, 14});
}

}  // namespace

// Returns the drawing with the longest name that `emoji` starts with, so further text after the
// name does no harm. If nothing fits, the result is the default value of EmojiDrawing.
EmojiDrawing findEmojiDrawing(std::string_view emoji) {
    static const EmojiDrawings DRAWINGS{
        {"gate-tower", drawGateTower},
        {"archway", drawArchway},
        {"pagoda", drawPagoda},
        {"card-back", drawCardBack},
        {"bamboo", drawBamboo},
        {"green-book", drawSlips<0x3f9a3a>},
        {"blue-book", drawSlips<0x2c66c4>},
        {"orange-book", drawSlips<0xe08a1c>},
        {"red-book", drawSlips<0xc23526>},
        {"two-cards", drawTwoCards},
        {"🪙", drawCoin},
        {"💰", drawMoneyBag},
        {"treasure-box", drawTreasureBox},
        {"treasure-chest", drawTreasureChest},
        {"fire-arrow", drawFireArrow},
        {"talisman", drawTalisman},
        {"swamp", drawSwamp},
        {"earth-wall", drawEarthWall},
        {"stone-wall", drawStoneWall},
        {"palisade", drawPalisade},
        {"barricade", drawBarricade},
        {"fortress", drawFortress},
        {"stone-1", drawStrengtheningStone<1>},
        {"stone-2", drawStrengtheningStone<2>},
        {"stone-3", drawStrengtheningStone<3>},
        {"stone-4", drawStrengtheningStone<4>},
    };
    // One sign can be the beginning of another.
    std::pair<std::string_view, EmojiDrawing> longest;
    // Looks through all three tables without stopping at the first match. As a name must be longer
    // than the best so far, an equal name in an earlier table wins, and DRAWINGS comes first.
    for (const EmojiDrawings* drawings : {&DRAWINGS, &cityDrawings(), &itemDrawings()})
        for (const auto& drawing : *drawings)
            if (emoji.starts_with(drawing.first) && drawing.first.size() > longest.first.size())
                longest = drawing;
    return longest.second;
}

// Adds the lightest skin tone to hands and people. Only the sign at the start gets it, even if
// more people are joined to it. Other texts, and an empty one, come back unchanged.
std::string withNaturalSkin(std::string_view emoji) {
    constexpr std::string_view PALE = "\U0001F3FB", AS_PICTURE = "\uFE0F";
    for (const std::string_view person : {"👊", "✊", "✋", "✌", "💪", "👆", "🤝", "👨", "👩", "🧑", "🤴", "👸",
                                          "👷", "👼", "🧚", "🧛", "🧜", "🧙", "🧝"})
        if (emoji.starts_with(person)) {
            std::string_view rest = emoji.substr(person.size());
            // The tone has to follow directly after the person or hand, so the selector U+FE0F
            // between them is dropped: "✌" with it becomes "✌" and the tone. Whatever comes after,
            // such as a joined profession, is kept.
            if (rest.starts_with(AS_PICTURE))
                rest.remove_prefix(AS_PICTURE.size());
            return std::string(person).append(PALE).append(rest);
        }
    return std::string(emoji);
}

}  // namespace painter
