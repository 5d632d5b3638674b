// Tools, instruments and other things that people use.
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Stands upright, with the handle first so that the head and then the golden band cover its upper
// end. Only drawTiltedHammer() uses it, and that one turns it.
void drawHammer(Canvas& c) {
    c.box({-24, -110, 48, 296}, 14).fill(across({0xd89050, 0xf8c080, 0xa05c28})).stroke(INK, EDGE);
    // The outline gives only the right half. It starts and ends at x = 0, where the mirror image
    // meets it without a gap.
    drawHalves(c, "M 0 -186 L 90 -186 L 110 -166 L 110 -90 L 90 -70 L 0 -70", IRON);
    c.box({-30, -186, 60, 116}).fill(GOLDEN).stroke(INK, LINE);
    // The two gleams leave out x from -50 to 50, so they stay on the iron and off the golden band.
    setShape(c, "M -84 -162 L -50 -162 M 50 -162 L 80 -162").stroke(0xffffff, 11);
}

void drawTiltedHammer(Canvas& c) {
    // Turned by -42 degrees, while drawHammerAndTongs() turns the tongs by 42, so that the two
    // tools cross.
    drawAt(c, {0, 0}, {1, 1, -42}, drawHammer);
}

void drawTongs(Canvas& c) {
    // Each pass draws one arm, and a side of -1 mirrors it. The curve crosses x = 0 at y = -56, so
    // a jaw on one side belongs to the handle on the other.
    for (const double side : {-1, 1})
        drawAt(c, {0, 0}, {side}, [&] {
            // The path is stroked twice. A metal line of 35 on a dark one of 52 leaves a rim of
            // 8.5 on both sides.
            setShape(c, "M 9 -172 C 84 -156 80 -90 0 -56 C -50 -30 -40 70 -54 172").stroke(INK, 52);
            c.stroke(gradientBetween(-180, 180, {0xf4f8ff, 0xb0bcd4, 0xdce6f4, 0x909cb8}), 35);
        });
    // The rivet comes last, because it has to cover the place where the arms cross.
    c.circle({0, -56}, 23).fill(GOLDEN).stroke(INK, EDGE);
}

// Draws the tools of a smith.
void drawHammerAndTongs(Canvas& c) {
    drawAt(c, {0, 0}, {1, 1, 42}, drawTongs);
    drawTiltedHammer(c);
}

void drawPickaxe(Canvas& c) {
    drawAt(c, {0, 0}, {.degrees = 40}, [&] {
        c.box({-18, -120, 36, 310}, 12).fill(ROUND_WOOD).stroke(INK, EDGE);
        // At x = 0 the blade reaches from -168 to -104. The golden band drawn next spans -176 to
        // -92 and hides the seam between the halves.
        drawHalves(c, "M 0 -168 C 80 -170 150 -130 186 -40 C 130 -90 70 -104 0 -104", SILVER);
        c.box({-34, -176, 68, 84}, 10).fill(GOLDEN).stroke(INK, EDGE);
    });
}

// Draws a brush and a stroke of ink.
void drawBrush(Canvas& c) {
    // The ink lies below the brush. The tip at (0, 204) is turned by 40 degrees and moved by (10,
    // -20), which puts it near (-121, 136), on this stroke. If you move one of them, move the
    // other too.
    setShape(c, "M -172 150 C -120 120 -60 190 20 150 C 80 124 120 150 170 138").stroke(INK, 36);
    drawAt(c, {10, -20}, {.degrees = 40}, [&] {
        c.box({-29, -200, 58, 230}, 14).fill(ROUND_BAMBOO).stroke(INK, EDGE);
        drawHalves(c, "M 0 30 L 44 30 C 68 90 44 140 0 204", down({0xfffaf0, 0xe0d4d8, 0x403850, 0x181020}));
        // This ring covers the joint at y = 30, where the bamboo ends and the hair begins.
        c.box({-46, 12, 92, 40}, 12).fill(ROUND_LACQUER).stroke(INK, LINE);
    });
}

