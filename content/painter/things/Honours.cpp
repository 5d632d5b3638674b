// Signs of rank and merit, and tokens that prove a right.
#include "content/painter/recipes/Heads.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws the silk of a round pendant: a knot above it, and a tassel below.
void drawPendantSilk(Canvas& c, const Paint& silk) {
    drawHalves(c, "M 0 -150 C 30 -210 76 -206 76 -176 C 76 -150 20 -130 0 -150", silk, LINE);
    drawHalves(c, "M 0 -194 L 36 -160 L 0 -120", silk, LINE);
    drawTassel(c, {0, 82}, 1.14, silk);
}

// Draws a disc of jade with a golden blossom.
void drawJadeMedal(Canvas& c) {
    drawPendantSilk(c, LACQUER);
    c.circle({0, -38}, 130).fill(roundPaint({-40, -90}, 220, GREEN)).stroke(INK, EDGE);
    c.circle({0, -38}, 106).stroke(0xeafff4, LINE);
    drawRosette(c, {0, -38}, 70, 5);
    c.circle({0, -38}, 20).fill(LACQUER).stroke(INK, LINE);
}

// Draws a round medal of gold for brave fighters.
void drawGoldenMedal(Canvas& c) {
    drawTassel(c, {0, 110}, 0.84);
    c.circle({0, -30}, 160).fill(GOLDEN).stroke(INK, EDGE);
    c.circle({0, -30}, 122)
        .fill(roundPaint({-40, -80}, 220, {0xd8402c, 0xa01814, 0x600c0c}))
        .stroke(INK, LINE);
    drawSign(c, "武", {0, -36}, 190, 0xffe890);
}

// Draws a pendant for merits, with a sign on enamel. Its metal edge has this number of petals.
void drawMerit(Canvas& c, const char* sign, int petals, const Paint& metal, const char* colour) {
    const Shades enamel = shadesOf(colour);
    drawPendantSilk(c, fromAbove(enamel));
    drawRosette(c, {0, -38}, 142, petals, metal);
    c.circle({0, -38}, 102).fill(roundPaint({-30, -80}, 180, enamel)).stroke(INK, LINE);
    drawSign(c, sign, {0, -43}, 140, 0xfff0c0, 9);
}

// Draws a bronze cauldron with three legs. Only rulers owned one.
void drawTripod(Canvas& c) {
    drawHalves(c, "M 66 -96 L 62 -180 L 132 -180 L 128 -96", ROUND_GOLD);
    setMirroredShape(c, "M 97 -146 L 97 -112").stroke(INK, 24);
    drawHalves(c, "M 70 50 C 90 110 84 150 64 188 L 128 188 C 138 140 146 90 138 20 Z", ROUND_GOLD);
    drawHalves(c, "M 0 60 L 32 60 L 28 190 L 0 190", ROUND_GOLD);
    drawHalves(c, "M 0 -90 L 150 -90 C 176 10 124 108 0 108", ROUND_GOLD);
    drawHalves(c, "M 0 -52 L 154 -52 L 148 20 L 0 20", JADE, LINE);
    for (const double x : {-100, -34, 34, 100})
        c.circle({x, -16}, 22).fill(GOLDEN).stroke(INK, LINE);
    c.box({-170, -118, 340, 44}, 12).fill(ROUND_GOLD).stroke(INK, EDGE);
}

// Draws the hat of a scholar who has passed his examinations.
void drawScholarsHat(Canvas& c) {
    const Paint gauze = down({0x9488c0, 0x483f68, 0x221c34});
    for (const double side : {-1, 1})
        drawAt(c, {side * 84, 62}, {side, 1, -10}, [&] {
            c.oval({0, -32, 102, 64}).fill(gauze).stroke(INK, 22).stroke(0xf0b848, 9);
        });
    drawHalves(c, "M 0 -178 C 66 -178 96 -130 96 -40 L 0 -40", gauze);
    drawHalves(c, "M 0 -70 C 70 -70 106 -36 110 100 L 0 100", gauze, 22);
    setMirroredShape(c, "M 0 -70 C 70 -70 106 -36 110 100").stroke(0xf0b848, 9);
    c.box({-124, 92, 248, 54}, 16).fill(GOLDEN).stroke(INK, EDGE);
    drawRosette(c, {0, 22}, 54, 6);
    c.circle({0, 22}, 22).fill(LACQUER).stroke(INK, LINE);
}

