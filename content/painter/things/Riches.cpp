// Money, keys, and boxes for presents and treasures.
#include "content/painter/Recipes.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws an old Chinese coin, which has a square hole.
void drawCoin(Canvas& c) {
    c.circle({0, 0}, 186).fill(GOLDEN).stroke(INK, EDGE);
    c.circle({0, 0}, 136).fill(down({0xffc83c, 0xffe27a})).stroke(0x9a5a10, 12);
    c.box({-50, -50, 100, 100}, 8).fill(INK).stroke(0x9a5a10, 20);
}

// Draws a money bag with a coin on it.
void drawMoneyBag(Canvas& c) {
    const Paint cloth = across({0xb8742a, 0xf6cf7c, 0xdc9c44, 0x8a5218});
    // The neck comes first, because the bag and the tie are painted over its lower edge. The tie
    // reaches from y = -98 to -70 and so hides both the end of the neck at -76 and the top of the
    // bag at -82.
    drawHalves(c, "M 0 -76 L 44 -76 L 88 -156 L 40 -138 L 0 -170", cloth);
    c.smoothShape({{-42, -82},
                   {42, -82},
                   {118, -4},
                   {156, 96},
                   {114, 174},
                   {0, 186},
                   {-114, 174},
                   {-156, 96},
                   {-118, -4}});
    c.fill(cloth).stroke(INK, EDGE);
    c.box({-60, -98, 120, 28}, 13).fill(ROUND_LACQUER).stroke(INK, LINE);
    drawAt(c, {0, 59}, {0.375}, drawCoin);
}

// Draws coins on a red string.
void drawStringOfCoins(Canvas& c) {
    drawCord(c, "M -150 -90 C -206 -150 -150 -206 -90 -150");
    // Each coin lies partly on the one before it. The middles run from (-72, -72) to (54, 42),
    // where the lower cord starts, so that the cord seems to come out of the last hole. Change the
    // two together.
    for (int i = 0; i < 4; ++i)
        c.drawEmoji("🪙", {-72.0 + i * 42, -72.0 + i * 38}, 216);
    drawCord(c, "M 54 42 C 90 50 112 70 112 104");
    drawTassel(c, {112, 92}, 0.95);
}

// Draws a purse with a silver coin.
void drawPurse(Canvas& c) {
    const Shades cloth = shadesOf("cyan");
    drawHalves(c, "M 0 -80 L 60 -80 L 112 -164 C 70 -146 40 -180 0 -150", cloth.middle);
    drawHalves(c, "M 0 170 C 100 174 176 140 164 60 C 150 0 90 -40 64 -84 L 0 -84",
               roundPaint({-50, 10}, 230, cloth));
    c.box({-82, -102, 164, 32}, 15).fill(LACQUER).stroke(INK, LINE);
    c.circle({92, 104}, 80).fill(SILVER).stroke(INK, EDGE);
    c.circle({92, 104}, 54).stroke(0x74839c, LINE);
    c.box({70, 82, 44, 44}, 4).fill(INK);
}

// Draws an ingot from back to front: the dark rim, the dome, and then the front wall, whose upper
// edge dips to y = -2 in the middle and hides the lower parts of both. The given point is the
// origin of the shape, which reaches from -96 to 84 before scaling.
void drawIngot(Canvas& c, Point at, double size) {
    drawAt(c, at, {size}, [&] {
        c.oval({-140, -66, 280, 80}).fill(0xb87414).stroke(INK, EDGE);
        c.oval({-74, -96, 148, 130}).fill(roundPaint({-24, -70}, 130, {0xfffad8, 0xffcc3c, 0xd08a1c}));
        // This strokes the oval of the line above, as fill leaves the path in place.
        c.stroke(INK, EDGE);
        drawHalves(c, "M 0 -2 C 60 -2 116 -20 162 -70 C 170 14 134 84 88 84 L 0 84",
                   down({0xfff4b0, 0xffc830, 0xf0a820, 0xb06c10}));
    });
}

void drawLargeIngot(Canvas& c) {
    drawIngot(c, {0, 4}, 1.1);
}