// Draws the bronze cogwheel of a water mill, with a wooden axle.
void drawCogwheel(Canvas& c) {
    // Each tooth is drawn at the top and turned by a multiple of 45 degrees. Its foot at y = -120
    // lies inside the disc of radius 142, which is drawn afterwards and hides it.
    for (int i = 0; i < 8; ++i)
        drawAt(c, {}, {.degrees = i * 45.0},
               [&] { drawShape(c, "M -50 -120 L -36 -186 L 36 -186 L 50 -120 Z", 0xd49a40); });
    // Here the line comes before the fill, so the disc covers the inner half of it and only 5.5 of
    // the 11 remain visible outside.
    c.circle({0, 0}, 142).stroke(INK, EDGE).fill(down({0xffeeb0, 0xe0a444, 0x8c5820}));
    c.circle({0, 0}, 84).fill(0x3c2014).stroke(INK, LINE);
    // The beams reach 88 from the middle, a little more than the hole's radius of 84, so no gap
    // shows at their ends.
    for (const double degrees : {0, 90})
        drawAt(c, {}, {.degrees = degrees}, [&] { c.box({-19, -88, 38, 176}).fill(WOOD).stroke(INK, LINE); });
    c.circle({0, 0}, 40).fill(WOOD).stroke(INK, LINE);
    setShape(c, "M -108 -26 C -100 -70 -70 -100 -26 -108").stroke(Colour(0xffffff, 0.7), 12);
}

// Draws the stone table on which the shadow of a needle shows the time.
void drawSundial(Canvas& c) {
    c.star({-104, -108}, 84, 56, 10).fill(0xff9c28).stroke(INK, EDGE).circle({-104, -108}, 42).fill(0xffe878);
    drawHalves(c, "M 0 70 L 74 70 L 54 140 L 112 156 L 112 188 L 0 188", ROUND_STONE);
    // The same oval follows again 28 higher in a lighter colour. What remains visible of this dark
    // one looks like the thickness of the plate.
    c.oval({-186, -34, 372, 170}).fill(0x83705a).stroke(INK, EDGE);
    c.oval({-186, -62, 372, 170}).fill(down({0xe4d8c0, 0xfffdf4})).stroke(INK, EDGE);
    // The marks lie on flat ellipses around (0, 23), the middle of the upper oval, because we see
    // the plate at a slant. Hour 0 runs from (132, 23) to (156, 23), and hour 3 from (0, 81) to
    // (0, 91).
    for (int hour = 0; hour < 12; ++hour) {
        const double x = std::cos(hour * FULL_CIRCLE / 12), y = std::sin(hour * FULL_CIRCLE / 12);
        setStraightLine(c, {x * 132, 23 + y * 58}, {x * 156, 23 + y * 68}).stroke(0xb03820, 15);
    }
    // The shadow is partly transparent, so the plate and its marks shine through. It must come
    // after them and before the needle.
    setShape(c, "M -20 20 L 118 54 L 84 78 L -14 40 Z").fill(INK.withAlpha(0.75));
    drawShape(c, "M -28 24 C -28 42 28 42 28 24 L 44 -180 Z", ROUND_GOLD);
}

