// The hats and the beards of characters. The middle of the head is (0, 0), and its top is at about y = -88.
#include <cmath>
#include <map>

#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

// Larger parts are outlined with the first width and smaller details with the second; the finest
// lines carry a number of their own. A line is centred on its path, so half of its width falls
// outside the shape.
constexpr double OUTLINE = 4.6, LINE = 3.6;

// Works from back to front, because each shape covers what was drawn before it: the trailing
// cloth, the metal dome, its ridges, the golden band, the stone and the ball. The middle lies near
// x = 4 instead of 0, since the face is turned to the right; drawHead() moves the hair by a
// similar amount, 11 * 0.4 = 4.4.
void drawHelmet(Canvas& c, const Outfit& outfit) {
    setShape(c,
             "M 4 -128 C -10 -150 -30 -170 -66 -168 C -100 -164 -116 -140 -136 -132 C -108 -120 -70 -120 -44 "
             "-128 C -20 -134 -6 -130 4 -124 Z")
        .fill(clothPaint(outfit.trim, 70, -60))
        .stroke(INK, OUTLINE);
    setShape(c, "M -102 -34 C -108 -96 -62 -128 4 -128 C 70 -128 112 -96 106 -34 C 70 -58 -60 -58 -102 -34 Z")
        .fill(outfit.metalPaint(-128, -34))
        .stroke(INK, OUTLINE);
    setShape(c,
             "M 4 -126 C -2 -100 -2 -80 4 -54 M -40 -118 C -56 -98 -60 -76 -58 -52 M 48 -118 C 62 -98 68 -76 "
             "66 -52")
        .stroke(INK.withAlpha(0.5), 3.4);
    // The band is slightly wider than the dome, from x = -106 to 110 against -102 to 106, so it
    // hides the lower corners of the metal.
    setShape(c, "M -106 -32 C -60 -64 70 -64 110 -32 L 108 -14 C 66 -44 -60 -44 -104 -14 Z")
        .fill(goldPaint(-60, -14))
        .stroke(INK, OUTLINE);
    setShape(c, "M -8 -46 L 8 -78 L 24 -46 L 8 -30 Z")
        .fill(Paint::radialGradient({4, -58}, 30, {outfit.trim.light.lighter(0.5), outfit.trim.middle}))
        .stroke(INK, LINE);
    // The ball hides the place where the cloth meets the dome. Its shading covers exactly its
    // height: middle -130 and radius 11 give -141 to -119. The other golden discs derive their two
    // numbers in the same way.
    c.circle({4, -130}, 11).fill(goldPaint(-141, -119)).stroke(INK, LINE);
}

// Draws a helmet with the golden wings of a phoenix.
void drawWingedHelmet(Canvas& c, const Outfit& outfit) {
    // A mirrored shape is reflected at x = 0, so the origin first moves to the middle of the
    // helmet. The wings come before the helmet, whose edge then covers their inner ends.
    drawAt(c, {4, 0}, {}, [&] {
        setMirroredShape(
            c,
            "M 84 -40 C 96 -84 118 -132 164 -158 C 160 -140 156 -128 150 -118 C 164 -122 172 -122 180 -120 C "
            "170 -102 160 -92 148 -86 C 158 -84 164 -80 168 -74 C 148 -52 120 -34 92 -24 Z")
            .fill(goldPaint(-158, -24))
            .stroke(INK, OUTLINE);
        setMirroredShape(c, "M 100 -50 C 114 -80 128 -100 146 -116 M 104 -42 C 120 -64 132 -76 146 -84")
            .stroke(INK.withAlpha(0.6), LINE);
    });
    drawHelmet(c, outfit);
}

