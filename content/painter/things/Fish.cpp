// Fish and other animals of the sea. They swim to the right.
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws a large eye that looks to the right.
void drawEye(Canvas& c, Point middle, double radius) {
    // The numbers inside are those of an eye with a radius of 40, and the scale fits them to the
    // caller's radius. A radius of 50 gives 1.25, so the iris of 30 comes out at 37.5.
    drawAt(c, middle, {radius / 40}, [&] {
        c.circle({0, 0}, 40).fill(0xffffff).stroke(INK, EDGE);
        // The iris sits 7 to the right of the middle, which turns the look that way. Its farthest
        // edge is about 37 from the middle, so it stays inside the white.
        c.circle({7, 2}, 30).fill(down({0x180808, 0x3c1c10, 0xe89828}));
        c.circle({-3, -12}, 13).fill(0xffffff).circle({16, 16}, 6).fill(0xffffff);
    });
}

// Draws a body with a pale belly. Scales cover it as far as `scalesEnd`, where the head begins.
void drawBody(Canvas& c, const char* shape, const Paint& skin, const char* belly, double scalesEnd,
              Colour scales) {
    // The filled body becomes the clip, so the belly and the scales may run past its edge. Callers
    // rely on this and let the belly end below the body.
    setShape(c, shape).fill(skin).saveAndClip();
    setShape(c, belly).fill(Colour(0xfffaf0, 0.9));
    // Nine rows lie 30 apart, from y = -120 to 120. Odd rows move by 17, half the step of 34, so
    // that the scales interlock. In C++ -1 % 2 is -1, so with `scalesEnd` 36 row -1 begins at 53
    // and row 1 at 19.
    for (int row = -4; row <= 4; ++row)
        for (double x = scalesEnd - row % 2 * 17; x > -180; x -= 34)
            setOpenCurve(c, {{x, row * 30. - 16},
                             {x - 22, row * 30. - 14},
                             {x - 22, row * 30. + 14},
                             {x, row * 30. + 16}})
                .stroke(scales, 7);
    // The clip has to end before the outline is drawn, or the outer half of that line would be cut
    // off.
    c.restore();
    setShape(c, shape).stroke(INK, EDGE);
}

// Draws a carp with red spots, which brings luck.
void drawCarp(Canvas& c) {
    const Paint fin = across({0xffd8c0, 0xff6038, 0xd02818});
    drawShape(
        c, "M -86 0 C -120 -40 -150 -100 -194 -106 C -176 -50 -170 40 -190 104 C -150 100 -110 50 -86 20 Z",
        fin);
    drawShape(c, "M 60 -80 C 30 -150 -50 -160 -100 -134 C -80 -110 -76 -80 -70 -50 Z", fin);
    // The path "M 0 0" encloses nothing, so no separate belly appears and the white comes from the
    // skin. The scales begin at 53 or less, left of the eye, which spans 64 to 148.
    drawBody(c,
             "M 190 20 C 176 -64 100 -108 16 -100 C -50 -92 -90 -46 -124 4 C -90 60 -30 100 50 98 C 130 96 "
             "176 66 190 20 Z",
             down({0xff7048, 0xff5030, 0xffffff, 0xfff0e4, 0xe8b8a0}), "M 0 0", 36, {0xb83818, 0.5});
    // This fin lies on the body, so it comes after it. The tail and the back fin come before, so
    // that the body hides their roots.
    drawShape(c, "M 26 46 C -10 70 -40 110 -44 150 C 10 150 50 110 62 66 Z", fin);
    setShape(c, "M 186 34 C 170 44 156 44 146 36 M 164 50 C 166 72 174 84 186 88").stroke(INK, LINE);
    drawEye(c, {106, -20}, 42);
}

// Draws a goldfish with round cheeks and a tail like a veil.
void drawGoldfish(Canvas& c) {
    const Paint fin = across({0xfff4c0, 0xffb838, 0xf07818});
    drawShape(c,
              "M -40 -16 C -70 -100 -120 -160 -180 -168 C -200 -120 -196 -60 -164 -16 C -204 20 -204 110 "
              "-170 168 C -110 160 -60 90 -40 34 Z",
              fin);
    setShape(c,
             "M -76 -20 C -100 -66 -126 -96 -152 -116 M -80 6 C -100 -4 -116 -10 -134 -12 M -76 34 C -100 70 "
             "-124 94 -148 112")
        .stroke(Colour(0xc05010, 0.8), 9);
    drawShape(c, "M 90 -90 C 60 -176 -10 -196 -64 -170 C -44 -140 -40 -100 -30 -60 Z", fin);
    drawBody(c,
             "M 182 16 C 192 -60 130 -116 50 -116 C -30 -116 -74 -50 -74 10 C -74 80 -10 136 60 134 C 140 "
             "132 180 80 182 16 Z",
             down({0xffd858, 0xff9828, 0xf06010}), "M -60 100 C 0 70 90 90 190 40 L 160 150 L -20 150 Z", 30,
             {0xb84408, 0.5});
    drawShape(c, "M 40 66 C 0 90 -30 130 -30 174 C 20 178 70 140 80 90 Z", fin);
    setShape(c, "M 170 54 C 156 70 138 72 126 62").stroke(INK, LINE);
    drawEye(c, {112, -14}, 50);
}

