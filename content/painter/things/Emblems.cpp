// Emblems of the features that players open with a button, such as friendship, trade or a banquet.
#include "content/painter/recipes/Heads.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws two friends who stand close together.
void drawFriends(Canvas& c) {
    // The panda comes first, so that the fox, who stands lower and to the left, overlaps it.
    drawAt(c, {80, -26}, {0.97}, [&] { drawHead(c, "🐼", "happy"); });
    drawAt(c, {-76, 44}, {-1}, [&] { drawHead(c, "🦊", "happy"); });
}

// Draws three heroes who meet.
void drawHeroes(Canvas& c) {
    // The two smaller heads at the back come first. The tiger is larger and lower and is drawn
    // last, which puts it in front.
    drawAt(c, {-94, -70}, {0.78}, [&] { drawHead(c, "🐗", "brave"); });
    drawAt(c, {78, -64}, {-0.74}, [&] { drawHead(c, "🦁", "brave"); });
    drawAt(c, {-4, 72}, {1.06}, [&] { drawHead(c, "🐯", "brave"); });
}

// Draws the crossed banners of two allies, tied with a cord.
void drawAlliedBanners(Canvas& c) {
    // The golden banner is drawn first and the red one over it. Mirroring by `side` lets both
    // share one angle of 35 degrees, and since both poles pass through the origin, they cross at
    // (0, 66).
    for (const double side : {1, -1})
        drawAt(c, {0, 66}, {side * 0.94, 0.94, 35}, [&] {
            c.box({-15, -240, 30, 380}, 10).fill(ROUND_WOOD).stroke(INK, EDGE);
            drawShape(c, "M 12 -222 L 82 -246 L 74 -172 L 110 -106 L 12 -84 Z", side < 0 ? LACQUER : GOLDEN);
        });
    // The knot comes after both banners and hides the crossing of the poles.
    c.circle({0, 70}, 44).fill(LACQUER).stroke(INK, EDGE);
}

// Draws an open purse that is full again: players get their money back.
void drawReturningMoney(Canvas& c) {
    // This is the dark inside of the purse. The money is drawn over it and the front of the purse
    // over the money, so coins and ingot seem to stick out of the opening.
    drawHalves(c, "M 0 -52 L 110 -52 C 130 -20 120 -6 104 10 L 0 10", RED.dark);
    c.drawEmoji("🪙", {-62, -60}, 130);
    c.drawEmoji("🪙", {64, -62}, 130);
    c.drawEmoji("ingot", {0, -116}, 190);
    drawHalves(c, "M 0 -20 C 50 -20 90 -28 128 -46 L 104 20 C 170 60 186 150 130 186 L 0 190",
               roundPaint({-50, 50}, 230, RED));
    c.box({-112, 0, 224, 34}, 16).fill(GOLDEN).stroke(INK, LINE);
    drawRosette(c, {0, 110}, 52, 5);
}

// Draws a palace above the clouds.
void drawSkyPalace(Canvas& c) {
    // Draws a roof in its own units, so that one outline serves both storeys. At size 0.7 and y =
    // -140 it reaches from -189 down to about -125.
    const auto drawPalaceRoof = [&](double y, double size) {
        drawAt(c, {0, y}, {size}, [&] {
            drawHalves(c, "M 0 -70 L 60 -70 C 76 -30 110 -10 166 -24 C 166 0 156 14 140 22 L 0 22", GOLDEN);
        });
    };
    c.box({-100, -30, 200, 120}).fill(LACQUER).stroke(INK, EDGE);
    c.box({-26, 0, 52, 90}).fill(0xffe070).stroke(INK, LINE);
    drawPalaceRoof(-40, 1);
    // The upper storey ends at y = -100, 10 below the top of the lower roof, so it must follow
    // that roof to leave no gap.
    c.box({-60, -130, 120, 30}).fill(LACQUER).stroke(INK, EDGE);
    drawPalaceRoof(-140, 0.7);
    const char* cloud =
        "M -130 184 C -200 184 -206 100 -146 90 C -140 40 -70 30 -40 66 C -10 30 50 40 60 76 C 100 40 160 60 "
        "156 104 C 206 110 200 184 140 184 Z";
    // The cloud comes after the palace and hides the foot of its walls, which makes it float.
    drawShape(c, cloud, down({0xffffff, 0xffffff, 0xb8d0f4}));
    setShape(c,
             "M -120 150 C -150 150 -150 112 -120 114 C -100 116 -102 138 -116 136 M 10 150 C -24 150 -24 "
             "104 14 108 C 40 112 34 138 18 134")
        .stroke(0x5c84c8, 12);
}

