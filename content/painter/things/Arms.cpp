// Weapons, and other things for war.
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Weapons.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws a weapon of the heroes. `middle` is its middle, seen from the hand. Its handle ends at `end`.
void drawWeapon(Canvas& c, const char* name, double size, Point middle, double end) {
    // Two nested placements keep the sizes apart: the inner one moves `middle` to the hand in the
    // weapon's own units, and the outer one then scales and turns the result about the hand. The
    // knife is thus shifted by (-6, 38) first and enlarged 3 times afterwards.
    drawAt(c, {0, 0}, {size, size, 42}, [&] {
        drawAt(c, {-middle.x, -middle.y}, {}, [&] {
            // The clip cuts the handle off at y = `end`, because the box starts at -220 and is 220
            // + `end` high. For the halberd `end` is -10, so the box is 210 high and stops at -10.
            c.box({-90, -220, 180, 220 + end}).saveAndClip();
            drawHeldThing(c, name);
            c.restore();
            // The knob comes after the restore, since its lower half lies below `end` and the clip
            // would cut it away.
            c.circle({0, end}, 9).fill(GOLDEN).stroke(INK, 3.4);
        });
    });
}

void drawKnife(Canvas& c) {
    drawWeapon(c, "sabre", 3, {6, -38}, 36);
}

void drawAxe(Canvas& c) {
    drawWeapon(c, "axe", 2.6, {18, -46}, 24);
}

void drawHalberd(Canvas& c) {
    drawWeapon(c, "halberd", 2.35, {16, -100}, -10);
}

// Draws a tall shield of blue lacquer with the head of a tiger.
void drawShield(Canvas& c) {
    drawAt(c, {}, {2.8}, [&] {
        // The order of the strokes makes the rim: the gold line of 8 lies in the middle of the
        // dark line of 15 and leaves 3.5 of ink on each side. Many shapes below use the same pair
        // of a wide dark line and a narrower light one.
        setMirroredShape(c, TALL_SHIELD)
            .fill(across({0x5c9cf0, 0x2c64c8, 0x183878}))
            .stroke(INK, 15)
            .stroke(GOLDEN, 8);
    });
    drawAt(c, {0, -10}, {0.86}, [&] { drawHead(c, "🐯", "roaring"); });
}

// Draws a slim sword that points up, to the right if `side` is 1 and to the left if it is -1.
void drawSword(Canvas& c, double side) {
    // Both swords share one drawing and one angle. This relies on the negative x scale mirroring
    // the turn as well, so that 45 degrees lean to the left when `side` is -1.
    drawAt(c, {side * -70, 70}, {side, 1, 45}, [&] {
        // The tassel comes first, so that the lower end of the grip, which reaches y = 80, covers
        // its top at 76.
        drawTassel(c, {0, 76}, 0.76);
        drawHalves(c, "M 0 -370 L 29 -300 L 29 0 L 0 0", across({0x9fb0d0, 0xffffff, 0xe4ecf8, 0x8090b4}));
        setStraightLine(c, {0, -310}, {0, -50}).stroke(0x7888a8, 7);
        c.box({-17, 10, 34, 70}, 8).fill(JADE).stroke(INK, EDGE);
        drawHalves(c, "M 0 -38 C 16 -20 20 -16 28 -18 C 28 -46 68 -50 70 -18 C 72 10 34 22 0 22", GOLDEN);
        setMirroredShape(c, "M 53 -18 C 44 -26 38 -8 50 -4").stroke(0x9a5a10, 7);
        c.circle({0, -2}, 12).fill(LACQUER);
    });
}

void drawCrossedSwords(Canvas& c) {
    drawSword(c, -1);
    drawSword(c, 1);
}