// Draws a puffer fish, a ball full of spikes.
void drawPufferfish(Canvas& c) {
    const Paint fin = across({0xffe0a0, 0xe88830});
    drawShape(c,
              "M -110 0 C -150 -50 -176 -62 -194 -54 C -178 -10 -178 20 -194 64 C -170 70 -140 50 -110 24 Z",
              fin);
    // The ball below has a radius of 140, a little more than the inner radius of this star, 138.
    // It covers the middle of the star and leaves the spikes outside.
    c.star({16, 0}, 176, 138, 14, 0.1).fill(down({0xffe0a0, 0xf09038, 0xfff0d8})).stroke(INK, EDGE);
    c.circle({16, 0}, 140).fill(down({0xffd070, 0xffb050, 0xf09040})).saveAndClip();
    c.oval({-110, 26, 260, 180}).fill(0xfff4e4);
    c.restore();
    // Each spike runs away from a point near (14, 0), close to the middle of the ball. The one at
    // (40, -116) ends at about (43.6, -132.2), still inside the ball.
    for (const Point at :
         {Point{-50, -60}, {-16, -102}, {40, -116}, {-70, -10}, {-20, 100}, {40, 112}, {92, 90}})
        setStraightLine(c, at, {at.x * 1.14 - 2, at.y * 1.14}).stroke(Colour(0x8c4410), 11);
    drawShape(c, "M -20 34 C -60 6 -96 10 -116 34 C -110 70 -70 88 -30 74 Z", fin);
    // The eye on the far side is smaller, which turns the face a little. The two meet at x = 74:
    // 30 + 44 and 110 - 36.
    drawEye(c, {30, -36}, 44);
    drawEye(c, {110, -36}, 36);
    c.oval({46, 14, 64, 46}).fill(0xf07868).stroke(INK, LINE);
    setStraightLine(c, {64, 37}, {92, 37}).stroke(INK, LINE);
}

// Draws a shark that shows its teeth.
void drawShark(Canvas& c) {
    const Paint skin = down({0xccdcf0, 0x8898b4, 0x50607c});
    drawShape(c,
              "M -110 -4 C -136 -70 -160 -124 -194 -146 C -186 -90 -166 -40 -164 0 C -166 44 -178 78 -194 "
              "104 C -150 96 -120 54 -100 28 Z",
              skin);
    drawShape(c, "M 56 -80 C 50 -130 10 -176 -40 -190 C -34 -140 -46 -100 -70 -60 Z", skin);
    // With `scalesEnd` at -300 the loop over the scales ends at once, since it needs x > -180. The
    // skin stays smooth and the last colour is not used.
    drawBody(c,
             "M 196 -14 C 170 -84 90 -114 10 -100 C -60 -88 -110 -44 -140 4 C -90 64 -20 108 60 106 C 130 "
             "104 176 80 180 44 Z",
             skin, "M -140 14 C -60 50 30 30 60 6 L 200 6 L 160 130 L -60 130 Z", -300, INK);
    // The mouth is the clip for the teeth. Their polygon closes with an edge above the upper lip,
    // which the clip hides, so the teeth seem to grow from the lip.
    setShape(c, "M 190 10 C 150 20 110 20 62 4 C 70 70 150 92 182 44 Z").fill(0xb82030).saveAndClip();
    c.polygon({{60, 0},
               {74, 30},
               {88, 12},
               {104, 38},
               {120, 16},
               {136, 40},
               {152, 14},
               {166, 36},
               {182, 8},
               {200, -10}})
        .fill(0xffffff)
        .stroke(INK, 6);
    c.restore();
    // The same path again, now without the clip, puts the lip line over the cut edges of the
    // teeth. A change to the mouth must be made in both places.
    setShape(c, "M 190 10 C 150 20 110 20 62 4 C 70 70 150 92 182 44 Z").stroke(INK, LINE);
    setShape(c, "M 22 -30 C 10 -10 10 14 18 30 M -8 -28 C -18 -10 -18 10 -12 24").stroke(INK, LINE);
    drawShape(c, "M 0 56 C -10 100 -50 140 -94 150 C -80 110 -76 70 -60 40 Z", skin);
    drawEye(c, {104, -40}, 36);
    // This brow slants down to the snout and cuts off the top of the eye, which makes it look
    // grim. It works only after the eye is drawn.
    setStraightLine(c, {70, -78}, {142, -56}).stroke(INK, 20);
}

