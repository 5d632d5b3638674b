/*
 * Draws the objects that characters hold, as vector shapes in coordinates around the hand, with y
 * growing downwards, so the tips lie at negative y. The public function looks a name up in a
 * constant table and runs the drawing function found there; any other string goes to the emoji
 * renderer. The drawing functions build on a few shared helpers for pole, blade, tassel and hilt,
 * and keep no state besides the canvas. They paint from back to front, so the order of the calls
 * decides which part hides which joint.
 */
#include "content/painter/recipes/Weapons.h"

#include <map>

#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

constexpr double LINE = 3.4;

// Strokes one line twice: 10 wide in ink, then 5.6 wide in colour, which leaves 2.2 of ink visible
// on each side. `top` is the smaller y value.
void drawPole(Canvas& c, double top, double bottom, Colour colour) {
    setStraightLine(c, {0, top}, {0, bottom}).stroke(INK, 10).stroke(colour, 5.6);
    setStraightLine(c, {-1.2, top}, {-1.2, bottom}).stroke(Colour(0xffffff, 0.3), 1.4);
}

// Moves the origin to `y`, so that the shape and both gradients can use fixed local numbers. The
// gold clasp comes last and hides the upper edge of the threads.
void drawTassel(Canvas& c, double y, Colour colour) {
    drawAt(c, {0, y}, {}, [&] {
        setShape(c, "M -8 0 L 8 0 C 16 14 14 26 8 34 L 2 26 L -4 36 L -9 24 C -16 18 -13 8 -8 0 Z")
            .fill(gradientBetween(0, 34, {colour.lighter(0.3), colour, colour.darker(0.3)}))
            .stroke(INK, 2.6);
        c.box({-9, -6, 18, 9}, 3).fill(goldPaint(-6, 3)).stroke(INK, 2.6);
    });
}

// `halfWidth` does not scale the shape. It only sets the span of the steel gradient, from
// -halfWidth to halfWidth around x = 0. A blade that lies on one side gets just a part of it: the
// halberd's crescent starts at x = 14 with halfWidth 44, which is 58 / 88 = 0.66 of the way.
void drawBlade(Canvas& c, const char* shape, double halfWidth) {
    setShape(c, shape)
        .fill(Paint::horizontalGradient({-halfWidth, 0, 2 * halfWidth, 1},
                                        {0x8894b0, 0xffffff, 0xdce4f0, 0x98a4bc}))
        .stroke(INK, LINE);
}

// The blade ends where the pole begins, at y = -116. The clasp of the tassel reaches from -118 to
// -109 and covers this seam, so a change to one of these heights needs a change to the others.
void drawSpear(Canvas& c) {
    drawPole(c, -116, 84, 0xb04428);
    drawBlade(c, "M 0 -172 C 10 -150 14 -138 8 -116 L -8 -116 C -14 -138 -10 -150 0 -172 Z", 12);
    setStraightLine(c, {0, -162}, {0, -122}).stroke(Colour(0x68748c, 0.8), 2);
    drawTassel(c, -112, 0xe83828);
}

void drawGlaive(Canvas& c) {
    drawPole(c, -96, 92, 0x2c7c50);
    drawBlade(c,
              "M 8 -96 L 10 -124 L 26 -134 L 11 -142 C 12 -164 20 -184 36 -204 C -14 -190 -42 -146 -22 -98 Z",
              34);
    // An open path that is stroked but not filled: a green line along the curve of the blade.
    setShape(c, "M -14 -104 C -24 -140 -6 -172 18 -190").stroke(Colour(0x48a878, 0.9), 4);
    drawTassel(c, -90, 0x28a858);
}

void drawSerpentSpear(Canvas& c) {
    drawPole(c, -100, 92, 0x6c3420);
    drawBlade(c,
              "M -9 -100 C -26 -118 2 -128 -10 -146 C -20 -160 2 -172 0 -198 C 20 -174 4 -162 12 -150 C 24 "
              "-130 0 -118 9 -100 Z",
              18);
    drawTassel(c, -98, 0x38343c);
}

