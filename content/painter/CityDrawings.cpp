// The things on the round buttons of the city, its menus and the activities, and some that stand in
// landscapes. The middle of each drawing is (0, 0), and it reaches about 190 to each side.
#include <cmath>

#include "content/painter/EmojiDrawings.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Orchard.h"
#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

// The widths of the lines around a thing and around its parts.
constexpr double EDGE = 9, LINE = 7;

// These two stay lists of colours because they are also needed outside the paints below: drawGong
// and drawJadeMedal put them into radial gradients, and drawBrokenRing reverses GREEN. They must
// stand before GOLDEN and JADE, since the objects of one file are initialised from top to bottom.
const std::vector<Colour> YELLOW{0xfff6bc, 0xffcb48, 0xbe7814}, GREEN{0xdcffec, 0x5cd0a0, 0x187860};
// The colours of each list run from light to dark, so things painted with them look lit from
// above. A list in the opposite order would turn a bulge into a hollow.
const Paint GOLDEN = down(YELLOW), JADE = down(GREEN), LACQUER = down({0xff8a60, 0xe83c26, 0xa41c14}),
            IRON = down({0xe4ecf8, 0x94a4c0, 0x4c5a78}), BLUE = down({0x80bcff, 0x2c64d0, 0x163a80}),
            PAPER = down({0xfffcf0, 0xf4dfae}), WOOD = down({0xf0b878, 0xb07040, 0x6c3e20}),
            WHITE = down({0xffffff, 0xf0f0fa, 0xb4bcd8});
// The same for round things, such as sticks and pots.
const Paint ROUND_GOLD = across({0xb87818, 0xfff2b0, 0xe0a030, 0x8c5410}),
            ROUND_LACQUER = across({0xc02a1c, 0xff7450, 0xa41c14}),
            ROUND_BAMBOO = across({0xc89c54, 0xffeeb4, 0xdcb468}),
            ROUND_STONE = across({0xf6efe0, 0xc4b498, 0x83705a});

// Draws a drawing around the middle of its canvas.
template <void (*DRAW)(Canvas&)>
void inMiddle(Canvas& c) {
    // A drawing that reaches 190 to each side covers 10 to 390 here, which leaves a margin of 10
    // for a canvas whose middle is (200, 200). DRAW is a template argument, so every drawing gives
    // a plain function that takes just the canvas, as the table at the end needs it.
    drawAt(c, {200, 200}, {}, DRAW);
}

// Draws a shape that is described in words, with a dark line around it.
void drawShape(Canvas& c, const char* shape, const Paint& paint, double line = EDGE) {
    // The line is painted after the fill and lies half inside and half outside the shape. With
    // EDGE it therefore reaches 4.5 beyond the coordinates in the text, which counts for shapes
    // that come close to 190.
    setShape(c, shape).fill(paint).stroke(INK, line);
}
// Draws such a shape together with its mirror image.
void drawHalves(Canvas& c, const char* shape, const Paint& paint, double line = EDGE) {
    // The text describes the right half. If it begins and ends at x = 0 and has no Z at its end,
    // both halves meet there and no line is drawn down the middle. A shape that ends with Z, such
    // as the outer legs of the cauldron, stands as a complete piece on each side.
    setMirroredShape(c, shape).fill(paint).stroke(INK, line);
}

// Draws a red cord, or a line of another colour.
void drawCord(Canvas& c, const char* curve, unsigned colour = 0xe83c28, double width = 13) {
    // The first stroke is 15 wider than the second, so 7.5 of it stays visible as a rim on both
    // sides. A cord of width 13 takes up 28 in total. Swapping the strokes would hide the colour.
    setShape(c, curve).stroke(INK, width + 15).stroke(colour, width);
}

// Draws a tassel that hangs down from `top`. Its length is 100 times `size`.
void drawTassel(Canvas& c, Point top, double size, const Paint& silk = LACQUER) {
    // `size` enlarges the lines as well as the shape: LINE becomes about 9.4 at size 1.34 and 3.5
    // at size 0.5. The golden knot is painted last because it covers the upper end of the silk at
    // y = 20.
    drawAt(c, top, {size}, [&] {
        drawHalves(c, "M 0 20 L 12 20 C 16 56 24 76 38 100 L 14 92 L 0 102", silk, LINE);
        setMirroredShape(c, "M 4 40 L 8 78").stroke(INK.withAlpha(0.5), 5);
        c.circle({0, 14}, 17).fill(GOLDEN).stroke(INK, LINE);
    });
}

// Draws a golden blossom whose petals stand `distance` from its middle.
void drawBlossom(Canvas& c, Point middle, int petals, double distance) {
    // The petals are filled one after the other, so the gradient is tied to a box around the whole
    // blossom, which reaches 2 * distance above and below the middle. The petals then share one
    // run from light to dark. The width of 1 is enough because the colours change only downwards.
    const Paint gold = GOLDEN.spanning({0, middle.y - 2 * distance, 1, 4 * distance});
    // The first pass paints the petals larger by EDGE in ink, the second paints the gold on top.
    // Neighbouring petals overlap, so the gold hides the ink between them and a rim remains around
    // the whole blossom. With both steps in one pass, each dark rim would lie on the petal before
    // it.
    for (const double edge : {EDGE, 0.0})
        for (int i = 0; i < petals; ++i) {
            // Angle 0 points up because x takes the sine and y the negative cosine. The first
            // petal stands above the middle and the others follow clockwise. With 5 petals at a
            // distance of 36, the radius is 36 * 4 / 5 = 28.8, or 37.8 in the dark pass.
            const double angle = i * FULL_CIRCLE / petals;
            c.circle({middle.x + std::sin(angle) * distance, middle.y - std::cos(angle) * distance},
                     distance * 4 / petals + edge)
                .fill(edge > 0 ? INK : gold);
        }
}

// Draws the stone table on which the shadow of a needle shows the time.
void drawSundial(Canvas& c) {
    // The sun comes first because the table has to stand in front of it.
    c.star({-104, -108}, 84, 56, 10).fill(0xff9c28).stroke(INK, EDGE).circle({-104, -108}, 42).fill(0xffe878);
    drawHalves(c, "M 0 70 L 74 70 L 54 140 L 112 156 L 112 188 L 0 188", ROUND_STONE);
    // The same oval is painted twice, 28 apart. What remains visible of the lower, darker one
    // looks like the thickness of the stone plate.
    c.oval({-186, -34, 372, 170}).fill(0x83705a).stroke(INK, EDGE);
    c.oval({-186, -62, 372, 170}).fill(down({0xe4d8c0, 0xfffdf4})).stroke(INK, EDGE);
    for (int hour = 0; hour < 12; ++hour) {
        // The marks follow a flattened circle around (0, 23), the middle of the upper oval. Mark 0
        // runs from (132, 23) to (156, 23), and mark 3 from (0, 81) to (0, 91). If the oval is
        // moved, the 23 has to move with it.
        const double x = std::cos(hour * FULL_CIRCLE / 12), y = std::sin(hour * FULL_CIRCLE / 12);
        setStraightLine(c, {x * 132, 23 + y * 58}, {x * 156, 23 + y * 68}).stroke(0xb03820, 15);
    }
    // The shadow is painted before the needle, whose foot then covers the place where the shadow
    // begins.
    setShape(c, "M -20 20 L 118 54 L 84 78 L -14 40 Z").fill(INK.withAlpha(0.75));
    drawShape(c, "M -28 24 C -28 42 28 42 28 24 L 44 -180 Z", ROUND_GOLD);
}