// Draws a camel from the side. It carries goods from the west between its two humps.
void drawLadenCamel(Canvas& c) {
    const Shades coat{0xffe0a0, 0xe8a850, 0xa86828};
    const auto drawLeg = [&](double x, const Paint& paint) {
        drawAt(c, {x, 0}, {}, [&] {
            drawShape(c, "M -24 30 L 24 30 L 13 104 L 14 166 L 28 192 L -18 192 L -12 104 Z", paint);
        });
    };
    // The far legs are darker and come before the near ones. The body follows later and covers the
    // upper ends of all four.
    for (const double x : {-84, 44})
        drawLeg(x, coat.dark);
    for (const double x : {-122, 82})
        drawLeg(x, coat.middle);
    drawShape(c, "M -150 10 C -180 30 -176 70 -168 96 L -152 92 C -156 60 -150 50 -136 40 Z", coat.dark,
              LINE);
    drawShape(
        c,
        "M -154 30 C -160 -20 -140 -40 -128 -64 C -116 -150 -84 -150 -66 -76 C -54 -44 -18 -44 -6 -76 C 12 "
        "-150 44 -150 56 -64 C 64 -30 76 -10 92 -10 C 114 -14 90 -90 104 -134 C 112 -168 140 -180 164 -166 C "
        "190 -154 202 -134 196 -116 C 186 -100 160 -106 146 -106 C 138 -60 166 10 118 48 C 84 72 60 66 30 76 "
        "C -20 88 -80 84 -124 72 C -146 64 -152 50 -154 30 Z",
        fromAbove(coat));
    // The load must come after the body, as it fills the dip between the humps and overlaps their
    // inner sides.
    c.box({-92, -112, 112, 130}, 26).fill(LACQUER).stroke(INK, EDGE);
    setShape(c, "M -62 -106 L -62 12 M -10 -106 L -10 12 M -86 -46 L 14 -46").stroke(0xffd860, 13);
    drawShape(c, "M 112 -150 C 96 -186 112 -196 132 -170 Z", coat.middle, LINE);
    c.circle({146, -140}, 13).fill(INK);
    // The small light spot lies up and to the right of the middle of the eye and has to be drawn
    // over it.
    c.circle({150, -145}, 5).fill(0xffffff);
}

// Draws a hot roast on a dish of porcelain.
void drawBanquet(Canvas& c) {
    // The steam is drawn first, so that the roast, which comes last, can cover its lower ends.
    for (const double x : {-84, 0, 84})
        drawAt(c, {x, -140}, {.degrees = 8},
               [&] { drawCord(c, "M 0 40 C -40 10 40 -10 0 -40", 0xffffff, 16); });
    c.oval({-196, 40, 392, 140}).fill(down({0xffffff, 0xe8f0fc, 0x88acd8})).stroke(INK, EDGE);
    c.oval({-150, 54, 300, 90}).stroke(0x2c60c8, 9);
    for (const double x : {-110, 110})
        drawAt(c, {x, 84}, {}, [&] {
            c.star({0, 0}, 66, 46, 7).fill(fromAbove(shadesOf("green"))).stroke(INK, LINE);
        });
    c.drawEmoji("🍖", {0, 8}, 330, {.angle = 24});
}

// Draws a sack of grain for soldiers.
void drawGrainSack(Canvas& c) {
    c.drawEmoji("🌾", {0, -74}, 250);
    // Both parts of the sack use this one paint. Its centre and radius are fixed numbers, so the
    // light runs on from the neck into the body.
    const Paint cloth = roundPaint({-50, 40}, 240, {0xfff0c4, 0xe0b070, 0x90582c});
    drawHalves(c, "M 0 -26 L 92 -40 L 70 16 L 0 16", cloth);
    drawHalves(c, "M 0 10 L 66 10 C 140 50 190 110 150 170 C 120 194 60 190 0 190", cloth);
    // The band hides the seam, where the body starts at y = 10 and the neck ends at 16.
    c.box({-80, -8, 160, 32}, 15).fill(LACQUER).stroke(INK, LINE);
    c.star({0, 104}, 88, 62, 4).fill(0xd0281c).stroke(INK, LINE);
    drawSign(c, "米", {0, 101}, 106, 0xffe9a8);
}

// Draws a lantern for the seventh day.
void drawSeventhLantern(Canvas& c) {
    // The tassel and the cord come before the silk and the two caps, which cover the places where
    // they are fastened.
    drawTassel(c, {0, 110}, 0.85);
    drawCord(c, "M 0 -150 L 0 -190");
    const char* silk = "M 0 -130 L 70 -130 C 220 -110 220 100 70 120 L 0 120";
    setMirroredShape(c, silk)
        .fill(Paint::radialGradient({0, -10}, 190, {0xfffff0, 0xffe880, 0xf8a030}))
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 60 -130 C 130 -70 130 60 60 120").stroke(0xd07818, 9);
    // The caps span -154 to -116 and 104 to 142, so they cover the flat ends of the silk at -130
    // and 120. They must follow it.
    for (const double y : {-154, 104})
        c.box({-84, y, 168, 38}, 12).fill(LACQUER).stroke(INK, EDGE);
    drawSign(c, "七", {0, -14}, 200, 0xc01c10);
}

}  // namespace

// The keys are plain words here, and each drawing takes nothing but the canvas, so the functions
// go into the table without lambdas.
void addEmblems(Things& things) {
    things.insert({
        {"friends", drawFriends},
        {"heroes", drawHeroes},
        {"allied-banners", drawAlliedBanners},
        {"returning-money", drawReturningMoney},
        {"sky-palace", drawSkyPalace},
        {"laden-camel", drawLadenCamel},
        {"banquet", drawBanquet},
        {"grain-sack", drawGrainSack},
        {"seventh-lantern", drawSeventhLantern},
    });
}

}  // namespace painter