// Draws red paper with money in it. More money needs more paper.
void drawRedPackets(Canvas& c, int grade) {
    // There is one row of angles for each grade. The grade must be 1 to 3, because it picks the
    // row without a check. In the last row the upright packet comes last, so it lies on top of the
    // two that lean.
    const std::vector<double> angles[] = {{7}, {-15, 13}, {-20, 20, 0}};
    for (const double degrees : angles[grade - 1])
        drawAt(c, {0, 170}, {.degrees = degrees}, [&] {
            // Packets get narrower as their number grows: the width is 224 for grade 1 and 176 for
            // grade 3. The paper ends 20 above the point that it turns around, which spreads the
            // packets like a fan.
            const double half = 124 - grade * 12;
            const Box paper{-half, -340, 2 * half, 320};
            c.box(paper, 12).fill(down({0xff6a4c, 0xe02418, 0xa81010})).stroke(INK, EDGE);
            setMirroredShape(c, "M 0 -258 C 50 -262 80 -290 94 -334").stroke(0x8a0c0c, LINE);
            if (grade > 1)
                c.box(paper.inset(14), 6).stroke(GOLDEN, 9);
            c.circle({0, -190}, 72).fill(GOLDEN).stroke(INK, LINE);
            c.drawText("福", {0, -194}, {104, 0xc01c10});
        });
    if (grade == 3)
        drawIngot(c, {0, 116}, 0.86);
}

// Draws a box of lacquer that is tied up with silk.
void drawPresent(Canvas& c) {
    drawHalves(c, "M 0 140 L 168 140 L 168 186 L 120 186 L 104 168 L 0 168", GOLDEN);
    c.box({-152, -30, 304, 176}, 6).fill(across({0xf04c34, 0xd0301f, 0x8c1610})).stroke(INK, EDGE);
    setMirroredShape(c, "M 58 26 L 124 26 L 124 116 L 58 116 Z").stroke(0xf0b848, 8);
    drawHalves(c, "M 0 -96 L 132 -96 L 178 -40 L 178 -6 L 0 -6", LACQUER);
    c.box({-184, -34, 368, 30}, 10).fill(GOLDEN).stroke(INK, LINE);
    c.box({-30, -96, 60, 242}).fill(ROUND_GOLD).stroke(INK, LINE);
    drawHalves(c, "M 8 -96 C 36 -196 150 -216 158 -156 C 160 -106 80 -80 8 -86 Z", GOLDEN);
    setMirroredShape(c, "M 40 -110 C 64 -150 106 -164 116 -148 C 118 -126 84 -110 40 -110 Z").fill(0xb06010);
    drawHalves(c, "M 6 -84 C 56 -66 84 -30 92 34 L 60 20 L 38 46 C 34 0 20 -40 0 -60 Z", GOLDEN, LINE);
    // The loops start 8 away from the axis, so their mirrored halves leave a gap, which this knot
    // covers.
    c.circle({0, -92}, 36).fill(JADE).stroke(INK, LINE);
}

// Draws a round box of lacquer with a bow.
void drawAnniversaryBox(Canvas& c) {
    drawHalves(c, "M 0 -16 L 148 -16 L 138 130 C 110 168 50 176 0 176", ROUND_LACQUER);
    // The lid comes after the body and covers its upper edge. The gold stroke of 14 on the ink
    // stroke of 30 leaves 8 of ink on either side.
    setMirroredShape(c, "M 0 -94 C 80 -94 150 -80 168 -40 L 168 8 C 120 32 50 36 0 36")
        .fill(fromLeft(shadesOf("purple")))
        .stroke(INK, 30)
        .stroke(GOLDEN, 14);
    drawRosette(c, {0, 102}, 60, 8);
    drawBow(c, {0, -96}, shadesOf("yellow"));
}

// Draws an open box with a ring and pearls.
void drawJewelleryBox(Canvas& c) {
    const Shades wood = shadesOf("pink");
    c.box({-150, -160, 300, 180}, 34).fill(down({wood.light, wood.middle})).stroke(INK, EDGE);
    c.box({-122, -132, 244, 150}, 20).fill(down({0x5c1438, 0x9c2c60})).stroke(GOLDEN, LINE);
    // The gold band runs from radius 42 to 62. The front of the box is painted later and starts at
    // y = 14, so it hides the foot of the ring, which then seems to stick in the box.
    c.circle({-38, -30}, 52).stroke(INK, 40).stroke(GOLDEN, 20);
    drawBead(c, {-38, -92}, 32, "green");
    c.box({-166, 14, 332, 150}, 20).fill(fromAbove(wood)).stroke(INK, EDGE);
    c.box({-166, 14, 332, 34}, 14).fill(GOLDEN).stroke(INK, LINE);
    for (const Point at :
         {Point{44, -36}, {88, -30}, {118, 2}, {124, 46}, {108, 88}, {68, 106}, {30, 84}, {16, 42}, {20, -2}})
        drawBead(c, at, 21, "white");
}

// The negative inset makes the target 15 larger than the sheet on each side. That fits the picture
// of 430 by 430, against the 400 by 400 that drawGem puts on the plain sheet.
void drawChest(Canvas& c, const char* colour, const char* state = "closed") {
    c.drawCanvas(pictureOf("chest", 430, 430, {colour, state, "46", "edge=11"}), SHEET.inset(-15));
}