// Draws a small golden cap over a knot of hair. A long pin holds it.
void drawSmallCrown(Canvas& c, const Outfit& outfit) {
    // Everything in here is one half of a symmetrical shape, so moving the origin to x = 6 places
    // the whole crown.
    drawAt(c, {6, 0}, {}, [&] {
        setMirroredShape(
            c,
            "M 0 -158 C 14 -158 24 -150 24 -140 C 34 -148 52 -142 50 -126 C 48 -112 38 -100 36 -82 "
            "C 24 -90 12 -92 0 -92")
            .fill(goldPaint(-158, -82))
            .stroke(INK, OUTLINE);
        setMirroredShape(
            c,
            "M 0 -140 C 16 -140 20 -124 10 -120 C 4 -118 2 -124 6 -128 M 24 -138 C 32 -134 30 -122 24 -122")
            .stroke(INK.withAlpha(0.7), 3.4);
        // The pin is one line drawn twice. The light stroke of 8 on the dark one of 17 leaves a
        // dark edge of (17 - 8) / 2 = 4.5 on either side.
        setMirroredShape(c, "M 0 -106 L 66 -106").stroke(INK, 17).stroke(0xfff0b8, 8);
        // The knobs begin at x = 62, just before the pin ends at 66. They must follow it to cover
        // its ends.
        setMirroredShape(c, "M 62 -106 C 62 -122 84 -122 84 -106 C 84 -90 62 -90 62 -106")
            .fill(outfit.trim.middle)
            .stroke(INK, LINE);
        setMirroredShape(c, "M 0 -96 C 16 -96 30 -92 42 -86 L 40 -70 C 28 -76 12 -80 0 -80")
            .fill(goldPaint(-96, -70))
            .stroke(INK, OUTLINE);
    });
}

// Draws the flat hat of a ruler, with strings of pearls in front of his face.
void drawRulersHat(Canvas& c, const Outfit& outfit) {
    setShape(c, "M -46 -84 L -50 -124 L 58 -124 L 54 -84 C 24 -96 -16 -96 -46 -84 Z")
        .fill(gradientBetween(-124, -84, {0x5c3c38, 0x281418}))
        .stroke(INK, OUTLINE);
    // The two strokes share one path: gold of width 6 over ink of width 12 leaves 3 of ink visible
    // on both sides of the rim.
    setShape(c, "M -98 -132 L 86 -140 L 112 -118 L -76 -110 Z")
        .fill(clothPaint(outfit.trim, 100, 6))
        .stroke(INK, 12)
        .stroke(goldPaint(-140, -110), 6);
    // Five strings of four pearls, with a gap between x = -42 and 60 that keeps the middle open.
    // The term x * 0.05 lets the strings start along the sloping board: at y = -100.7 for x = -66,
    // and at -109.1 for x = 102. Pearls with an odd i are red.
    for (const double x : {-66.0, -42.0, 60.0, 82.0, 102.0})
        for (int i = 0; i < 4; ++i)
            c.circle({x, -104.0 + i * 14 - x * 0.05}, 5).fill(i % 2 ? 0xff6048 : 0xfff8e8).stroke(INK, 2);
}

// The loose ends at the left come first, so that the band covers the place where they start.
// drawFeather() uses this function too, so a change here also alters that hat.
void drawHeadband(Canvas& c, const Outfit& outfit) {
    const Shades& colours = outfit.trim;
    setShape(c,
             "M -96 -40 C -130 -50 -150 -30 -172 -46 C -164 -24 -150 -18 -134 -18 C -150 -4 -160 2 -174 0 C "
             "-150 22 -116 6 -98 -20 Z")
        .fill(clothPaint(colours, 40, -130))
        .stroke(INK, OUTLINE);
    setShape(c, "M -104 -34 C -56 -70 66 -70 108 -34 L 106 -10 C 64 -44 -56 -44 -102 -10 Z")
        .fill(clothPaint(colours, 110))
        .stroke(INK, OUTLINE);
    c.circle({8, -52}, 11).fill(goldPaint(-63, -41)).stroke(INK, LINE);
}

// Draws the soft cap of a scholar. Two ribbons hang down behind it.
void drawScholarsCap(Canvas& c, const Outfit& outfit) {
    const Shades& colours = outfit.trim;
    // The ribbons come first because the cap must hide their upper ends. The numbers 40 and -100
    // agree with their half width and their middle, as they run from x = -136 to -56.
    setShape(c, "M -70 -90 C -100 -80 -124 -40 -136 4 L -112 0 L -100 18 C -96 -30 -84 -60 -56 -76 Z")
        .fill(clothPaint(colours, 40, -100))
        .stroke(INK, OUTLINE);
    setShape(c,
             "M -80 -50 C -86 -110 -72 -150 -30 -154 C 0 -168 50 -160 74 -142 C 92 -118 92 -84 88 -50 C 44 "
             "-72 -40 -72 -80 -50 Z")
        .fill(clothPaint(colours, 90))
        .stroke(INK, OUTLINE);
    setShape(c,
             "M -44 -148 C -50 -120 -48 -96 -42 -66 M 4 -158 C 0 -130 0 -100 4 -70 M 50 -150 C 54 -124 54 "
             "-96 48 -66")
        .stroke(colours.dark.withAlpha(0.6), 4);
    // The golden band covers the lower edge of the cap together with the lower ends of the seams,
    // so the seams need not stop exactly at that edge.
    setShape(c, "M -84 -48 C -40 -76 46 -76 92 -48 L 90 -28 C 46 -54 -40 -54 -82 -28 Z")
        .fill(goldPaint(-70, -28))
        .stroke(INK, OUTLINE);
    c.circle({6, -56}, 9).fill(0x38c898).stroke(INK, 3);
}

