// Emblems of the features that players open with a button, such as friendship, trade or a banquet.
#include "content/painter/recipes/Heads.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws two friends who stand close together.
void drawFriends(Canvas& c) {
    drawAt(c, {80, -26}, {0.97}, [&] { drawHead(c, "🐼", "happy"); });
    drawAt(c, {-76, 44}, {-1}, [&] { drawHead(c, "🦊", "happy"); });
}

// Draws three heroes who meet.
void drawHeroes(Canvas& c) {
    drawAt(c, {-94, -70}, {0.78}, [&] { drawHead(c, "🐗", "brave"); });
    drawAt(c, {78, -64}, {-0.74}, [&] { drawHead(c, "🦁", "brave"); });
    drawAt(c, {-4, 72}, {1.06}, [&] { drawHead(c, "🐯", "brave"); });
}

// Draws the crossed banners of two allies, tied with a cord.
void drawAlliedBanners(Canvas& c) {
    for (const double side : {1, -1})
        drawAt(c, {0, 66}, {side * 0.94, 0.94, 35}, [&] {
            c.box({-15, -240, 30, 380}, 10).fill(ROUND_WOOD).stroke(INK, EDGE);
            drawShape(c, "M 12 -222 L 82 -246 L 74 -172 L 110 -106 L 12 -84 Z", side < 0 ? LACQUER : GOLDEN);
        });
    c.circle({0, 70}, 44).fill(LACQUER).stroke(INK, EDGE);
}

// Draws an ingot between two arrows that turn: money that comes back.
void drawReturningMoney(Canvas& c) {
    for (const double degrees : {0, 180})
        drawAt(c, {}, {.degrees = degrees}, [&] {
            drawShape(c,
                      "M -190 20 C -196 -100 -100 -188 10 -186 C 50 -184 76 -176 100 -162 L 122 -196 L 166 "
                      "-84 L 44 -88 L 68 -118 C 50 -130 30 -136 8 -136 C -70 -136 -140 -80 -138 10 Z",
                      JADE);
        });
    c.drawEmoji("ingot", {0, 10}, 250);
}

// Draws a palace above the clouds.
void drawSkyPalace(Canvas& c) {
    const auto drawPalaceRoof = [&](double y, double size) {
        drawAt(c, {0, y}, {size}, [&] {
            drawHalves(c, "M 0 -70 L 60 -70 C 76 -30 110 -10 166 -24 C 166 0 156 14 140 22 L 0 22", GOLDEN);
        });
    };
    c.box({-100, -30, 200, 120}).fill(LACQUER).stroke(INK, EDGE);
    c.box({-26, 0, 52, 90}).fill(0xffe070).stroke(INK, LINE);
    drawPalaceRoof(-40, 1);
    c.box({-60, -130, 120, 30}).fill(LACQUER).stroke(INK, EDGE);
    drawPalaceRoof(-140, 0.7);
    const char* cloud =
        "M -130 184 C -200 184 -206 100 -146 90 C -140 40 -70 30 -40 66 C -10 30 50 40 60 76 C 100 40 160 60 "
        "156 104 C 206 110 200 184 140 184 Z";
    drawShape(c, cloud, down({0xffffff, 0xffffff, 0xb8d0f4}));
    setShape(c,
             "M -120 150 C -150 150 -150 112 -120 114 C -100 116 -102 138 -116 136 M 10 150 C -24 150 -24 "
             "104 14 108 C 40 112 34 138 18 134")
        .stroke(0x5c84c8, 12);
}

// Draws a camel with goods from the west.
void drawLadenCamel(Canvas& c) {
    const Shades coat{0xffd890, 0xe0a050, 0x9c6028};
    for (const double x : {-136, -84, 6, 58})
        c.box({x - 22, 80, 44, 108}, 12).fill(fromLeft(coat)).stroke(INK, EDGE);
    c.box({-94, -184, 116, 80}, 30).fill(fromAbove(shadesOf("blue"))).stroke(INK, EDGE);
    drawShape(
        c,
        "M -176 70 C -190 0 -170 -50 -150 -110 C -134 -156 -104 -156 -92 -110 C -80 -70 0 -70 14 -110 C 28 "
        "-156 60 -150 74 -110 C 94 -40 100 40 90 100 C 40 126 -120 126 -160 106 C -170 100 -174 86 -176 70 Z",
        fromAbove(coat));
    drawShape(c, "M -96 -94 C -60 -74 -10 -74 20 -94 L 26 76 L -104 76 Z", LACQUER);
    setShape(c, "M -92 46 L 16 46").stroke(0xffd860, 16);
    drawAt(c, {108, -20}, {0.8}, [&] { drawHead(c, "🐫", "happy"); });
}

// Draws a hot roast on a dish of porcelain.
void drawBanquet(Canvas& c) {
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
    const Paint cloth = roundPaint({-50, 40}, 240, {0xfff0c4, 0xe0b070, 0x90582c});
    drawHalves(c, "M 0 -26 L 92 -40 L 70 16 L 0 16", cloth);
    drawHalves(c, "M 0 10 L 66 10 C 140 50 190 110 150 170 C 120 194 60 190 0 190", cloth);
    c.box({-80, -8, 160, 32}, 15).fill(LACQUER).stroke(INK, LINE);
    c.star({0, 104}, 88, 62, 4).fill(0xd0281c).stroke(INK, LINE);
    drawSign(c, "米", {0, 101}, 106, 0xffe9a8);
}

// Draws a lantern for the seventh day.
void drawSeventhLantern(Canvas& c) {
    drawTassel(c, {0, 110}, 0.85);
    drawCord(c, "M 0 -150 L 0 -190");
    const char* silk = "M 0 -130 L 70 -130 C 220 -110 220 100 70 120 L 0 120";
    setMirroredShape(c, silk)
        .fill(Paint::radialGradient({0, -10}, 190, {0xfffff0, 0xffe880, 0xf8a030}))
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 60 -130 C 130 -70 130 60 60 120").stroke(0xd07818, 9);
    for (const double y : {-154, 104})
        c.box({-84, y, 168, 38}, 12).fill(LACQUER).stroke(INK, EDGE);
    drawSign(c, "七", {0, -14}, 200, 0xc01c10);
}

}  // namespace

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
