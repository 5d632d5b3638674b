// Toys, flowers and other things that people bring to a fair.
#include "content/painter/recipes/Heads.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws an abacus. A bead above the crossbar counts five, and one below it counts one.
void drawAbacus(Canvas& c) {
    // The dark ground comes first, then the columns, the crossbar and the frame, which hides the
    // ends of the rods.
    const Box frame{-188, -150, 376, 300};
    c.box(frame, 14).fill(0x34180e);
    // `five` lifts the upper bead away from the crossbar, and `ones` lifts two of the lower beads
    // towards it, while the lowest stays at 92. A bead counts when it is at the crossbar: (0, 22)
    // shows 5 + 2 = 7, (30, 22) shows 2 and (0, 0) shows 5. The five columns read 7, 2, 5, 2, 7.
    const auto drawColumn = [&](double x, double five, double ones) {
        setStraightLine(c, {x, -130}, {x, 130}).stroke(0xd8a860, 9);
        for (const double y : {-60 - five, 24 - ones, 58 - ones, 92.})
            c.box({x - 29, y - 17, 58, 34}, 16)
                .fill(fromAbove({0xffe0a8, 0xe08c40, 0x8c4818}))
                .stroke(INK, LINE);
    };
    drawColumn(-122, 0, 22), drawColumn(-61, 30, 22), drawColumn(0, 0, 0), drawColumn(61, 30, 22),
        drawColumn(122, 0, 22);
    const Paint wood = fromAbove({0xc07848, 0x8a4c28, 0x5c2c18});
    c.box({-170, -44, 340, 24}).fill(wood).stroke(INK, LINE);
    // The wood is 28 wide on a dark line of 50, so an edge of 11 shows on both sides of the frame.
    c.box(frame.inset(14), 8).stroke(INK, 28 + 2 * EDGE).stroke(wood, 28);
    // The fitting is described for the lower right corner. The signs of x and y both place it and
    // mirror it into the other three.
    for (const double x : {-1, 1})
        for (const double y : {-1, 1})
            drawAt(c, {x * 172, y * 134}, {x, y}, [&] {
                drawShape(c, "M 20 20 L -46 20 L -46 -12 L -12 -12 L -12 -46 L 20 -46 Z", GOLDEN, LINE);
            });
}

// Draws a kite in the shape of a swallow. Its string hangs down to the right.
void drawKite(Canvas& c) {
    // The string begins at (0, 0), where the kite drawn next covers it.
    drawCord(c, "M 0 0 C 110 -30 150 0 140 50 C 134 90 190 80 186 180", 0xfff0d0, 10);
    drawAt(c, {-16, -2}, {0.94, 0.94, -24}, [&] {
        drawHalves(c, "M 0 -30 L 40 0 C 46 70 66 130 104 184 C 60 176 20 150 0 104", LACQUER);
        setMirroredShape(c, "M 26 60 C 34 100 46 126 62 148").stroke(0xffcb48, 14);
        drawHalves(c, "M 0 -104 C 70 -160 160 -110 194 0 C 150 -36 90 -20 46 50 L 0 50", GOLDEN);
        // A smaller red wing on the golden one leaves a golden border.
        drawHalves(c, "M 0 -100 C 60 -140 130 -110 158 -50 C 110 -56 70 -30 34 24 L 0 24", LACQUER, LINE);
        for (const double side : {-1, 1})
            c.circle({side * 84, -78}, 20).fill(GOLDEN).stroke(INK, LINE);
        drawHalves(c, "M 0 -150 C 36 -150 42 -120 40 -90 C 44 -30 30 40 0 70", 0x342c3c, LINE);
        drawHalves(c, "M 0 -50 C 26 -40 24 10 0 50", PAPER, LINE);
        drawHalves(c, "M 0 -176 L 12 -144 L 0 -140", 0xffcb48, LINE);
        for (const double side : {-1, 1})
            c.circle({side * 20, -112}, 9).fill(0xffffff);
    });
}

// Draws a ring of round petals. `line` is the colour of the thin line around it.
void drawPetals(Canvas& c, double radius, int count, double degrees, const Paint& paint, Colour line) {
    // Petals touch the circle of `radius` from inside. With 8 petals and a radius of 164, their
    // middles are 164 / 1.45 = 113 from the centre and each has a radius of 51. Fewer petals
    // become larger, so neighbours still overlap.
    const double distance = radius / (1 + 3.6 / count);
    // All the larger circles in the line's colour come first, then all petals. In a single pass,
    // each line would cut into the petal before it; this way the line runs only around the whole
    // ring.
    for (const bool isLine : {true, false})
        for (int i = 0; i < count; ++i) {
            // Petal 0 is at the top, and the others follow clockwise. `degrees` turns the whole
            // ring.
            const double angle = (degrees / 360 + double(i) / count) * FULL_CIRCLE;
            c.circle({std::sin(angle) * distance, -std::cos(angle) * distance},
                     radius - distance + (isLine ? LINE : 0))
                .fill(isLine ? line : paint);
        }
}

void drawPeony(Canvas& c) {
    for (const double degrees : {100., 146., 236.})
        drawAt(c, {}, {.degrees = degrees}, [&] { drawHalves(c, "M 0 -60 C 70 -110 60 -170 0 -198", LEAF); });
    const Colour line = 0x8c1038;
    // Rings go from large to small, each covering the middle of the one before. Different counts
    // and the turn of 20 degrees keep their petals from lining up. Only the outermost has the dark
    // line.
    drawPetals(c, 164, 8, 0, down({0xff6c90, 0xd82450}), INK);
    drawPetals(c, 130, 7, 20, down({0xff88a4, 0xe83c68}), line);
    drawPetals(c, 94, 6, 0, down({0xffb0c4, 0xff6c90}), line);
    drawPetals(c, 56, 5, 20, down({0xfff0f0, 0xffa0b4}), line);
    c.circle({}, 16).fill(0xffd860);
}

