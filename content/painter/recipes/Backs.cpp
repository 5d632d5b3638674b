// The things behind characters, and their vehicles. A character's feet are at (0, 0), and his shoulders are
// 108 above them.
#include <map>

#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

// Width of the outline that many of the large shapes share. Details have widths of their own.
constexpr double LINE = 3.6;

// Draws the cloth, then the folds and the golden hem inside a clip, and the outline last. The clip
// cuts off the outer half of the hem's line, and the outline then covers the cut.
void drawCape(Canvas& c, const Shades& colours) {
    const char* cape =
        "M -30 -122 C -66 -106 -96 -66 -128 -34 C -112 -32 -104 -22 -98 -6 C -84 -18 -70 -14 -58 2 C -48 -10 "
        "-36 -10 -22 2 L 40 -10 C 54 -50 46 -96 34 -122 Z";
    setShape(c, cape).fill(clothPaint(colours, 100, -50)).saveAndClip();
    setShape(c,
             "M -34 -116 C -50 -80 -76 -44 -98 -8 M -18 -110 C -28 -70 -44 -30 -58 0 M 20 -100 C 20 -60 14 "
             "-20 4 0")
        .stroke(colours.dark.withAlpha(0.55), 7);
    // These points repeat the lower edge of `cape`. Change both together, or the hem leaves the
    // edge of the cloth.
    setShape(c, "M -128 -34 C -112 -32 -104 -22 -98 -6 C -84 -18 -70 -14 -58 2 C -48 -10 -36 -10 -22 2")
        .stroke(goldPaint(-40, 4), 9);
    // Ends the clip before the outline is drawn, which would otherwise lose its outer half.
    c.restore();
    setShape(c, cape).stroke(INK, LINE);
}

// The four poles start at one point and differ only in their angle. Between -28 and 28 degrees the
// middle stays open.
void drawFlags(Canvas& c, const Outfit& outfit) {
    for (const double degrees : {-52.0, -28.0, 28.0, 52.0})
        drawAt(c, {0, -96}, {.degrees = degrees}, [&] {
            // A wide dark line under a narrower coloured one makes an outlined pole: 8 and 4 leave
            // an edge of 2 on each side. Other poles, legs and beams here are drawn the same way.
            setStraightLine(c, {0, 0}, {0, -134}).stroke(INK, 8).stroke(0xc87838, 4);
            setShape(c, "M 2 -132 C 22 -142 40 -122 58 -130 C 50 -112 50 -96 30 -86 L 2 -84 Z");
            c.fill(clothPaint(outfit.trim, 34, 28)).stroke(INK, 9).stroke(goldPaint(-140, -84), 4);
        });
}

// Describes only the right wing. For side -1 the horizontal scale is -1.4, which mirrors the same
// shapes to the left.
void drawWings(Canvas& c, Colour colour) {
    for (const double side : {-1, 1})
        drawAt(c, {side * 12, -100}, {side * 1.4, 1.4}, [&] {
            setShape(c, "M 0 12 C 40 -6 96 20 88 58 C 80 84 40 78 0 24 Z")
                .fill(Paint::radialGradient({10, 16}, 100, {colour.lighter(0.7), colour, colour.darker(0.3)}))
                .stroke(INK, LINE);
            // The upper wing comes second, so it covers the root of the lower one.
            setShape(c, "M 0 10 C 10 -60 60 -118 118 -108 C 140 -70 108 0 0 22 Z")
                .fill(Paint::radialGradient({10, 0}, 150,
                                            {colour.lighter(0.8), colour.lighter(0.15), colour, INK}))
                .stroke(INK, LINE);
            setShape(c, "M 8 4 C 30 -40 60 -76 104 -92 M 10 8 C 50 -20 80 -40 116 -50").stroke(INK, 2.6);
            for (const Point at : {Point{104, -78}, {96, -36}, {72, 50}})
                c.circle(at, 6).fill(0xffffff);
        });
}