// Draws the black cap of a Taoist. A golden lotus with a pin of jade holds his knot of hair, and the sign of
// fire is on the front.
void drawLotusCap(Canvas& c, const Outfit& outfit) {
    // The order matters: the outer petals come first and the upright one last, so each inner petal
    // overlaps its neighbours. All of them turn around the same root at (5, -112).
    for (const double degrees : {-62, 62, -32, 32, 0})
        drawAt(c, {5, -112}, {.degrees = degrees}, [&] {
            // The petal is described upright, with its root at (0, 0) and its tip at y = -62. The
            // shading uses the same coordinates, so it runs from tip to root whatever the angle.
            setMirroredShape(c, "M 0 0 C 20 -16 22 -44 0 -62").fill(goldPaint(-62, 0)).stroke(INK, LINE);
        });
    // The cap is drawn after the petals and reaches up to y = -134, above their roots at -112, so
    // only their upper parts stay visible.
    setShape(c, "M -90 -44 C -100 -100 -56 -134 5 -134 C 66 -134 108 -100 98 -44 C 50 -70 -44 -70 -90 -44 Z")
        .fill(gradientBetween(-134, -44, {0x6c6880, 0x383448, 0x181420}))
        .stroke(INK, OUTLINE);
    // Each entry is a bar with its top, left end and width. The middle row is broken: its bars
    // cover x = -18 to 1 and 9 to 28, which together with the gap of 8 equals a full bar of 46.
    // Only the first entry names its type and the others follow it, so whichever entry stands
    // first must name it.
    for (const auto& [y, left, width] :
         {std::tuple{-118., -18., 46.}, {-106., -18., 19.}, {-106., 9., 19.}, {-94., -18., 46.}})
        c.box({left, y, width, 7}).fill(0xffd860);
    setShape(c, "M -94 -46 C -44 -76 48 -76 102 -46 L 100 -22 C 48 -52 -54 -52 -92 -22 Z")
        .fill(clothPaint(outfit.trim, 96))
        .stroke(INK, OUTLINE);
    c.circle({5, -56}, 13).fill(0x48d098).stroke(INK, LINE).circle({1, -61}, 4).fill(0xffffff);
}

// Draws a phoenix of gold and jade that sits in a woman's hair. Strings of pearls hang from its wings.
void drawPhoenixPin(Canvas& c, const Outfit&) {
    // The outfit is not used, so this pin has the same colours for everyone. The body follows the
    // wings and covers the roots of their feathers.
    drawAt(c, {5, 0}, {}, [&] {
        for (const double side : {-1, 1}) {
            // The pearls touch, as they are 14 apart with a radius of 7, and the lowest is red.
            // They come before the feathers, so that they seem to hang from beneath the wing.
            for (int i = 0; i < 3; ++i)
                c.circle({side * 88, -66.0 + i * 14}, 7).fill(i < 2 ? 0xffffff : 0xe83c48).stroke(INK, 3);
            // The lowest feather comes first and the steeper ones overlap it. Multiplying the
            // angle by `side` mirrors the wing. At 78 degrees the tip on the right lies near x = 6
            // + 98 * sin(78°) = 102, just beyond the pearls at x = 88.
            for (const double degrees : {78, 54, 30})
                drawAt(c, {side * 6, -60}, {.degrees = side * degrees}, [&] {
                    setMirroredShape(c, "M 0 0 C 16 -20 24 -72 0 -98")
                        .fill(gradientBetween(-98, 0, {0xdcffec, 0x5cd0a0, 0x187860}))
                        .stroke(INK, LINE);
                    c.circle({0, -70}, 6).fill(0xffe070);
                });
        }
        setMirroredShape(c, "M 0 -96 C 26 -92 26 -58 0 -40").fill(goldPaint(-96, -40)).stroke(INK, OUTLINE);
        setShape(c, "M -8 -122 L -16 -144 L -4 -134 L 2 -152 L 8 -134 L 18 -144 L 10 -122 Z")
            .fill(0xe83c48)
            .stroke(INK, 3);
        // The head hides the lower edge of the red comb, which ends at y = -122, while the circle
        // reaches up to -127.
        c.circle({0, -110}, 17).fill(goldPaint(-127, -93)).stroke(INK, OUTLINE);
        setMirroredShape(c, "M 0 -108 L 7 -108 L 0 -90 Z").fill(0xe83c28).stroke(INK, 2);
        c.circle({0, -70}, 8).fill(0xe83c48).stroke(INK, 3);
    });
}