// Draws a cup with bamboo sticks. Whoever shakes it draws a lot.
void drawLots(Canvas& c) {
    // The outer sticks come first and the nearly upright one last, so that it stands in front. The
    // feet are at y = 54, inside the cup, which is painted afterwards and hides them.
    for (const double degrees : {-36, 36, -18, 18, 1})
        drawAt(c, {degrees * 1.1, 54}, {.degrees = degrees}, [&] {
            // Sticks that lean more are shorter: 193.2 at 36 degrees and 238.7 at 1 degree. The
            // upright one thus ends at about y = -185, still inside the picture.
            const double length = 240 - std::abs(degrees) * 1.3;
            c.box({-25, -length, 50, length}, 9).fill(ROUND_BAMBOO).stroke(INK, EDGE);
            c.box({-25, -length, 50, 72}, 9).fill(ROUND_LACQUER).stroke(INK, EDGE);
        });
    drawHalves(c, "M 0 14 L 124 14 L 108 186 L 0 186", ROUND_LACQUER);
    // The lower band is narrower because the cup tapers: at y = 0 it is 264 wide, at y = 148 it is
    // 234.4. The shift of x by y * 0.1 keeps both bands centred.
    for (const double y : {0.0, 148.0})
        c.box({-132 + y * 0.1, y, 264 - y * 0.2, 40}, 10).fill(ROUND_GOLD).stroke(INK, LINE);
    c.circle({0, 95}, 44).fill(GOLDEN).stroke(INK, LINE);
    c.box({-15, 80, 30, 30}, 3).fill(0x8c1612).stroke(INK, LINE);
}

// Draws a stall of the market, with a jar and fruit below its roof of cloth.
void drawStall(Canvas& c) {
    // The stall is painted from back to front: the dark inside, the fruit and the jar, then the
    // counter, which covers their lower ends, and at last the roof.
    c.box({-130, -80, 260, 170}).fill(0x4c2418).stroke(INK, EDGE);
    for (const double x : {98.0, 34.0})
        c.circle({x, 40}, 36).fill(down({0xffc878, 0xf07418})).stroke(INK, LINE);
    drawAt(c, {-64, 0}, {}, [&] {
        drawHalves(c, "M 0 -40 L 26 -40 L 20 -22 C 62 -6 56 60 26 76 L 0 76", WHITE, LINE);
        setMirroredShape(c, "M 0 22 L 42 22").stroke(0x2c60c8, 14);
    });
    c.box({-164, 72, 328, 112}, 8).fill(WOOD).stroke(INK, EDGE);
    c.box({-136, 98, 272, 58}, 4).fill(LACQUER).stroke(INK, LINE);
    const char* roof = "M 0 -180 L 74 -180 C 92 -130 132 -100 192 -104 C 188 -66 160 -44 120 -44 L 0 -44";
    // The clip keeps the stripes inside the roof. The outline follows after restore(), because the
    // clip would cut off its outer half, and the roof has to be set again as the stripes have
    // replaced it as the current shape. Other drawings with a clip follow the same order.
    setMirroredShape(c, roof).fill(PAPER).saveAndClip();
    // The stripes spread out like a fan. Stripe 2 reaches from 55 to 73 at the top and from 132 to
    // 172 at the bottom. They begin above the roof and end below it, so that the lines at their
    // short ends fall outside the clip.
    for (const double x : {-2, -1, 0, 1, 2})
        c.polygon({{x * 32 - 9, -190}, {x * 32 + 9, -190}, {x * 76 + 20, -30}, {x * 76 - 20, -30}})
            .fill(LACQUER)
            .stroke(INK, LINE);
    c.restore();
    setMirroredShape(c, roof).stroke(INK, EDGE);
    c.box({-88, -192, 176, 26}, 12).fill(GOLDEN).stroke(INK, LINE);
}

// Draws a string of firecrackers. Its lower end bursts.
void drawFirecrackers(Canvas& c) {
    drawAt(c, {8, 0}, {.degrees = 10}, [&] {
        drawCord(c, "M 0 -180 L 0 90", 0xffd860, 10);
        // The lowest pair is painted first, so each higher pair hangs over the one below. The
        // pairs are 64 apart and a cracker is 62 thick, but their tilt of 40 degrees makes them
        // slope down to both sides of the cord.
        for (const double y : {-28, -92, -156})
            for (const double side : {-1, 1})
                drawAt(c, {side * 8, y}, {side, 1, 40}, [&] {
                    c.box({0, -34, 158, 62}, 14).fill(LACQUER).stroke(INK, EDGE);
                    for (const double x : {22, 116})
                        c.box({x, -34, 20, 62}).fill(GOLDEN).stroke(INK, LINE);
                });
        // The three shapes of the flash get smaller and brighter. Just the largest has a dark
        // line, because lines between the others would break up the glow.
        c.star({0, 112}, 78, 44, 9).fill(0xff8a1c).stroke(INK, EDGE);
        c.star({0, 112}, 56, 30, 9).fill(0xffe868);
        c.circle({0, 112}, 22).fill(0xffffff);
    });
}

// Draws an unrolled painting: a road that leads into green mountains.
void drawPaintedRoad(Canvas& c) {
    // The box is used for the clip and again for the frame, so both have to stay the same. The
    // hills reach from -200 to 210 and below the silk on purpose: the clip cuts them off, and the
    // frame hides the cut.
    const Box silk{-160, -128, 320, 256};
    c.box(silk).fill(down({0xfff2cc, 0xffe0a0})).saveAndClip();
    c.circle({84, -66}, 34).fill(0xf0442c);
    drawShape(c, "M -116 130 L -48 -60 L -20 -96 L 10 -40 L 76 130 Z", down({0x2080b0, 0xa8dce0}), LINE);
    drawShape(c, "M -200 130 L -138 -22 L -112 -50 L -86 -8 L -24 130 Z", down({0x209068, 0xb0e8b0}), LINE);
    drawShape(c, "M 10 130 L 80 2 L 110 -20 L 140 13 L 210 130 Z", down({0x209068, 0xb0e8b0}), LINE);
    drawShape(c,
              "M -60 140 C -30 90 110 100 96 70 C 84 44 -40 60 -30 34 C -24 14 10 14 14 -6 L 26 -6 C 26 24 4 "
              "22 4 36 C 10 50 150 40 150 76 C 150 112 50 100 40 140 Z",
              0xfff6d8, LINE);
    c.restore();
    c.box(silk).stroke(INK, EDGE);
    // The two rollers come last because they cover the left and right edges of the silk. The right
    // one takes up 147 to 189, and the silk ends at 160.
    for (const double x : {-168, 168}) {
        c.box({x - 13, -180, 26, 360}, 10).fill(ROUND_GOLD).stroke(INK, LINE);
        c.box({x - 21, -146, 42, 292}, 12).fill(ROUND_LACQUER).stroke(INK, EDGE);
    }
}

// Draws a box of lacquer that is tied up with silk.
void drawPresent(Canvas& c) {
    drawHalves(c, "M 0 140 L 168 140 L 168 186 L 120 186 L 104 168 L 0 168", GOLDEN);
    c.box({-152, -30, 304, 176}, 6).fill(across({0xf04c34, 0xd0301f, 0x8c1610})).stroke(INK, EDGE);
    setMirroredShape(c, "M 58 26 L 124 26 L 124 116 L 58 116 Z").stroke(0xf0b848, 8);
    drawHalves(c, "M 0 -96 L 132 -96 L 178 -40 L 178 -6 L 0 -6", LACQUER);
    c.box({-184, -34, 368, 30}, 10).fill(GOLDEN).stroke(INK, LINE);
    c.box({-30, -96, 60, 242}).fill(ROUND_GOLD).stroke(INK, LINE);
    // Each loop of the bow is a closed shape that begins at x = 8, so the halves do not join. The
    // darker shape in the next line is the inside of the loop, and the jade at the end covers the
    // gap between both loops.
    drawHalves(c, "M 8 -96 C 36 -196 150 -216 158 -156 C 160 -106 80 -80 8 -86 Z", GOLDEN);
    setMirroredShape(c, "M 40 -110 C 64 -150 106 -164 116 -148 C 118 -126 84 -110 40 -110 Z").fill(0xb06010);
    drawHalves(c, "M 6 -84 C 56 -66 84 -30 92 34 L 60 20 L 38 46 C 34 0 20 -40 0 -60 Z", GOLDEN, LINE);
    c.circle({0, -92}, 36).fill(JADE).stroke(INK, LINE);
}