void drawBatWings(Canvas& c, const Outfit& outfit) {
    const Colour colour = outfit.fur;
    // The path holds only the right half, and setMirroredShape supplies the left one. The ribs
    // below start near the wing's tip at (120, -216) and end near its lower edge, so they must
    // move with this shape.
    setMirroredShape(c,
                     "M 20 -70 C 40 -120 60 -190 120 -216 C 118 -196 124 -184 136 -176 C 156 -130 152 -80 "
                     "136 -40 C 124 -62 110 -64 98 -44 C 86 -64 70 -62 60 -40 C 50 -56 36 -60 20 -50 Z")
        .fill(Paint::radialGradient({0, -90}, 190,
                                    {colour.darker(0.1), colour.darker(0.45), colour.darker(0.7)}))
        .stroke(INK, LINE);
    setMirroredShape(c, "M 120 -210 C 100 -150 98 -100 98 -46 M 120 -210 C 80 -150 64 -100 60 -42")
        .stroke(INK, 2.8);
}

// Draws two wings. Short feathers cover the roots of the long ones.
void drawPlumage(Canvas& c, const Outfit& outfit) {
    const Colour tips = outfit.words.colour("tips", outfit.fur.lighter(0.55));
    // Draws one fan of feathers. Feather i is turned by firstDegrees + 17 * i and is length - i *
    // shrink long. In the long row, feather 0 has 30 degrees and length 178, and feather 5 has 115
    // degrees and length 113.
    const auto drawFeathers = [&](int count, double firstDegrees, double length, double shrink, double width,
                                  Colour colour) {
        // Counts down, so that the first and longest feather is drawn last and lies on top.
        for (int i = count - 1; i >= 0; --i)
            drawAt(c, {0, 0}, {.degrees = firstDegrees + i * 17.0}, [&] {
                // The feather's path is 100 long, so dividing by 100 turns the wanted length into
                // a scale: 178 becomes 1.78.
                drawAt(c, {0, 0}, {width, (length - i * shrink) / 100}, [&] {
                    setMirroredShape(c, "M 0 0 C 14 -26 22 -70 0 -100")
                        .fill(gradientBetween(-100, 0, {tips, colour, colour.darker(0.35)}));
                });
                // The outline is drawn outside the inner drawAt, because the unequal scales there
                // would make the line thicker in one direction than in the other.
                c.stroke(INK, LINE);
            });
    };
    for (const double side : {-1, 1})
        drawAt(c, {side * 20, -98}, {side, 1}, [&] {
            // The long row has to come first, since the short one is painted over its roots.
            drawFeathers(6, 30, 178, 13, 1.35, outfit.fur);
            drawFeathers(5, 38, 104, 9, 1.3, outfit.fur.lighter(0.3));
        });
}

// Draws the tail of a peacock.
void drawFanTail(Canvas& c, const Outfit&) {
    const Colour colour{0x28b890};
    // Goes from the outermost pair to the middle, so that each feather overlaps its outer
    // neighbour and the middle one lies on top. The outermost are turned by 5 * 17 = 85 degrees.
    for (const int i : {-5, 5, -4, 4, -3, 3, -2, 2, -1, 1, 0})
        drawAt(c, {0, -84}, {1.24, 1.24, i * 17.0}, [&] {
            setMirroredShape(c, "M 0 0 C 8 -60 26 -130 24 -156 C 22 -176 12 -184 0 -184")
                .fill(gradientBetween(-184, -20, {colour.lighter(0.3), colour, colour.darker(0.5)}))
                .stroke(INK, 3);
            // The centres move down by 2 while the radii shrink by 4, so the rings are not even:
            // the golden one is 6 wide towards the tip and 2 wide towards the root.
            c.circle({0, -156}, 14)
                .fill(0xffc838)
                .circle({0, -154}, 10)
                .fill(0x30c0c8)
                .circle({0, -152}, 6)
                .fill(0x202878);
        });
}