// Draws the board of a geomancer, with a needle that points to the south.
void drawCompass(Canvas& c) {
    drawAt(c, {}, {.degrees = -8}, [&] {
        c.box({-168, -168, 336, 336}, 20).fill(LACQUER).stroke(INK, EDGE);
        c.circle({0, 0}, 150).fill(GOLDEN).stroke(INK, LINE);
        for (int i = 0; i < 8; ++i)
            drawAt(c, {}, {.degrees = i * 45.0}, [&] {
                c.box({-26, -132, 52, 12}).fill(0x5c2410);
                // Odd groups get two bars of 20 with a gap from x = -6 to 6. In even groups the
                // bars are 32 wide, so they meet at x = 6 and look like one unbroken line.
                for (const double x : {-26, 6})
                    c.box({x, -112, i % 2 ? 20.0 : 32.0, 12}).fill(0x5c2410);
            });
        c.circle({0, 0}, 88).fill(PAPER).stroke(INK, LINE);
    });
    // The needle has a turn of its own outside the block of the board, so either can be tilted
    // without the other.
    drawAt(c, {}, {.degrees = 40}, [&] {
        drawShape(c, "M 0 -116 L 26 0 L -26 0 Z", 0xe83c28, LINE);
        drawShape(c, "M 0 116 L 26 0 L -26 0 Z", 0x405070, LINE);
        c.circle({0, 0}, 17).fill(0xffd860).stroke(INK, LINE);
    });
}

// Draws a mirror of bronze.
void drawBronzeMirror(Canvas& c) {
    // Handle and tassel come before the disc, which hides the upper end of the handle. The turn of
    // -45 degrees points them to the lower right. The tassel ends at y = 226 + 50 = 276, which
    // becomes about (161, 161) on the sheet.
    drawAt(c, {-34, -34}, {.degrees = -45}, [&] {
        drawHalves(c, "M 0 120 L 20 120 L 26 214 C 26 236 12 238 0 238", ROUND_LACQUER);
        drawTassel(c, {0, 226}, 0.5);
        c.circle({0, 0}, 146).fill(down({0xfff2b0, 0xe0a030, 0x8c5410})).stroke(INK, EDGE);
        // The studs sit in the bronze rim: they cover the distances from 117 to 135, between the
        // glass at 104 and the edge at 146.
        for (int i = 0; i < 12; ++i)
            c.circle({std::cos(i * FULL_CIRCLE / 12) * 126, std::sin(i * FULL_CIRCLE / 12) * 126}, 9)
                .fill(0x8c5410);
    });
    // The glass is drawn outside the turned block, so its light stays at the upper left however
    // the mirror is tilted. Its middle repeats the (-34, -34) from above, and both must change
    // together.
    c.circle({-34, -34}, 104)
        .fill(Paint::radialGradient({-70, -80}, 190, {0xffffff, 0xc8f0ff, 0x58a8e0, 0x245c9c}))
        .stroke(INK, LINE);
    setShape(c, "M -106 -24 C -106 -70 -76 -102 -30 -106").stroke(0xffffff, 17);
}

// Draws a cup with bamboo sticks. Whoever shakes it draws a lot.
void drawFortuneSticks(Canvas& c) {
    // The order decides what lies on top: the outer sticks come first and the nearly upright one
    // last. All feet are at y = 54, where the cup hides them later.
    for (const double degrees : {-36, 36, -18, 18, 1})
        drawAt(c, {degrees * 1.1, 54}, {.degrees = degrees}, [&] {
            // Slanted sticks are shorter: 193.2 at 36 degrees, 216.6 at 18 and 238.7 at 1.
            const double length = 240 - std::abs(degrees) * 1.3;
            c.box({-25, -length, 50, length}, 9).fill(ROUND_BAMBOO).stroke(INK, EDGE);
            c.box({-25, -length, 50, 72}, 9).fill(ROUND_LACQUER).stroke(INK, EDGE);
        });
    drawHalves(c, "M 0 14 L 124 14 L 108 186 L 0 186", ROUND_LACQUER);
    // The bands narrow with the cup but stay centred. The upper one is 264 wide from x = -132, the
    // lower one 234.4 wide from x = -117.2.
    for (const double y : {0.0, 148.0})
        c.box({-132 + y * 0.1, y, 264 - y * 0.2, 40}, 10).fill(ROUND_GOLD).stroke(INK, LINE);
    c.circle({0, 95}, 44).fill(GOLDEN).stroke(INK, LINE);
    c.box({-15, 80, 30, 30}, 3).fill(0x8c1612).stroke(INK, LINE);
}