// Draws the golden token of a general, with the moon in jade.
void drawToken(Canvas& c) {
    // The cord is painted first so that its two ends at y = -140 disappear behind the golden
    // plate.
    drawCord(c, "M -32 -140 C -66 -194 66 -194 32 -140");
    drawHalves(
        c,
        "M 0 -160 C 34 -160 38 -134 70 -134 C 116 -136 140 -104 118 -72 C 146 -48 146 104 120 136 C 80 "
        "148 34 160 0 190",
        GOLDEN);
    drawHalves(c, "M 0 -96 C 36 -100 66 -92 82 -74 C 102 -40 102 80 86 106 C 58 114 28 122 0 140", JADE,
               LINE);
    // The moon is not symmetrical, so it is described as one whole shape: the outer curve runs
    // from the upper tip around the left to (66, 60), and the inner curve runs back.
    drawShape(c,
              "M 30 -60 C -38 -52 -70 4 -48 54 C -26 104 42 106 66 60 C 28 76 -6 54 -8 20 C -10 -16 6 -44 30 "
              "-60 Z",
              GOLDEN, LINE);
    c.circle({0, -126}, 14).fill(0x5c2410).stroke(INK, LINE);
}

// Draws a square red seal.
void drawSeal(Canvas& c, Point middle, double size = 1) {
    drawAt(c, middle, {size}, [&] {
        c.box({-50, -50, 100, 100}, 14).fill(0xdc3a24).stroke(INK, LINE);
        c.box({-29, -29, 58, 58}, 4).stroke(0xfff0d0, 11);
        c.box({-8, -8, 16, 16}).fill(0xfff0d0);
    });
}

// Draws a piece of bamboo that was broken in two. The seal on both halves proves that they belong together.
void drawTally(Canvas& c) {
    // The broken edge on the left looks the same after half a turn: (-24, 116) becomes (24, -116),
    // and (24, 58) becomes (-24, -58). That is why one shape serves for both pieces. A new point
    // in the zigzag needs its counterpart, or the pieces no longer fit.
    const char* half =
        "M 0 -170 L 124 -170 L 132 0 L 124 170 L 0 170 L -24 116 L 24 58 L 0 0 L -24 -58 L 24 -116 Z";
    // An angle of 180 degrees between the pieces would make their edges parallel. Here it is 164,
    // and each piece is moved 20 away from the middle, so the break stays visible.
    for (const double degrees : {176, 12})
        drawAt(c, {degrees > 90 ? -20.0 : 20.0, 0}, {.degrees = degrees}, [&] {
            setShape(c, half).fill(across({0xa8cc58, 0xf4ffb0, 0x7cac40})).saveAndClip();
            setShape(c, "M -60 -124 L 140 -124 M -60 124 L 140 124").stroke(0x4c7c2c, 12);
            // At size 1.5 the seal reaches 75 to each side of the broken edge, and the clip cuts
            // off what lies beyond it. Each piece therefore bears about half of the seal. Without
            // the clip there would be two whole seals on top of each other.
            drawSeal(c, {0, 0}, 1.5);
            c.restore();
            setShape(c, half).stroke(INK, EDGE);
        });
}

// Draws a letter in its cover, with a frame for the reader's name.
template <unsigned COVER, unsigned FRAME>
void drawLetter(Canvas& c) {
    // The colours are template arguments because inMiddle needs a function that takes nothing but
    // the canvas. A letter of another colour is one more line in the table, and the lighter and
    // darker shades of its cover are derived from this one value.
    const Colour cover = COVER;
    drawAt(c, {}, {.degrees = 12}, [&] {
        c.box({-122, -168, 244, 336}, 10).fill(down({cover.lighter(0.4), cover, cover.darker(0.14)}));
        // This stroke still belongs to the box of the cover from the line before. It has to come
        // before the next box replaces that shape.
        c.stroke(INK, EDGE).box({-58, -140, 116, 262}, 8).fill(FRAME).stroke(INK, LINE);
        c.box({-34, -116, 68, 214}, 4).fill(0xfffaf0);
        setShape(c, "M -16 -96 C 34 -102 -36 -58 14 -60 C 30 -46 -40 -20 2 -20 C 26 -14 -4 18 -14 24")
            .stroke(INK, 12);
        drawSeal(c, {0, 90}, 1.1);
    });
}

// The blossom is painted outside the tilt of the letter and stays upright. It covers the seal: the
// tilt of 12 degrees moves the seal from (0, 90) to about (-19, 88), close to the blossom's
// middle.
void drawLoveLetter(Canvas& c) {
    drawLetter<0xffe8f0, 0xf0609c>(c);
    c.drawEmoji("🌸", {-26, 88}, 196, {.rimColour = INK, .rimWidth = 7});
}

// Draws an unfolded letter with columns of writing.
void drawOpenLetter(Canvas& c) {
    for (int fold = 0; fold < 4; ++fold) {
        // The sign of `lift` changes from fold to fold, so that neighbours meet. Fold 0 rises from
        // -162 at its left corner to -118 at its right one in terms of y, and fold 1 begins at
        // -118 and returns to -162.
        const double x = -176 + fold * 88, lift = fold % 2 ? 22 : -22;
        c.polygon({{x, lift - 140}, {x + 88, -lift - 140}, {x + 88, 140 - lift}, {x, 140 + lift}})
            .fill(fold % 2 ? 0xecd8a8 : 0xfffaea)
            .stroke(INK, EDGE);
        // The columns have 8, 7, 6 and 5 signs. The last one ends at y = 23 and leaves room for
        // the seal, whose upper edge is at 62.
        for (int sign = 0; sign < 8 - fold; ++sign)
            c.box({x + 32, -112.0 + sign * 29, 24, 19}, 5).fill(0x5c3424);
    }
    drawSeal(c, {128, 112});
}

// Draws the board of a geomancer, with a needle that points to the south.
void drawSouthPointer(Canvas& c) {
    drawAt(c, {}, {.degrees = -8}, [&] {
        c.box({-168, -168, 336, 336}, 20).fill(LACQUER).stroke(INK, EDGE);
        c.circle({0, 0}, 150).fill(GOLDEN).stroke(INK, LINE);
        for (int i = 0; i < 8; ++i)
            drawAt(c, {}, {.degrees = i * 45.0}, [&] {
                c.box({-26, -132, 52, 12}).fill(0x5c2410);
                for (const double x : {-26, 6})
                    c.box({x, -112, i % 2 ? 20.0 : 32.0, 12}).fill(0x5c2410);
            });
        c.circle({0, 0}, 88).fill(PAPER).stroke(INK, LINE);
    });
    // The needle is painted outside the tilt of the board, so its 40 degrees count from the
    // upright picture and do not change when the board is turned.
    drawAt(c, {}, {.degrees = 40}, [&] {
        drawShape(c, "M 0 -116 L 26 0 L -26 0 Z", 0xe83c28, LINE);
        drawShape(c, "M 0 116 L 26 0 L -26 0 Z", 0x405070, LINE);
        c.circle({0, 0}, 17).fill(0xffd860).stroke(INK, LINE);
    });
}