// Draws a bow of pale horn with an arrow that points up to the right.
void drawBow(Canvas& c) {
    // The bow is laid out with its arrow along the x axis and then turned. As y grows downwards,
    // -45 degrees point the arrow up to the right.
    drawAt(c, {-24, 24}, {.degrees = -45}, [&] {
        // The string is drawn before the bow, whose thick ends then cover the ends of the string.
        // Its middle at x = -56 is where the arrow pulls it back.
        setShape(c, "M 6 -200 L -56 0 L 6 200").stroke(INK, 28).stroke(0xffffff, 14);
        setShape(c, "M 0 -204 C 50 -204 30 -160 70 -124 C 124 -70 124 70 70 124 C 30 160 50 204 0 204")
            .stroke(INK, 66)
            .stroke(across({0xf0b848, 0xfff4c0, 0xf4c860}), 44);
        setStraightLine(c, {-120, 0}, {190, 0}).stroke(INK, 42).stroke(0xffffff, 20);
        drawShape(c, "M 250 0 L 164 -50 L 164 50 Z", RED.middle);
    });
}

// Draws a burning arrow that flies up to the right.
void drawFireArrow(Canvas& c) {
    drawAt(c, {0, 0}, {.degrees = -45}, [&] {
        // The outline is stroked before the fill here, so the fill hides its inner half and only
        // the outer half stays visible.
        c.box({-226, -12, 400, 24}, 4).stroke(INK, EDGE).fill(WOOD);
        for (const double side : {-1, 1})
            c.polygon({{-236, side * 8}, {-262, side * 48}, {-186, side * 48}, {-150, side * 8}})
                .stroke(INK, EDGE)
                .fill(side < 0 ? 0xffffff : 0xd8dce8);
        // The flames go from the largest to the smallest, because each one is painted over the
        // last and has to leave a border of it in view.
        for (const auto& [size, colour] :
             {std::pair{1.0, 0xd8280c}, {0.78, 0xff7a14}, {0.54, 0xffc43a}, {0.3, 0xfff6c0}}) {
            // `y` is half the height of the flame and `back` the x of its rear notch. Size 1 gives
            // 74 and -50, size 0.3 gives 22.2 and 104, while the front tip stays at x = 214 for
            // all sizes.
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
            // Only the outermost flame gets an outline. The exact comparison works because the
            // size is the literal 1.0 from the list and not a computed value.
            if (size == 1)
                c.stroke(INK, EDGE);
            c.fill(colour);
        }
        c.polygon({{252, 0}, {172, -36}, {190, 0}, {172, 36}}).stroke(INK, EDGE).fill(0xdfe6f2);
    });
}

// Draws a target of straw with an arrow in its middle.
void drawTarget(Canvas& c) {
    // The legs come first, so that the disc hides their upper ends, which lie well within its
    // radius of 152.
    for (const double side : {-1, 1})
        setStraightLine(c, {side * 60, 60}, {side * 110, 180}).stroke(INK, 44).stroke(0xa86830, 20);
    // The radii fall by 38 each time, so the bands are equally wide, and the larger discs must
    // come first. The first entry names `Colour` because it sets the type for the whole list; a
    // plain number would have no `lighter` or `darker`.
    for (const auto& [radius, colour] :
         {std::pair{152., Colour(0xe8b860)}, {114., 0xd83020}, {76., 0xfff0c8}, {38., 0xd83020}})
        c.circle({-20, -4}, radius)
            .fill(Paint::radialGradient({-80, -70}, 260, {colour.lighter(0.4), colour, colour.darker(0.4)}))
            .stroke(INK, radius > 150 ? 2 * LINE : LINE);
    // The origin is the middle of the target, where the shaft ends, so the angle can be changed
    // without moving the point that the arrow hits.
    drawAt(c, {-20, -4}, {.degrees = 48}, [&] {
        c.box({-10, -206, 20, 206}, 6).fill(ROUND_WOOD).stroke(INK, LINE);
        for (const double side : {-1, 1})
            c.polygon({{side * 8, -130}, {side * 44, -170}, {side * 44, -250}, {side * 8, -214}})
                .fill(side < 0 ? 0xffffff : 0xc8d4f0)
                .stroke(INK, LINE);
    });
}