// Draws a spear with a crescent on its side.
void drawHalberd(Canvas& c) {
    drawPole(c, -120, 92, 0xb03020);
    drawBlade(c, "M 0 -182 L 11 -146 L 6 -118 L -6 -118 L -11 -146 Z", 12);
    // Two short bars at y = -152 and y = -112 join the point to the crescent. They are painted
    // before the crescent, so that it lies over their right ends.
    setShape(c, "M 4 -152 L 18 -152 M 4 -112 L 18 -112").stroke(INK, 9).stroke(0xe8b850, 4.6);
    drawBlade(
        c,
        "M 14 -158 C 34 -160 44 -174 46 -192 C 66 -156 58 -92 38 -74 C 40 -94 30 -106 14 -106 C 24 -124 "
        "24 -140 14 -158 Z",
        44);
    drawTassel(c, -104, 0xe83828);
}

void drawTrident(Canvas& c) {
    drawPole(c, -110, 88, 0x6c3420);
    // Only the right half is written down, from x = 0 back to x = 0. The prong tip at (28, -180)
    // gets its twin at (-28, -180).
    setMirroredShape(
        c,
        "M 0 -190 L 9 -168 L 6 -140 L 14 -140 C 22 -142 23 -152 21 -166 L 28 -180 L 36 -164 C 38 "
        "-136 28 -122 10 -122 L 7 -108 L 0 -108")
        .fill(gradientBetween(-190, -108, {0xffffff, 0xdce4f0, 0x8894b0}))
        .stroke(INK, LINE);
    drawTassel(c, -104, 0xe8a028);
}

void drawShortHalberd(Canvas& c) {
    drawPole(c, -60, 34, 0x5c3c2c);
    drawBlade(c, "M 0 -112 L 10 -84 L 6 -58 L -6 -58 L -10 -84 Z", 12);
    drawBlade(c, "M 4 -84 C 26 -86 34 -98 36 -112 C 50 -84 44 -52 28 -42 C 28 -58 20 -64 4 -64 Z", 40);
    // A gold cap from y = 30 to 40 closes the pole, which ends at 34.
    c.box({-7, 30, 14, 10}, 4).fill(goldPaint(30, 40)).stroke(INK, 2.6);
}

// Must be called after the blade: the guard covers y from -20 to -6 and thereby hides the lower
// edge of the sword at -14 and of the sabre at -12.
void drawHilt(Canvas& c, Colour grip) {
    c.box({-5, -8, 10, 30}, 4).fill(grip).stroke(INK, 2.8);
    c.circle({0, 25}, 6).fill(goldPaint(19, 31)).stroke(INK, 2.6);
    setMirroredShape(c, "M 0 -16 L 18 -20 C 22 -14 20 -8 14 -6 L 0 -7")
        .fill(goldPaint(-20, -6))
        .stroke(INK, 2.8);
}

void drawSword(Canvas& c) {
    drawBlade(c, "M -8 -14 L -8 -96 L 0 -116 L 8 -96 L 8 -14 Z", 12);
    setStraightLine(c, {0, -98}, {0, -18}).stroke(Colour(0x68748c, 0.8), 2);
    drawHilt(c, 0xa83028);
}

void drawSabre(Canvas& c) {
    drawBlade(c, "M -8 -12 C -12 -50 -6 -90 20 -122 C 30 -96 24 -50 10 -12 Z", 26);
    drawHilt(c, 0x38343c);
    // The ribbon starts at y = 28, inside the pommel, which reaches from 19 to 31, so no gap shows
    // between them.
    setShape(c, "M 2 28 C 10 40 -2 46 6 58").stroke(INK, 7).stroke(0xe83828, 4);
}

void drawAxe(Canvas& c) {
    drawPole(c, -104, 70, 0x8c5028);
    drawBlade(c, "M -4 -110 C 14 -104 30 -118 46 -124 C 60 -98 58 -66 42 -44 C 30 -58 14 -66 -4 -62 Z", 44);
    // The collar hides the top of the pole and the straight back of the blade at x = -4.
    c.box({-9, -116, 18, 60}, 5).fill(goldPaint(-116, -56)).stroke(INK, 3);
}

void drawHammer(Canvas& c) {
    drawPole(c, -90, 64, 0x8c5028);
    // A star with nine points makes the spiked head. The centre of the gradient is shifted up and
    // to the left, so that the light seems to come from there.
    c.star({0, -104}, 40, 27, 9)
        .fill(Paint::radialGradient({-8, -114}, 46, {0xffffff, 0xa8b0c0, 0x485064}))
        .stroke(INK, LINE);
    c.box({-11, -72, 22, 10}, 4).fill(goldPaint(-72, -62)).stroke(INK, 2.8);
}