// Draws an octopus with curled arms.
void drawOctopus(Canvas& c) {
    const Paint skin = down({0xffa8a0, 0xf05868, 0xb83050});
    // Ink of 58 under colour of 38 leaves an outline of 10 on both sides. One arm is finished
    // before the next begins, so the second lies over the first with its own outline.
    for (const char* arm :
         {"M 50 56 C 80 130 160 136 168 76 C 168 40 136 44 136 68", "M 20 70 C 30 156 80 186 122 160"})
        for (const auto& [width, colour] : {std::pair{58., INK}, {38., 0xe04c60}})
            setMirroredShape(c, arm).stroke(colour, width);
    drawHalves(c, "M 0 110 C 60 110 92 90 94 50 C 154 -30 134 -186 0 -188", skin);
    setShape(c, "M -66 -92 C -60 -130 -30 -152 0 -154").stroke(Colour(0xffffff, 0.7), 16);
    drawEye(c, {-26, -4}, 44);
    drawEye(c, {66, -4}, 38);
    setShape(c, "M 6 58 C 16 72 34 72 42 58").stroke(INK, LINE);
}

// Draws a whale that blows water into the air.
void drawWhale(Canvas& c) {
    const Paint skin = down({0x98e0ff, 0x3c98e0, 0x1c5ca8});
    // Both jets are one path, so all the ink lies under all the colour and no line parts them
    // where they meet. The body comes later and hides that foot.
    for (const auto& [width, colour] : {std::pair{46., INK}, {26., 0xd8f8ff}})
        setShape(c, "M 64 -80 C 64 -140 30 -176 0 -140 M 64 -80 C 64 -140 98 -176 128 -140")
            .stroke(colour, width);
    drawBody(c,
             "M 192 40 C 192 -40 140 -90 60 -90 C -10 -90 -40 -30 -74 -26 C -96 -24 -104 -40 -108 -60 L -146 "
             "-54 C -156 60 -90 152 50 152 C 140 152 192 110 192 40 Z",
             skin, "M -130 70 C -40 66 60 100 200 50 L 180 170 L -60 170 Z", -300, INK);
    // The tail comes after the body here and covers the stump in which the body ends.
    drawShape(c,
              "M -136 -40 C -180 -50 -200 -90 -190 -134 C -160 -136 -140 -124 -126 -100 C -116 -126 -90 -140 "
              "-56 -134 C -54 -90 -76 -60 -110 -46 Z",
              skin);
    setShape(
        c,
        "M 186 62 C 160 84 130 86 104 76 M 60 112 C 70 126 72 136 70 150 M 100 112 C 110 126 112 136 108 144")
        .stroke(INK, LINE);
    drawShape(c, "M 20 70 C 10 110 -30 146 -70 146 C -66 106 -50 74 -30 56 Z", skin);
    drawEye(c, {112, 4}, 42);
}

// Draws a crab that lifts its claws.
void drawCrab(Canvas& c) {
    const Paint shell = down({0xffa058, 0xf45c28, 0xb42c14});
    // Legs, arms and eye stalks share one path with 11 of ink on both sides. Claws, shell and eyes
    // follow and cover the ends.
    for (const auto& [width, colour] : {std::pair{44., INK}, {22., 0xe85020}})
        setMirroredShape(c,
                         "M 90 40 L 176 30 L 186 70 M 90 80 L 160 90 L 164 136 M 60 110 L 116 136 L 110 170 "
                         "M 90 10 C 150 0 150 -40 140 -70 M 40 -30 L 44 -70")
            .stroke(colour, width);
    drawHalves(c, "M 130 -60 C 90 -80 90 -160 150 -176 L 146 -126 L 190 -156 C 204 -100 180 -60 130 -60 Z",
               shell);
    drawHalves(c, "M 0 -40 C 90 -44 150 0 136 60 C 120 110 60 130 0 130", shell);
    setShape(c, "M -34 66 C -14 90 14 90 34 66").stroke(INK, EDGE);
    // Only the place of the eye is mirrored, not the drawing, so both eyes look to the right.
    for (const double side : {-1, 1})
        drawEye(c, {side * 46, -76}, 42);
}

}  // namespace

// This is the one function here that other files can call. It draws nothing itself: it stores
// functions, which draw when they are called with a canvas.
void addFish(Things& things) {
    things.insert({
        {"🐟", drawCarp},
        {"🐠", drawGoldfish},
        {"🐡", drawPufferfish},
        {"🦈", drawShark},
        {"🐙", drawOctopus},
        {"🐳", drawWhale},
        {"🦀", drawCrab},
    });
}

}  // namespace painter