void drawBushyTail(Canvas& c, const Outfit& outfit) {
    const Colour fur = outfit.fur;
    // The path closes with a straight edge at x = -16, between y = -64 and y = -40. This is the
    // root of the tail.
    setShape(c,
             "M -16 -40 C -60 -20 -104 -40 -108 -86 C -110 -116 -96 -140 -76 -148 C -84 -120 -64 -112 -56 "
             "-92 C -48 -72 -36 -66 -16 -64 Z")
        .fill(Paint::radialGradient({-70, -100}, 90, {fur.lighter(0.4), fur, fur.darker(0.3)}))
        .stroke(INK, LINE);
}

// Draws the tail of a squirrel, which is as high as its head.
void drawCurledTail(Canvas& c, const Outfit& outfit) {
    const Colour fur = outfit.fur;
    setShape(c,
             "M -16 -26 C -70 4 -146 -26 -146 -106 C -146 -172 -110 -212 -72 -202 C -46 -192 -50 -160 -74 "
             "-160 C -94 -156 -92 -126 -78 -108 C -64 -88 -40 -72 -16 -68 Z")
        .fill(Paint::radialGradient({-90, -120}, 130, {fur.lighter(0.5), fur.lighter(0.1), fur.darker(0.35)}))
        .stroke(INK, LINE);
}

void drawShell(Canvas& c, const Outfit&) {
    // The middle of this box is (-2, -77), where the lines of the pattern start. If the box
    // changes, that point has to follow.
    const Box edge{-106, -148, 208, 142};
    c.oval(edge).fill(gradientBetween(-148, -6, {0xfff0b0, 0xc89c48})).stroke(INK, LINE);
    c.oval(edge.inset(11)).fill(Paint::radialGradient({-30, -110}, 130, {0xc08840, 0x8c5c2c, 0x4c3018}));
    c.saveAndClip();
    for (int i = 0; i < 14; ++i)
        drawAt(c, {-2, -77}, {.degrees = 360.0 / 14 * i}, [&] {
            // At 120 the line is longer than half the shell's width, 104, so it reaches the rim in
            // every direction, and the clip cuts it off there.
            setStraightLine(c, {0, 0}, {0, -120}).stroke(INK, 3);
        });
    c.restore();
    // Drawn after the clip has ended, so the full width of the line shows and covers the ends of
    // the pattern.
    c.oval(edge.inset(11)).stroke(INK, 3);
}

void drawSnailShell(Canvas& c, const Outfit&) {
    const Point middle{-74, -98};
    c.circle(middle, 60)
        .fill(Paint::radialGradient({-94, -124}, 110, {0xffe0a0, 0xe08c48, 0x8c4424}))
        .stroke(INK, LINE);
    std::vector<Point> spiral;
    // The distance from the middle is 4 * angle. After 2.3 turns the angle is about 14.45 and the
    // distance about 58, just inside the circle's radius of 60. More turns or a larger factor
    // would leave the shell.
    for (double angle = 0; angle < 2.3 * FULL_CIRCLE; angle += 0.2)
        spiral.push_back({middle.x + angle * 4 * std::cos(angle), middle.y + angle * 4 * std::sin(angle)});
    // Starts at 1, because each piece joins a point to the one before it.
    for (std::size_t i = 1; i < spiral.size(); ++i)
        setStraightLine(c, spiral[i - 1], spiral[i]).stroke(0x8c4424, 5);
}

void drawQuiver(Canvas& c, const Outfit&) {
    drawAt(c, {-34, -100}, {.degrees = -28}, [&] {
        // The arrows come before the quiver, which hides their lower ends: they run from 0 to -52,
        // and its top is at -22. The factor 1.4 spreads them towards the feathers, from 8 to 11.2
        // beside the middle.
        for (const double x : {-8.0, 0.0, 8.0}) {
            setStraightLine(c, {x, 0}, {x * 1.4, -52}).stroke(INK, 6).stroke(0xe8c890, 2.6);
            c.polygon({{x * 1.4 - 6, -38},
                       {x * 1.4, -46},
                       {x * 1.4 + 6, -38},
                       {x * 1.4 + 6, -58},
                       {x * 1.4, -64},
                       {x * 1.4 - 6, -58}})
                .fill(0xf04838)
                .stroke(INK, 2.4);
        }
        c.box({-15, -22, 30, 76}, 7)
            .fill(Paint::horizontalGradient({-15, 0, 30, 1}, {0xb87040, 0x6c3818}))
            .stroke(INK, LINE);
        c.box({-16, -22, 32, 9}, 3).fill(goldPaint(-22, -13)).stroke(INK, 2.4);
    });
}