// Draws the wooden hammer of a carpenter.
void drawMallet(Canvas& c) {
    drawPole(c, -80, 34, 0xc88c4c);
    c.box({-38, -118, 76, 44}, 8)
        .fill(gradientBetween(-118, -74, {0xf8c880, 0xc88844, 0x885020}))
        .stroke(INK, LINE);
    for (const double x : {-28.0, 20.0})
        c.box({x, -118, 9, 44}).fill(goldPaint(-118, -74)).stroke(INK, 2.4);
}

void drawFeatherFan(Canvas& c, Colour colour) {
    // The outer feathers come first and the middle one last, so that each feather lies over its
    // outer neighbour. The outermost ones lean by 3 * 17 = 51 degrees.
    for (const int i : {-3, 3, -2, 2, -1, 1, 0})
        drawAt(c, {0, -8}, {.degrees = i * 17.0}, [&] {
            setMirroredShape(c, "M 0 -6 C 14 -30 17 -66 0 -92")
                .fill(gradientBetween(
                    -92, 0, {colour.lighter(0.35), colour, colour.darker(0.12), colour.darker(0.4)}))
                .stroke(INK, 3);
            setStraightLine(c, {0, -76}, {0, -22}).stroke(Colour(0x8090b8, 0.7), 2);
        });
    // The gold disc covers the roots of all the feathers, which meet around (0, -8).
    c.circle({0, -14}, 13).fill(goldPaint(-28, 0)).stroke(INK, 3);
    c.circle({0, -14}, 5).fill(0x30a880).stroke(INK, 2);
    c.box({-5, -4, 10, 28}, 4).fill(0x8c5028).stroke(INK, 2.8);
}

void drawFoldingFan(Canvas& c, Colour colour) {
    // Nine leaves in steps of 15 degrees, from -60 to 60. A leaf is 22 wide at a distance of 78,
    // about 16 degrees, so neighbours overlap slightly and no gap opens.
    for (int i = -4; i <= 4; ++i)
        drawAt(c, {0, 4}, {.degrees = i * 15.0}, [&] {
            // `i % 2` is -1 for negative odd numbers, which still counts as true, so light and
            // dark leaves alternate on both sides of the middle.
            setShape(c, "M 0 0 L -11 -78 L 11 -78 Z")
                .fill(gradientBetween(
                    -78, -20, {colour.lighter(i % 2 ? 0.35 : 0.6), colour.lighter(i % 2 ? 0.1 : 0.3)}))
                .stroke(INK, 2.2);
            setShape(c, "M 0 4 L 0 -36").stroke(0xa8683c, 3);
        });
    c.circle({0, 3}, 5).fill(goldPaint(-2, 8)).stroke(INK, 2.4);
}

// Draws a bow. If it has an arrow, the other hand pulls the string.
void drawBow(Canvas& c, bool hasArrow) {
    // With an arrow, the string bends through (-62, 2), which is also the rear end of the arrow.
    // String and arrow are drawn first, so that the wood and the grip lie over them.
    setShape(c, hasArrow ? "M -10 -92 L -62 2 L -10 92" : "M -10 -92 L -10 92")
        .stroke(INK, 4.4)
        .stroke(0xfff4dc, 2);
    if (hasArrow) {
        setStraightLine(c, {-62, 2}, {34, 2}).stroke(INK, 8).stroke(0xe8b870, 4);
        drawBlade(c, "M 30 -8 L 52 2 L 30 12 Z", 50);
    }
    setShape(c, "M -10 -94 C 30 -74 14 -24 20 0 C 14 24 30 74 -10 94").stroke(INK, 15).stroke(0xb85c28, 9);
    // The highlight pauses between y = -8 and 12, where the grip covers the wood.
    setShape(c, "M 12 -58 C 16 -40 14 -20 16 -8 M 16 12 C 14 24 16 44 12 60").stroke(0xf8b868, 2.6);
    c.box({9, -12, 18, 26}, 5).fill(goldPaint(-12, 14)).stroke(INK, 2.8);
}

void drawCrossbow(Canvas& c) {
    drawPole(c, -70, 40, 0x8c5028);
    setShape(c, "M -52 -40 C -36 -70 36 -70 52 -40").stroke(INK, 12).stroke(0xc88040, 7);
    setShape(c, "M -52 -40 L 0 -20 L 52 -40").stroke(0xfff4dc, 2.4);
    drawBlade(c, "M 0 -98 L 8 -78 L -8 -78 Z", 10);
}