void drawPlumBlossom(Canvas& c) {
    // The gradient is centred on the flower and not on a petal, so every petal fades outwards
    // alike. With its line the ring reaches 188 + 8 = 196, just below the limit of 198.
    drawPetals(c, 188, 5, 0, Paint::radialGradient({}, 190, {0xf0508c, 0xff94bc, 0xffc4d8, 0xffe0ec}), INK);
    c.circle({}, 40).fill(0xf0508c);
    for (int i = 0; i < 10; ++i)
        drawAt(c, {}, {.degrees = i * 36.0}, [&] {
            setStraightLine(c, {0, 0}, {0, -56}).stroke(0xc02860, 9);
            c.circle({0, -66}, 12).fill(0xffe070);
        });
    // Covers the inner ends of the ten stamens.
    c.circle({}, 28).fill(0xffd040);
}

// Draws a lamp of bronze with burning oil.
void drawOilLamp(Canvas& c) {
    // The flame comes first, because the bowl and its rim have to hide its foot. In the same way
    // the bowl covers the top of the stand.
    drawHalves(c, "M 0 30 C 70 20 90 -50 50 -100 C 30 -130 10 -150 0 -190",
               down({0xff5a20, 0xff9c28, 0xffc040}));
    setMirroredShape(c, "M 0 30 C 40 10 40 -40 0 -100").fill(down({0xffe060, 0xffffe0}));
    drawHalves(c, "M 0 188 L 90 188 C 90 160 30 150 26 100 L 0 100", ROUND_GOLD);
    drawHalves(c, "M 0 124 C 90 124 150 80 156 20 L 0 20", ROUND_GOLD);
    c.box({-174, 4, 348, 36}, 17).fill(GOLDEN).stroke(INK, EDGE);
}

// Draws a round fan of silk with a painted branch.
void drawSilkFan(Canvas& c) {
    drawAt(c, {10, 0}, {.degrees = 20}, [&] {
        // The knot at y = 130 disappears under the handle, which reaches down to 144. The tassel
        // ends at 192.
        drawTassel(c, {0, 130}, 0.62);
        drawHalves(c, "M 0 -190 C 100 -190 160 -130 156 -54 C 150 20 80 64 0 64", LACQUER);
        drawHalves(c, "M 0 -166 C 86 -166 134 -114 130 -54 C 126 6 70 40 0 40", down({0xfffcf0, 0xffe4c0}),
                   LINE);
        c.box({-11, -20, 22, 164}, 10).fill(ROUND_GOLD).stroke(INK, LINE);
        drawCord(c, "M 100 0 C 60 -20 0 -60 -60 -70 M 20 -52 C 30 -90 40 -100 64 -118", 0x7c4c34, 4);
        for (const Point at : {Point{-64, -74}, {56, -112}, {68, -18}})
            drawRosette(c, at, 36, 5, 0xf04c74);
    });
}

// Draws a basket of bamboo, full of persimmons.
void drawBasket(Canvas& c) {
    setShape(c, "M -140 30 C -130 -220 130 -220 140 30").stroke(INK, 50).stroke(ROUND_BAMBOO, 28);
    for (const Point at : {Point{0, -24}, {-84, 4}, {84, 4}})
        c.circle(at, 60)
            .fill(roundPaint({at.x - 20, at.y - 24}, 110, {0xffd080, 0xff8c28, 0xc84810}))
            .stroke(INK, EDGE);
    const char* body = "M 0 26 L 168 26 C 164 110 140 160 110 184 L 0 184";
    // The clip keeps the weave inside the basket, since its rows are wider than the body.
    setMirroredShape(c, body).fill(ROUND_BAMBOO).saveAndClip();
    // Odd rows are shifted by 28, half the step of 56, like bricks in a wall.
    for (int row = 0; row < 4; ++row)
        for (int i = -5; i < 6; ++i)
            c.box({i * 56.0 + row % 2 * 28 - 24, 62.0 + row * 32, 48, 24}, 9).stroke(0x9c6424, LINE);
    c.restore();
    // The weave has replaced the path, so the body is set again. Its line follows restore(),
    // because the clip would cut off the outer half.
    setMirroredShape(c, body).stroke(INK, EDGE);
    c.box({-184, 14, 368, 40}, 18).fill(ROUND_BAMBOO).stroke(INK, EDGE);
}

// Draws a chick that hatches.
void drawHatchingChick(Canvas& c) {
    // The shell is drawn over the head, so the chick looks out above the jagged edge.
    drawAt(c, {0, -28}, {1.3}, [&] { drawHead(c, "🐥", "happy"); });
    drawHalves(c, "M 0 190 C 90 190 150 130 156 36 L 112 74 L 76 30 L 38 76 L 0 36",
               roundPaint({-50, 60}, 240, {0xffffff, 0xfff0d8, 0xc89c70}));
    for (const auto& [at, radius] : {std::pair{Point{-70, 112}, 17.}, {{20, 130}, 22.}, {{90, 100}, 14.}})
        c.circle(at, radius).fill(0xe8744c);
}

}  // namespace

void addToys(Things& things) {
    things.insert({
        {"🧮", drawAbacus},
        {"🪁", drawKite},
        {"peony", drawPeony},
        {"🌸", drawPlumBlossom},
        {"🪔", drawOilLamp},
        {"silk-fan", drawSilkFan},
        {"🧺", drawBasket},
        {"🐣", drawHatchingChick},
    });
}

}  // namespace painter