// Draws a gong and its mallet.
void drawGong(Canvas& c) {
    drawCord(c, "M -100 -100 C -70 -204 40 -204 70 -100");
    c.circle({-18, 18}, 162).fill(down({0xe09838, 0x8c5010})).stroke(INK, EDGE);
    // Both circles shift the bright spot by the same share of their radius, up and to the left, so
    // the light falls on them from one side. For the radius 124 the spot is at about (-61, -38).
    for (const double radius : {124, 50})
        c.circle({-18, 18}, radius)
            .fill(Paint::radialGradient({-18 - radius * 0.35, 18 - radius * 0.45}, radius * 1.6, YELLOW))
            .stroke(INK, LINE);
    setShape(c, "M -112 8 C -108 -36 -82 -66 -44 -76").stroke(Colour(0xffffff, 0.8), 13);
    // The mallet is turned around a point near the lower end of its handle. Its head, 185 above
    // that point, lands at about (32, 39), in front of the gong, so it has to be painted after it.
    drawAt(c, {156, 176}, {.degrees = -42}, [&] {
        c.box({-15, -170, 30, 180}, 10).fill(WOOD).stroke(INK, EDGE);
        c.box({-44, -228, 88, 86}, 32).fill(LACQUER).stroke(INK, EDGE);
    });
}

// Draws the bronze cogwheel of a water mill, with a wooden axle.
void drawCogwheel(Canvas& c) {
    // The teeth come before the wheel because the disc of radius 142 covers their inner ends,
    // which begin at 120.
    for (int i = 0; i < 8; ++i)
        drawAt(c, {}, {.degrees = i * 45.0},
               [&] { drawShape(c, "M -50 -120 L -36 -186 L 36 -186 L 50 -120 Z", 0xd49a40); });
    // Here the line comes before the fill, which covers its inner half. A thin rim of 4.5 remains
    // outside the disc.
    c.circle({0, 0}, 142).stroke(INK, EDGE).fill(down({0xffeeb0, 0xe0a444, 0x8c5820}));
    c.circle({0, 0}, 84).fill(0x3c2014).stroke(INK, LINE);
    for (const double degrees : {0, 90})
        drawAt(c, {}, {.degrees = degrees}, [&] { c.box({-19, -88, 38, 176}).fill(WOOD).stroke(INK, LINE); });
    c.circle({0, 0}, 40).fill(WOOD).stroke(INK, LINE);
    setShape(c, "M -108 -26 C -100 -70 -70 -100 -26 -108").stroke(Colour(0xffffff, 0.7), 12);
}

// Draws a sword that points up, to the right if `side` is 1 and to the left if it is -1.
template <int SIDE>
void drawSword(Canvas& c) {
    // Both directions use 45 degrees, and SIDE mirrors the result. For SIDE 1 the tip, 394 above
    // the turning point, lands at about (181, -181) and the end of the hilt at about (-183, 183).
    // The shift of 98 is what centres the sword.
    drawAt(c, {SIDE * -98, 98}, {SIDE, 1, 45}, [&] {
        const Paint steel = across({0xa8b8d4, 0xffffff, 0xe4ecf8, 0x8898b8});
        drawHalves(c, "M 0 -394 C 26 -360 38 -330 38 -300 L 32 0 L 0 0", steel);
        setStraightLine(c, {0, -330}, {0, -50}).stroke(0x7888a8, 8);
        c.box({-18, 10, 36, 82}, 8).fill(LACQUER).stroke(INK, EDGE);
        drawHalves(c, "M 0 -24 L 64 -40 C 84 -16 74 14 52 24 L 0 18", GOLDEN);
        c.circle({0, 96}, 24).fill(GOLDEN).stroke(INK, EDGE);
    });
}

// The sword that points to the right is painted last and lies on top.
void drawCrossedSwords(Canvas& c) {
    drawSword<-1>(c);
    drawSword<1>(c);
}

// Draws a report from the battlefield.
void drawBattleReport(Canvas& c) {
    c.box({-130, -150, 260, 300}).fill(PAPER).stroke(INK, EDGE);
    for (const double y : {-172, 140})
        c.box({-160, y, 320, 40}, 16).fill(LACQUER).stroke(INK, EDGE);
    // The scale of 0.8 brings the tips of the swords to about 144 from the middle. It makes their
    // lines thinner too, from 9 to 7.2.
    drawAt(c, {}, {0.8}, drawCrossedSwords);
}

// Draws a small bell of bronze with a tassel.
void drawBell(Canvas& c) {
    drawCord(c, "M -34 -120 C -60 -204 60 -204 34 -120");
    // The tassel is 102 * 1.1 = 112 long and starts at 78, so it ends at the lower limit of 190.
    // The bell is painted after it and covers its top.
    drawTassel(c, {0, 78}, 1.1);
    drawHalves(c, "M 0 -142 C 76 -142 108 -100 114 -40 L 138 80 C 124 112 82 112 70 82 C 58 112 14 112 0 82",
               ROUND_GOLD);
    setMirroredShape(c, "M 0 -46 L 108 -46 M 0 36 L 124 36").stroke(0x8c5410, 12);
    for (const double x : {-66, 0, 66})
        c.circle({x, -4}, 20).fill(GOLDEN).stroke(INK, LINE);
}

// Draws the two tassels of a medal, which hang down to both sides.
void drawTwoTassels(Canvas& c, const Paint& silk) {
    // The tilt of -16 degrees moves the end of the right tassel outwards, and the negative side
    // mirrors this for the left one. Both medals call this function first, so that the discs lie
    // over the upper ends.
    for (const double side : {-1, 1})
        drawAt(c, {side * 44, 50}, {side, 1, -16}, [&] { drawTassel(c, {0, 0}, 1.34, silk); });
}

// Draws a round piece of jade with a golden blossom.
void drawJadeMedal(Canvas& c) {
    drawTwoTassels(c, LACQUER);
    c.circle({0, -50}, 140).fill(GOLDEN).stroke(INK, EDGE);
    c.circle({0, -50}, 108).fill(Paint::radialGradient({-36, -94}, 180, GREEN)).stroke(INK, LINE);
    // The petals begin 7.2 from the middle, and their dark rims overlap there. The circle of
    // lacquer, with a radius of 19, hides this spot.
    drawBlossom(c, {0, -50}, 5, 36);
    c.circle({0, -50}, 19).fill(LACQUER).stroke(INK, LINE);
}

// Draws a golden flower with a sword, for merits in war.
void drawGoldenMedal(Canvas& c) {
    drawTwoTassels(c, BLUE);
    drawBlossom(c, {0, -50}, 8, 88);
    c.circle({0, -50}, 86).fill(BLUE).stroke(INK, LINE);
    // The sword already leans 45 degrees to the right, and the -45 here sets it upright. Its tip
    // then reaches about y = -159 and its hilt ends at about 57, so its middle is near that of the
    // medal.
    drawAt(c, {0, -52}, {0.42, 0.42, -45}, drawSword<1>);
}

// Draws a bronze cauldron with three legs. Only rulers owned one.
void drawCauldron(Canvas& c) {
    // Handles and legs are painted before the body, which covers the places where they join it.
    // The thick line of ink in the next step looks like the opening of the handle.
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
            // The golden line of 9 lies on a dark one of 22, which leaves 6.5 of ink on both sides
            // of it. The front of the hat below gets its border in the same way.
            c.oval({0, -32, 102, 64}).fill(gauze).stroke(INK, 22).stroke(0xf0b848, 9);
        });
    drawHalves(c, "M 0 -178 C 66 -178 96 -130 96 -40 L 0 -40", gauze);
    drawHalves(c, "M 0 -70 C 70 -70 106 -36 110 100 L 0 100", gauze, 22);
    // This curve repeats the shape above without its lower edge, so the gold runs along the sides
    // and the top but not along the bottom. A change to one of the two curves has to be made in
    // both.
    setMirroredShape(c, "M 0 -70 C 70 -70 106 -36 110 100").stroke(0xf0b848, 9);
    c.box({-124, 92, 248, 54}, 16).fill(GOLDEN).stroke(INK, EDGE);
    drawBlossom(c, {0, 22}, 6, 32);
    c.circle({0, 22}, 22).fill(LACQUER).stroke(INK, LINE);
}