void drawGem(Canvas& c, const char* colour) {
    c.drawCanvas(pictureOf("gemstone", 400, 400, {colour, "edge=12"}), SHEET);
}

// Draws a flat key with a hooked end. A better one has more ornaments.
void drawKey(Canvas& c, int grade) {
    // The array holds pointers, since it can't hold references. It is gone after this line, but
    // the paint it points to is not. The grade must be 1 to 3 here too.
    const Paint& metal = *std::array{&COPPER, &SILVER, &GOLDEN}[std::size_t(grade - 1)];
    // The cord and tassel stay outside the drawAt below, so they hang straight while the key
    // leans. Turned by 40 degrees, the round end of the key lands near (65, -89) and covers the
    // start of the cord at (92, -112).
    drawCord(c, "M 92 -112 C 150 -110 150 -60 140 0", 0xe83c28, 11);
    drawTassel(c, {140, -10}, 1.5);
    drawAt(c, {-10, 0}, {1, 1, 40}, [&] {
        drawShape(c, "M -24 -80 L 24 -80 L 24 130 L 60 130 L 60 84 L 104 84 L 104 176 L -24 176 Z", metal);
        if (grade > 1)
            drawHalves(c, "M 0 -52 C 50 -30 106 -60 86 -108 C 110 -160 50 -206 0 -180", metal);
        else
            c.circle({0, -116}, 66).fill(metal).stroke(INK, EDGE);
        if (grade < 3)
            c.circle({0, -116}, 28).fill(INK);
        else
            drawBead(c, {0, -116}, 36, "red");
        c.box({-38, -48, 76, 28}, 10).fill(metal).stroke(INK, LINE);
    });
}

// Draws a lock of gold, in the shape of a cloud that brings luck.
void drawLock(Canvas& c) {
    // The shackle is an open line, stroked with ink and then with narrower metal. Its ends at y =
    // -30 stay open, because the body is painted over them from -52 down.
    setShape(c, "M -86 -30 L -86 -92 C -86 -190 86 -190 86 -92 L 86 -30")
        .stroke(INK, 62)
        .stroke(across({0x8c5410, 0xf8dc88, 0xa86c1c}), 40);
    drawHalves(c, "M 0 -52 L 64 -52 C 150 -76 206 -14 184 46 C 172 84 138 100 108 94 C 104 152 56 190 0 190",
               GOLDEN);
    setMirroredShape(c, "M 150 4 C 128 -20 92 0 104 28 C 114 46 136 36 132 20").stroke(0x9c5c10, 11);
    c.circle({0, 40}, 32).fill(INK);
    c.polygon({{-12, 50}, {12, 50}, {24, 124}, {-24, 124}}).fill(INK);
}

}  // namespace

// Each entry needs a function that takes just a canvas. Functions with a grade or colour are
// therefore wrapped in lambdas that fix it, and these pass only the grades 1 to 3 that
// drawRedPackets and drawKey can handle.
void addRiches(Things& things) {
    things.insert({
        {"🪙", drawCoin},
        {"silver-coin", [](Canvas& c) { c.drawCanvas(pictureOf("coin", 400, 400, {"silver"}), SHEET); }},
        {"red-gem", [](Canvas& c) { drawGem(c, "red"); }},
        {"blue-gem", [](Canvas& c) { drawGem(c, "blue"); }},
        {"green-gem", [](Canvas& c) { drawGem(c, "green"); }},
        {"purple-gem", [](Canvas& c) { drawGem(c, "purple"); }},
        {"💰", drawMoneyBag},
        {"treasure-box", [](Canvas& c) { drawChest(c, "red"); }},
        {"treasure-chest", [](Canvas& c) { drawChest(c, "purple", "ajar"); }},
        {"🎁", drawPresent},
        {"string-of-coins", drawStringOfCoins},
        {"🔒", drawLock},
        {"ingot", drawLargeIngot},
        {"👛", drawPurse},
        {"🧧", [](Canvas& c) { drawRedPackets(c, 1); }},
        {"red-packets", [](Canvas& c) { drawRedPackets(c, 2); }},
        {"many-red-packets", [](Canvas& c) { drawRedPackets(c, 3); }},
        {"wooden-chest", [](Canvas& c) { drawChest(c, "brown"); }},
        {"guild-chest", [](Canvas& c) { drawChest(c, "green"); }},
        {"anniversary-box", drawAnniversaryBox},
        {"jewellery-box", drawJewelleryBox},
        {"copper-key", [](Canvas& c) { drawKey(c, 1); }},
        {"silver-key", [](Canvas& c) { drawKey(c, 2); }},
        {"golden-key", [](Canvas& c) { drawKey(c, 3); }},
    });
}

}  // namespace painter
