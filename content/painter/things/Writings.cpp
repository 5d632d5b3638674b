// Books, letters, scrolls and everything else that is written or painted.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws an ancient book: bamboo strips with writing, half rolled up and tied with silk.
void drawBambooBook(Canvas& c, Colour silk) {
    // Strips of 34 lie side by side from x = -92 to 180. Five or six marks alternate on them and
    // end at y = 60, above the lower band of silk.
    for (int i = 0; i < 8; ++i) {
        const Box strip{i * 34.0 - 92, -134, 34, 268};
        c.box(strip, 5).fill(across({0xb88a48, 0xf4dc9c, 0xcfa45c})).stroke(INK, 4);
        for (int sign = 0; sign < 5 + i % 2; ++sign)
            c.box({strip.x + 11, sign * 23.0 - 68, 12, 13}, 3).fill(0x4a2410);
    }
    for (const double y : {-108, 92})
        c.box({-96, y, 280, 16}).fill(silk).stroke(INK, 3);
    // The rolled part comes after the strips and bands, because it covers their left ends.
    c.box({-182, -154, 104, 308}, 26)
        .fill(across({0x8a5c28, 0xf4dc9c, 0xb88a48, 0x6a4420}))
        .stroke(INK, LINE);
    // All four shades come from the one colour `silk`, so a caller needs no gradient to get a
    // round look.
    c.box({-186, -36, 112, 72}, 8)
        .fill(across({silk.darker(0.3), silk.lighter(0.35), silk, silk.darker(0.45)}))
        .stroke(INK, LINE);
}

