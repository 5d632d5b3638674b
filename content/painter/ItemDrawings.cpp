// The things in the player's bag, in shops, among rewards and on spell cards. The weapons look as in the hands
// of the heroes.
#include "content/painter/EmojiDrawings.h"
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Weapons.h"

namespace painter {

namespace {

// Builds small pictures out of layered shapes, each painted with gradients and dark ink outlines,
// and hands them out through one table that links an emoji or a name to a plain function. The
// table's entries, but for one, pass through `centred`, which moves the origin to the middle of
// the canvas, so the drawings below count from there with y growing downwards. Later shapes cover
// earlier ones, so the order of the calls decides what lies in front. EDGE is the ink width around
// main shapes and LINE that of finer details, both measured before a drawing is scaled.
constexpr double EDGE = 13, LINE = 8;
// The colours run from highlight to shadow as stops of a gradient, mostly with a lighter last stop
// like a reflection. Some drawings also pick a single stop by its index, such as SILVER[2] or
// BRIGHT_GOLD[1], so the order matters. These vectors are filled at start-up, so a drawing must
// not run from the initialiser of a global in another file.
const std::vector<Colour> COPPER{0xffd0a0, 0xd07c40, 0x8a4420, 0xe09858},
    SILVER{0xffffff, 0xc4d0e0, 0x74839c, 0xdce6f4}, BRIGHT_GOLD{0xfff6b8, 0xffc83c, 0xb06c14, 0xffdc70};
const Shades SOUL{0xd4fff4, 0x40d4dc, 0x14689c}, CELADON{0xe8fff0, 0x8cd0b4, 0x3c8474},
    TIMBER{0xf0b870, 0xb87434, 0x6c3c18}, BAMBOO{0xffe4a8, 0xe0a860, 0xa8682c},
    SILK{0xff8060, 0xd82c1c, 0x8c1410};

// The following functions draw around the middle of the canvas.
template <EmojiDrawing DRAW>
void centred(Canvas& c) {
    // The drawing is a template argument, so each one yields its own function without captures,
    // which fits the plain pointer in the table. The scale leaves a margin: x = 186 lands at 200 +
    // 186 * 0.95 = 376.7, and about 210 to each side of the middle still fits on 400 pixels.
    drawAt(c, {200, 200}, {0.95}, [&] { DRAW(c); });
}

Paint fromLeft(const Shades& colours) {
    return across({colours.light, colours.middle, colours.dark});
}

Paint fromAbove(const Shades& colours) {
    return down({colours.light, colours.middle, colours.dark});
}

// Returns a paint for something round. The light falls on `light`.
Paint roundPaint(Point light, double radius, const Shades& colours) {
    // The gradient starts at the highlight, not at the middle of the shape, so `radius` has to
    // reach from `light` to the far edge. The darkened middle is an extra step that makes the
    // shadow begin before the last colour.
    return Paint::radialGradient(light, radius,
                                 {colours.light, colours.middle, colours.middle.darker(0.3), colours.dark});
}

void drawBead(Canvas& c, Point at, double radius, const char* colour) {
    // The highlight lies half a radius from the middle, as 0.3 and 0.4 give 0.5. The far edge is
    // thus 1.5 radii away from it, and the gradient of 1.7 radii ends just outside the bead.
    c.circle(at, radius)
        .fill(roundPaint({at.x - radius * 0.3, at.y - radius * 0.4}, radius * 1.7, shadesOf(colour)))
        .stroke(INK, LINE);
    // This gloss reaches about 0.46 + 0.26 = 0.72 of the radius from the middle, so it stays
    // inside the outline at any size.
    c.circle({at.x - radius * 0.3, at.y - radius * 0.35}, radius * 0.26).fill(0xffffff);
}

void drawSparkle(Canvas& c, Point at, double size) {
    // Stroking before filling lets the fill hide the inner half of the ink. The thin rays keep
    // their full width that way: at size 30 the inner corners are only 8.4 from the middle, and
    // ink on top would take 4 of that.
    c.star(at, size, size * 0.28, 4).stroke(INK, LINE).fill(0xffffff);
}

void drawSign(Canvas& c, const char* sign, Point middle, double size, const Paint& paint,
              double outline = 0) {
    c.drawText(sign, middle, {size, paint, INK, outline, "Noto Serif CJK SC"});
}

// Draws a weapon of the heroes. `middle` is its middle, seen from the hand. Its handle ends at `end`.
void drawWeapon(Canvas& c, const char* name, double size, Point middle, double end) {
    // The outer step scales and tilts, the inner one then moves `middle` to the origin. In this
    // order `middle` counts in the weapon's own units and the weapon turns around it, so that for
    // the sabre the point (6, -38) ends up in the middle of the picture.
    drawAt(c, {0, 0}, {size, size, 42}, [&] {
        drawAt(c, {-middle.x, -middle.y}, {}, [&] {
            // Cuts off the handle below `end`. The box starts at -220, so its height of 220 + end
            // puts the lower side exactly at `end`: for the sabre 256 high, down to 36.
            c.box({-90, -220, 180, 220 + end}).saveAndClip();
            drawHeldThing(c, name);
            // The clip has to go before the knob is drawn, because the lower half of the knob lies
            // beyond the cut.
            c.restore();
            // The thin line grows with the weapon: 3.4 becomes 10.2 at size 3 and about 8 at size
            // 2.35.
            c.circle({0, end}, 9).fill(goldPaint(end - 9, end + 9)).stroke(INK, 3.4);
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
    // A negative end cuts the shaft above the hand, which is the origin of the held thing. The
    // visible part then runs from -220 to -10.
    drawWeapon(c, "halberd", 2.35, {16, -100}, -10);
}

void drawShield(Canvas& c) {
    // The shield needs no shortened handle, so it skips `drawWeapon` with its tilt, its clip and
    // its knob.
    drawAt(c, {0, -8}, {2.7}, [&] { drawHeldThing(c, "tower-shield"); });
}

// Draws two wings, which a golden clasp holds together.
template <unsigned FEATHERS, unsigned TIPS>
void drawWings(Canvas& c) {
    // The colours come as numbers in the template arguments, so that each pair of wings becomes a
    // separate plain function for the table.
    const Colour colour = FEATHERS;
    const auto drawFeathers = [&](double size, const Colour& tips) {
        // Counts down, so that the lowest feather is painted first and each higher one overlaps
        // it. Feather 4 starts at (8, 16) and points down at 142 degrees, feather 0 starts at (60,
        // -104), points up at 34 degrees and is the longest.
        for (int i = 4; i >= 0; --i)
            drawAt(c, {60.0 - i * 13, -104.0 + i * 30}, {.degrees = 34 + i * 27.0}, [&] {
                // With size 1 the lengths go from 136 for feather 0 to 84 for feather 4. The
                // second row passes 0.55 and gets short feathers at the same places and angles.
                const double length = size * (136 - i * 13);
                // Only the path is built under this stretch, and the path outlives it. Filling and
                // stroking happen outside, so the ink keeps an even width although the feather is
                // stretched differently in width and height. The shape is 100 high, hence the
                // division: a length of 84 gives a factor of 0.84.
                drawAt(c, {0, 0}, {1.5, length / 100},
                       [&] { setMirroredShape(c, "M 0 6 C 24 -20 24 -80 0 -100"); });
                c.fill(gradientBetween(-length, 0, {tips, colour, colour.darker(0.35)})).stroke(INK, LINE);
            });
    };
    // A negative horizontal scale mirrors the whole wing, including the angles of its feathers, so
    // one set of numbers serves both sides.
    for (const double side : {-1, 1})
        drawAt(c, {side * 14, 90}, {side * 1.2, 1.2}, [&] {
            // The long feathers come first, the short ones over them, and then the arm of the
            // wing, which hides their roots. The clasp after the loop covers the place where both
            // wings meet.
            drawFeathers(1, TIPS);
            drawFeathers(0.55, colour.lighter(0.5));
            setShape(c, "M -14 20 C 0 -60 20 -126 66 -138 C 92 -130 84 -100 62 -88 C 44 -50 40 0 20 26 Z")
                .fill(gradientBetween(-138, 20, {colour.lighter(0.6), colour}))
                .stroke(INK, 10);
        });
    c.circle({0, 106}, 38).fill(goldPaint(68, 144)).stroke(INK, 10);
    drawBead(c, {0, 106}, 19, "red");
}

void drawButterflyWings(Canvas& c) {
    const auto drawWing = [&](const char* shape, const char* colour) {
        // The light sits between the wings and the gradient reaches 280. The farthest corner at
        // (172, -160) is about 242 away, so the colour gets darker towards the tips without quite
        // reaching the end of the gradient.
        setMirroredShape(c, shape).fill(roundPaint({0, 10}, 280, shadesOf(colour))).stroke(INK, EDGE);
    };
    // The lower wings come first, since the upper ones overlap them. The body at the end covers
    // the seam on the axis and the roots of the feelers.
    drawWing("M 0 20 C 60 10 150 40 150 96 C 150 160 80 180 50 140 C 30 110 10 60 0 50", "purple");
    drawWing("M 0 30 C 0 -60 70 -170 172 -160 C 210 -100 170 20 0 40", "pink");
    for (const double side : {-1, 1}) {
        for (const auto& [x, y, radius] : {std::tuple{134., -108., 22.}, {118., -50., 14.}, {96., 112., 20.}})
            c.circle({side * x, y}, radius).fill(0xfff4b0).stroke(INK, 5);
        setOpenCurve(c, {{0, -40}, {side * 10, -90}, {side * 20, -120}, {side * 44, -124}}).stroke(INK, 9);
    }
    c.box({-15, -46, 30, 150}, 15).fill(goldPaint(-46, 104)).stroke(INK, 10);
}

// Draws a book with a sewn back. Its title has two signs.
void drawBook(Canvas& c, const char* colour, const char* upperSign, const char* lowerSign) {
    drawAt(c, {0, 0}, {.degrees = 9}, [&] {
        const Box cover{-120, -156, 240, 312};
        // The pages are the same box as the cover, shifted by 14 and painted first. Only a strip
        // at the right and at the bottom remains visible, which gives the book its thickness.
        c.box(cover.moved(14, 14), 8).fill(0xfff0cc).stroke(INK, EDGE);
        c.box(cover, 8).fill(fromLeft(shadesOf(colour))).stroke(INK, EDGE);
        // Five stitches at y = -120, -60, 0, 60 and 120 run from the seam at x = 84 almost to the
        // edge of the cover at 120. The back is on the right, as in traditional Chinese books.
        for (int i = 0; i < 5; ++i)
            setStraightLine(c, {84, -120.0 + i * 60}, {116, -120.0 + i * 60}).stroke(0xfff4dc, 7);
        setStraightLine(c, {84, -150}, {84, 150}).stroke(0xfff4dc, 7);
        c.box({-92, -124, 92, 196}, 4).fill(0xfff4dc).stroke(INK, LINE);
        // Both signs share the middle of the label, which spans x from -92 to 0. A longer title
        // would need a taller label, as these two at size 76 nearly fill its height of 196.
        drawSign(c, upperSign, {-46, -72}, 76, 0xb02418);
        drawSign(c, lowerSign, {-46, 16}, 76, 0xb02418);
    });
}

void drawCareerBook(Canvas& c) {
    drawBook(c, "purple", "转", "职");
}

void drawSkillBook(Canvas& c) {
    drawBook(c, "green", "武", "艺");
}

void drawOpenBook(Canvas& c) {
    // The cover is a little larger than the pages that follow, so it shows as a blue border around
    // them.
    setMirroredShape(c, "M 0 -96 C 60 -140 130 -134 186 -112 L 186 130 C 130 112 60 110 0 150")
        .fill(fromAbove(shadesOf("blue")))
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 0 -106 C 50 -150 120 -148 166 -126 L 166 104 C 120 86 50 84 0 128")
        .fill(down({0xfffaf0, 0xf4dca8}))
        .stroke(INK, EDGE);
    for (const double side : {-1, 1})
        for (int i = 0; i < 3; ++i) {
            // The columns stand at 42, 82 and 122 from the fold. Their tops rise by 12 each,
            // because the edge of the page also climbs on its way outwards.
            const double x = side * (42 + i * 40), top = -88 - i * 12;
            // Columns are read from right to left, so the outermost one on the left is the last.
            // It stops at 0 instead of -112 + 148 = 36, like the end of a text.
            setStraightLine(c, {x, top}, {x, i == 2 && side < 0 ? 0 : top + 148}).stroke(0x5c3418, 14);
        }
    setStraightLine(c, {0, -104}, {0, 126}).stroke(INK, LINE);
}

// Draws a pile of books with a scroll on top.
void drawBooks(Canvas& c) {
    const char* colours[] = {"green", "red", "blue"};
    for (int i = 0; i < 3; ++i) {
        // The books lie at y = 86, 2 and -82, exactly one height of 84 apart, so they touch. The
        // remainder moves the middle one 24 to the right and keeps the pile from looking like a
        // block.
        const Box book{-180.0 + i % 2 * 24, 86.0 - i * 84, 336, 84};
        c.box(book, 10).fill(fromAbove(shadesOf(colours[i]))).stroke(INK, EDGE);
        // The pages end at 84 + 258 = 342 from the left of the book, 6 past its side at 336, so
        // they break through the ink there and the book looks open at that end.
        c.box({book.x + 84, book.y + 22, 258, 40}).fill(down({0xfffaf0, 0xecd09c})).stroke(INK, LINE);
        for (const double x : {26., 56.})
            setStraightLine(c, {book.x + x, book.y + 14}, {book.x + x, book.y + 70}).stroke(0xfff4dc, 9);
    }
    // The scroll ends at -88 and the top book begins at -82. With half an outline of 6.5 on each
    // side the two just meet, so moving the pile means moving the scroll as well.
    c.box({-136, -154, 264, 66}, 26).fill(fromAbove(BAMBOO)).stroke(INK, EDGE);
    c.box({-34, -160, 60, 78}, 6).fill(fromAbove(SILK)).stroke(INK, 10);
}

// Draws silk that is tied to a bow.
void drawBow(Canvas& c, Point at, const Shades& silk) {
    drawAt(c, at, {}, [&] {
        // The tails are painted before the loops and the knot last, as each layer hides the ends
        // of the one before it.
        setMirroredShape(c, "M 0 0 L 60 70 L 76 34 L 110 40 C 90 10 50 -10 0 -10 Z")
            .fill(silk.dark)
            .stroke(INK, 10);
        setMirroredShape(c, "M 0 4 C 20 -50 90 -90 124 -58 C 146 -20 90 26 0 14 Z")
            .fill(fromAbove(silk))
            .stroke(INK, EDGE);
        c.circle({0, 0}, 26).fill(down({silk.light, silk.middle})).stroke(INK, EDGE);
    });
}

// Draws ancient books in a bag of silk.
void drawBookPack(Canvas& c, const char* colour, const char* book, std::initializer_list<double> angles) {
    const Shades silk = shadesOf(colour);
    // The angles are also the order of painting: with -26, 26 and 0 the upright book comes last
    // and lies in front. An angle of 26 moves a book 41.6 sideways and 13 down, which spreads them
    // like a fan. The bag follows and hides their lower ends.
    for (const double angle : angles)
        c.drawEmoji(book, {angle * 1.6, -74 + std::abs(angle) * 0.5}, 220, {.angle = 90 + angle});
    setMirroredShape(c, "M 0 178 L 110 178 C 176 160 190 70 140 20 C 100 -10 50 0 0 -6")
        .fill(roundPaint({-50, 40}, 240, silk))
        .stroke(INK, EDGE);
    drawBow(c, {0, 34}, silk);
}

void drawSmallBookPack(Canvas& c) {
    drawBookPack(c, "orange", "green-book", {0});
}

void drawLargeBookPack(Canvas& c) {
    drawBookPack(c, "red", "blue-book", {-26, 26, 0});
}

void drawRoller(Canvas& c, double y) {
    // The knobs reach from 130 to 170 on each side. The bar is painted over them and ends at 146,
    // so only their outer parts stay visible.
    for (const double side : {-1, 1})
        c.circle({side * 150, y}, 20).fill(goldPaint(y - 20, y + 20)).stroke(INK, 10);
    c.box({-146, y - 26, 292, 52}, 22).fill(fromAbove(BAMBOO)).stroke(INK, EDGE);
}

// Draws a scroll between two rollers.
template <EmojiDrawing CONTENT>
void drawScroll(Canvas& c) {
    drawAt(c, {0, 0}, {.degrees = 8}, [&] {
        // The rollers cover the paper from 126 outwards at the top and at the bottom. CONTENT
        // therefore has x from -118 to 118 and y from -126 to 126 to itself, and whatever goes
        // beyond that height disappears under them.
        c.box({-118, -150, 236, 300}).fill(across({0xfff4d0, 0xffe0a4, 0xe8b870})).stroke(INK, EDGE);
        CONTENT(c);
        drawRoller(c, -152);
        drawRoller(c, 152);
    });
}

// Draws columns of writing, and a red seal at their end.
void drawWriting(Canvas& c) {
    // The first entry fixes the type of the whole list, so its numbers need their decimal points.
    // The columns are listed as they are read, from right to left, and two entries with the same x
    // form one column with a gap.
    for (const auto& [x, from, to] : {std::tuple{74., -98., -20.},
                                      {74., 14., 98.},
                                      {26., -98., 30.},
                                      {26., 64., 98.},
                                      {-22., -98., -54.},
                                      {-22., -20., 98.},
                                      {-72., -98., 20.}})
        setStraightLine(c, {x, from}, {x, to}).stroke(0x5c3418, 19);
    // The last column ends at y = 20, which leaves room for the seal from 54 to 102 beneath it.
    c.box({-96, 54, 48, 48}, 8).fill(0xd8301c);
}

void drawFingers(Canvas& c) {
    c.drawEmoji("✌️", {0, 0}, 236, {.rimColour = INK, .rimWidth = 8});
}

// Draws the way past mountains to a red cross.
void drawMap(Canvas& c) {
    for (const Point foot : {Point{-62, -30}, {58, 104}})
        drawAt(c, foot, {}, [&] {
            setShape(c, "M -46 0 L -8 -66 L 12 -34 L 24 -50 L 50 0 Z").fill(0x5c9a68).stroke(INK, LINE);
        });
    // The dots climb from the lower left to (10, 6) and lead towards the cross, whose middle is
    // (50, -66).
    for (const Point at : {Point{-74, 96}, {-58, 56}, {-26, 28}, {10, 6}})
        c.circle(at, 11).fill(0x6a3010);
    // A line has no inside to fill, so its outline comes from two strokes: ink of 38 under red of
    // 24 leaves 7 of ink on each side. Other lines and borders below use the same method.
    for (const double side : {-1, 1})
        setStraightLine(c, {50 - side * 34, -100}, {50 + side * 34, -32})
            .stroke(INK, 38)
            .stroke(0xe82c1c, 24);
}

// Draws what a fire left of a scroll.
void drawTornScroll(Canvas& c) {
    const char* paper =
        "M -118 -150 L 118 -150 L 118 70 L 84 36 L 64 116 L 26 84 L -6 176 L -44 110 L -70 140 L -86 96 L "
        "-118 "
        "112 Z";
    drawAt(c, {0, 10}, {.degrees = -8}, [&] {
        // The clip keeps the writing and the burns inside the ragged paper, so the lower columns
        // break off at the torn edge.
        setShape(c, paper).fill(across({0xe8d4a8, 0xd8b880, 0xb08850})).saveAndClip();
        drawWriting(c);
        // Both strokes follow the edge of the paper, and the clip removes their outer halves. What
        // remains is a brown glow 30 deep and a charred rim 11 deep.
        setShape(c, paper).stroke(Colour(0x6a2c10, 0.55), 60).stroke(0x3a1408, 22);
        c.restore();
        // The outline is drawn after the clip has gone, as otherwise half of it would be cut away.
        // Clipping uses up the path, so the shape has to be set again.
        setShape(c, paper).stroke(INK, EDGE);
        drawRoller(c, -152);
    });
}

void drawMeat(Canvas& c, Point at, double size, double degrees) {
    drawAt(c, at, {size, size, degrees}, [&] {
        // Draws the bone twice, first 12 larger in ink, then at its true size in cream. Outlining
        // the bar and the four knobs one by one would leave lines where they overlap, while this
        // gives one outline around them together.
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
    setMirroredShape(c, "M 0 166 L 66 166 L 72 142 C 130 120 164 70 168 4 L 0 4")
        .fill(fromLeft(colours))
        .stroke(INK, EDGE);
    // The rim hides the upper edge of the bowl at y = 4 and the lower part of whatever was drawn
    // before the bowl.
    c.box({-180, -10, 360, 36}, 16).fill(goldPaint(-10, 26)).stroke(INK, EDGE);
}

// Draws rice and meat for soldiers. A better meal has more meat.
template <int GRADE>
void drawRation(Canvas& c) {
    // GRADE must be 1, 2 or 3, as it also picks the colour of the bowl from an array of three.
    // Rice and meat come before the bowl, whose rim then covers their lower ends.
    setMirroredShape(c, "M 0 -104 C 60 -110 150 -70 152 8 L 0 8")
        .fill(down({0xffffff, 0xf0e4d0}))
        .stroke(INK, EDGE);
    for (const Point at : {Point{-90, -34}, {-46, -70}, {6, -40}, {56, -66}, {96, -26}, {-30, -18}})
        setStraightLine(c, at, {at.x + 16, at.y - 8}).stroke(0xd0bc9c, 9);
    if (GRADE == 3)
        drawMeat(c, {-62, -76}, 0.74, -130);
    // Grade 1 gets one piece at half size, grade 2 one at 0.8, and grade 3 moves this piece to the
    // right to make room for the other at the left.
    drawMeat(c, {GRADE == 3 ? 56. : 0., -80}, GRADE == 1 ? 0.5 : 0.8, -40);
    drawBowl(c, shadesOf(std::array{"brown", "red", "blue"}[GRADE - 1]));
}

// Draws a wooden bowl of food for fish.
void drawFishFood(Canvas& c) {
    drawBowl(c, TIMBER);
    // The start value is a constant, so nothing here makes the food lie differently from one
    // drawing to the next.
    Dice dice(4);
    for (int i = 0; i < 26; ++i) {
        // x has to be drawn first, because the range of y depends on it. In the middle y starts at
        // -60, at x = 134 only at -60 + 53.6 = -6.4, which gives the heap its rounded top.
        const double x = dice.between(-134, 134), y = dice.between(-60 + std::abs(x) * 0.4, 2);
        // Every third ball is green, starting with the first: 9 of the 26.
        c.circle({x, y}, 22).fill(i % 3 ? 0xc88c44 : 0x8cb84c).stroke(INK, 7);
    }
    setShape(
        c,
        "M -120 100 C -70 40 30 40 70 92 L 124 56 L 116 104 L 124 150 L 70 112 C 30 160 -70 160 -120 100 Z")
        .fill(down({0xffc060, 0xf07020, 0xffe8c0}))
        .stroke(INK, EDGE);
    c.circle({-70, 92}, 12).fill(INK);
}

// Draws a jar of wine, which is closed with red cloth.
void drawJar(Canvas& c, const Shades& clay) {
    setMirroredShape(c, "M 0 172 L 76 172 C 160 124 180 20 132 -40 C 110 -66 80 -76 60 -80 L 0 -80")
        .fill(roundPaint({-50, -10}, 240, clay))
        .stroke(INK, EDGE);
    // The cloth reaches down over the upper edge of the jar at -80, and the golden band then ties
    // it at the neck.
    setMirroredShape(c, "M 0 -62 L 96 -50 C 104 -84 90 -98 78 -108 C 84 -150 50 -176 0 -176")
        .fill(roundPaint({-30, -140}, 150, SILK))
        .stroke(INK, EDGE);
    c.box({-82, -114, 164, 24}, 12).fill(goldPaint(-114, -90)).stroke(INK, 10);
    // The inner radius 73 is about 104 * cos(45 degrees), so the inner corners of the star lie
    // almost on the straight lines between its points. It becomes a square label that stands on
    // one corner.
    c.star({0, 44}, 104, 73, 4).fill(down({0xe83c28, 0xb01c14})).stroke(INK, 10);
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
        setMirroredShape(
            c, "M 0 -180 L 46 -184 C 30 -150 26 -110 32 -80 C 44 -40 112 0 112 84 C 112 146 66 176 0 176")
            .fill(roundPaint({-40, 30}, 220, CELADON))
            .stroke(INK, EDGE);
        c.box({-42, -88, 84, 26}, 12).fill(fromAbove(SILK)).stroke(INK, 10);
        drawSign(c, "酒", {0, 80}, 104, 0x1c5c58);
    });
    // The cup is drawn at 0.42 of its size, so its ink is 28 wide in order to end up at 11.8,
    // close to the outline of the bottle.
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
    // The legs are painted before the handle, the posts and the body. The body comes late because
    // it hides the upper ends of the legs and both ends of the handle.
    for (const char* leg : {"M -70 60 L -116 184 L -84 188 L -16 80 Z",
                            "M 70 60 L 116 184 L 84 188 L 16 80 Z", "M -26 70 L -14 188 L 14 188 L 26 70 Z"})
        setShape(c, leg).fill(bronze).stroke(INK, EDGE);
    setOpenCurve(c, {{80, -50}, {160, -60}, {150, 40}, {70, 40}}).stroke(INK, 40).stroke(0x5ca484, 16);
    for (const double side : {-1, 1}) {
        c.box({side * 40 - 9, -150, 18, 70}).fill(bronze).stroke(INK, 10);
        c.circle({side * 40, -158}, 22).fill(goldPaint(-180, -136)).stroke(INK, 10);
    }
    setShape(
        c,
        "M -188 -128 C -150 -104 -120 -98 -90 -98 L 90 -98 C 126 -100 150 -112 172 -146 C 172 -96 140 -66 "
        "100 -56 L 96 30 C 90 80 50 104 0 104 C -50 104 -90 80 -96 30 L -100 -50 C -140 -58 -176 -86 -188 "
        "-128 Z")
        .fill(bronze)
        .stroke(INK, EDGE);
    c.box({-100, -34, 200, 48}, 8).fill(goldPaint(-34, 14)).stroke(INK, LINE);
    for (const double x : {-66., -22., 22., 66.})
        c.box({x - 11, -21, 22, 22}, 3).stroke(0x6a4410, 7);
}

void drawTea(Canvas& c) {
    for (const char* steam : {"M -44 -70 C -80 -110 -10 -130 -40 -180", "M 30 -70 C 0 -110 70 -130 40 -180"})
        setShape(c, steam).stroke(Colour(0xffffff, 0.9), 20);
    // Saucer, cup, rim and tea follow each other from back to front. The oval of the tea is
    // smaller than that of the rim and lies inside it, which leaves a pale ring as the wall of the
    // cup.
    c.oval({-170, 110, 340, 70}).fill(fromAbove(CELADON)).stroke(INK, EDGE);
    setMirroredShape(c, "M 0 150 L 56 150 C 130 120 152 50 152 -30 L 0 -30")
        .fill(fromLeft(CELADON))
        .stroke(INK, EDGE);
    c.oval({-152, -66, 304, 80}).fill(0xf0fff8).stroke(INK, EDGE);
    c.oval({-120, -48, 240, 54}).fill(down({0x6c8c20, 0xb8d050})).stroke(INK, LINE);
    setMirroredShape(c, "M 0 66 C 16 40 50 44 52 70 C 54 88 34 92 30 78 M 52 70 C 76 56 100 60 112 48")
        .stroke(0x1c5c58, 11);
}

void drawDumplings(Canvas& c) {
    c.oval({-190, 60, 380, 116}).fill(fromAbove(CELADON)).stroke(INK, EDGE);
    // The rear dumpling comes first. The two in front are 216 wide but only 168 apart, so they
    // overlap each other and the one behind them.
    for (const Point at : {Point{0, -70}, {-84, 46}, {84, 46}})
        drawAt(c, at, {}, [&] {
            setMirroredShape(c, "M 0 64 C 60 66 116 50 108 14 C 98 -50 50 -76 0 -76")
                .fill(roundPaint({-30, -20}, 180, {0xffffff, 0xfff0d0, 0xc89458}))
                .stroke(INK, EDGE);
            setMirroredShape(
                c, "M 0 -26 C 40 -24 66 -6 76 24 M 0 -74 L 0 -30 M 44 -62 L 34 -22 M 82 -34 L 60 -4")
                .stroke(0x9c6c38, LINE);
        });
}

// Draws a purse with a silver coin.
void drawPurse(Canvas& c) {
    const Shades cloth = shadesOf("cyan");
    setMirroredShape(c, "M 0 -80 L 60 -80 L 112 -164 C 70 -146 40 -180 0 -150")
        .fill(cloth.middle)
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 0 170 C 100 174 176 140 164 60 C 150 0 90 -40 64 -84 L 0 -84")
        .fill(roundPaint({-50, 10}, 230, cloth))
        .stroke(INK, EDGE);
    // The band covers y from -102 to -70 and hides where the frill, which starts at -80, meets the
    // bag, which ends at -84.
    c.box({-82, -102, 164, 32}, 15).fill(fromAbove(SILK)).stroke(INK, 10);
    c.circle({92, 104}, 80).fill(down(SILVER)).stroke(INK, EDGE);
    c.circle({92, 104}, 54).stroke(SILVER[2], LINE);
    c.box({70, 82, 44, 44}, 4).fill(INK);
}

void drawIngot(Canvas& c, Point at, double size) {
    drawAt(c, at, {size}, [&] {
        c.oval({-140, -66, 280, 80}).fill(0xb87414).stroke(INK, EDGE);
        c.oval({-74, -96, 148, 130}).fill(roundPaint({-24, -70}, 130, {0xfffad8, 0xffcc3c, 0xd08a1c}));
        // The path of the oval is still current after the fill, so this outlines the bulge of the
        // ingot. The front that follows covers its lower part.
        c.stroke(INK, EDGE);
        setMirroredShape(c, "M 0 -2 C 60 -2 116 -20 162 -70 C 170 14 134 84 88 84 L 0 84")
            .fill(down({0xfff4b0, 0xffc830, 0xf0a820, 0xb06c10}))
            .stroke(INK, EDGE);
    });
}

void drawLargeIngot(Canvas& c) {
    drawIngot(c, {0, 4}, 1.1);
}

// Draws red paper with money in it. More money needs more paper.
template <int GRADE>
void drawRedPackets(Canvas& c) {
    // The list for each grade gives the number of packets and their order. With -20, 20 and 0 the
    // upright one is painted last and lies in front. GRADE must be 1, 2 or 3.
    const std::vector<double> angles[] = {{7}, {-15, 13}, {-20, 20, 0}};
    // The origin is moved to y = 170, below the paper, which spans -340 to -20 from there. The
    // packets therefore turn around a common point under them and spread like a fan.
    for (const double degrees : angles[GRADE - 1])
        drawAt(c, {0, 170}, {.degrees = degrees}, [&] {
            // More packets are narrower, so that the fan still fits: half a packet is 112, 100 or
            // 88 wide for the grades 1 to 3.
            const double half = 124 - GRADE * 12;
            const Box paper{-half, -340, 2 * half, 320};
            c.box(paper, 12).fill(down({0xff6a4c, 0xe02418, 0xa81010})).stroke(INK, EDGE);
            setMirroredShape(c, "M 0 -258 C 50 -262 80 -290 94 -334").stroke(0x8a0c0c, LINE);
            if (GRADE > 1)
                c.box(paper.inset(14), 6).stroke(goldPaint(-340, -20), 9);
            c.circle({0, -190}, 72).fill(goldPaint(-262, -118)).stroke(INK, LINE);
            c.drawText("福", {0, -194}, {104, 0xc01c10});
        });
    if (GRADE == 3)
        drawIngot(c, {0, 116}, 0.86);
}

void drawChest(Canvas& c, const Shades& wood, const std::vector<Colour>& metal) {
    const char *lid = "M 0 -146 L 100 -146 C 150 -146 176 -110 176 -30 L 0 -30",
               *body = "M 0 -30 L 162 -30 L 162 152 L 0 152";
    for (const char* shape : {body, lid}) {
        // Boards and metal bands are drawn across the full height for both parts, and the clip
        // leaves only what belongs to the body or the lid. The lid is painted second, over the
        // seam at y = -30.
        setMirroredShape(c, shape).fill(fromAbove(wood)).saveAndClip();
        for (const double y : {-108., -70., 30., 90.})
            setStraightLine(c, {-180, y}, {180, y}).stroke(wood.dark.withAlpha(0.7), LINE);
        for (const double side : {-1, 1})
            c.box({side * 112 - 22, -160, 44, 330}).fill(down(metal)).stroke(INK, LINE);
        c.restore();
        // Clipping has used up the path, so it is set again for the outline, which needs its full
        // width outside the clip.
        setMirroredShape(c, shape).stroke(INK, EDGE);
    }
    // The plate spans the seam from -72 to 32, so it seems to lock the lid to the body. The
    // callers add a keyhole or a gem on top of it.
    c.box({-46, -72, 92, 104}, 14).fill(down(metal)).stroke(INK, EDGE);
}

void drawWoodenChest(Canvas& c) {
    drawChest(c, TIMBER, SILVER);
    c.circle({0, -34}, 15).fill(INK).box({-6, -34, 12, 42}).fill(INK);
}

void drawGuildChest(Canvas& c) {
    drawChest(c, shadesOf("green"), BRIGHT_GOLD);
    drawBead(c, {0, -20}, 32, "red");
}

// Draws a golden flower.
void drawRosette(Canvas& c, Point at, double size, const std::vector<Colour>& metal) {
    drawAt(c, at, {size}, [&] {
        for (int i = 0; i < 8; ++i)
            drawAt(c, {0, 0}, {.degrees = i * 45.0}, [&] {
                setMirroredShape(c, "M 0 0 C 40 -40 34 -96 0 -100").fill(down(metal)).stroke(INK, LINE);
            });
        // The petals overlap each other around the circle, and this disc covers the point where
        // they meet.
        c.circle({0, 0}, 28).fill(down(metal)).stroke(INK, LINE);
    });
}

// Draws a round box of lacquer with a bow.
void drawAnniversaryBox(Canvas& c) {
    setMirroredShape(c, "M 0 -16 L 148 -16 L 138 130 C 110 168 50 176 0 176")
        .fill(fromLeft(SILK))
        .stroke(INK, EDGE);
    // The lid gets 30 of ink under 14 of gold, which leaves a golden border with 8 of ink on both
    // sides.
    setMirroredShape(c, "M 0 -94 C 80 -94 150 -80 168 -40 L 168 8 C 120 32 50 36 0 36")
        .fill(fromLeft(shadesOf("purple")))
        .stroke(INK, 30)
        .stroke(goldPaint(-94, 36), 14);
    drawRosette(c, {0, 102}, 0.6, BRIGHT_GOLD);
    drawBow(c, {0, -96}, shadesOf("yellow"));
}

// Draws an open box with a ring and pearls.
void drawJewelleryBox(Canvas& c) {
    const Shades wood = shadesOf("pink");
    c.box({-150, -160, 300, 180}, 34).fill(down({wood.light, wood.middle})).stroke(INK, EDGE);
    c.box({-122, -132, 244, 150}, 20).fill(down({0x5c1438, 0x9c2c60})).stroke(goldPaint(-132, 18), LINE);
    // The ring has to come before the front of the box. With its thickness it reaches down to y =
    // 42, while the front starts at 14 and hides that part, so the ring seems to stand inside.
    c.circle({-38, -30}, 52).stroke(INK, 40).stroke(goldPaint(-90, 30), 20);
    drawBead(c, {-38, -92}, 32, "green");
    c.box({-166, 14, 332, 150}, 20).fill(fromAbove(wood)).stroke(INK, EDGE);
    c.box({-166, 14, 332, 34}, 14).fill(goldPaint(14, 48)).stroke(INK, 10);
    // The pearls come after the front, so that the string hangs out over the edge of the box.
    for (const Point at :
         {Point{44, -36}, {88, -30}, {118, 2}, {124, 46}, {108, 88}, {68, 106}, {30, 84}, {16, 42}, {20, -2}})
        drawBead(c, at, 21, "white");
}

// Draws a key. A better one has more ornaments.
template <int GRADE>
void drawKey(Canvas& c) {
    // The array holds addresses, so the reference leads to the colours at the top and not to a
    // copy that would vanish with the array. GRADE must be 1, 2 or 3.
    const std::vector<Colour>& metal = *std::array{&COPPER, &SILVER, &BRIGHT_GOLD}[GRADE - 1];
    drawAt(c, {-2, -2}, {1.06, 1.06, 40}, [&] {
        // The teeth start at x = 14, under the shaft, which reaches to 23 and is painted next.
        // This joins them without a gap.
        c.polygon({{14, 84}, {78, 84}, {78, 114}, {50, 114}, {50, 132}, {78, 132}, {78, 168}, {14, 168}})
            .fill(across(metal))
            .stroke(INK, EDGE);
        c.box({-23, -60, 46, 244}, 12).fill(across(metal)).stroke(INK, EDGE);
        // Grade 1 has a plain round head of 76. The better ones get this wider frame and a smaller
        // disc of 58 within it, and grade 3 has a red gem where the others have a hole.
        if (GRADE > 1)
            setMirroredShape(c, "M 0 -10 C 44 -6 104 -36 90 -90 C 116 -140 64 -206 0 -194")
                .fill(down(metal))
                .stroke(INK, EDGE);
        c.circle({0, -104}, GRADE == 1 ? 76 : 58).fill(down(metal)).stroke(INK, EDGE);
        if (GRADE < 3)
            c.circle({0, -104}, 32).fill(0x4a2a18).stroke(INK, EDGE);
        else
            drawBead(c, {0, -104}, 38, "red");
        c.box({-36, -36, 72, 28}, 10).fill(down(metal)).stroke(INK, 10);
    });
}

// Draws a heap of shining dust, from which a soul rises.
void drawSoulDust(Canvas& c) {
    // The soul is painted before the dust, so the heap hides its lower end and it seems to rise
    // from there.
    setShape(c,
             "M 10 60 C -70 20 -30 -40 -10 -70 C 10 -100 -20 -130 -40 -150 C 40 -150 70 -100 60 -50 C 52 0 "
             "80 20 40 70 Z")
        .fill(down({0xffffff, SOUL.light, SOUL.middle}))
        .stroke(INK, EDGE);
    setShape(c,
             "M -180 150 C -130 130 -100 40 -50 50 C -20 20 40 20 60 56 C 110 50 130 130 180 150 C 150 180 "
             "-150 180 -180 150 Z")
        .fill(fromAbove(SOUL))
        .stroke(INK, EDGE);
    Dice dice(5);
    for (int i = 0; i < 22; ++i) {
        // x runs from -1 to 1 and is widened to 130 below. The grains start at y = 70 in the
        // middle but only at 130 at the sides, so that they follow the slope of the heap.
        const double x = dice.between(-1, 1), y = dice.between(70 + 60 * std::abs(x), 156);
        c.circle({x * 130, y}, i % 3 ? 6 : 10).fill(i % 2 ? SOUL.dark : Colour(0xffffff));
    }
    drawSparkle(c, {-120, 10}, 40);
    drawSparkle(c, {130, -10}, 30);
}

void drawSoulCrystal(Canvas& c) {
    // The tallest crystal comes last and stands in front. The lambda takes `height` as a named
    // copy, because not every compiler lets a lambda capture a structured binding by reference.
    for (const auto& [x, height, degrees] : {std::tuple{-60., 220., -30.}, {60., 200., 34.}, {0., 330., 2.}})
        drawAt(c, {x, 160}, {.degrees = degrees}, [&, height = height] {
            // The proportions follow from the height: 330 gives half a width of 62.7 and a
            // shoulder at -244.2.
            const double w = height * 0.19, shoulder = -height * 0.74;
            // The fill hides the inner half of the ink, so 2 * EDGE leaves a rim of EDGE outside.
            // The bright facets are then laid on without outlines of their own.
            c.polygon({{-w, 0}, {-w, shoulder}, {0, -height}, {w, shoulder}, {w, 0}})
                .stroke(INK, 2 * EDGE)
                .fill(down({SOUL.middle, SOUL.dark}));
            c.polygon({{-w, 0}, {-w, shoulder}, {0, -height}, {-w * 0.2, shoulder}, {-w * 0.2, 0}})
                .fill(down({0xffffff, SOUL.light, SOUL.middle}));
            c.polygon({{-w * 0.2, shoulder}, {0, -height}, {w, shoulder}}).fill(SOUL.light);
        });
    drawSparkle(c, {-130, -110}, 36);
}

// Draws a soul in a ball with golden rays.
void drawSoulCore(Canvas& c) {
    // The rays reach from 122 to 192. The ball with a radius of 124 covers their inner corners, so
    // its radius must not become smaller than theirs.
    c.star({0, 0}, 192, 122, 12).fill(Paint::radialGradient({0, 0}, 190, {0xffffff, 0xffe070, 0xf09820}));
    c.stroke(INK, EDGE);
    c.circle({0, 0}, 124).fill(roundPaint({-40, -50}, 180, SOUL)).stroke(INK, EDGE);
    setShape(c,
             "M -6 84 C -70 70 -66 10 -30 -20 C -10 -40 -10 -60 -20 -84 C 40 -70 50 -30 40 -6 C 56 -10 56 "
             "-24 54 -34 C 90 10 70 80 -6 84 Z")
        .fill(down({0xffffff, 0xffffff, SOUL.light}))
        .stroke(SOUL.dark, LINE);
}

// Draws the eyes of a demon, which glow in everything that comes from him.
void drawDemonEyes(Canvas& c, double y) {
    drawAt(c, {0, y}, {}, [&] {
        // The path starts 14 beside the axis instead of on it, so mirroring gives two separate
        // eyes with a gap of 28 between them.
        setMirroredShape(c, "M 14 24 C 20 -4 60 -26 88 -30 C 92 14 50 44 14 24 Z")
            .fill(0xffe850)
            .stroke(INK, EDGE);
        setMirroredShape(c, "M 50 -14 L 58 18").stroke(INK, 12);
    });
}

void drawDemonBlood(Canvas& c) {
    setMirroredShape(c, "M 0 -186 C 30 -110 136 -40 136 56 C 136 136 70 180 0 180")
        .fill(roundPaint({-50, 0}, 240, {0xf04050, 0xb00c24, 0x300410}))
        .stroke(INK, EDGE);
    setOpenCurve(c, {{-98, 40}, {-96, 0}, {-66, -40}, {-44, -70}}).stroke(Colour(0xffffff, 0.8), 17);
    drawDemonEyes(c, 66);
}

void drawDemonBone(Canvas& c) {
    // The horns come before the skull, which covers their roots.
    setMirroredShape(c, "M 60 -70 C 110 -70 130 -120 110 -180 C 180 -150 200 -50 110 0 Z")
        .fill(across({0x8a6cb0, 0x4c3070}))
        .stroke(INK, EDGE);
    setMirroredShape(c,
                     "M 0 -110 C 90 -110 132 -50 122 20 C 116 62 84 66 80 90 L 66 150 C 40 176 20 176 0 176")
        .fill(down({0xfffcec, 0xf0dcb0, 0xb08c60}))
        .stroke(INK, EDGE);
    // These hollows are slightly larger than the eyes from `drawDemonEyes`, which fill them at y =
    // 0. Whoever moves or reshapes one has to adjust the other.
    setMirroredShape(c, "M 14 26 C 20 -16 70 -40 102 -42 C 108 24 60 56 14 26 Z").fill(0x2c1048);
    drawDemonEyes(c, 0);
    setMirroredShape(c, "M 0 56 L 16 84 L 0 84 Z").fill(0x2c1048).stroke(INK, LINE);
    setMirroredShape(c, "M 0 116 L 68 112 M 0 116 L 0 170 M 30 114 L 28 166").stroke(INK, LINE);
}

void drawDemonPotion(Canvas& c) {
    setMirroredShape(c, "M 0 -110 C 56 -110 74 -66 54 -34 C 60 -14 130 10 130 84 C 130 150 70 178 0 178")
        .fill(roundPaint({-40, 0}, 230, {0xc88cf8, 0x7838c8, 0x200848}))
        .stroke(INK, EDGE);
    c.box({-70, -52, 140, 28}, 14).fill(goldPaint(-52, -24)).stroke(INK, 10);
    c.box({-28, -168, 56, 66}, 12).fill(fromAbove(SILK)).stroke(INK, EDGE);
    drawDemonEyes(c, 76);
}

// Draws the red mushroom of the immortals, which brings the dead back to life.
void drawHerb(Canvas& c) {
    for (const double degrees : {-64., 64., -34., 38.})
        drawAt(c, {0, 176}, {.degrees = degrees}, [&] {
            setMirroredShape(c, "M 0 0 C 30 -40 26 -110 0 -160")
                .fill(down({0xc8f080, 0x3c9c40}))
                .stroke(INK, 10);
        });
    setShape(c, "M 0 170 C -24 110 34 70 0 0").stroke(INK, 56).stroke(0xa84c28, 30);
    // The leading 1. makes the sizes doubles for the whole list; an int could not hold 0.82 or
    // 0.36. Each smaller layer is painted onto the larger one before it.
    for (const auto& [size, colour] :
         {std::pair{1., Colour(0xffdc80)}, {0.82, 0xf07838}, {0.6, 0xc83020}, {0.36, 0x8c1814}})
        drawAt(c, {0, 30 - 30 * size}, {size}, [&, size = size, colour = colour] {
            setMirroredShape(
                c, "M 0 40 C 70 64 184 40 186 -46 C 180 -110 120 -112 104 -96 C 90 -150 34 -168 0 -132");
            // Only the largest layer gets an ink outline. The others are stroked in their own
            // colour, which makes them 13 wider all round.
            c.stroke(size == 1 ? INK : colour, 2 * EDGE).fill(colour);
        });
    setOpenCurve(c, {{-140, -20}, {-150, -60}, {-120, -84}, {-96, -70}}).stroke(Colour(0xffffff, 0.8), 13);
}

void drawPickaxe(Canvas& c) {
    drawAt(c, {0, 0}, {.degrees = 40}, [&] {
        c.box({-18, -120, 36, 310}, 12).fill(fromLeft(TIMBER)).stroke(INK, EDGE);
        setMirroredShape(c, "M 0 -168 C 80 -170 150 -130 186 -40 C 130 -90 70 -104 0 -104")
            .fill(down(SILVER))
            .stroke(INK, EDGE);
        c.box({-34, -176, 68, 84}, 10).fill(goldPaint(-176, -92)).stroke(INK, EDGE);
    });
}

// Draws the first blossom of spring.
void drawBlossom(Canvas& c) {
    setStraightLine(c, {0, -40}, {0, 176}).stroke(INK, 44).stroke(0x58a838, 20);
    setMirroredShape(c, "M 0 150 C 10 60 110 10 184 30 C 180 110 90 170 0 150")
        .fill(down({0xc8f080, 0x58b840, 0x1c7038}))
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 24 136 C 60 96 100 72 140 60").stroke(0x1c7038, LINE);
    // Five petals at steps of 72 degrees close the circle around (0, -78). The yellow disc
    // afterwards covers the place where they meet.
    for (int i = 0; i < 5; ++i)
        drawAt(c, {0, -78}, {.degrees = i * 72.0}, [&] {
            setMirroredShape(c, "M 0 0 C 70 -20 76 -100 22 -112 L 0 -96")
                .fill(down({0xffffff, 0xffc0d8, 0xf070a8}))
                .stroke(INK, EDGE);
        });
    c.circle({0, -78}, 28).fill(0xffe060).stroke(INK, 10);
}

// Draws the soul of a soldier.
void drawSpirit(Canvas& c) {
    setShape(c,
             "M -124 -20 C -124 -226 124 -226 124 -20 C 124 60 136 110 176 136 C 136 156 104 146 86 122 C 82 "
             "162 50 "
             "188 6 188 C 24 166 20 150 10 132 C -10 162 -50 172 -94 152 C -70 140 -66 124 -72 104 C -100 "
             "122 -142 "
             "116 -166 94 C -130 76 -124 30 -124 -20 Z")
        .fill(down({0xffffff, 0xffffff, SOUL.light, SOUL.middle}))
        .stroke(INK, EDGE);
    setMirroredShape(c, "M 0 -110 C 50 -110 90 -104 116 -90 L 124 -46 C 90 -62 50 -68 0 -68")
        .fill(fromAbove(SILK))
        .stroke(INK, 10);
    drawBead(c, {0, -88}, 26, "yellow");
    for (const double side : {-1, 1}) {
        c.oval({side * 50 - 19, -28, 38, 56}).fill(INK);
        c.circle({side * 50 - 6, -12}, 8).fill(0xffffff);
        c.oval({side * 84 - 20, 30, 40, 22}).fill(Colour(0xff8ca0, 0.6));
    }
    setShape(c, "M -18 38 C -10 54 10 54 18 38").stroke(INK, 10);
}

// Draws the star that the player gets for a won battle.
void drawStar(Canvas& c) {
    // The recipe places its stars on the canvas by itself, so the table uses this function without
    // `centred`. The lookup goes by name, so renaming the recipe breaks the star only when it is
    // drawn, not when the program is built.
    allRecipes().at("stars")(c, Arguments({"1"}));
}

void drawSparkles(Canvas& c) {
    for (const auto& [x, y, size] : {std::tuple{40., 8., 150.}, {-116., -112., 76.}, {-108., 116., 72.}})
        c.star({x, y}, size, size * 0.3, 4)
            .stroke(INK, 2 * EDGE)
            .fill(roundPaint({x, y}, size, {0xffffff, 0xffe068, 0xf09818}));
}

// Draws a tally with the head of a tiger, all of one metal.
template <unsigned METAL>
void drawTally(Canvas& c) {
    // The relief gets a canvas of its own, where `centred` has no effect, so it sets its own
    // origin at (200, 190). Tiger and plate have to be finished there before the metal can tint
    // them as one piece.
    Canvas relief(400, 400);
    drawAt(relief, {200, 190}, {}, [&] {
        setMirroredShape(relief,
                         "M 0 -184 C 40 -164 80 -170 116 -150 C 160 -150 182 -110 168 -70 C 190 -10 180 60 "
                         "140 110 C 110 160 40 160 0 196")
            .fill(down({0xffffff, 0x909090, 0x505050}))
            .stroke(INK, EDGE);
        drawAt(relief, {-4, 6}, {1.12}, [&] { drawHead(relief, "🐯", "roaring"); });
    });
    const Box sheet{-200, -200, 400, 400};
    c.drawCanvas(relief, sheet);
    // This mode takes hue and saturation from the metal but keeps the brightness of what is
    // already there. The grey plate and the coloured tiger thus become one metal, and their light,
    // shadow and ink remain.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_HSL_COLOR);
    c.box(sheet).fill(METAL);
    // The tint has filled the whole square, so this mode keeps the canvas only where the relief is
    // opaque. It also clears what lies outside the relief, so the tally has to be drawn first on
    // an empty canvas.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    c.drawCanvas(relief, sheet);
    // Without this return to the normal mode, whatever is drawn next would be cut by it too.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
}

// Draws the token with which a general is called.
void drawToken(Canvas& c, const std::vector<Colour>& metal, const char* colour) {
    const Shades lacquer = shadesOf(colour);
    setStraightLine(c, {0, 110}, {0, 150}).stroke(INK, 22).stroke(lacquer.light, 10);
    setMirroredShape(c, "M 0 138 L 20 138 L 32 194 L 0 194")
        .fill(down({lacquer.light, lacquer.middle}))
        .stroke(INK, 10);
    // The plate is painted after the cord and the tassel and hides the upper end of the cord. Its
    // border of 22 in metal lies on 44 of ink, which leaves 11 of ink on both sides.
    setMirroredShape(
        c, "M 0 -178 C 20 -150 60 -160 78 -142 C 110 -132 116 -106 104 -86 L 118 100 C 80 128 40 130 0 130")
        .fill(fromAbove(lacquer))
        .stroke(INK, 44)
        .stroke(down(metal), 22);
    drawSign(c, "将", {0, -14}, 170, down(metal), 9);
}

void drawSilverToken(Canvas& c) {
    drawToken(c, SILVER, "purple");
}

void drawGoldToken(Canvas& c) {
    drawToken(c, BRIGHT_GOLD, "red");
}

void drawTower(Canvas& c) {
    // The storeys go from bottom to top, 54 apart and each 16 narrower per side. The wall of the
    // next one reaches down to 26 + 10 = 36 and the roof below starts at 80 - 46 = 34, so no gap
    // shows between them.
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
        // The circle of the disc is still the current path. Without a new one, the arc would be
        // joined to it by a straight line.
        cairo_new_path(c.pen());
        // The arc covers 0.82 * 360 = 295.2 degrees clockwise and ends near (60, -128). The
        // arrowhead sits there and points on along the circle into the gap.
        cairo_arc(c.pen(), 0, 0, 142, 0, FULL_CIRCLE * 0.82);
        cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_BUTT);
        c.stroke(INK, 50).stroke(BRIGHT_GOLD[1], 28);
        c.polygon({{52, -182}, {138, -92}, {36, -78}}).stroke(INK, 24).fill(BRIGHT_GOLD[1]);
    });
    drawTower(c);
}

void drawTowerCoin(Canvas& c) {
    c.circle({0, 0}, 186).fill(down(COPPER)).stroke(INK, EDGE);
    c.circle({0, 0}, 142).fill(down({0x8c4c28, 0xd89058})).stroke(INK, LINE);
    drawTower(c);
}

// Draws a plate of copper that hangs on a cord.
void drawCopperPlaque(Canvas& c) {
    // The cord goes down to y = -50 and the plate starts at -70, so the plate hides both its ends.
    setMirroredShape(c, "M 0 -176 L 128 -50").stroke(INK, 32).stroke(0xe83828, 15);
    const Box plate{-180, -70, 360, 230};
    c.box(plate, 44).fill(down(COPPER)).stroke(INK, EDGE);
    c.box(plate.inset(32), 20).fill(down({0x5c2c14, 0x9c5830})).stroke(INK, LINE);
    drawRosette(c, {0, 45}, 0.78, COPPER);
    for (const double side : {-1, 1})
        c.circle({side * 112, 45}, 17).fill(down(COPPER)).stroke(INK, LINE);
}

// Draws a flag for those who fought well.
void drawMeritFlag(Canvas& c) {
    setShape(c, "M -110 -150 C -40 -190 40 -110 174 -140 L 130 -40 L 174 70 C 50 100 -30 20 -110 60 Z")
        .fill(fromLeft(SILK))
        .stroke(INK, 34)
        .stroke(goldPaint(-170, 80), 16);
    drawSign(c, "功", {6, -44}, 150, 0xffe9a8, 7);
    // The pole comes after the cloth and covers its left edge, so the flag seems fastened to it.
    setStraightLine(c, {-116, -150}, {-116, 180}).stroke(INK, 42).stroke(0xc07c3c, 18);
    setShape(c, "M -116 -196 L -92 -156 L -116 -136 L -140 -156 Z")
        .fill(goldPaint(-196, -136))
        .stroke(INK, 10);
}

// Draws the drum that calls fighters to the arena.
void drawWarDrum(Canvas& c) {
    // Legs and sticks are painted first, because the drum has to hide their inner ends.
    for (const double side : {-1, 1}) {
        setStraightLine(c, {side * 96, 90}, {side * 130, 184}).stroke(INK, 44).stroke(0xa86830, 20);
        setStraightLine(c, {side * 60, -80}, {side * 150, -160}).stroke(INK, 34).stroke(0xe0a868, 12);
        c.circle({side * 150, -160}, 28).fill(fromAbove(SILK)).stroke(INK, EDGE);
    }
    c.circle({0, 20}, 158).fill(fromLeft(SILK)).stroke(INK, EDGE);
    // Sixteen studs at 22.5 degrees fill the circle. At 136 from the middle they sit about halfway
    // between the skin, which ends at 112, and the edge at 158.
    for (int i = 0; i < 16; ++i)
        drawAt(c, {0, 20}, {.degrees = i * 22.5}, [&] {
            c.circle({0, -136}, 13).fill(0xffd860).stroke(INK, 6);
        });
    c.circle({0, 20}, 112).fill(roundPaint({-40, -20}, 210, {0xfff4dc, 0xf4dcb0, 0xb88850})).stroke(INK, 10);
    drawSign(c, "武", {0, 16}, 150, 0xb82418);
}

// Draws a target of straw with an arrow in its middle.
void drawTarget(Canvas& c) {
    for (const double side : {-1, 1})
        setStraightLine(c, {side * 60, 60}, {side * 110, 180}).stroke(INK, 44).stroke(0xa86830, 20);
    // The rings go from large to small, so each leaves a band of 38 of the one before. They share
    // one light at (-80, -70), which shades them as a single board, and the test for more than 150
    // gives only the outermost the double line.
    for (const auto& [radius, colour] :
         {std::pair{152., Colour(0xe8b860)}, {114., 0xd83020}, {76., 0xfff0c8}, {38., 0xd83020}})
        c.circle({-20, -4}, radius)
            .fill(Paint::radialGradient({-80, -70}, 260, {colour.lighter(0.4), colour, colour.darker(0.4)}))
            .stroke(INK, radius > 150 ? 2 * LINE : LINE);
    // The origin moves to the middle of the rings and the arrow ends there at y = 0, so it hits
    // the centre at any angle. A target that moves needs the same point here.
    drawAt(c, {-20, -4}, {.degrees = 48}, [&] {
        c.box({-10, -206, 20, 206}, 6).fill(fromLeft(TIMBER)).stroke(INK, 10);
        for (const double side : {-1, 1})
            c.polygon({{side * 8, -130}, {side * 44, -170}, {side * 44, -250}, {side * 8, -214}})
                .fill(side < 0 ? 0xffffff : 0xc8d4f0)
                .stroke(INK, 10);
    });
}

}  // namespace

const EmojiDrawings& itemDrawings() {
    // The table is built on the first call and lives until the program ends, so the returned
    // reference and the keys, which are literals, stay valid. A new drawing that counts from the
    // middle needs `centred`. Keys compare byte by byte, so an emoji with a variation selector is
    // a different key from one without, and the vector does not refuse duplicates.
    static const EmojiDrawings DRAWINGS{
        {"ingot", centred<drawLargeIngot>},
        {"🔪", centred<drawKnife>},
        {"🪓", centred<drawAxe>},
        {"halberd", centred<drawHalberd>},
        {"🛡", centred<drawShield>},
        {"eagle-wings", centred<drawWings<0xb87838, 0xf8e0b0>>},
        {"dove-wings", centred<drawWings<0xe4ecfa, 0xffffff>>},
        {"butterfly-wings", centred<drawButterflyWings>},
        {"phoenix-wings", centred<drawWings<0xf05018, 0xffd850>>},

        {"career-book", centred<drawCareerBook>},
        {"skill-book", centred<drawSkillBook>},
        {"📖", centred<drawOpenBook>},
        {"📚", centred<drawBooks>},
        {"small-book-pack", centred<drawSmallBookPack>},
        {"large-book-pack", centred<drawLargeBookPack>},
        {"📜", centred<drawScroll<drawWriting>>},
        {"trick-scroll", centred<drawScroll<drawFingers>>},
        {"treasure-map", centred<drawScroll<drawMap>>},
        {"torn-scroll", centred<drawTornScroll>},

        {"🍖", centred<drawRoastMeat>},
        {"small-ration", centred<drawRation<1>>},
        {"ration", centred<drawRation<2>>},
        {"large-ration", centred<drawRation<3>>},
        {"feast", centred<drawFeast>},
        {"fish-food", centred<drawFishFood>},
        {"wine-jar", centred<drawWineJar>},
        {"🍶", centred<drawWineBottle>},
        {"bronze-cup", centred<drawBronzeCup>},
        {"🍵", centred<drawTea>},
        {"🥟", centred<drawDumplings>},

        {"👛", centred<drawPurse>},
        {"🧧", centred<drawRedPackets<1>>},
        {"red-packets", centred<drawRedPackets<2>>},
        {"many-red-packets", centred<drawRedPackets<3>>},
        {"wooden-chest", centred<drawWoodenChest>},
        {"guild-chest", centred<drawGuildChest>},
        {"anniversary-box", centred<drawAnniversaryBox>},
        {"jewellery-box", centred<drawJewelleryBox>},
        {"copper-key", centred<drawKey<1>>},
        {"silver-key", centred<drawKey<2>>},
        {"golden-key", centred<drawKey<3>>},

        {"soul-dust", centred<drawSoulDust>},
        {"soul-crystal", centred<drawSoulCrystal>},
        {"soul-core", centred<drawSoulCore>},
        {"demon-blood", centred<drawDemonBlood>},
        {"demon-bone", centred<drawDemonBone>},
        {"demon-potion", centred<drawDemonPotion>},
        {"herb", centred<drawHerb>},
        {"⛏", centred<drawPickaxe>},

        {"spring-blossom", centred<drawBlossom>},
        {"👻", centred<drawSpirit>},
        {"⭐", drawStar},
        {"✨", centred<drawSparkles>},
        {"copper-tally", centred<drawTally<0xd07038>>},
        {"silver-tally", centred<drawTally<0x98a8c0>>},
        {"golden-tally", centred<drawTally<0xf0b020>>},
        {"jade-tally", centred<drawTally<0x30b070>>},
        {"silver-token", centred<drawSilverToken>},
        {"gold-token", centred<drawGoldToken>},
        {"reset-token", centred<drawResetToken>},
        {"tower-coin", centred<drawTowerCoin>},
        {"copper-plaque", centred<drawCopperPlaque>},
        {"merit-flag", centred<drawMeritFlag>},
        {"war-drum", centred<drawWarDrum>},
        {"🎯", centred<drawTarget>},
    };
    return DRAWINGS;
}

}  // namespace painter