void drawTurban(Canvas& c, const Outfit& outfit) {
    const Shades& colours = outfit.trim;
    setShape(c, "M -98 -30 C -118 -90 -70 -136 4 -134 C 76 -136 122 -90 104 -30 C 60 -58 -56 -58 -98 -30 Z")
        .fill(clothPaint(colours, 104))
        .stroke(INK, OUTLINE);
    setShape(c, "M -104 -60 C -50 -110 30 -120 96 -92 M -84 -100 C -20 -128 60 -110 108 -60")
        .stroke(colours.dark.withAlpha(0.7), 4);
    // The golden disc of radius 14 and the red stone of radius 6 share their middle, which leaves
    // a golden ring of 8 around the stone.
    c.circle({6, -76}, 14).fill(goldPaint(-90, -62)).stroke(INK, LINE);
    c.circle({6, -76}, 6).fill(0xe83828).stroke(INK, 2);
}

// Draws the pointed felt cap of a rider from the steppe, with a brim of fur.
void drawFeltCap(Canvas& c, const Outfit& outfit) {
    setShape(c, "M -92 -56 C -84 -106 -50 -128 -16 -158 C 4 -168 26 -160 22 -144 C 50 -122 88 -100 98 -56 Z")
        .fill(clothPaint(outfit.trim, 96))
        .stroke(INK, OUTLINE);
    setShape(c, "M -40 -64 C -40 -98 -20 -124 8 -148 M 52 -64 C 50 -96 36 -124 10 -148").stroke(0xffd860, 5);
    std::vector<Point> brim;
    // The upper edge of the brim, from x = -104 to 112. Odd points are 8 higher than even ones,
    // which makes the fur uneven. The square of x bends the brim down at the sides: it adds nearly
    // 0 at x = 4, but about 24 at x = -104.
    for (int i = 0; i <= 12; ++i)
        brim.push_back({-104 + i * 18.0, (i % 2 ? -84.0 : -76.0) + 0.0022 * std::pow(i * 18.0 - 104, 2)});
    // The lower edge must run backwards, from right to left, so that both edges form one closed
    // outline that does not cross itself. Here the odd points are lower, so the brim swells to 50
    // at odd points and narrows to 32 at even ones.
    for (int i = 12; i >= 0; --i)
        brim.push_back({-104 + i * 18.0, (i % 2 ? -34.0 : -44.0) + 0.0022 * std::pow(i * 18.0 - 104, 2)});
    c.smoothShape(brim).fill(gradientBetween(-84, -16, {0xe8b878, 0xa8703c, 0x6c4020})).stroke(INK, OUTLINE);
}

// The outfit is not used: straw has fixed colours. The lines of the weave all start near the tip
// and fan out to the edge.
void drawStrawHat(Canvas& c, const Outfit&) {
    setShape(c, "M -150 -44 C -90 -84 -30 -150 4 -164 C 40 -150 100 -84 158 -44 C 100 -30 -90 -30 -150 -44 Z")
        .fill(Paint::radialGradient({-20, -130}, 170, {0xfff0b8, 0xe0b058, 0x98682c}))
        .stroke(INK, OUTLINE);
    setShape(c, "M 4 -160 L -80 -42 M 4 -160 L -20 -36 M 4 -160 L 40 -36 M 4 -160 L 98 -42")
        .stroke(Colour(0x805020, 0.7), 3);
}