// Draws a book with a sewn back. Its title has two signs.
void drawBook(Canvas& c, const char* colour, const char* upperSign, const char* lowerSign) {
    drawAt(c, {0, 0}, {.degrees = 9}, [&] {
        const Box cover{-120, -156, 240, 312};
        // The same box, moved by 14 to the right and down, peeks out under the cover as the pages.
        c.box(cover.moved(14, 14), 8).fill(0xfff0cc).stroke(INK, EDGE);
        c.box(cover, 8).fill(fromLeft(shadesOf(colour))).stroke(INK, EDGE);
        // Five stitches, 60 apart, run from the long seam at x = 84 towards the back.
        for (int i = 0; i < 5; ++i)
            setStraightLine(c, {84, -120.0 + i * 60}, {116, -120.0 + i * 60}).stroke(0xfff4dc, 7);
        setStraightLine(c, {84, -150}, {84, 150}).stroke(0xfff4dc, 7);
        c.box({-92, -124, 92, 196}, 4).fill(0xfff4dc).stroke(INK, LINE);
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
    drawHalves(c, "M 0 -96 C 60 -140 130 -134 186 -112 L 186 130 C 130 112 60 110 0 150",
               fromAbove(shadesOf("blue")));
    // The pages are narrower than the cover and lie a little higher, so a blue rim remains at the
    // side and below.
    drawHalves(c, "M 0 -106 C 50 -150 120 -148 166 -126 L 166 104 C 120 86 50 84 0 128",
               down({0xfffaf0, 0xf4dca8}));
    for (const double side : {-1, 1})
        for (int i = 0; i < 3; ++i) {
            // Columns further out start higher, as the upper edge of the page rises there. Each is
            // 148 long, except the outermost on the left: it runs from -112 only to 0, like the
            // last column of a text read from right to left.
            const double x = side * (42 + i * 40), top = -88 - i * 12;
            setStraightLine(c, {x, top}, {x, i == 2 && side < 0 ? 0 : top + 148}).stroke(0x5c3418, 14);
        }
    setStraightLine(c, {0, -104}, {0, 126}).stroke(INK, LINE);
}

// Draws a pile of books with a scroll on top.
void drawBooks(Canvas& c) {
    const char* colours[] = {"green", "red", "blue"};
    for (int i = 0; i < 3; ++i) {
        // Builds the pile from the bottom: y is 86, 2 and -82, a step equal to the height of a
        // book. The middle one is shifted by 24.
        const Box book{-180.0 + i % 2 * 24, 86.0 - i * 84, 336, 84};
        c.box(book, 10).fill(fromAbove(shadesOf(colours[i]))).stroke(INK, EDGE);
        c.box({book.x + 84, book.y + 22, 258, 40}).fill(down({0xfffaf0, 0xecd09c})).stroke(INK, LINE);
        for (const double x : {26., 56.})
            setStraightLine(c, {book.x + x, book.y + 14}, {book.x + x, book.y + 70}).stroke(0xfff4dc, 9);
    }
    c.box({-136, -154, 264, 66}, 26).fill(WOOD).stroke(INK, EDGE);
    c.box({-34, -160, 60, 78}, 6).fill(LACQUER).stroke(INK, LINE);
}

// Draws ancient books in a bag of silk.
void drawBookPack(Canvas& c, const char* colour, const char* book, std::initializer_list<double> angles) {
    const Shades silk = shadesOf(colour);
    // The last angle lies on top, so {-26, 26, 0} puts the straight book in front. An angle of 26
    // moves a book to (41.6, -61), sideways and slightly down like a fan. The names given for
    // `book` match keys in addWritings(), so rename them together.
    for (const double angle : angles)
        c.drawEmoji(book, {angle * 1.6, -74 + std::abs(angle) * 0.5}, 220, {.angle = 90 + angle});
    // The bag follows the books and hides their lower ends.
    drawHalves(c, "M 0 178 L 110 178 C 176 160 190 70 140 20 C 100 -10 50 0 0 -6",
               roundPaint({-50, 40}, 240, silk));
    drawBow(c, {0, 34}, silk);
}

void drawSmallBookPack(Canvas& c) {
    drawBookPack(c, "orange", "green-book", {0});
}

void drawLargeBookPack(Canvas& c) {
    drawBookPack(c, "red", "blue-book", {-26, 26, 0});
}

void drawRoller(Canvas& c, double y) {
    // The knobs come before the wood, which covers their inner halves.
    for (const double side : {-1, 1})
        c.circle({side * 150, y}, 20).fill(GOLDEN).stroke(INK, LINE);
    c.box({-146, y - 26, 292, 52}, 22).fill(WOOD).stroke(INK, EDGE);
}

// Draws a scroll between two rollers.
void drawScroll(Canvas& c, Thing drawContent) {
    // The content shares the tilt of the paper and is not clipped. It should keep between x = -118
    // and 118 and between the rollers, which cover y beyond about -126 and 126.
    drawAt(c, {0, 0}, {.degrees = 8}, [&] {
        c.box({-118, -150, 236, 300}).fill(across({0xfff4d0, 0xffe0a4, 0xe8b870})).stroke(INK, EDGE);
        drawContent(c);
        drawRoller(c, -152);
        drawRoller(c, 152);
    });
}

// Draws columns of writing, and a red seal at their end.
void drawWriting(Canvas& c) {
    // Each entry holds x and the upper and lower end of a stroke. The columns run from right to
    // left, and the last one stops at y = 20 to leave room for the seal below it.
    for (const auto& [x, from, to] : {std::tuple{74., -98., -20.},
                                      {74., 14., 98.},
                                      {26., -98., 30.},
                                      {26., 64., 98.},
                                      {-22., -98., -54.},
                                      {-22., -20., 98.},
                                      {-72., -98., 20.}})
        setStraightLine(c, {x, from}, {x, to}).stroke(0x5c3418, 19);
    c.box({-96, 54, 48, 48}, 8).fill(0xd8301c);
}

void drawFingers(Canvas& c) {
    c.drawEmoji("✌️", {0, 0}, 250);
}

// Draws the way past mountains to a red cross.
void drawMap(Canvas& c) {
    for (const Point foot : {Point{-62, -30}, {58, 104}})
        drawAt(c, foot, {},
               [&] { drawShape(c, "M -46 0 L -8 -66 L 12 -34 L 24 -50 L 50 0 Z", 0x5c9a68, LINE); });
    // The dots lead from the lower left towards the cross, whose middle is (50, -66).
    for (const Point at : {Point{-74, 96}, {-58, 56}, {-26, 28}, {10, 6}})
        c.circle(at, 11).fill(0x6a3010);
    // A side of 1 draws the diagonal from (16, -100) to (84, -32), and -1 draws the other one.
    for (const double side : {-1, 1})
        setStraightLine(c, {50 - side * 34, -100}, {50 + side * 34, -32})
            .stroke(INK, 38)
            .stroke(0xe82c1c, 24);
}

// Draws what a fire left of a scroll.
void drawTornScroll(Canvas& c) {
    const char* paper =
        "M -118 -150 L 118 -150 L 118 70 L 84 36 L 64 116 L 26 84 L -6 176 L -44 110 L -70 140 L -86 96 L "
        "-118 112 Z";
    drawAt(c, {0, 10}, {.degrees = -8}, [&] {
        // The clip makes the writing and its seal end at the torn edge.
        setShape(c, paper).fill(across({0xe8d4a8, 0xd8b880, 0xb08850})).saveAndClip();
        drawWriting(c);
        // The clip leaves only the inner halves of these lines: a brown scorch 30 wide and a
        // nearly black one of 11.
        setShape(c, paper).stroke(Colour(0x6a2c10, 0.55), 60).stroke(0x3a1408, 22);
        c.restore();
        // Drawing the writing and strokes must not leave another path behind, so the shape is set
        // afresh. This line comes after restore() to keep its full width.
        setShape(c, paper).stroke(INK, EDGE);
        drawRoller(c, -152);
    });
}

// Draws an unrolled painting: a road that leads into green mountains.
void drawPaintedLandscape(Canvas& c) {
    const Box silk{-160, -128, 320, 256};
    // Mountains and road reach below the silk, to y = 130 and 140, and the clip cuts them at 128.
    c.box(silk).fill(down({0xfff2cc, 0xffe0a0})).saveAndClip();
    c.circle({84, -66}, 34).fill(0xf0442c);
    // From back to front: the blue mountain, the green ones, then the road that winds before them.
    drawShape(c, "M -116 130 L -48 -60 L -20 -96 L 10 -40 L 76 130 Z", down({0x2080b0, 0xa8dce0}), LINE);
    drawShape(c, "M -200 130 L -138 -22 L -112 -50 L -86 -8 L -24 130 Z", down({0x209068, 0xb0e8b0}), LINE);
    drawShape(c, "M 10 130 L 80 2 L 110 -20 L 140 13 L 210 130 Z", down({0x209068, 0xb0e8b0}), LINE);
    drawShape(c,
              "M -60 140 C -30 90 110 100 96 70 C 84 44 -40 60 -30 34 C -24 14 10 14 14 -6 L 26 -6 C 26 24 4 "
              "22 4 36 C 10 50 150 40 150 76 C 150 112 50 100 40 140 Z",
              0xfff6d8, LINE);
    c.restore();
    c.box(silk).stroke(INK, EDGE);
    // The rods cover the side edges of the silk at -160 and 160, so they are drawn last.
    for (const double x : {-168, 168}) {
        c.box({x - 13, -180, 26, 360}, 10).fill(ROUND_GOLD).stroke(INK, LINE);
        c.box({x - 21, -146, 42, 292}, 12).fill(ROUND_LACQUER).stroke(INK, EDGE);
    }
}

// Draws a folded letter with two columns of writing. A cord with a seal keeps it closed.
void drawLetter(Canvas& c, Colour paper, Colour ink, const char* sign) {
    drawAt(c, {}, {.degrees = 10}, [&] {
        c.box({-134, -172, 268, 344}, 8).fill(down({paper.lighter(0.5), paper, paper.darker(0.14)}));
        c.stroke(INK, EDGE);
        // Each call writes one row. Read downwards in columns from the right, the two rows give
        // 见字如面.
        drawSign(c, "如见", {0, -118}, 108, ink);
        drawSign(c, "面字", {0, -16}, 108, ink);
        setStraightLine(c, {-134, 106}, {134, 106}).stroke(INK, 34).stroke(0xffc840, 18);
        // The seal is centred on the cord at y = 106 and must cover it.
        c.box({-62, 44, 124, 124}, 20).fill(LACQUER).stroke(INK, EDGE);
        drawSign(c, sign, {0, 102}, 104, 0xfff4d8);
    });
}

void drawLoveLetter(Canvas& c) {
    drawLetter(c, 0xffd8e4, 0xb04070, "情");
    // The blossom lies outside the letter's block, so it is not tilted with it.
    c.drawEmoji("🌸", {-116, 136}, 106, {.rimColour = INK, .rimWidth = 7});
}

// Draws an unfolded letter with columns of writing.
void drawOpenLetter(Canvas& c) {
    for (int fold = 0; fold < 4; ++fold) {
        // `lift` changes its sign from fold to fold, which makes a zigzag. Fold 0 falls from -162
        // to -118 at the top, and fold 1 rises from -118 to -162, so neighbours share an edge.
        const double x = -176 + fold * 88, lift = fold % 2 ? 22 : -22;
        c.polygon({{x, lift - 140}, {x + 88, -lift - 140}, {x + 88, 140 - lift}, {x, 140 + lift}})
            .fill(fold % 2 ? 0xecd8a8 : 0xfffaea)
            .stroke(INK, EDGE);
        // The columns hold 8, 7, 6 and 5 signs. The last ends at y = 23 and leaves room for the
        // seal.
        for (int sign = 0; sign < 8 - fold; ++sign)
            c.box({x + 32, -112.0 + sign * 29, 24, 19}, 5).fill(0x5c3424);
    }
    drawSeal(c, {128, 112});
}

// Draws the words that somebody says, on paper with a golden rim.
void drawTalk(Canvas& c) {
    setShape(c,
             "M 0 -148 C 110 -148 166 -96 166 -24 C 166 52 106 100 0 100 C -18 100 -34 98 -50 94 C -74 130 "
             "-110 152 -154 154 C -130 128 -122 98 -124 68 C -152 44 -166 12 -166 -24 C -166 -96 -110 -148 0 "
             "-148 Z");
    // The widest line comes first, and each narrower one covers its middle. From outside to inside
    // this leaves 11 dark, 14 golden and 8 dark. The paper then hides all that lies within the
    // outline.
    c.stroke(INK, 66).stroke(GOLDEN, 44).stroke(INK, 2 * LINE).fill(PAPER);
    drawSign(c, "话", {0, -34}, 216, 0x4a2018);
}

// Draws red paper with the sign for luck, as it hangs on doors.
void drawLuckPaper(Canvas& c) {
    // The inner radius is the outer one divided by the root of 2: 192 / 1.414 = 136, and 160 /
    // 1.414 = 113. The inner points then lie on straight edges, and the star becomes a square
    // standing on its corner. Keep this ratio when you change the size.
    c.star({0, 0}, 192, 136, 4).fill(down({0xff6a4c, 0xe02418, 0xa81010})).stroke(INK, EDGE);
    c.star({0, 0}, 160, 113, 4).stroke(GOLDEN, 12);
    drawSign(c, "福", {0, -6}, 180, GOLDEN);
}

// Draws a report from the battlefield.
void drawBattleReport(Canvas& c) {
    c.box({-130, -150, 260, 300}).fill(PAPER).stroke(INK, EDGE);
    for (const double y : {-172, 140})
        c.box({-160, y, 320, 40}, 16).fill(LACQUER).stroke(INK, EDGE);
    c.drawEmoji("⚔️", {0, 0}, 320);
}

// Draws a leaf of an almanac with a red seal on each day that has passed.
void drawAlmanac(Canvas& c) {
    c.box({-152, -140, 304, 324}, 8).fill(PAPER).stroke(INK, EDGE);
    for (int i = 0; i < 9; ++i) {
        // The remainder gives the column and the whole-number division gives the row. Day 4 is at
        // (0, 38), in the middle of the nine.
        const Point day{-92.0 + i % 3 * 92, -50.0 + i / 3 * 88};
        c.box({day.x - 40, day.y - 38, 80, 76}, 6).stroke(0xc89c60, 7);
        if (i < 5)
            c.circle(day, 29).fill(0xe03828);
    }
    c.box({-176, -184, 352, 84}, 18).fill(LACQUER).stroke(INK, EDGE);
    setMirroredShape(c, "M 0 -142 L 128 -142").stroke(0xffd860, 14);
    c.circle({0, -142}, 27).fill(GOLDEN).stroke(INK, LINE);
}

// Draws the yellow paper with red signs with which a priest drives out evil.
void drawTalisman(Canvas& c) {
    const Colour cinnabar = 0xd0281c;
    drawAt(c, {0, 0}, {.degrees = 7}, [&] {
        const Box paper{-92, -188, 184, 376};
        // The fill follows the line and covers its inner half, so the dark edge is thinner than
        // EDGE.
        c.box(paper, 8).stroke(INK, EDGE).fill(down({0xffe98a, 0xf6c23c}));
        c.box(paper.inset(16), 4).stroke(cinnabar, 7);
        c.drawText("敕", {0, -112}, {104, cinnabar});
        c.drawText("令", {0, -10}, {104, cinnabar});
        setShape(
            c,
            "M 0 52 C 52 52 52 80 0 78 C -52 77 -52 105 0 103 C 52 102 52 130 0 128 C -52 127 -52 155 0 153")
            .stroke(cinnabar, 11);
    });
}

void drawTiltedCard(Canvas& c, const Canvas& card, Point middle, double size, double degrees) {
    // The offset is half of 252 by 344, so the card turns around its own middle. Cards must be
    // drawn at this size.
    drawAt(c, middle, {size, size, degrees}, [&] { c.drawCanvas(card, {-126, -172, 252, 344}); });
}

// Draws the back of one of the game's cards.
void drawCardBack(Canvas& c) {
    drawTiltedCard(c, pictureOf("cardback", 252, 344), {0, 0}, 1, 8);
}

// Draws two of the game's cards: one from behind, the other from the front.
void drawTwoCards(Canvas& c) {
    // The front gets a canvas of its own, so that it can be tilted as one picture. Its coordinates
    // start at a corner, which is why the rays spread from (126, 172) and not from (0, 0).
    Canvas face(252, 344);
    const Box box = face.box().inset(3);
    // Insets of 3, 8 and 20 leave a dark edge of 5 and a golden frame of 12 around the picture.
    face.box(box, 24).fill(INK);
    face.box(box.inset(5), 20).fill(down(GOLD));
    face.box(box.inset(17), 11).fill(down({0x2c66c4, 0x7fb8f5, 0x3f9a3a})).saveAndClip();
    face.drawRays({126, 172}, 14, Paint({0xffffff, 0.2}));
    face.restore();
    // The clip has ended here, so the hat may reach over the golden frame.
    drawAt(face, {126, 196}, {0.72}, [&] { drawHeadWithHat(face, "🐲"); });
    drawTiltedCard(c, pictureOf("cardback", 252, 344), {-62, 6}, 0.94, -13);
    drawTiltedCard(c, face, {46, 0}, 0.94, 9);
}

}  // namespace

// The small lambdas supply colours, signs or content to a shared drawing. They capture nothing,
// since a Thing is a plain function pointer.
void addWritings(Things& things) {
    things.insert({
        {"card-back", drawCardBack},
        {"green-book", [](Canvas& c) { drawBambooBook(c, 0x3f9a3a); }},
        {"blue-book", [](Canvas& c) { drawBambooBook(c, 0x2c66c4); }},
        {"orange-book", [](Canvas& c) { drawBambooBook(c, 0xe08a1c); }},
        {"red-book", [](Canvas& c) { drawBambooBook(c, 0xc23526); }},
        {"two-cards", drawTwoCards},
        {"talisman", drawTalisman},
        {"painted-landscape", drawPaintedLandscape},
        {"✉", [](Canvas& c) { drawLetter(c, 0xffeec4, 0x5c3418, "信"); }},
        {"red-letter", [](Canvas& c) { drawLetter(c, 0xe8503c, 0xffe080, "请"); }},
        {"open-letter", drawOpenLetter},
        {"💌", drawLoveLetter},
        {"💬", drawTalk},
        {"luck-paper", drawLuckPaper},
        {"battle-report", drawBattleReport},
        {"almanac", drawAlmanac},
        {"career-book", drawCareerBook},
        {"skill-book", drawSkillBook},
        {"📖", drawOpenBook},
        {"📚", drawBooks},
        {"small-book-pack", drawSmallBookPack},
        {"large-book-pack", drawLargeBookPack},
        {"📜", [](Canvas& c) { drawScroll(c, drawWriting); }},
        {"trick-scroll", [](Canvas& c) { drawScroll(c, drawFingers); }},
        {"treasure-map", [](Canvas& c) { drawScroll(c, drawMap); }},
        {"torn-scroll", drawTornScroll},
    });
}

}  // namespace painter