// Draws the golden crown of an empress, with blue feathers and strings of pearls.
void drawPhoenixCrown(Canvas& c) {
    for (const double x : {-158, 158})
        for (int i = 0; i < 4; ++i)
            c.circle({x, 76.0 + i * 32}, 18).fill(i < 3 ? WHITE : LACQUER).stroke(INK, LINE);
    drawHalves(c,
               "M 0 -172 C 40 -140 56 -100 44 -60 C 62 -100 84 -122 112 -130 C 124 -96 118 -66 102 -36 C 128 "
               "-62 154 -74 188 -74 C 190 -6 170 50 146 96 L 0 96",
               GOLDEN);
    drawHalves(c,
               "M 0 -124 C 22 -96 24 -70 0 -40 M 64 -10 C 62 -50 76 -80 98 -96 C 102 -60 90 -30 64 -10 Z M "
               "112 36 C 116 0 136 -30 162 -42 C 162 0 144 26 112 36 Z",
               0x2c98e8, 7);
    c.box({-156, 74, 312, 56}, 22).fill(GOLDEN).stroke(INK, EDGE);
    for (const double x : {-104, -52, 0, 52, 104})
        c.circle({x, 102}, 15).fill(0xffffff).stroke(INK, LINE);
    c.circle({0, 20}, 40).fill(LACQUER).stroke(INK, LINE);
}

// Draws the golden token of a general, with the moon in jade.
void drawMoonToken(Canvas& c) {
    drawCord(c, "M -32 -140 C -66 -194 66 -194 32 -140");
    drawHalves(c,
               "M 0 -160 C 34 -160 38 -134 70 -134 C 116 -136 140 -104 118 -72 C 146 -48 146 104 120 136 C "
               "80 148 34 160 0 190",
               GOLDEN);
    drawHalves(c, "M 0 -96 C 36 -100 66 -92 82 -74 C 102 -40 102 80 86 106 C 58 114 28 122 0 140", JADE,
               LINE);
    drawShape(
        c,
        "M 30 -60 C -38 -52 -70 4 -48 54 C -26 104 42 106 66 60 C 28 76 -6 54 -8 20 C -10 -16 6 -44 30 -60 Z",
        GOLDEN, LINE);
    c.circle({0, -126}, 14).fill(0x5c2410).stroke(INK, LINE);
}

// Draws a piece of bamboo that was broken in two. The seal on both halves proves that they belong together.
void drawBambooTally(Canvas& c) {
    const char* half =
        "M 0 -170 L 124 -170 L 132 0 L 124 170 L 0 170 L -24 116 L 24 58 L 0 0 L -24 -58 L 24 -116 Z";
    for (const double degrees : {176, 12})
        drawAt(c, {degrees > 90 ? -20.0 : 20.0, 0}, {.degrees = degrees}, [&] {
            setShape(c, half).fill(across({0xa8cc58, 0xf4ffb0, 0x7cac40})).saveAndClip();
            setShape(c, "M -60 -124 L 140 -124 M -60 124 L 140 124").stroke(0x4c7c2c, 12);
            drawSeal(c, {0, 0}, 1.5);
            c.restore();
            setShape(c, half).stroke(INK, EDGE);
        });
}

// Draws a tally with the head of a tiger, all of one metal.
void drawTigerTally(Canvas& c, Colour metal) {
    Canvas relief(400, 400);
    drawAt(relief, {200, 190}, {}, [&] {
        drawHalves(relief,
                   "M 0 -184 C 40 -164 80 -170 116 -150 C 160 -150 182 -110 168 -70 C 190 -10 180 60 140 110 "
                   "C 110 160 40 160 0 196",
                   down({0xffffff, 0x909090, 0x505050}));
        drawAt(relief, {-4, 6}, {1.12}, [&] { drawHead(relief, "🐯", "roaring"); });
    });
    c.drawCanvas(relief, SHEET);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_HSL_COLOR);
    c.box(SHEET).fill(metal);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    c.drawCanvas(relief, SHEET);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
}

// Draws the token with which a general is called.
void drawGeneralsToken(Canvas& c, const Paint& metal, const char* colour) {
    const Shades lacquer = shadesOf(colour);
    setStraightLine(c, {0, 110}, {0, 150}).stroke(INK, 22).stroke(lacquer.light, 10);
    drawHalves(c, "M 0 138 L 20 138 L 32 194 L 0 194", down({lacquer.light, lacquer.middle}), LINE);
    setMirroredShape(
        c, "M 0 -178 C 20 -150 60 -160 78 -142 C 110 -132 116 -106 104 -86 L 118 100 C 80 128 40 130 0 130")
        .fill(fromAbove(lacquer))
        .stroke(INK, 44)
        .stroke(metal, 22);
    drawSign(c, "将", {0, -14}, 170, metal, 9);
}

void drawSilverToken(Canvas& c) {
    drawGeneralsToken(c, SILVER, "purple");
}

void drawGoldenToken(Canvas& c) {
    drawGeneralsToken(c, GOLDEN, "red");
}

void drawSmallTower(Canvas& c) {
    for (const auto& [y, half] : {std::pair{80., 84.}, {26., 68.}, {-28., 52.}})
        drawAt(c, {0, y}, {}, [&, half = half] {
            c.box({-half * 0.6, -22, half * 1.2, 32}).fill(0xfff0c0).stroke(INK, LINE);
            c.polygon({{-half, -14}, {-half * 0.4, -46}, {half * 0.4, -46}, {half, -14}})
                .fill(0xd83020)
                .stroke(INK, LINE);
        });
}