// Draws a die of ivory. One and four are red, as on all Chinese dice.
void drawDie(Canvas& c) {
    // One visible side. The matrix `plane` lays a flat square from -48 to 48 onto that side, so
    // dots and sizes are given as if we looked at it straight.
    struct Side {
        cairo_matrix_t plane;
        std::vector<Point> dots;
        double dotSize;
        unsigned colour;
        Paint ivory;
    };
    // The dark line reaches 35 beyond the outline and the ivory one 24, which leaves a rim of 11
    // and rounds the body out. The three sides are then drawn on this ground.
    c.polygon({{0, -150}, {146, -80}, {146, 84}, {0, 160}, {-146, 84}, {-146, -80}})
        .stroke(INK, 70)
        .stroke(0xe8d4a8, 48)
        .fill(0xe8d4a8);
    // The matrices have cairo's order xx, yx, xy, yy, x0, y0. For the top side, the corner (48,
    // 48) goes to x = 1.52 * 48 + 1.52 * 48 = 146 and y = -0.74 * 48 + 0.74 * 48 - 80 = -80, which
    // is a corner of the polygon above.
    const Side sides[] = {
        {{1.52, -0.74, 1.52, 0.74, 0, -80}, {{0, 0}}, 27, 0xe02818, 0xfffcf0},
        {{1.52, 0.76, 0, 1.7, -74, 42}, {{-26, -26}, {26, 26}, {26, -26}, {-26, 26}}, 13, 0xe02818, 0xf8ecd0},
        {{1.52, -0.76, 0, 1.7, 74, 42}, {{-26, -26}, {26, 26}}, 13, 0x1c2c5c, 0xd8bc8c},
    };
    for (const Side& side : sides) {
        // cairo_transform() multiplies into the current matrix. Without save() and restore() each
        // side would be bent by the planes of those before it.
        c.save();
        cairo_transform(c.pen(), &side.plane);
        c.box({-48, -48, 96, 96}, 14).fill(side.ivory);
        for (const Point dot : side.dots)
            c.circle(dot, side.dotSize).fill(side.colour);
        c.restore();
    }
}

// Draws a red candle on a stand of bronze.
void drawCandle(Canvas& c) {
    drawHalves(c, "M 0 190 L 90 190 C 90 160 40 150 30 130 L 0 130", ROUND_GOLD);
    c.box({-50, -36, 100, 150}, 10).fill(ROUND_LACQUER).stroke(INK, EDGE);
    drawShape(
        c,
        "M -50 -26 L 50 -26 L 50 20 C 40 44 22 44 18 16 C 10 0 -4 4 -8 30 C -14 60 -36 56 -38 20 L -50 10 Z",
        0xff9070, LINE);
    // The dish covers both the lower end of the candle and the top of the foot, so it has to
    // follow them.
    c.box({-104, 100, 208, 40}, 18).fill(ROUND_GOLD).stroke(INK, EDGE);
    drawHalves(c, "M 0 -190 C 20 -150 52 -120 46 -80 C 40 -46 20 -40 0 -40",
               down({0xff8a1c, 0xffc840, 0xffffd8}));
}

// Draws a string of firecrackers. Its lower end bursts.
void drawFirecrackers(Canvas& c) {
    drawAt(c, {8, 0}, {.degrees = 10}, [&] {
        drawCord(c, "M 0 -180 L 0 90", 0xffd860, 10);
        // Goes from the lowest pair to the highest, so that upper crackers overlap the lower ones.
        for (const double y : {-28, -92, -156})
            for (const double side : {-1, 1})
                drawAt(c, {side * 8, y}, {side, 1, 40}, [&] {
                    c.box({0, -34, 158, 62}, 14).fill(LACQUER).stroke(INK, EDGE);
                    for (const double x : {22, 116})
                        c.box({x, -34, 20, 62}).fill(GOLDEN).stroke(INK, LINE);
                });
        // The burst comes after the cord and hides its end at y = 90. Three layers of shrinking
        // size get brighter towards the middle.
        c.star({0, 112}, 78, 44, 9).fill(0xff8a1c).stroke(INK, EDGE);
        c.star({0, 112}, 56, 30, 9).fill(0xffe868);
        c.circle({0, 112}, 22).fill(0xffffff);
    });
}

