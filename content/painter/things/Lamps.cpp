// Lamps, and other things in which a fire burns.
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

const Paint FLAME = down({0xff9020, 0xffd040, 0xffffd0}),
            BRONZE_POT = across({0x8a5a20, 0xf8d88c, 0xc08838, 0x6c4018});

// Draws an oil lamp of bronze: a bowl on a high foot.
void drawBronzeLamp(Canvas& c) {
    drawHalves(c, "M 0 -192 C 14 -150 58 -122 54 -74 C 50 -36 24 -28 0 -28", FLAME);
    drawHalves(c, "M 0 100 C 60 104 100 130 104 184 L 0 184", BRONZE_POT);
    c.box({-20, 10, 40, 112}, 8).fill(BRONZE_POT).stroke(INK, EDGE);
    c.oval({-42, 46, 84, 48}).fill(BRONZE_POT).stroke(INK, LINE);
    drawHalves(c, "M 0 -38 L 124 -38 C 118 12 70 36 0 36", BRONZE_POT);
    c.box({-136, -52, 272, 28}, 12).fill(GOLDEN).stroke(INK, LINE);
}

// Draws a furnace of bronze, in which an elixir boils.
void drawElixirFurnace(Canvas& c) {
    drawShape(c,
              "M -30 -70 C -120 -80 -130 -150 -70 -160 C -70 -206 30 -206 40 -168 C 90 -186 130 -130 84 -108 "
              "C 70 -70 40 -64 20 -70 Z",
              down({0xe8c8ff, 0xa868f0, 0x6830b0}));
    drawHalves(c, "M 60 130 L 112 104 L 130 192 L 86 192 Z", BRONZE_POT);
    drawHalves(c, "M 128 -30 C 190 -60 196 40 140 36", BRONZE_POT);
    drawHalves(c, "M 0 -20 L 132 -20 C 168 60 130 156 0 156", BRONZE_POT);
    drawHalves(c, "M 0 -92 C 60 -92 100 -66 116 -22 L 0 -22", BRONZE_POT);
    c.box({-146, -36, 292, 32}, 12).fill(GOLDEN).stroke(INK, LINE);
    drawHalves(c, "M 0 22 C 44 22 62 56 62 112 L 0 112", down({0xe83c10, 0xffa828, 0xfff090}));
}

// Draws a lantern of red silk. Its candle shines through the silk.
void drawLantern(Canvas& c) {
    setShape(c, "M 0 -150 L 0 -188").stroke(INK, 28).stroke(0xffcb48, 12);
    drawTassel(c, {0, 92}, 1.02);
    const char* silk = "M 0 -132 C 180 -136 180 104 0 100";
    setMirroredShape(c, silk)
        .fill(Paint::radialGradient({-14, -14}, 168, {0xffe070, 0xff9838, 0xf04824, 0xd02c1c, 0x981814}))
        .saveAndClip();
    setMirroredShape(c, "M 0 -140 L 0 110 M 30 -140 C 94 -90 94 60 30 110")
        .stroke(Colour(0x8c1810, 0.6), LINE);
    c.restore();
    setMirroredShape(c, silk).stroke(INK, EDGE);
    for (const double y : {-158, 82})
        c.box({-58, y, 116, 34}, 10).fill(GOLDEN).stroke(INK, EDGE);
}

// Draws a lantern that hangs from a red post with a golden knob.
void drawLanternPost(Canvas& c) {
    drawShape(c, "M -110 -130 L 60 -130 L 60 -106 L -50 -106 L -110 -50 Z", GOLDEN);
    c.box({-138, -146, 42, 340}, 6).fill(ROUND_LACQUER).stroke(INK, EDGE);
    c.box({-156, 156, 78, 38}, 8).fill(ROUND_STONE).stroke(INK, EDGE);
    c.circle({-117, -166}, 26).fill(GOLDEN).stroke(INK, EDGE);
    c.drawEmoji("🏮", {40, 44}, 300);
}

}  // namespace

void addLamps(Things& things) {
    things.insert({
        {"bronze-lamp", drawBronzeLamp},
        {"elixir-furnace", drawElixirFurnace},
        {"🏮", drawLantern},
        {"lantern-post", drawLanternPost},
    });
}

}  // namespace painter
