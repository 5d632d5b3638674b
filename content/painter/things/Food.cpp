// Food and drinks.
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// The shades run from light to dark. The wine bottle, the tea, the plate of dumplings and the
// teapot share them, so a change here recolours all four.
const Shades CELADON{0xe8fff0, 0x8cd0b4, 0x3c8474};

// Draws a bone through a piece of meat, lying flat around (0, 0) before it is scaled and turned.
// The roast, the rations and the feast all use it.
void drawMeat(Canvas& c, Point at, double size, double degrees) {
    drawAt(c, at, {size, size, degrees}, [&] {
        // The first pass draws the whole bone in ink, 12 larger, and the second draws it in its
        // own colour on top. Outlining the box and the knobs one by one would leave lines where
        // they join.
        for (const auto& [edge, colour] : {std::pair{12.0, INK}, {0.0, Colour(0xfff4dc)}}) {
            // Only the height grows with `edge`, from 36 to 60. The length can stay at 260,
            // because the knobs cover both ends.
            c.box({-130, -18 - edge, 260, 36 + 2 * edge}).fill(colour);
            for (const double side : {-1, 1})
                for (const double y : {-20, 20})
                    c.circle({side * 138, y}, 24 + edge).fill(colour);
        }
        // The meat comes after the bone and hides its middle. It spans about -104 to 108, so the
        // knobs at -138 and 138 stick out.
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

// Draws the leg of a roast duck. It begins at (0, 0) and points to the right. `line` is the width of the
// outline.
void drawDuckLeg(Canvas& c, const Shades& crust, double line) {
    // The bone is built in two passes, as in `drawMeat`, but its ink is as wide as `line`, to
    // match the outline of the meat.
    for (const auto& [edge, colour] : {std::pair{line, INK}, {0.0, Colour(0xfff4dc)}}) {
        c.box({90, -9 - edge, 44, 18 + 2 * edge}).fill(colour);
        for (const double y : {-9, 9})
            c.circle({136, y}, 12 + edge).fill(colour);
    }
    // The tip of the meat reaches x = 104 and covers the start of the bone at 90, so no gap shows
    // between them.
    drawShape(c, "M -60 0 C -60 -66 30 -62 66 -22 L 104 -14 L 104 14 L 66 20 C 30 58 -60 62 -60 0 Z",
              roundPaint({-14, -26}, 110, crust), line);
    setShape(c, "M -34 -18 C -24 -36 0 -38 22 -30").stroke(Colour(0xfff0c8, 0.85), 8);
}

// Draws a whole roast duck on leaves. Its lines are fine, because it is shown large.
void drawRoastDuck(Canvas& c) {
    constexpr double FINE = 4.5;
    const Shades crust{0xffb44c, 0xd85c18, 0x701808};
    // The leaves go in pairs from the sides to the bottom, and the one at 180 comes last and lies
    // on top. A leaf points up at 0 degrees. None is drawn between -64 and 64, behind the bird.
    for (const double degrees : {-64., 64., -90., 90., -114., 114., -138., 138., -161., 161., 180.})
        drawAt(c, {0, 70}, {1.44, 0.54, degrees}, [&] {
            drawHalves(
                c, "M 0 0 L 16 -30 C 34 -40 36 -60 28 -72 C 40 -88 30 -104 18 -104 C 14 -116 6 -118 0 -118",
                down({0xd0f480, 0x64b83c, 0x1c6c30}), FINE);
            setMirroredShape(c, "M 0 -40 L 0 -104 M 0 -66 L 14 -82").stroke(0xe0f8b0, 3);
        });
    // The parts go from back to front: far leg, neck with head, body, near leg, wing. Each hides
    // the root of a part before it, so the order must stay.
    drawAt(c, {-6, -6}, {0.92}, [&] {
        drawAt(c, {86, -14}, {.degrees = -38}, [&] { drawDuckLeg(c, crust, FINE); });
        drawShape(
            c,
            "M -60 70 C -116 60 -146 6 -140 -50 C -138 -70 -148 -76 -162 -74 L -186 -66 C -198 -66 -198 "
            "-80 -186 -86 L -168 -98 C -156 -130 -108 -132 -96 -98 C -84 -64 -100 -30 -56 -14 Z",
            roundPaint({-126, -100}, 170, crust), FINE);
        // The curve sags in the middle, which shows a closed eye.
        setShape(c, "M -148 -92 C -142 -84 -134 -84 -128 -92").stroke(INK, 5);
        drawShape(
            c,
            "M -104 46 C -108 -30 -40 -80 36 -76 C 104 -72 140 -40 186 -40 C 186 -16 170 0 160 20 C 158 80 "
            "100 112 24 112 C -54 112 -102 92 -104 46 Z",
            roundPaint({-10, -40}, 210, crust), FINE);
        setShape(c,
                 "M -120 -40 C -120 -16 -114 0 -104 14 M -62 -14 C -40 -44 -6 -56 30 -56 M 54 -52 L 64 -49")
            .stroke(Colour(0xfff0c8, 0.85), 10);
        // The thick end of this leg begins near x = 6, under the wing, which reaches x = 36 and is
        // drawn next.
        drawAt(c, {66, 56}, {.degrees = -8}, [&] { drawDuckLeg(c, crust, FINE); });
        drawShape(
            c,
            "M -80 34 C -80 -6 -40 -22 0 -8 C 22 0 32 16 36 32 C 18 30 14 40 6 48 C -4 46 -10 58 -20 62 C "
            "-54 70 -80 60 -80 34 Z",
            roundPaint({-48, 6}, 110, crust), FINE);
        setShape(c, "M -58 22 C -52 8 -36 4 -20 6").stroke(Colour(0xfff0c8, 0.85), 8);
    });
}

// Draws the bowl from y = 4 down and then a golden rim from -10 to 26 over its open edge. Food
// that should sit inside must be drawn before this call, so that the rim covers its lower edge.
void drawBowl(Canvas& c, const Shades& colours) {
    drawHalves(c, "M 0 166 L 66 166 L 72 142 C 130 120 164 70 168 4 L 0 4", fromLeft(colours));
    c.box({-180, -10, 360, 36}, 16).fill(GOLDEN).stroke(INK, EDGE);
}

// The heap ends in a flat edge at y = 8, which is meant to vanish behind the rim of `drawBowl`.
// Callers draw the bowl afterwards.
void drawRice(Canvas& c) {
    drawHalves(c, "M 0 -134 C 80 -140 160 -80 152 8 L 0 8", down({0xffffff, 0xf0e4d0}));
    for (const Point at : {Point{-90, -44}, {-56, -84}, {6, -50}, {46, -90}, {92, -36}, {-10, -108}})
        setStraightLine(c, at, {at.x + 16, at.y - 8}).stroke(0xd0bc9c, 10);
}

// Draws rice and meat for soldiers. A better meal has more meat.
void drawRation(Canvas& c, int grade) {
    drawRice(c);
    // The second piece of the best meal comes first, so that the main piece lies over it.
    if (grade == 3)
        drawMeat(c, {-62, -76}, 0.74, -130);
    // Grade 1 has one piece of size 0.5 in the middle and grade 2 one of 0.8. Grade 3 moves that
    // piece to x = 56 to make room for the other.
    drawMeat(c, {grade == 3 ? 56. : 0., -80}, grade == 1 ? 0.5 : 0.8, -40);
    // The grade also picks the bowl: 1 is brown, 2 red and 3 blue. It must be from 1 to 3, because
    // it is used as an index without a check.
    drawBowl(c, shadesOf(std::array{"brown", "red", "blue"}[grade - 1]));
}

// Draws a wooden bowl of food for fish.
void drawFishFood(Canvas& c) {
    // Unlike the rice, this food is drawn after the bowl, so the lumps lie over the rim and look
    // heaped up.
    drawBowl(c, TIMBER);
    Dice dice(4);
    for (int i = 0; i < 26; ++i) {
        // The upper limit of the heap falls towards the sides: y starts at -60 for x = 0, at -20
        // for x = 100 and at -6.4 for x = 134. That is still above the lower limit of 2, so the
        // range never turns round.
        const double x = dice.between(-134, 134), y = dice.between(-60 + std::abs(x) * 0.4, 2);
        // Every third lump is green, beginning with the first: 9 of the 26. The others are brown.
        c.circle({x, y}, 22).fill(i % 3 ? 0xc88c44 : 0x8cb84c).stroke(INK, LINE);
    }
    // This fish is a picture on the front of the bowl. It looks to the left and starts below the
    // lumps, which end at about y = 24.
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
    // The cloth reaches down to y = -50, over the neck of the jar, which ends at -80. The golden
    // band then ties it.
    drawHalves(c, "M 0 -62 L 96 -50 C 104 -84 90 -98 78 -108 C 84 -150 50 -176 0 -176",
               roundPaint({-30, -140}, 150, RED));
    c.box({-82, -114, 164, 24}, 12).fill(GOLDEN).stroke(INK, LINE);
    // A star with four points becomes a square on its corner when the inner radius is about 0.707
    // of the outer one: 104 gives 73.5. A smaller inner radius would bend the sides inwards.
    c.star({0, 44}, 104, 73, 4).fill(down({0xe83c28, 0xb01c14})).stroke(INK, LINE);
    drawSign(c, "酒", {0, 40}, 100, 0xffe9a8);
}

void drawWineJar(Canvas& c) {
    drawJar(c, {0xe0a468, 0x9c5c30, 0x4c2410});
}

// Draws a tall jar of wine with a brown glaze, which has run down over the clay. Its lines are fine, because it
// is shown large.
void drawTallWineJar(Canvas& c) {
    constexpr double FINE = 3;
    // Half of the outline, used twice: once to fill and clip, and once for the ink after the clip
    // has ended. Both uses must keep the same path.
    const char* jar = "M 0 192 L 56 192 C 58 140 66 100 80 44 C 98 -30 100 -96 48 -118 L 0 -118";
    setMirroredShape(c, jar).fill(across({0xa87848, 0xf0cc94, 0xc89458, 0x6c4024})).saveAndClip();
    // The glaze is wider than the jar and starts above it, so the clip gives it its sides and top.
    // Only the lower edge with its drips is seen as drawn.
    setShape(
        c,
        "M -120 -130 L 120 -130 L 120 110 C 72 116 80 152 64 150 C 52 148 60 116 44 118 C 28 120 36 170 22 "
        "168 C 10 166 14 126 0 128 C -14 130 -10 152 -22 150 C -34 148 -28 118 -42 120 C -56 122 -48 160 -60 "
        "158 C -72 156 -68 116 -120 110 Z")
        .fill(across({0x6c2c14, 0xd87834, 0xb05020, 0x7c3014, 0x3c140c}))
        .stroke(0x3c140c, FINE);
    c.restore();
    setMirroredShape(c, jar).stroke(INK, FINE);
    setMirroredShape(c, "M 0 -76 C 34 -76 66 -70 85 -60 M 0 -66 C 34 -66 66 -60 88 -50")
        .stroke(0xffc070, 2.5);
    setShape(c, "M -76 -34 C -78 0 -70 40 -62 70").stroke(Colour(0xffe8c8, 0.8), 8);
    c.star({0, 28}, 72, 50, 4).fill(LACQUER).stroke(INK, FINE);
    // A second square, 10 smaller at the corners, makes a golden frame inside the edge of the
    // label. Its radii keep the ratio that gives straight sides.
    c.star({0, 28}, 62, 43, 4).stroke(0xffcb48, 2.5);
    drawSign(c, "酒", {0, 25}, 68, 0xffe9a8);
    // The cloth hides the top of the jar. Its folds come next, then the band over the folds, and
    // last the tassel that hangs from the band.
    drawHalves(
        c,
        "M 0 -90 L 18 -82 L 32 -96 L 48 -84 L 60 -102 L 76 -96 C 74 -122 54 -134 46 -146 C 60 -170 44 -192 0 "
        "-192",
        roundPaint({-24, -170}, 120, RED), FINE);
    setMirroredShape(c, "M 16 -134 L 22 -102 M 34 -136 L 50 -106").stroke(RED.dark, FINE);
    c.box({-50, -150, 100, 12}, 6).fill(GOLDEN).stroke(INK, FINE);
    drawTassel(c, {20, -150}, 0.5, GOLDEN);
}

// Draws wine and meat for the whole army.
void drawFeast(Canvas& c) {
    // The jar is smaller and moved up to the left, so that the meat fits in front of it at the
    // lower right.
    drawAt(c, {-50, -30}, {0.86}, [&] { drawJar(c, shadesOf("blue")); });
    drawMeat(c, {64, 100}, 0.8, -24);
}

// Draws a bottle of wine with a cup.
void drawWineBottle(Canvas& c) {
    // The empty braces leave size and angle at their defaults, so the bottle only moves 44 to the
    // left to make room for the cup.
    drawAt(c, {-44, 0}, {}, [&] {
        drawHalves(c,
                   "M 0 -180 L 46 -184 C 30 -150 26 -110 32 -80 C 44 -40 112 0 112 84 C 112 146 66 176 0 176",
                   roundPaint({-40, 30}, 220, CELADON));
        c.box({-42, -88, 84, 26}, 12).fill(LACQUER).stroke(INK, LINE);
        drawSign(c, "酒", {0, 80}, 104, 0x1c5c58);
    });
    // The whole cup is scaled by 0.42, its lines too. That is why they are 28 wide here: they come
    // out at about 12.
    drawAt(c, {116, 100}, {0.42}, [&] {
        c.oval({-150, -60, 300, 110}).fill(0xfff0b0).stroke(INK, 28);
        // The upper edge of this wall dips to y = 60 in the middle, so the oval behind it stays
        // visible as the inside of the cup.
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
    // A stroke keeps the path, so the second one follows the same curve. Ink of 40 under 16 of
    // bronze leaves 12 on both sides. The body comes later and hides the ends of the handle.
    setOpenCurve(c, {{80, -50}, {160, -60}, {150, 40}, {70, 40}}).stroke(INK, 40).stroke(0x5ca484, 16);
    // The two posts reach down to y = -80, below the upper edge of the body at -98, which then
    // covers their feet.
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
    // The squares are 44 apart and even on both sides of the middle. Their centre, y = -10, is
    // also that of the golden band.
    for (const double x : {-66., -22., 22., 66.})
        c.box({x - 11, -21, 22, 22}, 3).stroke(0x6a4410, 7);
}

void drawTea(Canvas& c) {
    // The steam comes first, so that the cup hides where it begins. Saucer, cup, opening and tea
    // follow, each over the one before.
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
    // The upper dumpling is drawn first, so that the two in front overlap it. The plate is already
    // there, and all three lie on it.
    for (const Point at : {Point{0, -70}, {-84, 46}, {84, 46}})
        drawAt(c, at, {}, [&] {
            drawHalves(c, "M 0 64 C 60 66 116 50 108 14 C 98 -50 50 -76 0 -76",
                       roundPaint({-30, -20}, 180, {0xffffff, 0xfff0d0, 0xc89458}));
            setMirroredShape(
                c, "M 0 -26 C 40 -24 66 -6 76 24 M 0 -74 L 0 -30 M 44 -62 L 34 -22 M 82 -34 L 60 -4")
                .stroke(0x9c6c38, LINE);
        });
}

// Draws a pot for tea. Its handle is above the lid.
void drawTeapot(Canvas& c) {
    // The handle is a bow whose ends at y = 20 lie inside the pot. Handle and spout are drawn
    // before the pot, which covers where they are joined.
    setShape(c, "M -120 20 C -150 -230 150 -230 120 20").stroke(INK, 44).stroke(ROUND_BAMBOO, 22);
    drawShape(c, "M -90 120 C -150 110 -130 10 -196 -26 L -150 -50 C -100 -20 -110 20 -70 30 Z",
              fromAbove(CELADON));
    drawHalves(c, "M 0 178 L 84 178 C 180 130 170 -10 66 -40 L 0 -40", roundPaint({-50, 10}, 230, CELADON));
    // The lid ends at y = -30, 10 below the top of the pot, so that no gap opens between them.
    drawHalves(c, "M 0 -84 C 50 -84 84 -64 88 -30 L 0 -30", fromAbove(CELADON));
    c.circle({0, -96}, 22).fill(GOLDEN).stroke(INK, LINE);
    setMirroredShape(c, "M 0 86 C 20 50 64 56 66 88 C 68 112 40 116 36 96 M 66 88 C 84 72 108 76 122 62")
        .stroke(0x1c5c58, 12);
}

void drawRiceBowl(Canvas& c) {
    drawRice(c);
    drawBowl(c, shadesOf("red"));
}

// Draws the two baskets of a steamer. They are made of bamboo.
void drawSteamerBaskets(Canvas& c) {
    // The box gets narrower as y grows but stays centred: 345.6 wide at y = 32 and 331.2 at y =
    // 104. With a height of 82 the upper basket ends at 114, so the lower one overlaps it by 10.
    for (const double y : {32., 104.})
        c.box({-176 + y * 0.1, y, 352 - y * 0.2, 82}, 14).fill(ROUND_BAMBOO).stroke(INK, EDGE);
    for (const double y : {52., 124.})
        setStraightLine(c, {-160, y}, {160, y}).stroke(0x9c6828, LINE);
}

// Draws a steamer with three buns.
void drawOpenSteamer(Canvas& c) {
    // The bun at the back comes first. The baskets are drawn after all three and hide the flat
    // bottoms of the front buns, which end at y = 56, while the basket begins at 32.
    for (const Point at : {Point{0, -60}, {-84, -14}, {84, -14}})
        drawAt(c, at, {}, [&] {
            drawHalves(c, "M 0 70 L 96 70 C 116 10 70 -70 0 -76",
                       roundPaint({-30, -20}, 170, {0xffffff, 0xfff0d8, 0xd0a878}));
            c.circle({0, -34}, 16).fill(0xe83c26);
        });
    drawSteamerBaskets(c);
}

// Draws a steamer with its woven lid.
void drawClosedSteamer(Canvas& c) {
    drawSteamerBaskets(c);
    // The handle is a ring, of which the lid covers the lower part, so it must be drawn before the
    // lid.
    c.circle({0, -124}, 32).stroke(INK, 34).stroke(0xe8b45c, 14);
    const char* lid = "M 0 -112 C 90 -112 150 -70 164 0 L 0 0";
    setMirroredShape(c, lid).fill(ROUND_BAMBOO).saveAndClip();
    // From each of 13 points on the lower edge one strip leans to the left and one to the right,
    // which gives the weave. The points run from -276 to 276, far past the lid, so that slanted
    // strips also fill its sides. The clip cuts off the rest.
    for (int i = -6; i <= 6; ++i)
        for (const double side : {-1, 1})
            setStraightLine(c, {i * 46.0, 0}, {i * 46.0 + side * 110, -120})
                .stroke(Colour(0x9c6828, 0.8), LINE);
    c.restore();
    setMirroredShape(c, lid).stroke(INK, EDGE);
    // This rim hides the flat lower edge of the lid at y = 0 and ends at y = 32, just where the
    // upper basket begins.
    c.box({-184, -18, 368, 50}, 16).fill(ROUND_BAMBOO).stroke(INK, EDGE);
}

void drawCabbage(Canvas& c) {
    drawAt(c, {}, {.degrees = 24}, [&] {
        drawHalves(
            c,
            "M 0 184 L 40 184 C 80 130 96 110 120 70 C 160 50 150 10 138 -6 C 164 -40 140 -80 116 -86 C "
            "116 -130 76 -150 52 -144 C 40 -180 10 -184 0 -184",
            down({0xc8f078, 0x64b83c, 0x2c7c34}));
        // The pale stalk lies over the green leaves and shares their foot at y = 184. The veins
        // follow, so that they cross both.
        drawHalves(c, "M 0 184 L 44 184 C 70 110 76 50 60 0 C 50 -50 20 -70 0 -110",
                   down({0xe8f8b0, 0xffffff, 0xe0e8c8}), LINE);
        setMirroredShape(c, "M 30 150 C 40 90 36 40 20 0 M 70 40 L 108 10 M 62 -20 L 92 -60")
            .stroke(0x7cac58, LINE);
    });
}

void drawRadish(Canvas& c) {
    drawAt(c, {}, {.degrees = 40}, [&] {
        // The middle leaf comes last and lies over the two at the sides. All three start at (0,
        // -50), which the root covers afterwards.
        for (const double degrees : {-34., 34., 0.})
            drawAt(c, {0, -50}, {.degrees = degrees}, [&] {
                drawHalves(c, "M 0 0 L 12 0 C 20 -30 60 -70 40 -110 C 34 -140 10 -150 0 -150",
                           down({0xb8ec70, 0x3c9c40}), LINE);
            });
        drawHalves(c, "M 0 190 C 10 120 104 100 104 10 C 104 -50 50 -66 0 -56",
                   down({0xf05c90, 0xd83870, 0xffe8f0, 0xffffff}));
        setShape(c, "M -66 4 C -64 -20 -48 -30 -30 -32").stroke(Colour(0xffffff, 0.8), 14);
    });
}

void drawGarlic(Canvas& c) {
    drawHalves(c, "M 0 176 L 30 176 L 40 158 C 160 160 180 60 110 -10 C 60 -50 26 -80 34 -160 L 0 -176",
               roundPaint({-50, 20}, 250, {0xffffff, 0xf4e4f0, 0xb088b4}));
    // The mirrored line gives two seams, which divide the bulb into three cloves.
    setMirroredShape(c, "M 8 -100 C 10 -40 60 10 66 60 C 68 110 56 136 40 156").stroke(0x8c5c94, LINE);
}

// Draws a peach that gives a long life.
void drawPeach(Canvas& c) {
    drawHalves(c, "M 0 176 C 110 180 176 116 170 20 C 164 -70 80 -110 30 -130 C 14 -140 4 -160 0 -184",
               down({0xff3c6c, 0xff6c84, 0xffb098, 0xfff0c0}));
    // The seam is not mirrored. It swings to the right, which makes the even outline look round.
    setShape(c, "M 0 -150 C 40 -90 56 40 10 130").stroke(0xc82850, LINE);
    setShape(c, "M -126 40 C -128 0 -104 -34 -72 -54").stroke(Colour(0xffffff, 0.85), 17);
    drawHalves(c, "M 0 180 C 50 196 130 190 176 100 C 110 80 30 110 0 180", LEAF);
}

void drawMandarin(Canvas& c) {
    c.oval({-170, -120, 340, 296})
        .fill(roundPaint({-60, -40}, 280, {0xffe080, 0xff9c20, 0xd05808}))
        .stroke(INK, EDGE);
    setShape(c, "M -120 30 C -118 -10 -96 -44 -60 -60").stroke(Colour(0xffffff, 0.8), 17);
    drawShape(c, "M 0 -108 C 10 -190 100 -196 168 -160 C 140 -100 60 -80 0 -108 Z", LEAF);
    setStraightLine(c, {0, -106}, {-10, -140}).stroke(INK, 34).stroke(0x8c5c28, 14);
}

// Draws a cake for the festival of the full moon.
void drawMooncake(Canvas& c) {
    // Two equal rosettes, 36 apart, make the cake thick: the dark one below shows as its side, and
    // the light one is the top. Both need the same radius and number of petals.
    drawRosette(c, {0, 18}, 174, 12, 0xa85818);
    drawRosette(c, {0, -18}, 174, 12, down({0xffdc90, 0xe8a040}));
    c.circle({0, -18}, 122).fill(down({0xf8c068, 0xe09838})).stroke(0x9c5418, 12);
    drawSign(c, "月", {0, -24}, 156, 0x8c4410);
}

void drawGrapes(Canvas& c) {
    setShape(c, "M 10 -90 C 0 -130 10 -160 44 -180").stroke(INK, 40).stroke(0x8c5c28, 18);
    drawShape(c, "M -10 -110 C -50 -190 -130 -190 -170 -140 C -170 -90 -90 -60 -10 -110 Z", LEAF);
    // The grapes go roughly from the top down, so that lower ones overlap those above. They are
    // not moved with `drawAt`, so the light of each has to be worked out from its own centre.
    for (const Point at : {Point{-100, -50}, {100, -50}, {0, -66}, {-56, 26}, {56, 26}, {0, 112}})
        c.circle(at, 66)
            .fill(roundPaint({at.x - 22, at.y - 26}, 120, {0xf0c0ff, 0x9c48d0, 0x4c1880}))
            .stroke(INK, EDGE);
}

// Draws three ripe ears of grain.
void drawEarsOfGrain(Canvas& c) {
    // The middle ear comes last, in front of the others. The feet move with the angle, to x = -10,
    // 10 and 0, so that the stalks do not all start at one point.
    for (const double degrees : {-25, 25, 0})
        drawAt(c, {degrees * 0.4, 190}, {.degrees = degrees}, [&] {
            setStraightLine(c, {0, 0}, {0, -240}).stroke(INK, 34).stroke(0x9cb838, 16);
            // The pairs of grains go upwards, and a negative width mirrors the left one. The
            // single grain at the tip follows after the loops.
            for (const double y : {-170, -220, -270})
                for (const double side : {-1, 1})
                    drawAt(c, {side * 8, y}, {side * 1.2, 1.2, 26}, [&] {
                        drawShape(c, "M 0 20 C 40 10 44 -20 20 -46 C -6 -30 -14 0 0 20 Z", GOLDEN, LINE);
                    });
            drawHalves(c, "M 0 -300 C 34 -320 26 -360 0 -380", GOLDEN);
        });
}

// Draws a bottle gourd. Travellers carry wine in it.
void drawGourd(Canvas& c) {
    setShape(c, "M 0 -140 C 0 -164 10 -172 30 -174").stroke(INK, 44).stroke(0x6c9c30, 22);
    drawHalves(c, "M 0 186 C 90 186 140 140 136 76 C 132 20 90 -6 60 -24 C 104 -64 80 -146 0 -146",
               across({0xe0a030, 0xffe890, 0xe8a030, 0xa05c10}));
    setShape(c, "M -92 70 C -90 40 -74 22 -52 14 M -46 -90 C -44 -106 -34 -114 -20 -118")
        .stroke(0xfffce0, 16);
    // The sash sits on the waist of the gourd at y = -24, and at 72 to each side it is wider than
    // the waist of 60. It covers the bend there, and the tassel hangs from it.
    c.box({-72, -42, 144, 32}, 15).fill(LACQUER).stroke(INK, LINE);
    drawTassel(c, {44, -24}, 1.1);
}

// Draws two chopsticks of red lacquer on their rest. They lie at the bottom, so that one sees the meal behind
// them.
void drawChopsticks(Canvas& c) {
    drawHalves(c, "M 0 192 L 30 192 C 40 180 30 164 22 156 L 0 162", WHITE, LINE);
    // The sticks are drawn upright, with the golden end at the top, and then turned by 86 degrees
    // to lie almost flat. At a scale of 0.8 their length of 380 becomes 304.
    for (const double y : {130., 152.})
        drawAt(c, {0, y}, {0.8, 0.8, 86}, [&] {
            drawHalves(c, "M 0 190 L 8 190 L 15 -190 L 0 -190", ROUND_LACQUER, LINE);
            c.box({-16, -190, 32, 70}, 8).fill(GOLDEN).stroke(INK, LINE);
        });
}

}  // namespace

// The three rations share one function that also needs a grade, so small lambdas supply it. The
// other functions take just a canvas and are stored as they are.
void addFood(Things& things) {
    things.insert({
        {"🍖", drawRoastMeat},
        {"roast-duck", drawRoastDuck},
        {"small-ration", [](Canvas& c) { drawRation(c, 1); }},
        {"ration", [](Canvas& c) { drawRation(c, 2); }},
        {"large-ration", [](Canvas& c) { drawRation(c, 3); }},
        {"feast", drawFeast},
        {"fish-food", drawFishFood},
        {"wine-jar", drawWineJar},
        {"tall-wine-jar", drawTallWineJar},
        {"🍶", drawWineBottle},
        {"bronze-cup", drawBronzeCup},
        {"🍵", drawTea},
        {"🥟", drawDumplings},
        {"🫖", drawTeapot},
        {"🍚", drawRiceBowl},
        {"steamer", drawOpenSteamer},
        {"closed-steamer", drawClosedSteamer},
        {"🥬", drawCabbage},
        {"radish", drawRadish},
        {"🧄", drawGarlic},
        {"gourd", drawGourd},
        {"🌾", drawEarsOfGrain},
        {"🍑", drawPeach},
        {"🍊", drawMandarin},
        {"🥮", drawMooncake},
        {"🍇", drawGrapes},
        {"chopsticks", drawChopsticks},
    });
}

}  // namespace painter