// Draws a gong and its mallet.
void drawGong(Canvas& c) {
    // Both ends of the cord are less than 162 from (-18, 18), so the gong covers them.
    drawCord(c, "M -100 -100 C -70 -204 40 -204 70 -100");
    c.circle({-18, 18}, 162).fill(down({0xe09838, 0x8c5010})).stroke(INK, EDGE);
    // The larger plate comes first, or it would hide the boss. The light moves with the radius:
    // for 124 it falls on about (-61, -38), so both look lit from the same side.
    for (const double radius : {124, 50})
        c.circle({-18, 18}, radius)
            .fill(roundPaint({-18 - radius * 0.35, 18 - radius * 0.45}, radius * 1.6, YELLOW))
            .stroke(INK, LINE);
    setShape(c, "M -112 8 C -108 -36 -82 -66 -44 -76").stroke(Colour(0xffffff, 0.8), 13);
    // The origin is near the lower end of the handle. After the turn the middle of the head lies
    // near (32, 39), in front of the gong.
    drawAt(c, {156, 176}, {.degrees = -42}, [&] {
        c.box({-15, -170, 30, 180}, 10).fill(WOOD).stroke(INK, EDGE);
        c.box({-44, -228, 88, 86}, 32).fill(LACQUER).stroke(INK, EDGE);
    });
}

// Draws a small bell of bronze with a tassel.
void drawBell(Canvas& c) {
    drawCord(c, "M -34 -120 C -60 -204 60 -204 34 -120");
    // Drawn before the body, which hides the knot. The tassel is 110 long and ends at y = 188,
    // still within the 198 that a thing may reach.
    drawTassel(c, {0, 78}, 1.1);
    drawHalves(c, "M 0 -142 C 76 -142 108 -100 114 -40 L 138 80 C 124 112 82 112 70 82 C 58 112 14 112 0 82",
               ROUND_GOLD);
    setMirroredShape(c, "M 0 -46 L 108 -46 M 0 36 L 124 36").stroke(0x8c5410, 12);
    for (const double x : {-66, 0, 66})
        c.circle({x, -4}, 20).fill(GOLDEN).stroke(INK, LINE);
}

// Draws waves of sound that spread to the right.
void drawSound(Canvas& c, Point source, double degrees) {
    // Both arcs are one cord and open to the right before the turn. `source` is the origin of the
    // smaller arc. drawConch() and drawTrumpet() share this.
    drawAt(c, source, {.degrees = degrees},
           [&] { drawCord(c, "M 0 -54 C 20 -20 20 20 0 54 M 34 -98 C 70 -40 70 40 34 98", 0xffffff, 18); });
}

void drawShell(Canvas& c) {
    const char* shell =
        "M -150 -134 C -120 -160 -90 -160 -68 -140 C -30 -160 10 -146 26 -116 C 90 -120 152 -60 148 20 C "
        "146 90 110 150 60 186 C 0 176 -70 120 -82 40 C -120 20 -132 -20 -118 -56 C -150 -76 -160 -110 "
        "-150 -134 Z";
    drawShape(c, shell, across({0xfff4dc, 0xffd8a0, 0xe89060}));
    // These seams start and end at corner points of the outline above, such as (-68, -140) and
    // (-82, 40). If the outline changes, they must follow.
    setShape(c, "M -68 -140 C -40 -110 -70 -60 -118 -56 M 26 -116 C 50 -50 -10 40 -82 40").stroke(INK, LINE);
    drawShape(c, "M 116 -40 C 50 -20 0 60 60 150 C 110 110 140 30 116 -40 Z", across({0xc83c50, 0xff98a0}),
              LINE);
}