void drawScorpionTail(Canvas& c, const Outfit& outfit) {
    const Colour fur = outfit.fur;
    // Listed from the root to the tip, which is also the order of drawing. The sting below is
    // placed by fixed points over the last joint, so it does not follow when that joint moves.
    const std::vector<Point> joints{{-40, -30},   {-78, -46},   {-104, -82},
                                    {-112, -126}, {-100, -168}, {-70, -200}};
    for (const Point at : joints)
        c.circle(at, 21)
            .fill(Paint::radialGradient({at.x - 6, at.y - 8}, 30, {fur.lighter(0.4), fur, fur.darker(0.4)}))
            .stroke(INK, LINE);
    setShape(
        c,
        "M -86 -212 C -66 -238 -30 -232 -20 -200 C -34 -206 -44 -200 -54 -186 C -70 -182 -84 -194 -86 -212")
        .fill(fur.darker(0.3))
        .stroke(INK, LINE);
}

void drawSpiderLegs(Canvas& c, const Outfit& outfit) {
    const Colour fur = outfit.fur;
    // All legs are one path, so the fur colour goes over the ink of the whole path at once. Where
    // legs cross, no dark line divides them.
    setMirroredShape(c,
                     "M 20 -90 C 60 -150 90 -150 112 -100 M 20 -80 C 70 -110 100 -90 126 -40 M 20 -70 C 60 "
                     "-80 90 -50 104 -4")
        .stroke(INK, 17)
        .stroke(fur, 10);
}

// Draws the back of the chair in which a wise old man sits.
void drawChair(Canvas& c, const Outfit&) {
    c.box({-66, -132, 126, 118}, 20)
        .fill(Paint::horizontalGradient({-66, 0, 126, 1}, {0xa0643c, 0x6c3c20, 0x8c5430}))
        .stroke(INK, LINE);
    c.box({-54, -122, 102, 90}, 14).fill(0xd8b878).stroke(INK, 2.6);
}

void drawSacks(Canvas& c, const Outfit&) {
    // The two upper sacks come first, and the lower ones cover their bottoms.
    for (const Point at : {Point{-62, -104}, {54, -112}, {-72, -60}, {66, -62}})
        drawAt(c, at, {}, [&] {
            setMirroredShape(c, "M 0 -28 L 10 -32 L 12 -22 C 32 -14 36 22 24 30 L 0 32")
                .fill(Paint::radialGradient({-8, -8}, 46, {0xfff0c8, 0xd8b070, 0x8c6434}))
                .stroke(INK, LINE);
            // The cord ends at x = 12, where the outline above has the neck of the sack.
            setMirroredShape(c, "M 0 -20 L 12 -21").stroke(0xe04828, 5);
        });
}

// Draws from back to front: the stone covers the end of the arm, the bowl covers the lower part of
// the stone, and the frame comes last.
void drawCatapult(Canvas& c, const Outfit&) {
    setStraightLine(c, {-30, -10}, {-104, -186}).stroke(INK, 17).stroke(0xb87440, 10);
    setShape(c, "M -128 -180 C -132 -216 -82 -234 -72 -200 Z")
        .fill(Paint::radialGradient({-104, -212}, 40, {0xd8dce0, 0x808890, 0x404850}))
        .stroke(INK, LINE);
    setShape(c, "M -136 -184 C -126 -162 -84 -170 -70 -200 L -80 -204 C -92 -188 -120 -180 -130 -192 Z")
        .fill(0x8c5028)
        .stroke(INK, LINE);
    setShape(c, "M -112 -4 L -60 -96 L -6 -4").stroke(INK, 17).stroke(0x9c5c30, 10);
}