void drawStaff(Canvas& c, Colour orb) {
    drawPole(c, -96, 92, 0x8c5028);
    setMirroredShape(c, "M 0 -92 C 24 -96 32 -120 22 -138 C 20 -122 12 -112 0 -110")
        .fill(goldPaint(-138, -92))
        .stroke(INK, 3);
    // The orb is painted over the gold claws. Only its middle and edge colours come from `orb`;
    // the bright spot is white for any colour.
    c.circle({0, -130}, 19)
        .fill(Paint::radialGradient({-6, -137}, 26, {0xffffff, orb.lighter(0.2), orb.darker(0.4)}))
        .stroke(INK, 3);
}

void drawGourd(Canvas& c) {
    setMirroredShape(c, "M 0 -52 C 12 -52 18 -38 13 -28 C 12 -22 30 -14 30 8 C 30 30 14 38 0 38")
        .fill(Paint::radialGradient({-8, -10}, 52, {0xffe8a8, 0xf0a838, 0x9c5418}))
        .stroke(INK, 3.2);
    c.box({-6, -64, 12, 14}, 4).fill(0x8c5028).stroke(INK, 2.8);
    // The red cord lies at the waist of the gourd. It reaches to x = 16, a little beyond the body
    // there, so that it seems to go round it.
    setMirroredShape(c, "M 0 -24 L 16 -24").stroke(INK, 8).stroke(0xe83828, 4.4);
}

void drawHarp(Canvas& c) {
    // The harp is written down upright and then turned by 76 degrees, so that it lies nearly
    // level. All numbers inside are in the upright position.
    drawAt(c, {-44, 10}, {.degrees = 76}, [&] {
        setMirroredShape(c, "M 0 -86 C 16 -86 20 -70 20 -50 L 26 60 C 26 76 16 82 0 82")
            .fill(Paint::horizontalGradient({-26, 0, 52, 1}, {0x6c2c18, 0xc87038, 0x8c4420}))
            .stroke(INK, 3.4);
        for (const double x : {-10.0, -3.5, 3.5, 10.0})
            setStraightLine(c, {x, -70}, {x, 66}).stroke(0xfff4dc, 1.8);
        c.box({-18, -64, 36, 7}, 2).fill(goldPaint(-64, -57)).stroke(INK, 2.2);
    });
}

// Draws a long band of silk that flies in the wind.
void drawSilk(Canvas& c, Colour colour) {
    setShape(c,
             "M -8 0 C 8 -50 66 -36 62 -84 C 60 -112 30 -116 26 -96 C 30 -84 44 -90 42 -80 C 30 -62 4 -74 10 "
             "-104 C 20 -140 84 -132 86 -84 C 88 -30 34 -26 12 4 Z")
        .fill(gradientBetween(-130, 4, {colour.lighter(0.7), colour.lighter(0.2), colour}))
        .stroke(INK, 3);
}

void drawCup(Canvas& c) {
    setMirroredShape(c, "M 0 12 L 12 12 L 8 2 C 22 -2 26 -16 27 -30 L 0 -30")
        .fill(goldPaint(-30, 12))
        .stroke(INK, 3);
    // The oval is centred at y = -30, the flat upper edge of the cup, and has the same half width
    // of 27. It turns this edge into a round opening.
    c.oval({-27, -36, 54, 12}).fill(0xb03048).stroke(INK, 2.8);
}

void drawRattanShield(Canvas& c) {
    c.circle({0, 0}, 44)
        .fill(Paint::radialGradient({-12, -16}, 66, {0xfff0b8, 0xd8a048, 0x80501c}))
        .stroke(INK, 3.6);
    for (const double radius : {34.0, 24.0})
        c.circle({0, 0}, radius).stroke(Colour(0x704010, 0.8), 3);
    c.circle({0, 0}, 13).fill(0xe04028).stroke(INK, 2.4);
    c.circle({0, 0}, 6).fill(0xffd860).stroke(INK, 2.4);
}

void drawTowerShield(Canvas& c) {
    setMirroredShape(c, TALL_SHIELD)
        .fill(Paint::horizontalGradient({-44, 0, 88, 1}, {0x98b4d8, 0x3868b0, 0x182c68}))
        .stroke(INK, 11)
        .stroke(goldPaint(-66, 66), 6);
    c.circle({0, 0}, 17).fill(goldPaint(-17, 17)).stroke(INK, 2.8);
    c.circle({0, 0}, 8).fill(0xe84838).stroke(INK, 2.2);
    // Each stud gets a gradient around its own y, because the gradient uses the coordinates of the
    // shield. One gradient for all would give the upper and lower studs different shades.
    for (const Point& stud : {Point{0, -46}, {-27, -24}, {27, -24}, {-18, 48}, {18, 48}})
        c.circle(stud, 5.5).fill(goldPaint(stud.y - 5, stud.y + 5)).stroke(INK, 2);
}

