// Food and drinks.
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

const Shades CELADON{0xe8fff0, 0x8cd0b4, 0x3c8474};

void drawMeat(Canvas& c, Point at, double size, double degrees) {
    drawAt(c, at, {size, size, degrees}, [&] {
        for (const auto& [edge, colour] : {std::pair{12.0, INK}, {0.0, Colour(0xfff4dc)}}) {
            c.box({-130, -18 - edge, 260, 36 + 2 * edge}).fill(colour);
            for (const double side : {-1, 1})
                for (const double y : {-20, 20})
                    c.circle({side * 138, y}, 24 + edge).fill(colour);
        }
        c.smoothShape(
             {{-104, 0}, {-66, -76}, {16, -96}, {92, -56}, {108, 20}, {62, 84}, {-26, 92}, {-88, 58}})
            .fill(roundPaint({-30, -50}, 190, {0xffb068, 0xc86428, 0x5c1c08}))
            .stroke(INK, EDGE);
        setOpenCurve(c, {{-66, -10}, {-58, -44}, {-30, -62}, {4, -66}}).stroke(Colour(0xfff0c8, 0.9), 15);
        for (const double x : {-10, 34})
            setOpenCurve(c, {{x, 52}, {x + 26, 34}, {x + 34, 4}, {x + 28, -22}})
                .stroke(Colour(0x5c1c08, 0.8), 11);
    });
}

void drawRoastMeat(Canvas& c) {
    drawMeat(c, {0, 0}, 1.3, -40);
}

void drawBowl(Canvas& c, const Shades& colours) {
    drawHalves(c, "M 0 166 L 66 166 L 72 142 C 130 120 164 70 168 4 L 0 4", fromLeft(colours));
    c.box({-180, -10, 360, 36}, 16).fill(GOLDEN).stroke(INK, EDGE);
}

// Draws rice and meat for soldiers. A better meal has more meat.
void drawRation(Canvas& c, int grade) {
    drawHalves(c, "M 0 -104 C 60 -110 150 -70 152 8 L 0 8", down({0xffffff, 0xf0e4d0}));
    for (const Point at : {Point{-90, -34}, {-46, -70}, {6, -40}, {56, -66}, {96, -26}, {-30, -18}})
        setStraightLine(c, at, {at.x + 16, at.y - 8}).stroke(0xd0bc9c, 9);
    if (grade == 3)
        drawMeat(c, {-62, -76}, 0.74, -130);
    drawMeat(c, {grade == 3 ? 56. : 0., -80}, grade == 1 ? 0.5 : 0.8, -40);
    drawBowl(c, shadesOf(std::array{"brown", "red", "blue"}[grade - 1]));
}

// Draws a wooden bowl of food for fish.
void drawFishFood(Canvas& c) {
    drawBowl(c, TIMBER);
    Dice dice(4);
    for (int i = 0; i < 26; ++i) {
        const double x = dice.between(-134, 134), y = dice.between(-60 + std::abs(x) * 0.4, 2);
        c.circle({x, y}, 22).fill(i % 3 ? 0xc88c44 : 0x8cb84c).stroke(INK, LINE);
    }
    drawShape(
        c,
        "M -120 100 C -70 40 30 40 70 92 L 124 56 L 116 104 L 124 150 L 70 112 C 30 160 -70 160 -120 100 Z",
        down({0xffc060, 0xf07020, 0xffe8c0}));
    c.circle({-70, 92}, 12).fill(INK);
}

// Draws a jar of wine, which is closed with red cloth.
void drawJar(Canvas& c, const Shades& clay) {
    drawHalves(c, "M 0 172 L 76 172 C 160 124 180 20 132 -40 C 110 -66 80 -76 60 -80 L 0 -80",
               roundPaint({-50, -10}, 240, clay));
    drawHalves(c, "M 0 -62 L 96 -50 C 104 -84 90 -98 78 -108 C 84 -150 50 -176 0 -176",
               roundPaint({-30, -140}, 150, RED));
    c.box({-82, -114, 164, 24}, 12).fill(GOLDEN).stroke(INK, LINE);
    c.star({0, 44}, 104, 73, 4).fill(down({0xe83c28, 0xb01c14})).stroke(INK, LINE);
    drawSign(c, "酒", {0, 40}, 100, 0xffe9a8);
}

void drawWineJar(Canvas& c) {
    drawJar(c, {0xe0a468, 0x9c5c30, 0x4c2410});
}

// Draws wine and meat for the whole army.
void drawFeast(Canvas& c) {
    drawAt(c, {-50, -30}, {0.86}, [&] { drawJar(c, shadesOf("blue")); });
    drawMeat(c, {64, 100}, 0.8, -24);
}