// Draws the two long tail feathers of a pheasant.
void drawLongFeathers(Canvas& c) {
    // `side` mirrors the feather around x = 4, the middle of the hats.
    for (const double side : {-1, 1}) {
        const std::vector<Point> curve{
            {4 + side * 24, -108}, {4 + side * 50, -166}, {4 + side * 136, -176}, {4 + side * 150, -62}};
        setOpenCurve(c, curve).stroke(INK, 17).stroke(0xe84020, 10);
        const double dashes[]{9, 13};
        // Light bars of 9 with gaps of 13 between them, as wide as the red line below. The ends
        // must be flat: round ends would add 5 at both ends of a bar and shrink the gap to 3.
        // Saving and restoring keeps the dashes out of later lines.
        c.save();
        cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_BUTT);
        cairo_set_dash(c.pen(), dashes, 2, 0);
        setOpenCurve(c, curve).stroke(0xffe0a0, 10);
        c.restore();
    }
}

// The feathers have to come first, so that the crown hides where they begin.
void drawFeatheredCrown(Canvas& c, const Outfit& outfit) {
    drawLongFeathers(c);
    drawSmallCrown(c, outfit);
}

// Draws the crown of the southern tribes: a band of bronze with tusks and feathers.
void drawTuskCrown(Canvas& c, const Outfit& outfit) {
    // The feathers sit 40 lower than on the other crown, since this band lies on the forehead.
    // Their roots move from y = -108 to -68, where the tusks drawn next cover them.
    drawAt(c, {0, 40}, {}, [&] { drawLongFeathers(c); });
    drawAt(c, {4, 0}, {}, [&] {
        setMirroredShape(c, "M 0 -76 C 30 -70 54 -84 58 -112 C 74 -80 52 -44 0 -44")
            .fill(gradientBetween(-112, -44, {0xffffff, 0xfff4d8, 0xd0a868}))
            .stroke(INK, OUTLINE);
    });
    setShape(c, "M -104 -34 C -56 -74 66 -74 108 -34 L 106 -6 C 64 -42 -56 -42 -102 -6 Z")
        .fill(gradientBetween(-70, -6, {0xf0c078, 0xb47838, 0x6c4020}))
        .stroke(INK, OUTLINE);
    // The rivets follow the curve of the band: the square of x lowers the outer ones. At x = -42
    // the result is y = -39.4, and at x = -74 it is -29.8.
    for (const double x : {-74.0, -42.0, 50.0, 82.0})
        c.circle({x, -44 + x * x * 0.0026}, 5).fill(0x5c3418);
    c.circle({4, -58}, 19).fill(goldPaint(-77, -39)).stroke(INK, OUTLINE);
    c.circle({4, -58}, 9).fill(outfit.trim.middle).stroke(INK, 3);
}

// Draws a helmet with the face of a lion.
void drawLionHelmet(Canvas& c, const Outfit& outfit) {
    // The star stands for the mane. The dome covers its middle and leaves the upper points
    // visible.
    c.star({4, -96}, 92, 68, 15).fill(clothPaint(outfit.trim, 100)).stroke(INK, OUTLINE);
    setShape(c, "M -96 -34 C -104 -92 -62 -128 4 -128 C 70 -128 108 -92 102 -34 C 70 -58 -60 -58 -96 -34 Z")
        .fill(outfit.metalPaint(-128, -34))
        .stroke(INK, OUTLINE);
    // Reuses the complete head of the lion at 42% of its size, so a change to that character also
    // changes this helmet. drawHead() adds no hat, so the two cannot call each other endlessly.
    drawAt(c, {6, -84}, {0.42}, [&] { drawHead(c, "🦁", "fierce"); });
}

// The outline goes up the outside and returns along the inside, whose edge is near y = -60 in the
// middle. This leaves the face free, while the sides hang down to y = 40.
void drawHood(Canvas& c, const Outfit&) {
    setShape(c,
             "M -112 40 C -132 -70 -80 -132 4 -146 C 88 -132 138 -70 116 40 C 108 -20 84 -56 4 -60 C -78 -56 "
             "-102 -20 -112 40 Z")
        .fill(gradientBetween(-146, 40, {0x5c5470, 0x342c48, 0x1c1428}))
        .stroke(INK, OUTLINE);
}

void drawFeather(Canvas& c, const Outfit& outfit) {
    const Shades& colours = outfit.trim;
    // The feather is described upright from its root at (0, 0). The turn of -24 degrees leans it
    // to the left, so its tip lands near (-97, -172).
    drawAt(c, {-50, -66}, {.degrees = -24}, [&] {
        setMirroredShape(c, "M 0 0 C 18 -30 24 -80 0 -116")
            .fill(gradientBetween(-116, 0, {0xffffff, colours.light, colours.middle}))
            .stroke(INK, LINE);
        setStraightLine(c, {0, -100}, {0, -20}).stroke(INK.withAlpha(0.5), 2.4);
    });
    drawHeadband(c, outfit);
}