// Draws a leaf of an almanac with a red seal on each day that has passed.
void drawAlmanac(Canvas& c) {
    c.box({-152, -140, 304, 324}, 8).fill(PAPER).stroke(INK, EDGE);
    for (int i = 0; i < 9; ++i) {
        // The nine days fill three rows. i / 3 is a division of whole numbers and gives the row:
        // day 4 is at (0, 38) and day 8 at (92, 126). Writing i * 88 / 3 instead would make the
        // rows slant.
        const Point day{-92.0 + i % 3 * 92, -50.0 + i / 3 * 88};
        c.box({day.x - 40, day.y - 38, 80, 76}, 6).stroke(0xc89c60, 7);
        if (i < 5)
            c.circle(day, 29).fill(0xe03828);
    }
    c.box({-176, -184, 352, 84}, 18).fill(LACQUER).stroke(INK, EDGE);
    setMirroredShape(c, "M 0 -142 L 128 -142").stroke(0xffd860, 14);
    c.circle({0, -142}, 27).fill(GOLDEN).stroke(INK, LINE);
}

// Draws the golden crown of an empress, with blue feathers and strings of pearls.
void drawPhoenixCrown(Canvas& c) {
    // The strings of pearls come first because the golden band covers their upper ends. The last
    // of the four beads is red.
    for (const double x : {-158, 158})
        for (int i = 0; i < 4; ++i)
            c.circle({x, 76.0 + i * 32}, 18).fill(i < 3 ? WHITE : LACQUER).stroke(INK, LINE);
    drawHalves(c,
               "M 0 -172 C 40 -140 56 -100 44 -60 C 62 -100 84 -122 112 -130 C 124 -96 118 -66 102 -36 C 128 "
               "-62 154 -74 188 -74 C 190 -6 170 50 146 96 L 0 96",
               GOLDEN);
    // The first curve is open and begins and ends at x = 0, so it forms one feather together with
    // its mirror image. The other two end with Z and appear as whole feathers on both sides.
    drawHalves(
        c,
        "M 0 -124 C 22 -96 24 -70 0 -40 M 64 -10 C 62 -50 76 -80 98 -96 C 102 -60 90 -30 64 -10 Z M 112 "
        "36 C 116 0 136 -30 162 -42 C 162 0 144 26 112 36 Z",
        0x2c98e8, 7);
    c.box({-156, 74, 312, 56}, 22).fill(GOLDEN).stroke(INK, EDGE);
    for (const double x : {-104, -52, 0, 52, 104})
        c.circle({x, 102}, 15).fill(0xffffff).stroke(INK, LINE);
    c.circle({0, 20}, 40).fill(LACQUER).stroke(INK, LINE);
}

// Draws coins on a red string.
void drawStringOfCoins(Canvas& c) {
    // This end of the cord lies behind the coins. The other end starts at (54, 42), the middle of
    // the last coin, and is therefore painted after them.
    drawCord(c, "M -150 -90 C -206 -150 -150 -206 -90 -150");
    for (int i = 0; i < 4; ++i)
        c.drawEmoji("🪙", {-72.0 + i * 42, -72.0 + i * 38}, 216);
    drawCord(c, "M 54 42 C 90 50 112 70 112 104");
    drawTassel(c, {112, 92}, 0.95);
}

// Draws the straw hut of a wise man, far from all courts.
void drawHermitsHut(Canvas& c) {
    c.box({-122, -10, 244, 186}, 6).fill(WOOD).stroke(INK, EDGE);
    c.box({-40, 56, 80, 120}, 4).fill(down({0xfff4a8, 0xf8a030})).stroke(INK, LINE);
    drawHalves(
        c,
        "M 0 -182 C 40 -176 62 -150 84 -104 C 110 -56 150 -10 190 22 L 150 62 L 112 40 L 72 66 L 34 44 "
        "L 0 66",
        down({0xfff0ac, 0xe4ac4c, 0xa06c28}));
    setMirroredShape(c, "M 18 -140 C 22 -80 28 -40 34 0 M 50 -100 C 66 -50 84 -20 104 0 M 0 -60 L 0 20")
        .stroke(0x8c5820, 9);
    // The fence stands in front of the hut and is painted last. In each part the rail follows the
    // posts, so that it lies across them.
    for (const double x : {-130, 130}) {
        for (const double post : {-22, 22})
            c.box({x + post - 16, 96, 32, 92}, 12).fill(0xa0d45c).stroke(INK, LINE);
        c.box({x - 54, 122, 108, 20}, 8).fill(0xc8ec84).stroke(INK, LINE);
    }
}

// Draws waves of sound that spread to the right.
void drawSound(Canvas& c, Point source, double degrees) {
    // Both arcs are in one curve, so drawCord paints the ink of both before the white. `source` is
    // the point from which they spread, and negative degrees turn them upwards, as for the conch.
    drawAt(c, source, {.degrees = degrees},
           [&] { drawCord(c, "M 0 -54 C 20 -20 20 20 0 54 M 34 -98 C 70 -40 70 40 34 98", 0xffffff, 18); });
}

// Draws a conch. Whoever listens to it hears voices from far away.
void drawConch(Canvas& c) {
    c.drawEmoji("🐚", {-34, 30}, 312, {.rimColour = INK, .rimWidth = 12});
    drawSound(c, {88, -84}, -42);
}

// Draws a brush and a stroke of ink.
void drawBrush(Canvas& c) {
    // The ink is painted before the brush. The tip, 204 below the turning point, lands at about
    // (-121, 136) after the turn of 40 degrees, which is on the stroke. If the brush moves, the
    // stroke has to follow.
    setShape(c, "M -172 150 C -120 120 -60 190 20 150 C 80 124 120 150 170 138").stroke(INK, 36);
    drawAt(c, {10, -20}, {.degrees = 40}, [&] {
        c.box({-29, -200, 58, 230}, 14).fill(ROUND_BAMBOO).stroke(INK, EDGE);
        drawHalves(c, "M 0 30 L 44 30 C 68 90 44 140 0 204", down({0xfffaf0, 0xe0d4d8, 0x403850, 0x181020}));
        // The ring covers the seam at y = 30, where the handle ends and the hair begins.
        c.box({-46, 12, 92, 40}, 12).fill(ROUND_LACQUER).stroke(INK, LINE);
    });
}

// Draws a long bronze horn. `IS_SILENT` shows that nobody hears it.
template <bool IS_SILENT>
void drawTrumpet(Canvas& c) {
    const Paint metal = IS_SILENT ? down({0xd8d0c4, 0x988c80, 0x5c544c}) : GOLDEN;
    drawTassel(c, {-120, 30}, 1.2);
    drawShape(c,
              "M -180 -36 L -70 -42 C -4 -54 36 -96 56 -156 C 106 -90 106 90 56 156 C 36 96 -4 54 -70 42 L "
              "-180 36 Z",
              metal);
    for (const double x : {-188, -86})
        c.box({x, -56, 32, 112}, 12).fill(metal).stroke(INK, LINE);
    // The silent trumpet gets a thick red line from corner to corner in the place of the sound. It
    // comes last, because it has to cross out the whole instrument.
    if (IS_SILENT)
        drawCord(c, "M -136 -136 L 136 136", 0xe83c28, 30);
    else
        drawSound(c, {117, 0}, 0);
}