// The values that the word `back` can have. A new one needs a function with this signature and a
// line here. The two kinds of insect wings share drawWings and differ only in the fixed colour.
const std::map<std::string, void (*)(Canvas&, const Outfit&)> BACKS{
    {"tail", drawBushyTail},
    {"curled-tail", drawCurledTail},
    {"fan-tail", drawFanTail},
    {"wings", [](Canvas& c, const Outfit&) { drawWings(c, 0xff8a20); }},
    {"bee-wings", [](Canvas& c, const Outfit&) { drawWings(c, 0xa8e0ff); }},
    {"bat-wings", drawBatWings},
    {"plumage", drawPlumage},
    {"flags", drawFlags},
    {"shell", drawShell},
    {"snail-shell", drawSnailShell},
    {"quiver", drawQuiver},
    {"sting", drawScorpionTail},
    {"legs", drawSpiderLegs},
    {"chair", drawChair},
    {"sacks", drawSacks},
    {"catapult", drawCatapult},
};

// Draws the two wheels of the chair.
void drawWheels(Canvas& c) {
    for (const double x : {-58.0, 62.0}) {
        c.circle({x, -26}, 31).stroke(INK, 14).stroke(0xa8683c, 8);
        // Each line runs through the hub and makes two spokes, so four lines at steps of 45
        // degrees give eight. Their half length of 27 ends where the wood of the rim begins: 31 -
        // 8 / 2.
        for (int i = 0; i < 4; ++i)
            drawAt(c, {x, -26}, {.degrees = i * 45.0 + 10}, [&] {
                setStraightLine(c, {0, -27}, {0, 27}).stroke(INK, 6).stroke(0xc8884c, 3);
            });
        // The hub comes last and hides the crossing of the spokes.
        c.circle({x, -26}, 8).fill(goldPaint(-34, -18)).stroke(INK, 2.6);
    }
}

// Draws a ship with a row of shields.
void drawShip(Canvas& c, const Shades& shields) {
    // The given shades colour only the shields; the hull has fixed wood colours. The shields are
    // 36 apart with a radius of 14, which leaves gaps of 8 before the outlines.
    const char* hull =
        "M -118 -62 C -80 -44 80 -44 122 -78 C 116 -30 92 0 70 6 L -72 6 C -96 0 -112 -30 -118 -62 Z";
    setShape(c, hull).fill(gradientBetween(-70, 6, {0xc87c44, 0x8c4c28, 0x5c2c18})).stroke(INK, LINE);
    setShape(c, "M -110 -20 C -60 -10 60 -10 110 -26").stroke(INK.withAlpha(0.5), 3);
    for (const double x : {-70.0, -34.0, 2.0, 38.0, 74.0})
        c.circle({x, -38}, 14)
            .fill(Paint::radialGradient({x - 4, -43}, 20, {shields.light, shields.middle, shields.dark}))
            .stroke(INK, 3)
            .circle({x, -38}, 4.6)
            .fill(0xffd860);
}

}  // namespace

// The two words are independent, and a character can have both. The cape is drawn second and
// covers the thing on the back where they overlap.
void drawBack(Canvas& c, const Outfit& outfit) {
    if (outfit.words.has("back"))
        lookUp(BACKS, outfit.words.text("back"))(c, outfit);
    if (outfit.words.has("cape"))
        drawCape(c, shadesOf(outfit.words.text("cape")));
}

// A chair is split in two: drawBack draws its back and this function its wheels. A caller can
// therefore draw the sitting character between the two calls.
void drawVehicle(Canvas& c, const Outfit& outfit) {
    if (outfit.words.text("back") == "chair")
        drawWheels(c);
    if (outfit.words.has("ship"))
        drawShip(c, shadesOf(outfit.words.text("ship")));
}

}  // namespace painter