// Draws a conch. Whoever listens to it hears voices from far away.
void drawConch(Canvas& c) {
    // The shell moves to the left to make room for the sound.
    drawAt(c, {-36, 4}, {}, [&] { drawShell(c); });
    drawSound(c, {92, -88}, -38);
}

// Draws a long bronze horn. `isSilent` shows that nobody hears it.
void drawTrumpet(Canvas& c, bool isSilent) {
    // The flag changes two things: the metal here, and at the end either a red bar across the
    // whole horn or waves of sound before its mouth.
    const Paint metal = isSilent ? down({0xd8d0c4, 0x988c80, 0x5c544c}) : GOLDEN;
    drawTassel(c, {-120, 30}, 1.2);
    drawShape(c,
              "M -180 -36 L -70 -42 C -4 -54 36 -96 56 -156 C 106 -90 106 90 56 156 C 36 96 -4 54 -70 42 L "
              "-180 36 Z",
              metal);
    for (const double x : {-188, -86})
        c.box({x, -56, 32, 112}, 12).fill(metal).stroke(INK, LINE);
    if (isSilent)
        drawCord(c, "M -136 -136 L 136 136", 0xe83c28, 30);
    else
        drawSound(c, {117, 0}, 0);
}

// Draws a pigeon that carries a letter.
void drawPigeon(Canvas& c) {
    // The parts are layered from back to front: far wing, beak, body, near wing, letter. The body
    // covers the root of the beak.
    drawShape(c, "M 30 -30 C 16 -90 30 -150 84 -190 C 112 -150 116 -90 84 -30 Z", WHITE);
    drawShape(c, "M 132 -86 L 188 -60 L 134 -42 Z", 0xff9c28, LINE);
    drawShape(c,
              "M 142 -66 C 140 -124 62 -130 48 -78 C 30 -40 -40 -14 -106 4 L -190 14 L -156 50 L -186 88 L "
              "-104 80 C -20 112 104 90 128 0 C 134 -20 142 -40 142 -66 Z",
              WHITE);
    drawShape(c,
              "M 40 10 C 30 -90 -40 -160 -140 -180 C -144 -148 -136 -128 -122 -106 C -140 -106 -152 -102 "
              "-164 -94 C -140 -30 -60 50 0 48 C 24 46 38 32 40 10 Z",
              WHITE);
    c.circle({98, -80}, 12).fill(INK);
    drawAt(c, {40, 132}, {.degrees = -8}, [&] {
        c.box({-78, -42, 156, 84}, 8).fill(PAPER).stroke(INK, EDGE);
        c.box({-20, -42, 40, 84}).fill(LACQUER).stroke(INK, LINE);
    });
}

}  // namespace

// insert() keeps the first of two equal names and drops the second silently. gatherThings() only
// notices names that are repeated between different add functions, so watch for repeats within
// this list. findThing() removes a final U+FE0F from the name it looks for, so write keys without
// it.
void addTools(Things& things) {
    things.insert({
        {"sundial", drawSundial},
        {"fortune-sticks", drawFortuneSticks},
        {"🎲", drawDie},
        {"🕯", drawCandle},
        {"firecrackers", drawFirecrackers},
        {"🧭", drawCompass},
        {"gong", drawGong},
        {"⚙", drawCogwheel},
        {"bell", drawBell},
        {"pigeon", drawPigeon},
        {"🐚", drawShell},
        {"conch", drawConch},
        {"brush", drawBrush},
        {"trumpet", [](Canvas& c) { drawTrumpet(c, false); }},
        {"silent-trumpet", [](Canvas& c) { drawTrumpet(c, true); }},
        {"bronze-mirror", drawBronzeMirror},
        {"🔨", drawTiltedHammer},
        {"hammer-and-tongs", drawHammerAndTongs},
        {"tongs", drawTongs},
        {"⛏", drawPickaxe},
    });
}

}  // namespace painter