// Draws a bottle of wine with a cup.
void drawWineBottle(Canvas& c) {
    drawAt(c, {-44, 0}, {}, [&] {
        drawHalves(c,
                   "M 0 -180 L 46 -184 C 30 -150 26 -110 32 -80 C 44 -40 112 0 112 84 C 112 146 66 176 0 176",
                   roundPaint({-40, 30}, 220, CELADON));
        c.box({-42, -88, 84, 26}, 12).fill(LACQUER).stroke(INK, LINE);
        drawSign(c, "酒", {0, 80}, 104, 0x1c5c58);
    });
    drawAt(c, {116, 100}, {0.42}, [&] {
        c.oval({-150, -60, 300, 110}).fill(0xfff0b0).stroke(INK, 28);
        setMirroredShape(c, "M 0 166 L 66 166 C 130 120 150 60 150 0 C 100 60 40 60 0 60")
            .fill(fromLeft(CELADON))
            .stroke(INK, 28);
    });
}

// Draws an old cup of bronze on three legs.
void drawBronzeCup(Canvas& c) {
    const Paint bronze = across({0x84c8a0, 0xd0f8cc, 0x5ca484, 0x246458});
    for (const char* leg : {"M -70 60 L -116 184 L -84 188 L -16 80 Z",
                            "M 70 60 L 116 184 L 84 188 L 16 80 Z", "M -26 70 L -14 188 L 14 188 L 26 70 Z"})
        drawShape(c, leg, bronze);
    setOpenCurve(c, {{80, -50}, {160, -60}, {150, 40}, {70, 40}}).stroke(INK, 40).stroke(0x5ca484, 16);
    for (const double side : {-1, 1}) {
        c.box({side * 40 - 9, -150, 18, 70}).fill(bronze).stroke(INK, LINE);
        c.circle({side * 40, -158}, 22).fill(GOLDEN).stroke(INK, LINE);
    }
    drawShape(c,
              "M -188 -128 C -150 -104 -120 -98 -90 -98 L 90 -98 C 126 -100 150 -112 172 -146 C 172 -96 140 "
              "-66 100 -56 L 96 30 C 90 80 50 104 0 104 C -50 104 -90 80 -96 30 L -100 -50 C -140 -58 -176 "
              "-86 -188 -128 Z",
              bronze);
    c.box({-100, -34, 200, 48}, 8).fill(GOLDEN).stroke(INK, LINE);
    for (const double x : {-66., -22., 22., 66.})
        c.box({x - 11, -21, 22, 22}, 3).stroke(0x6a4410, 7);
}

void drawTea(Canvas& c) {
    for (const char* steam : {"M -44 -70 C -80 -110 -10 -130 -40 -180", "M 30 -70 C 0 -110 70 -130 40 -180"})
        setShape(c, steam).stroke(Colour(0xffffff, 0.9), 20);
    c.oval({-170, 110, 340, 70}).fill(fromAbove(CELADON)).stroke(INK, EDGE);
    drawHalves(c, "M 0 150 L 56 150 C 130 120 152 50 152 -30 L 0 -30", fromLeft(CELADON));
    c.oval({-152, -66, 304, 80}).fill(0xf0fff8).stroke(INK, EDGE);
    c.oval({-120, -48, 240, 54}).fill(down({0x6c8c20, 0xb8d050})).stroke(INK, LINE);
    setMirroredShape(c, "M 0 66 C 16 40 50 44 52 70 C 54 88 34 92 30 78 M 52 70 C 76 56 100 60 112 48")
        .stroke(0x1c5c58, 11);
}

void drawDumplings(Canvas& c) {
    c.oval({-190, 60, 380, 116}).fill(fromAbove(CELADON)).stroke(INK, EDGE);
    for (const Point at : {Point{0, -70}, {-84, 46}, {84, 46}})
        drawAt(c, at, {}, [&] {
            drawHalves(c, "M 0 64 C 60 66 116 50 108 14 C 98 -50 50 -76 0 -76",
                       roundPaint({-30, -20}, 180, {0xffffff, 0xfff0d0, 0xc89458}));
            setMirroredShape(
                c, "M 0 -26 C 40 -24 66 -6 76 24 M 0 -74 L 0 -30 M 44 -62 L 34 -22 M 82 -34 L 60 -4")
                .stroke(0x9c6c38, LINE);
        });
}

}  // namespace

void addFood(Things& things) {
    things.insert({
        {"🍖", drawRoastMeat},
        {"small-ration", [](Canvas& c) { drawRation(c, 1); }},
        {"ration", [](Canvas& c) { drawRation(c, 2); }},
        {"large-ration", [](Canvas& c) { drawRation(c, 3); }},
        {"feast", drawFeast},
        {"fish-food", drawFishFood},
        {"wine-jar", drawWineJar},
        {"🍶", drawWineBottle},
        {"bronze-cup", drawBronzeCup},
        {"🍵", drawTea},
        {"🥟", drawDumplings},
    });
}

}  // namespace painter