// Draws the horn of an ox, which calls the army together.
void drawOxHorn(Canvas& c) {
    const char* horn = "M -188 92 C -60 124 20 36 40 -116 L 182 -84 C 170 70 40 200 -180 142 Z";
    drawCord(c, "M -110 130 C -90 196 60 206 130 30");
    setShape(c, horn).fill(across({0x5c3018, 0xc08040, 0xffe8bc, 0xc88c50})).saveAndClip();
    // The two golden bands are lines that run past the edges of the horn. The clip gives their
    // ends the curve of the horn.
    setShape(c, "M -110 60 L -90 180 M 10 -60 L 190 -10").stroke(INK, 58).stroke(0xffcb48, 38);
    c.restore();
    setShape(c, horn).stroke(INK, EDGE);
    // This is the middle of the straight edge from (40, -116) to (182, -84), which slopes by about
    // 13 degrees and is 146 long. The oval of width 144 therefore closes the horn exactly there,
    // and has to change along with that edge.
    drawAt(c, {111, -102}, {.degrees = 13}, [&] {
        c.oval({-72, -32, 144, 64}).fill(0x5c2c18).stroke(INK, 26).stroke(0xffd860, 13);
    });
}

// Draws a pearl that glows at night, on a lotus of gold.
void drawGlowingPearl(Canvas& c) {
    c.circle({0, -40}, 148)
        .fill(Paint::radialGradient({-38, -82}, 204, {0xffffff, 0xd4b0ff, 0x8850f0, 0x3c1c98}))
        .stroke(INK, EDGE);
    c.star({-46, -90}, 64, 16, 4).fill(0xffffff);
    // The outer petals are painted first and the middle one last, so the petals overlap towards
    // the middle. Petal 2 stands at x = 60 and leans 54 degrees to the right.
    for (const int i : {-2, 2, -1, 1, 0})
        drawAt(c, {i * 30.0, 184}, {.degrees = i * 27.0},
               [&] { drawHalves(c, "M 0 0 C 44 -24 50 -64 0 -118", GOLDEN); });
}

// Draws a pigeon that carries a letter.
void drawPigeon(Canvas& c) {
    // The far wing and the beak come before the body, which covers the places where they join it.
    // The near wing follows after the body, and the letter comes last because it hangs in front.
    drawShape(c, "M 30 -30 C 16 -90 30 -150 84 -190 C 112 -150 116 -90 84 -30 Z", WHITE);
    drawShape(c, "M 132 -86 L 188 -60 L 134 -42 Z", 0xff9c28, LINE);
    drawShape(c,
              "M 142 -66 C 140 -124 62 -130 48 -78 C 30 -40 -40 -14 -106 4 L -190 14 L -156 50 L -186 88 L "
              "-104 80 C -20 112 104 90 128 0 C 134 -20 142 -40 142 -66 Z",
              WHITE);
    drawShape(
        c,
        "M 40 10 C 30 -90 -40 -160 -140 -180 C -144 -148 -136 -128 -122 -106 C -140 -106 -152 -102 -164 "
        "-94 C -140 -30 -60 50 0 48 C 24 46 38 32 40 10 Z",
        WHITE);
    c.circle({98, -80}, 12).fill(INK);
    drawAt(c, {40, 132}, {.degrees = -8}, [&] {
        c.box({-78, -42, 156, 84}, 8).fill(PAPER).stroke(INK, EDGE);
        c.box({-20, -42, 40, 84}).fill(LACQUER).stroke(INK, LINE);
    });
}

// Draws a lock of gold, in the shape of a cloud that brings luck.
void drawLock(Canvas& c) {
    // The shackle is a thick line, not a filled shape: ink of width 62 below metal of width 40.
    // Its ends at y = -30 disappear behind the body, which begins at -52.
    setShape(c, "M -86 -30 L -86 -92 C -86 -190 86 -190 86 -92 L 86 -30")
        .stroke(INK, 62)
        .stroke(across({0x8c5410, 0xf8dc88, 0xa86c1c}), 40);
    drawHalves(c, "M 0 -52 L 64 -52 C 150 -76 206 -14 184 46 C 172 84 138 100 108 94 C 104 152 56 190 0 190",
               GOLDEN);
    setMirroredShape(c, "M 150 4 C 128 -20 92 0 104 28 C 114 46 136 36 132 20").stroke(0x9c5c10, 11);
    // The circle and the wedge below it overlap and have no line of their own, so they merge into
    // one keyhole.
    c.circle({0, 40}, 32).fill(INK);
    c.polygon({{-12, 50}, {12, 50}, {24, 124}, {-24, 124}}).fill(INK);
}

// Draws the stone head of an official, as it guards the road to an old tomb.
void drawStoneOfficial(Canvas& c) {
    const Paint stone = across({0xe6e8ee, 0xb0b4c0, 0x70748a});
    // The head is built from the shoulders upwards, and the band of the hat comes last, as it
    // covers the seam between the face and the hat.
    drawHalves(c, "M 0 120 C 90 116 164 140 174 190 L 0 190", stone);
    drawHalves(c, "M 0 -60 L 116 -60 L 146 -40 C 158 20 140 60 118 70 C 110 120 70 170 0 174", stone);
    drawHalves(c, "M 0 -190 L 62 -190 C 84 -170 88 -140 86 -116 L 0 -116", stone);
    drawHalves(c, "M 0 -120 L 132 -120 L 140 -58 L 0 -58", stone);
    setMirroredShape(c, "M 22 -14 C 50 -34 80 -30 100 -10").stroke(INK, 16);
    setMirroredShape(c, "M 36 18 C 54 6 78 8 90 22").stroke(INK, 11);
    setMirroredShape(c, "M 12 -10 C 16 20 30 40 24 54 C 16 64 8 62 0 62").stroke(INK, 10);
    setMirroredShape(c, "M 0 84 C 30 76 50 88 66 112 M 0 112 L 0 160 M 26 112 L 22 154 M 48 126 L 42 144")
        .stroke(INK, 10);
    c.circle({0, -90}, 17).fill(JADE).stroke(INK, LINE);
}

// Draws a spring that falls from a rock into a basin of stone, as in a garden.
void drawSpring(Canvas& c) {
    drawShape(
        c,
        "M -110 90 C -130 30 -100 10 -92 -20 C -110 -70 -70 -90 -56 -120 C -50 -170 -10 -196 24 -180 C 60 "
        "-170 60 -130 82 -110 C 112 -80 90 -40 104 -10 C 130 20 122 60 110 90 Z",
        across({0xe2e4f0, 0x9ca2bc, 0x5c607c}));
    setShape(
        c,
        "M -60 -40 C -40 -60 -20 -50 -24 -24 M 62 -60 C 76 -40 66 -20 52 -24 M -80 40 C -70 24 -50 24 -48 44")
        .stroke(INK.withAlpha(0.7), LINE);
    drawShape(
        c, "M -20 -130 C 6 -146 34 -130 34 -104 C 34 -40 50 20 60 100 L -44 100 C -30 20 -22 -50 -20 -130 Z",
        down({0xffffff, 0xa8e4ff, 0x58b4f0}), LINE);
    setShape(c, "M 4 -110 C 4 -40 -2 30 -10 90 M 18 -60 C 20 0 26 50 32 90").stroke(0xffffff, 9);
    // The basin comes after the rock and the water because it hides their lower ends at y = 90 and
    // y = 100. The white ripples follow last, on the surface of the water.
    drawHalves(c, "M 0 90 L 184 90 C 180 150 150 186 104 190 L 0 190", ROUND_STONE);
    c.oval({-188, 54, 376, 76}).fill(ROUND_STONE).stroke(INK, EDGE);
    c.oval({-160, 66, 320, 50}).fill(down({0x2c84d0, 0x7cd8ff})).stroke(INK, LINE);
    setMirroredShape(c, "M 0 86 C 24 74 50 76 64 88 M 90 96 L 128 92").stroke(0xffffff, 9);
}