void drawTopknot(Canvas& c, const Outfit&) {
    c.circle({6, -104}, 26)
        .fill(Paint::radialGradient({-2, -114}, 36, {0x6c5c68, 0x30242c}))
        .stroke(INK, OUTLINE);
    // The pin follows the knot and lies across it. It sticks out by about 20 on both sides, as the
    // knot covers x = -20 to 32.
    setStraightLine(c, {-40, -96}, {54, -108}).stroke(INK, 10).stroke(0xffd860, 5);
}

// The patch fits the right eye of the "man" skull in Heads.cpp, which is at x = 46 and moves by 11
// to 57 with the turn of the face. The strap comes first, so that the patch covers it.
void drawEyePatch(Canvas& c, const Outfit&) {
    setShape(c, "M -104 -44 C -40 -30 60 -44 100 -66").stroke(INK, 9);
    setShape(c, "M 34 -30 C 50 -40 74 -36 80 -22 C 84 4 72 24 56 24 C 40 20 32 -8 34 -30 Z")
        .fill(gradientBetween(-36, 24, {0x5c4848, 0x281a20}))
        .stroke(INK, LINE);
}

// Maps the word in the description to its function. All entries need the same signature, which is
// why some functions take an outfit they do not use. A new hat needs an entry here; otherwise
// drawHat() treats its name as an emoji.
const std::map<std::string, void (*)(Canvas&, const Outfit&)> HATS{
    {"helmet", drawHelmet},         {"lion-helmet", drawLionHelmet}, {"crown", drawSmallCrown},
    {"plumes", drawFeatheredCrown}, {"ruler", drawRulersHat},        {"band", drawHeadband},
    {"feather", drawFeather},       {"tusks", drawTuskCrown},        {"cap", drawScholarsCap},
    {"turban", drawTurban},         {"straw", drawStrawHat},         {"hood", drawHood},
    {"topknot", drawTopknot},       {"eyepatch", drawEyePatch},      {"wings", drawWingedHelmet},
    {"lotus", drawLotusCap},        {"phoenix", drawPhoenixPin},     {"felt", drawFeltCap},
};

}  // namespace

// A name from the table wins, any other text goes to drawEmoji() unchanged, and an empty one draws
// nothing. No offset for the shape of the skull is applied here; hatOffsetOf() provides it.
void drawHat(Canvas& c, const Outfit& outfit) {
    const std::string hat = outfit.words.text("hat");
    if (const auto found = HATS.find(hat); found != HATS.end())
        found->second(c, outfit);
    else if (!hat.empty())  // a flower
        c.drawEmoji(hat, {-58, -74}, 84, {.angle = -14, .rimColour = INK, .rimWidth = 4});
}

// The word "beard" both switches the beard on and carries its colour. Without it nothing is drawn,
// even if "shortbeard" is there.
void drawBeard(Canvas& c, const Outfit& outfit) {
    if (!outfit.words.has("beard"))
        return;
    const Colour colour = outfit.words.colour("beard", 0x2c2430);
    // A short beard ends just below the chin.
    const double length = outfit.words.has("shortbeard") ? 0.5 : 1;
    // Only the height is scaled, and the origin is at the upper edge, so a short beard keeps its
    // width and its place on the face. The tip is at y = 30 + 160 = 190 for a long beard, and at
    // 30 + 80 = 110 for a short one.
    drawAt(c, {0, 30}, {1, length}, [&] {
        setShape(c,
                 "M -62 0 C -72 60 -50 100 -34 120 C -28 116 -24 120 -14 142 C -4 134 6 146 12 160 C 22 142 "
                 "32 134 38 118 C 62 96 82 60 74 0 Z")
            .fill(gradientBetween(0, 160, {colour.lighter(0.1), colour, colour.darker(0.25)}))
            .stroke(INK, OUTLINE);
        setShape(
            c, "M -30 60 C -26 86 -20 102 -14 120 M 8 66 C 8 96 10 120 12 138 M 44 60 C 42 82 36 100 34 110")
            .stroke(colour.lighter(0.3).withAlpha(0.5), 3.4);
    });
}

}  // namespace painter