// Draws a disc of jade with a tower. The arrow says that the way up begins again.
void drawResetToken(Canvas& c) {
    c.circle({0, 0}, 184).fill(roundPaint({-60, -70}, 300, {0xc8f8c8, 0x60c890, 0x1c7058})).stroke(INK, EDGE);
    drawAt(c, {0, 0}, {.degrees = -60}, [&] {
        cairo_new_path(c.pen());
        cairo_arc(c.pen(), 0, 0, 142, 0, FULL_CIRCLE * 0.82);
        cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_BUTT);
        c.stroke(INK, 50).stroke(YELLOW.middle, 28);
        c.polygon({{52, -182}, {138, -92}, {36, -78}}).stroke(INK, 24).fill(YELLOW.middle);
    });
    drawSmallTower(c);
}

void drawTowerCoin(Canvas& c) {
    c.circle({0, 0}, 186).fill(COPPER).stroke(INK, EDGE);
    c.circle({0, 0}, 142).fill(down({0x8c4c28, 0xd89058})).stroke(INK, LINE);
    drawSmallTower(c);
}

// Draws a plate of copper that hangs on a cord.
void drawCopperPlaque(Canvas& c) {
    setMirroredShape(c, "M 0 -176 L 128 -50").stroke(INK, 32).stroke(0xe83828, 15);
    const Box plate{-180, -70, 360, 230};
    c.box(plate, 44).fill(COPPER).stroke(INK, EDGE);
    c.box(plate.inset(32), 20).fill(down({0x5c2c14, 0x9c5830})).stroke(INK, LINE);
    drawRosette(c, {0, 45}, 78, 8, COPPER);
    for (const double side : {-1, 1})
        c.circle({side * 112, 45}, 17).fill(COPPER).stroke(INK, LINE);
}

// Draws the two halves of a jade ring that belong together.
void drawBrokenRing(Canvas& c) {
    for (const double side : {-1, 1})
        drawAt(c, {side * 20, side * 12}, {.degrees = side > 0 ? 200.0 : 20.0}, [&] {
            drawShape(c,
                      "M -14 -164 C -108 -160 -166 -84 -164 0 C -162 90 -100 160 -14 164 L 4 128 L -18 104 L "
                      "-4 62 C -44 58 -66 32 -66 0 C -66 -32 -44 -58 -4 -62 L -22 -100 L 2 -130 Z",
                      side > 0 ? down({GREEN.dark, GREEN.middle, GREEN.light}) : JADE);
            setShape(c, "M -48 -128 C -100 -108 -130 -60 -130 0 C -130 50 -108 92 -74 116")
                .stroke(0xeafff4, 12);
            for (const double y : {-70, 0, 70})
                c.circle({-104 + std::abs(y) * 0.24, y}, 13).fill(0x187860);
        });
}

// Draws a ring of jade with a knot and a tassel. It hangs on a long string.
void drawJadePendant(Canvas& c) {
    drawCord(c, "M 0 -160 L 0 100", 0xe83c28, 8);
    c.circle({0, -172}, 14).stroke(INK, 18).stroke(0xffcb48, 7);
    c.circle({0, -56}, 42).stroke(INK, 46).stroke(roundPaint({-20, -90}, 120, GREEN), 32);
    for (const double x : {-1, 1})
        c.circle({x * 26, 48}, 14).stroke(INK, 20).stroke(0xe83c28, 9);
    c.star({0, 48}, 38, 27, 4).fill(LACQUER).stroke(INK, 6);
    drawTassel(c, {0, 84}, 1.1);
}

}  // namespace

void addHonours(Things& things) {
    things.insert({
        {"jade-pendant", drawJadePendant},
        {"moon-token", drawMoonToken},
        {"bamboo-tally", drawBambooTally},
        {"jade-medal", drawJadeMedal},
        {"golden-medal", drawGoldenMedal},
        {"copper-merit", [](Canvas& c) { drawMerit(c, "功", 24, COPPER, "green"); }},
        {"silver-merit", [](Canvas& c) { drawMerit(c, "勋", 4, SILVER, "blue"); }},
        {"golden-merit", [](Canvas& c) { drawMerit(c, "魁", 8, GOLDEN, "red"); }},
        {"bronze-tripod", drawTripod},
        {"scholars-hat", drawScholarsHat},
        {"👑", drawPhoenixCrown},
        {"broken-ring", drawBrokenRing},
        {"copper-tally", [](Canvas& c) { drawTigerTally(c, 0xd07038); }},
        {"silver-tally", [](Canvas& c) { drawTigerTally(c, 0x98a8c0); }},
        {"golden-tally", [](Canvas& c) { drawTigerTally(c, 0xf0b020); }},
        {"jade-tally", [](Canvas& c) { drawTigerTally(c, 0x30b070); }},
        {"silver-token", drawSilverToken},
        {"golden-token", drawGoldenToken},
        {"reset-token", drawResetToken},
        {"tower-coin", drawTowerCoin},
        {"copper-plaque", drawCopperPlaque},
    });
}

}  // namespace painter