// Draws a ship with three sails of red cloth on bamboo.
void drawJunk(Canvas& c) {
    // The two smaller sails are painted first, so the large one stands in front of them. The hull
    // comes after all three and covers the feet of the masts at y = 96.
    for (const auto& [x, size] : {std::pair{-112.0, 0.72}, {114.0, 0.66}, {8.0, 1.0}})
        drawAt(c, {x, 96}, {size}, [&] {
            setStraightLine(c, {0, 0}, {0, -284}).stroke(INK, 24).stroke(0xa06838, 10);
            const char* sail = "M -78 -40 C -84 -120 -70 -200 -36 -256 L 44 -268 C 78 -200 88 -110 84 -40 Z";
            setShape(c, sail).fill(across({0xff8a60, 0xe84028, 0xa82018})).saveAndClip();
            for (const double y : {-90, -140, -190, -236})
                setStraightLine(c, {-100, y}, {100, y - 8}).stroke(INK, 8);
            c.restore();
            // The scale would make the line of a small sail thinner. Dividing by it cancels this:
            // at 0.72 the line is 12.5 wide before scaling and 9 afterwards, like that of the
            // large sail.
            setShape(c, sail).stroke(INK, EDGE / size);
        });
    drawShape(c,
              "M -188 48 L -140 80 L 130 80 L 190 28 C 186 100 150 160 110 168 L -110 168 C -156 150 -182 "
              "100 -188 48 Z",
              WOOD);
    setShape(c, "M -164 104 L 168 104").stroke(0xffcb48, 14);
}

// Draws a tree with a round crown in these colours, such as a peach tree in blossom.
template <unsigned DARK, unsigned MIDDLE, unsigned LIGHT>
void drawColourfulTree(Canvas& c) {
    drawShape(
        c,
        "M -44 188 C -16 160 -14 120 -26 80 L -90 10 L -60 -8 L -6 50 L 10 -20 L 40 -20 L 36 56 L 84 0 L 110 "
        "18 L 44 92 C 32 130 36 166 60 188 Z",
        across({0xb07854, 0x7c4c40, 0x4c2c30}));
    const std::pair<Point, double> boughs[] = {
        {{-108, -14}, 74}, {{110, -18}, 72}, {{-56, -104}, 78}, {{60, -106}, 76}, {{0, -44}, 80}};
    // The dark lines of all boughs come before their fills. The fills in the next loop cover the
    // inner half of each line and the parts inside other boughs, so a rim of 7 remains around the
    // crown as a whole.
    for (const auto& [middle, radius] : boughs)
        c.circle(middle, radius).stroke(Colour(DARK).darker(0.6), 14);
    for (const auto& [middle, radius] : boughs) {
        c.circle(middle, radius).fill(DARK).saveAndClip();
        // The lighter circles move up and to the left, which leaves a dark crescent at the lower
        // right of the bough. The clip stops them at its edge.
        c.circle({middle.x - 8, middle.y - 14}, radius).fill(MIDDLE);
        c.circle({middle.x - 22, middle.y - 36}, radius * 0.84).fill(LIGHT);
        // The blossoms form a spiral: each is 2.4 radians further round and about 10 further out
        // than the last. The farthest is 60 from the middle, which fits into the smallest bough of
        // radius 72. Blossoms 0, 3 and 6 are dark, the others light.
        for (int i = 0; i < 7; ++i)
            c.circle({middle.x + std::cos(i * 2.4) * i * 10, middle.y + std::sin(i * 2.4) * i * 9}, 9)
                .fill(i % 3 ? Colour(LIGHT).lighter(0.7) : Colour(DARK));
        c.restore();
    }
}

// Draws the tent of a general, with his flag on top.
void drawTent(Canvas& c) {
    setStraightLine(c, {0, -120}, {0, -184}).stroke(INK, 24).stroke(0xffcb48, 9);
    drawShape(c, "M 6 -184 L 100 -160 L 6 -128 Z", LACQUER, LINE);
    const char* cloth = "M 0 -136 C 36 -60 104 30 188 150 C 150 176 60 188 0 188";
    // The clip cuts the red bands off at the edges of the cloth, past which they run. The entrance
    // is painted after restore(), on top of the cloth and its outline.
    setMirroredShape(c, cloth).fill(across({0xfffaea, 0xf4dcae, 0xb88c60})).saveAndClip();
    setMirroredShape(c, "M 0 -84 C 20 -76 40 -76 60 -90").stroke(INK, 46).stroke(0xe03c28, 32);
    setMirroredShape(c, "M 0 178 C 70 176 150 160 200 134").stroke(INK, 50).stroke(0xe03c28, 36);
    setMirroredShape(c, "M 24 -60 C 60 20 90 90 126 170").stroke(INK.withAlpha(0.4), LINE);
    c.restore();
    setMirroredShape(c, cloth).stroke(INK, EDGE);
    drawHalves(c, "M 0 -20 C 16 40 36 110 62 186 L 0 188", down({0x5c2418, 0xf0a040}));
    drawHalves(c, "M 0 -34 C 30 30 70 90 104 182 L 62 186 C 50 110 20 50 0 -10", PAPER, LINE);
}

// Draws a mirror of bronze.
void drawMirror(Canvas& c) {
    // The handle and its tassel point to the lower right after the turn of -45 degrees. They come
    // before the disc, which hides the upper end of the handle.
    drawAt(c, {-34, -34}, {.degrees = -45}, [&] {
        drawHalves(c, "M 0 120 L 20 120 L 26 214 C 26 236 12 238 0 238", ROUND_LACQUER);
        drawTassel(c, {0, 226}, 0.5);
        c.circle({0, 0}, 146).fill(down({0xfff2b0, 0xe0a030, 0x8c5410})).stroke(INK, EDGE);
        for (int i = 0; i < 12; ++i)
            c.circle({std::cos(i * FULL_CIRCLE / 12) * 126, std::sin(i * FULL_CIRCLE / 12) * 126}, 9)
                .fill(0x8c5410);
    });
    // The glass has the same middle as the frame but is painted outside its turn. Otherwise the
    // bright spot at the upper left would turn with the frame.
    c.circle({-34, -34}, 104)
        .fill(Paint::radialGradient({-70, -80}, 190, {0xffffff, 0xc8f0ff, 0x58a8e0, 0x245c9c}))
        .stroke(INK, LINE);
    setShape(c, "M -106 -24 C -106 -70 -76 -102 -30 -106").stroke(0xffffff, 17);
}

// Draws the two halves of a jade ring that belong together.
void drawBrokenRing(Canvas& c) {
    for (const double side : {-1, 1})
        drawAt(c, {side * 20, side * 12}, {.degrees = side > 0 ? 200.0 : 20.0}, [&] {
            drawShape(
                c,
                "M -14 -164 C -108 -160 -166 -84 -164 0 C -162 90 -100 160 -14 164 L 4 128 L -18 104 L -4 62 "
                "C -44 58 -66 32 -66 0 C -66 -32 -44 -58 -4 -62 L -22 -100 L 2 -130 Z",
                side > 0 ? down({GREEN[2], GREEN[1], GREEN[0]}) : JADE);
            setShape(c, "M -48 -128 C -100 -108 -130 -60 -130 0 C -130 50 -108 92 -74 116")
                .stroke(0xeafff4, 12);
            for (const double y : {-70, 0, 70})
                c.circle({-104 + std::abs(y) * 0.24, y}, 13).fill(0x187860);
        });
}