// Draws two wings, which a golden clasp holds together.
void drawWings(Canvas& c, Colour feathers, Colour tips) {
    const auto drawFeathers = [&](double size, const Colour& ends) {
        // Counting down puts the topmost feather, i = 0, over the others. It sits at (60, -104)
        // with 34 degrees and length 136 at size 1; the last one, i = 4, sits at (8, 16) with 142
        // degrees and length 84.
        for (int i = 4; i >= 0; --i)
            drawAt(c, {60.0 - i * 13, -104.0 + i * 30}, {.degrees = 34 + i * 27.0}, [&] {
                const double length = size * (136 - i * 13);
                // The outline of the feather is 100 high, so the scale of `length` / 100 brings
                // its tip to -`length`, where the gradient below begins. Only the path is made in
                // here; filling and stroking it outside keeps the stretch away from the line.
                drawAt(c, {0, 0}, {1.5, length / 100},
                       [&] { setMirroredShape(c, "M 0 6 C 24 -20 24 -80 0 -100"); });
                c.fill(gradientBetween(-length, 0, {ends, feathers, feathers.darker(0.35)}))
                    .stroke(INK, LINE);
            });
    };
    for (const double side : {-1, 1})
        drawAt(c, {side * 14, 90}, {side * 1.2, 1.2}, [&] {
            drawFeathers(1, tips);
            // The short feathers must follow the long ones, as they cover their roots. The front
            // edge of the wing then covers the roots of both rows.
            drawFeathers(0.55, feathers.lighter(0.5));
            drawShape(c, "M -14 20 C 0 -60 20 -126 66 -138 C 92 -130 84 -100 62 -88 C 44 -50 40 0 20 26 Z",
                      gradientBetween(-138, 20, {feathers.lighter(0.6), feathers}), LINE);
        });
    c.circle({0, 106}, 38).fill(GOLDEN).stroke(INK, LINE);
    drawBead(c, {0, 106}, 19, "red");
}

void drawButterflyWings(Canvas& c) {
    const auto drawWing = [&](const char* shape, const char* colour) {
        drawHalves(c, shape, roundPaint({0, 10}, 280, shadesOf(colour)));
    };
    // The lower wings come first, so that the upper pair overlaps them.
    drawWing("M 0 20 C 60 10 150 40 150 96 C 150 160 80 180 50 140 C 30 110 10 60 0 50", "purple");
    drawWing("M 0 30 C 0 -60 70 -170 172 -160 C 210 -100 170 20 0 40", "pink");
    for (const double side : {-1, 1}) {
        for (const auto& [x, y, radius] : {std::tuple{134., -108., 22.}, {118., -50., 14.}, {96., 112., 20.}})
            c.circle({side * x, y}, radius).fill(0xfff4b0).stroke(INK, 5);
        setOpenCurve(c, {{0, -40}, {side * 10, -90}, {side * 20, -120}, {side * 44, -124}}).stroke(INK, LINE);
    }
    // The body comes last and hides the place where the wings meet and both feelers begin, at (0,
    // -40).
    c.box({-15, -46, 30, 150}, 15).fill(GOLDEN).stroke(INK, LINE);
}

// Draws the banner of an army.
void drawBanner(Canvas& c) {
    drawShape(c,
              "M -120 -160 L -58 -158 L -56 -132 L 4 -136 L 8 -108 L 66 -110 L 68 -82 L 128 -80 L 190 -36 L "
              "128 -8 L 126 22 L 64 20 L 60 50 L -2 48 L -6 78 L -64 74 L -68 102 L -120 98 Z",
              GOLDEN);
    drawShape(c, "M -120 -122 C -50 -128 40 -90 118 -38 C 40 4 -40 44 -120 60 Z", ROUND_LACQUER, LINE);
    // The pole is drawn after the cloth and covers its straight left edge. The spearhead follows,
    // since it has to cover the top of the pole at y = -140.
    setStraightLine(c, {-122, -140}, {-122, 186}).stroke(INK, 42).stroke(0xc07c3c, 20);
    drawShape(c, "M -122 -198 L -96 -156 L -122 -126 L -148 -156 Z", SILVER, LINE);
}

// Draws a flag for those who fought well.
void drawMeritFlag(Canvas& c) {
    setShape(c, "M -110 -150 C -40 -190 40 -110 174 -140 L 130 -40 L 174 70 C 50 100 -30 20 -110 60 Z")
        .fill(ROUND_LACQUER)
        .stroke(INK, 34)
        .stroke(GOLDEN, 16);
    drawSign(c, "功", {6, -44}, 150, 0xffe9a8, 7);
    setStraightLine(c, {-116, -150}, {-116, 180}).stroke(INK, 42).stroke(0xc07c3c, 18);
    drawShape(c, "M -116 -196 L -92 -156 L -116 -136 L -140 -156 Z", GOLDEN, LINE);
}