void drawTorch(Canvas& c) {
    drawPole(c, -50, 50, 0x8c5028);
    setShape(c,
             "M -20 -46 C -40 -84 -10 -96 -12 -130 C 14 -112 14 -96 18 -88 C 24 -92 24 -100 24 -104 C 42 -76 "
             "30 -50 14 -42 Z")
        .fill(gradientBetween(-130, -42, {0xff5010, 0xff9820, 0xffe868}))
        .stroke(INK, 3);
    c.box({-14, -50, 28, 12}, 4).fill(goldPaint(-50, -38)).stroke(INK, 2.8);
}

void drawClaws(Canvas& c) {
    // The middle claw is drawn last and lies over the two outer ones, which lean by 20 degrees.
    for (const int i : {-1, 1, 0})
        drawAt(c, {i * 9.0, -6}, {.degrees = i * 20.0}, [&] {
            setShape(c, "M -6 0 C -8 -16 -2 -30 8 -38 C 6 -24 8 -12 6 0 Z")
                .fill(gradientBetween(-38, 0, {0xffffff, 0xe8d8b0}))
                .stroke(INK, 2.8);
        });
}

void drawDrumstick(Canvas& c) {
    drawPole(c, -66, 20, 0xc88c4c);
    c.circle({0, -74}, 17)
        .fill(Paint::radialGradient({-5, -80}, 26, {0xff9878, 0xd8382a, 0x881810}))
        .stroke(INK, 3);
}

// The values are plain function pointers. The lambdas fix the extra arguments, such as a colour,
// and convert to such pointers only because they capture nothing. A key that is listed twice would
// silently keep just one entry.
const std::map<std::string, void (*)(Canvas&)> THINGS{
    {"spear", drawSpear},
    {"glaive", drawGlaive},
    {"serpent-spear", drawSerpentSpear},
    {"halberd", drawHalberd},
    {"trident", drawTrident},
    {"short-halberd", drawShortHalberd},
    {"sword", drawSword},
    {"sabre", drawSabre},
    {"axe", drawAxe},
    {"hammer", drawHammer},
    {"mallet", drawMallet},
    {"feather-fan", [](Canvas& c) { drawFeatherFan(c, 0xf4f6ff); }},
    {"black-fan", [](Canvas& c) { drawFeatherFan(c, 0x5c4878); }},
    {"red-fan", [](Canvas& c) { drawFoldingFan(c, 0xe83848); }},
    {"pink-fan", [](Canvas& c) { drawFoldingFan(c, 0xf068a8); }},
    {"bow", [](Canvas& c) { drawBow(c, true); }},
    {"empty-bow", [](Canvas& c) { drawBow(c, false); }},
    {"crossbow", drawCrossbow},
    {"staff", [](Canvas& c) { drawStaff(c, 0x9848e0); }},
    {"green-staff", [](Canvas& c) { drawStaff(c, 0x30c070); }},
    {"gourd", drawGourd},
    {"harp", drawHarp},
    {"silk", [](Canvas& c) { drawSilk(c, 0x50c8e8); }},
    {"cup", drawCup},
    {"rattan-shield", drawRattanShield},
    {"tower-shield", drawTowerShield},
    {"torch", drawTorch},
    {"drumstick", drawDrumstick},
    {"claws", drawClaws},
    // He holds it at the pole, which stands at the left edge of the picture.
    {"🚩",
     [](Canvas& c) {
         // This entry replaces the usual emoji position of (0, -16) and size of 62, which would
         // put the hand into the cloth.
         c.drawEmoji("🚩", {37, -30}, 122);
     }},
};

}  // namespace

void drawHeldThing(Canvas& c, const std::string& thing) {
    if (const auto found = THINGS.find(thing); found != THINGS.end())
        return found->second(c);
    // A misspelt name also ends up here, since there is no check that `thing` is an emoji.
    c.drawEmoji(thing, {0, -16}, 62, {.rimColour = INK, .rimWidth = 3});
}

}  // namespace painter