// The hammer stands upright here, so that drawTiltedHammer can turn it around (0, 0). The head
// covers the upper end of the handle.
void drawHammer(Canvas& c) {
    c.box({-24, -110, 48, 296}, 14).fill(across({0xd89050, 0xf8c080, 0xa05c28})).stroke(INK, EDGE);
    drawHalves(c, "M 0 -186 L 90 -186 L 110 -166 L 110 -90 L 90 -70 L 0 -70", IRON);
    c.box({-30, -186, 60, 116}).fill(GOLDEN).stroke(INK, LINE);
    setShape(c, "M -84 -162 L -50 -162 M 50 -162 L 80 -162").stroke(0xffffff, 11);
}

void drawTiltedHammer(Canvas& c) {
    drawAt(c, {0, 0}, {1, 1, -42}, drawHammer);
}

void drawTongs(Canvas& c) {
    for (const double side : {-1, 1})
        drawAt(c, {0, 0}, {side}, [&] {
            setShape(c, "M 9 -172 C 84 -156 80 -90 0 -56 C -50 -30 -40 70 -54 172").stroke(INK, 52);
            // This stroke uses the curve that the line before has set, and leaves 8.5 of ink on
            // both sides. The two arms cross at (0, -56), where the rivet is painted after both.
            c.stroke(gradientBetween(-180, 180, {0xf4f8ff, 0xb0bcd4, 0xdce6f4, 0x909cb8}), 35);
        });
    c.circle({0, -56}, 23).fill(GOLDEN).stroke(INK, EDGE);
}

// Draws the tools of a smith.
void drawHammerAndTongs(Canvas& c) {
    // The tongs lean 42 degrees one way and the hammer 42 the other, so they cross. The hammer is
    // painted second and lies on top.
    drawAt(c, {0, 0}, {1, 1, 42}, drawTongs);
    drawTiltedHammer(c);
}

// Draws the mushroom that gives a long life.
void drawLingzhi(Canvas& c) {
    // The cap begins at its foot, (0, 0), where it sits on the stem. drawAt below can therefore
    // place a cap of any size by the end of the branch that carries it.
    const char* cap =
        "M 0 0 C -50 34 -168 26 -176 -42 C -180 -122 -84 -168 6 -166 C 100 -166 186 -118 176 -40 C "
        "168 28 50 34 0 0 Z";
    // Stem and branch are one curve, so the ink of both lies below their colour and no dark line
    // separates them. Their upper ends are hidden by the caps, which are painted later.
    setShape(c, "M 20 -20 C 40 60 -30 90 -6 176 M -14 120 C -40 100 -90 100 -104 70").stroke(INK, 56);
    c.stroke(across({0x6c2418, 0xc8683c, 0x7c2c1c}), 37);
    for (const auto& [foot, size] : {std::pair{Point{-104, 74}, 0.46}, {{18, -14}, 0.98}})
        drawAt(c, foot, {size}, [&, size = size] {
            // The fill covers the inner half of the line, so twice EDGE is needed to show EDGE
            // outside. Dividing by the size keeps this equal for both caps: at 0.46 the line is
            // about 39 wide, and 18 after scaling, of which 9 stay visible.
            setShape(c, cap).stroke(INK, 2 * EDGE / size).fill(0xfff0b0);
            // The rings are the same cap made smaller, from the largest to the smallest. They
            // shrink towards a point near the foot, so the bands are wide at the top of the cap
            // and narrow at the bottom.
            for (const auto& [ring, colour] :
                 {std::pair{0.9, 0xf0a040}, {0.78, 0xd0542c}, {0.6, 0xa03020}, {0.36, 0x6c1c1c}})
                drawAt(c, {0, -10}, {ring}, [&, colour = colour] { setShape(c, cap).fill(colour); });
            setShape(c, "M -116 -74 C -96 -112 -56 -126 -20 -128").stroke(0xffe8d0, 13);
        });
}

}  // namespace

// Returns the table that connects a name, which is a word or an emoji, with the function that
// paints it. The table is built during the first call, and later calls return the same object, so
// the reference stays valid while the program runs. Drawings that serve as parts of others, such
// as drawHammer, have no entry. A new drawing around (0, 0) needs inMiddle here, or its middle
// lands in the corner of the canvas.
const EmojiDrawings& cityDrawings() {
    static const EmojiDrawings DRAWINGS{
        {"sundial", inMiddle<drawSundial>},
        {"fortune-sticks", inMiddle<drawLots>},
        {"market-stall", inMiddle<drawStall>},
        {"firecrackers", inMiddle<drawFirecrackers>},
        {"painted-landscape", inMiddle<drawPaintedRoad>},
        {"🎁", inMiddle<drawPresent>},
        {"moon-token", inMiddle<drawToken>},
        {"bamboo-tally", inMiddle<drawTally>},
        {"✉", inMiddle<drawLetter<0xffeec4, 0xe84030>>},
        {"red-letter", inMiddle<drawLetter<0xe83c2c, 0xffd050>>},
        {"red-letter", inMiddle<drawLetter<0xe83c2c, 0xffd050>>},
        {"open-letter", inMiddle<drawOpenLetter>},
        {"💌", inMiddle<drawLoveLetter>},
        {"🧭", inMiddle<drawSouthPointer>},
        {"gong", inMiddle<drawGong>},
        {"ox-horn", inMiddle<drawOxHorn>},
        {"ox-horn", inMiddle<drawOxHorn>},
        {"⚙", inMiddle<drawCogwheel>},
        {"⚔", inMiddle<drawCrossedSwords>},
        {"🗡", inMiddle<drawSword<1>>},
        {"battle-report", inMiddle<drawBattleReport>},
        {"bell", inMiddle<drawBell>},
        {"jade-medal", inMiddle<drawJadeMedal>},
        {"golden-medal", inMiddle<drawGoldenMedal>},
        {"bronze-tripod", inMiddle<drawCauldron>},
        {"scholars-hat", inMiddle<drawScholarsHat>},
        {"almanac", inMiddle<drawAlmanac>},
        {"👑", inMiddle<drawPhoenixCrown>},
        {"string-of-coins", inMiddle<drawStringOfCoins>},
        {"hermits-hut", inMiddle<drawHermitsHut>},
        {"pigeon", inMiddle<drawPigeon>},
        {"conch", inMiddle<drawConch>},
        {"brush", inMiddle<drawBrush>},
        {"trumpet", inMiddle<drawTrumpet<false>>},
        {"silent-trumpet", inMiddle<drawTrumpet<true>>},
        {"glowing-pearl", inMiddle<drawGlowingPearl>},
        {"🔒", inMiddle<drawLock>},
        {"stone-official", inMiddle<drawStoneOfficial>},
        {"rock-spring", inMiddle<drawSpring>},
        {"sailing-ship", inMiddle<drawJunk>},
        {"bronze-mirror", inMiddle<drawMirror>},
        {"broken-ring", inMiddle<drawBrokenRing>},
        {"⛺", inMiddle<drawTent>},
        {"golden-poplar", inMiddle<drawColourfulTree<0xc87818, 0xf0b030, 0xffe070>>},
        {"🔨", inMiddle<drawTiltedHammer>},
        {"hammer-and-tongs", inMiddle<drawHammerAndTongs>},
        {"tongs", inMiddle<drawTongs>},
        {"🍄", inMiddle<drawLingzhi>},
        {"moneytree", drawSmallMoneyTree},
        {"peachtree", inMiddle<drawColourfulTree<0xd8609c, 0xf890bc, 0xffc0d8>>},
    };
    return DRAWINGS;
}

}  // namespace painter