// Draws the drum that calls fighters to the arena.
void drawWarDrum(Canvas& c) {
    // The legs and the sticks with their red knobs start inside the circle of the drum, about 118
    // from its middle, so the drum of radius 158 has to be drawn over them.
    for (const double side : {-1, 1}) {
        setStraightLine(c, {side * 96, 90}, {side * 130, 184}).stroke(INK, 44).stroke(0xa86830, 20);
        setStraightLine(c, {side * 60, -80}, {side * 150, -160}).stroke(INK, 34).stroke(0xe0a868, 12);
        c.circle({side * 150, -160}, 28).fill(LACQUER).stroke(INK, EDGE);
    }
    c.circle({0, 20}, 158).fill(ROUND_LACQUER).stroke(INK, EDGE);
    // The studs are 22.5 degrees apart, so 16 of them close the circle. At 136 from the middle
    // they sit between the skin, which ends at 112, and the rim at 158.
    for (int i = 0; i < 16; ++i)
        drawAt(c, {0, 20}, {.degrees = i * 22.5}, [&] {
            c.circle({0, -136}, 13).fill(0xffd860).stroke(INK, 6);
        });
    c.circle({0, 20}, 112)
        .fill(roundPaint({-40, -20}, 210, {0xfff4dc, 0xf4dcb0, 0xb88850}))
        .stroke(INK, LINE);
    drawSign(c, "武", {0, 16}, 150, 0xb82418);
}

// Draws the horn of an ox, which calls the army together.
void drawOxHorn(Canvas& c) {
    const char* horn = "M -188 92 C -60 124 20 36 40 -116 L 182 -84 C 170 70 40 200 -180 142 Z";
    drawCord(c, "M -110 130 C -90 196 60 206 130 30");
    // The clip lets the two golden bands overshoot the horn and still end at its edge. The outline
    // is drawn again after the restore, because inside the clip its outer half would be lost.
    setShape(c, horn).fill(across({0x5c3018, 0xc08040, 0xffe8bc, 0xc88c50})).saveAndClip();
    setShape(c, "M -110 60 L -90 180 M 10 -60 L 190 -10").stroke(INK, 58).stroke(0xffcb48, 38);
    c.restore();
    setShape(c, horn).stroke(INK, EDGE);
    // The opening has to fit the wide end of the horn, from (40, -116) to (182, -84). That line is
    // about 146 long, slopes by about 13 degrees and has its middle near (111, -100), so these
    // numbers change together with the path.
    drawAt(c, {111, -102}, {.degrees = 13}, [&] {
        c.oval({-72, -32, 144, 64}).fill(0x5c2c18).stroke(INK, 26).stroke(0xffd860, 13);
    });
}

}  // namespace

// The drawings have internal linkage, so the names in this table are how other files reach them.
// Lambdas fill in the extra arguments; for the wings these are the colour of the feathers and then
// that of the tips.
void addArms(Things& things) {
    things.insert({
        {"fire-arrow", drawFireArrow},
        {"ox-horn", drawOxHorn},
        {"⚔", drawCrossedSwords},
        {"🗡", [](Canvas& c) { drawSword(c, 1); }},
        {"🔪", drawKnife},
        {"🪓", drawAxe},
        {"🏹", drawBow},
        {"halberd", drawHalberd},
        {"🛡", drawShield},
        {"eagle-wings", [](Canvas& c) { drawWings(c, 0xb87838, 0xf8e0b0); }},
        {"dove-wings", [](Canvas& c) { drawWings(c, 0xe4ecfa, 0xffffff); }},
        {"butterfly-wings", drawButterflyWings},
        {"phoenix-wings", [](Canvas& c) { drawWings(c, 0xf05018, 0xffd850); }},
        {"🚩", drawBanner},
        {"merit-flag", drawMeritFlag},
        {"war-drum", drawWarDrum},
        {"🎯", drawTarget},
    });
}

}  // namespace painter
