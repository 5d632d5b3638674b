// Plants, water and stones, which stand in landscapes.
#include "content/painter/recipes/Orchard.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Draws three stems of bamboo.
void drawBamboo(Canvas& c) {
    // The gradient has fixed ends at heights -200 and 200, and one paint serves the three stems,
    // so the shade of a joint depends on its height in the picture and not on its own length.
    const Paint bark = gradientBetween(-200, 200, {0xa8e070, 0x5ca83c, 0x2c6a2c});
    // The foot of a stem is only an x, because the stems share the ground at y 192. A later stem
    // covers an earlier one, so the stem in the middle comes last and stands in front.
    for (const auto& [foot, top] : {std::pair{-50., Point{-96, -82}}, {68., {104, -100}}, {6., {14, -124}}})
        for (int joint = 0; joint < 6; ++joint) {
            // A sixth of the way from foot to top. For the first stem this is (-96 + 50) / 6 =
            // -7.7 across and (-82 - 192) / 6 = -45.7 up, so the sixth joint ends just at the top.
            const Point step{(top.x - foot) / 6, (top.y - 192) / 6};
            const Point low{foot + step.x * joint, 192 + step.y * joint}, up{low.x + step.x, low.y + step.y};
            // A joint narrows from 26 to 22 wide and stops 3 short of its upper end, where the
            // next one starts at 26 again. This step and the gap, which the outline darkens, make
            // the knots.
            c.polygon(
                {{low.x - 13, low.y}, {up.x - 11, up.y + 3}, {up.x + 11, up.y + 3}, {low.x + 13, low.y}});
            // The outline comes before the fill, which then hides its inner half. So about half of
            // LINE is seen, outside the joint. Most shapes in this file that stroke first rely on
            // this.
            c.stroke(INK, LINE).fill(bark);
            // The two lowest joints stay bare. Leaves grow at the upper ends of joints 2 to 5,
            // four at each.
            if (joint < 2)
                continue;
            // The extra 7.5 degrees for each joint keep the bunches from looking alike: the first
            // leaf points to -105 degrees at joint 2 and to -82.5 at joint 5.
            for (const double degrees : {-120, -69, 63, 115})
                drawAt(c, {up.x, up.y + 8}, {.degrees = degrees + joint * 7.5}, [&] {
                    // The leaf starts at the origin and points upwards, so that drawAt turns it
                    // about the place where it is fixed to the stem.
                    c.smoothShape({{0, 0}, {11, -34}, {0, -84}, {-11, -34}})
                        .stroke(INK, LINE)
                        .fill(down({0x74c048, 0xb8ec80}));
                });
        }
}

// Sets a round shape with many small bumps, like leaves that are seen from afar.
Canvas& setBough(Canvas& c, Point middle, double radius) {
    // The path is only set here. The caller strokes, fills or clips it, and has to do so before it
    // sets another path.
    std::vector<Point> edge;
    for (int i = 0; i < 72; ++i) {
        // There is a point every 5 degrees. The absolute sine repeats every 40 degrees, which
        // gives nine bumps, and the reach swings between 0.9 and 1.04 of the radius: for 74, from
        // 66.6 to 77. The factor 4.5 must stay a multiple of a half, or the last bump would not
        // meet the first one.
        const double angle = i * FULL_CIRCLE / 72,
                     reach = radius * (0.9 + 0.14 * std::abs(std::sin(angle * 4.5)));
        edge.push_back({middle.x + std::cos(angle) * reach, middle.y + std::sin(angle) * reach});
    }
    return c.polygon(edge);
}

// Draws a tree with a round crown in these colours. A tree in blossom also has light spots.
void drawColourfulTree(Canvas& c, const Shades& leaves, bool isInBlossom = false) {
    // The trunk comes first, so that the crown hides the upper ends of its branches.
    drawShape(c,
              "M -44 188 C -16 160 -14 120 -26 80 L -90 10 L -60 -8 L -6 50 L 10 -20 L 40 -20 L 36 56 L 84 0 "
              "L 110 18 L 44 92 C 32 130 36 166 60 188 Z",
              across({0xb07854, 0x7c4c40, 0x4c2c30}));
    // Later boughs cover earlier ones, so the low bough in the middle, which is last, lies in
    // front of the other four.
    const std::pair<Point, double> boughs[] = {
        {{-108, -14}, 74}, {{110, -18}, 72}, {{-56, -104}, 78}, {{60, -106}, 76}, {{0, -34}, 82}};
    // The outlines of the five boughs are drawn before any bough is filled. The fills then cover
    // each line that runs inside the crown, and only a rim around the whole crown is left. In a
    // single loop, every bough would show its own outline.
    for (const auto& [middle, radius] : boughs)
        setBough(c, middle, radius).stroke(leaves.dark.darker(0.6), 14);
    for (const auto& [middle, radius] : boughs) {
        // The clip keeps the two lighter shapes inside this bough. They are shifted up and to the
        // left, so a dark edge remains at the lower right, as if light fell from the upper left.
        setBough(c, middle, radius).fill(leaves.dark).saveAndClip();
        setBough(c, {middle.x - 8, middle.y - 14}, radius).fill(leaves.middle);
        setBough(c, {middle.x - 22, middle.y - 36}, radius * 0.84).fill(leaves.light);
        // The spots lie on a spiral: each turns 2.4 radians, about 137 degrees, further and lies
        // further out, so they spread evenly without rows. Spot 0 is in the middle, spot 6 at most
        // 60 away. Spots 0, 3 and 6 are dark, the other four light. Without blossom the loop ends
        // at once.
        for (int i = 0; i < 7 && isInBlossom; ++i)
            c.circle({middle.x + std::cos(i * 2.4) * i * 10, middle.y + std::sin(i * 2.4) * i * 9}, 9)
                .fill(i % 3 ? leaves.light.lighter(0.7) : leaves.dark);
        // This ends the clip of this bough. Without it, the next bough would be cut to the part
        // that it shares with this one.
        c.restore();
    }
}

// Draws an old pine. Its needles lie in flat layers, like clouds. `top` is the colour of their upper sides.
void drawPine(Canvas& c, Colour top) {
    drawShape(c,
              "M -86 190 C -50 180 -22 160 -8 128 C 2 100 -44 70 -40 10 L 16 -60 L 34 -40 C 6 10 0 30 26 66 "
              "C 56 110 10 160 44 190 Z",
              across({0xd08854, 0x985434, 0x643828}));
    // One outline serves each layer three times: as the dark underside, as the green in between
    // and as the lit top.
    const char* layer =
        "M -84 30 C -112 24 -110 -18 -78 -20 C -76 -52 -36 -62 -20 -42 C -2 -72 46 -66 48 -34 C 74 -46 104 "
        "-22 92 2 C 104 20 84 36 66 32 C 50 44 30 44 14 34 C 0 46 -24 46 -36 34 C -50 44 -72 42 -84 30 Z";
    // The layers go from the lowest to the highest, so each one lies over the layers below it, and
    // the top of the tree comes last.
    for (const auto& [middle, size] :
         {std::pair{Point{90, 36}, 0.98}, {{-82, -6}, 1.06}, {{78, -64}, 1.0}, {{-14, -118}, 1.14}})
        drawAt(c, middle, {size}, [&] {
            // The dark shape fills the whole layer and becomes the clip. The copies that follow
            // are moved upwards, by 13 and by 34, so that a strip of each darker colour stays
            // visible beneath, and the clip cuts off what would stick out above.
            setShape(c, layer).stroke(0x0c2c28, 17).fill(0x1a6c50).saveAndClip();
            drawAt(c, {-4, -13}, {}, [&] { setShape(c, layer).fill(0x38a060); });
            drawAt(c, {-12, -34}, {0.94}, [&] { setShape(c, layer).fill(top); });
            c.restore();
        });
}

// Draws the mushroom that gives a long life.
void drawLingzhi(Canvas& c) {
    // The cap has its lowest middle point at the origin. That is where it sits on a stem, and
    // where drawAt places and scales it.
    const char* cap =
        "M 0 0 C -50 34 -168 26 -176 -42 C -180 -122 -84 -168 6 -166 C 100 -166 186 -118 176 -40 C 168 28 50 "
        "34 0 0 Z";
    // The path has two parts, the stem and a branch to the left. They are stroked together, so no
    // ink line crosses the place where they join.
    setShape(c, "M 20 -20 C 40 60 -30 90 -6 176 M -14 120 C -40 100 -90 100 -104 70").stroke(INK, 56);
    // This strokes the same path again, but narrower: of the 56 of ink, (56 - 37) / 2 = 9.5
    // remains on each side as the outline.
    c.stroke(across({0x6c2418, 0xc8683c, 0x7c2c1c}), 37);
    // The feet lie close to the ends of the branch, (-104, 70), and of the stem, (20, -20).
    // Whoever moves the stem must move them too.
    for (const auto& [foot, size] : {std::pair{Point{-104, 74}, 0.46}, {{18, -14}, 0.98}})
        drawAt(c, foot, {size}, [&, size = size] {
            // The canvas is scaled by size here, so the width is divided by it: the small cap at
            // 0.46 gets as thick an outline as the large one. The width is doubled because the
            // fill covers the inner half.
            setShape(c, cap).stroke(INK, 2 * EDGE / size).fill(0xfff0b0);
            // The rings must go from large to small, since each one covers the middle of the one
            // before. They shrink towards a point near the stem, so the bands are narrow at the
            // bottom and wide at the top.
            for (const auto& [ring, colour] :
                 {std::pair{0.9, 0xf0a040}, {0.78, 0xd0542c}, {0.6, 0xa03020}, {0.36, 0x6c1c1c}})
                drawAt(c, {0, -10}, {ring}, [&, colour = colour] { setShape(c, cap).fill(colour); });
            setShape(c, "M -116 -74 C -96 -112 -56 -126 -20 -128").stroke(0xffe8d0, 13);
        });
}

// Draws the red mushroom of the immortals, which brings the dead back to life.
void drawHerb(Canvas& c) {
    // The two outer blades come first, and the two steeper ones lie over them. They turn about one
    // root at (0, 176).
    for (const double degrees : {-64., 64., -34., 38.})
        drawAt(c, {0, 176}, {.degrees = degrees}, [&] {
            drawHalves(c, "M 0 0 C 30 -40 26 -110 0 -160", down({0xc8f080, 0x3c9c40}), LINE);
        });
    setShape(c, "M 0 170 C -24 110 34 70 0 0").stroke(INK, 56).stroke(0xa84c28, 30);
    // The cap is drawn four times, from large to small. The shift of 30 - 30 * size keeps the
    // point at height 30 in place: at 0.36 the origin moves to 19.2, and 19.2 + 0.36 * 30 is 30
    // again. So the bands meet near the stem.
    for (const auto& [size, colour] :
         {std::pair{1., Colour(0xffdc80)}, {0.82, 0xf07838}, {0.6, 0xc83020}, {0.36, 0x8c1814}})
        drawAt(c, {0, 30 - 30 * size}, {size}, [&, size = size, colour = colour] {
            setMirroredShape(
                c, "M 0 40 C 70 64 184 40 186 -46 C 180 -110 120 -112 104 -96 C 90 -150 34 -168 0 -132");
            // Only the full cap has an outline of ink. The inner ones are stroked in their own
            // colour, which just makes them a little wider. The comparison is exact, because the
            // first size is written as 1.
            c.stroke(size == 1 ? INK : colour, 2 * EDGE).fill(colour);
        });
    setOpenCurve(c, {{-140, -20}, {-150, -60}, {-120, -84}, {-96, -70}}).stroke(Colour(0xffffff, 0.8), 13);
}

// Draws the first blossom of spring.
void drawSpringBlossom(Canvas& c) {
    // The wide stroke of ink leaves a rim of 12 on each side of the green one. The stem reaches up
    // to -40, where the petals cover its end.
    setStraightLine(c, {0, -40}, {0, 176}).stroke(INK, 44).stroke(0x58a838, 20);
    drawHalves(c, "M 0 150 C 10 60 110 10 184 30 C 180 110 90 170 0 150",
               down({0xc8f080, 0x58b840, 0x1c7038}));
    setMirroredShape(c, "M 24 136 C 60 96 100 72 140 60").stroke(0x1c7038, LINE);
    for (int i = 0; i < 5; ++i)
        drawAt(c, {0, -78}, {.degrees = i * 72.0}, [&] {
            // A petal starts at the middle of the blossom, and five turns of 72 degrees close the
            // circle. The last line, from (22, -112) to (0, -96), makes the notch in its tip.
            drawHalves(c, "M 0 0 C 70 -20 76 -100 22 -112 L 0 -96", down({0xffffff, 0xffc0d8, 0xf070a8}));
        });
    // The yellow middle comes last, because it hides the place where the petals meet.
    c.circle({0, -78}, 28).fill(0xffe060).stroke(INK, LINE);
}

// Draws a swamp with bubbles and reeds.
void drawSwamp(Canvas& c) {
    for (const auto& [x, top] : {std::pair{-108.0, -104.0}, {-68.0, -160.0}, {118.0, -116.0}}) {
        // The height of 40 - top lets each stalk end at y 40, however high the reed is: for a top
        // of -104 it is 144 long. The pool is drawn later and hides these ends.
        c.box({x - 5, top, 10, 40 - top}, 4).stroke(INK, LINE).fill(0x6a9a3a);
        c.box({x - 15, top, 30, 78}, 15).stroke(INK, LINE).fill(0x8a5428);
    }
    c.oval({-186, -10, 372, 176}).stroke(INK, EDGE).fill(down({0x8a7a3a, 0x5a4a24, 0x3a3018}));
    c.oval({-140, 16, 280, 104}).fill(down({0xa89a4c, 0x6a5a2c}));
    for (const auto& [x, y, radius] :
         {std::tuple{-50., 50., 38.}, {36., 22., 54.}, {92., 90., 26.}, {6., 112., 20.}}) {
        // The gradient starts up and to the left of the middle, by parts of the radius, so bubbles
        // of each size are lit from the same side. For the bubble at (36, 22) with radius 54 it
        // starts at (19.8, 0.4).
        c.circle({x, y}, radius)
            .stroke(INK, LINE)
            .fill(Paint::radialGradient({x - radius * 0.3, y - radius * 0.4}, radius * 1.4,
                                        {0xe8f0a0, 0xa8a850, 0x6a6a2c}));
        c.circle({x - radius * 0.35, y - radius * 0.4}, radius * 0.2).fill(0xffffff);
    }
}

// Draws a spring that falls from a rock into a basin of stone, as in a garden.
void drawRockSpring(Canvas& c) {
    drawShape(c,
              "M -110 90 C -130 30 -100 10 -92 -20 C -110 -70 -70 -90 -56 -120 C -50 -170 -10 -196 24 -180 C "
              "60 -170 60 -130 82 -110 C 112 -80 90 -40 104 -10 C 130 20 122 60 110 90 Z",
              across({0xe2e4f0, 0x9ca2bc, 0x5c607c}));
    setShape(
        c,
        "M -60 -40 C -40 -60 -20 -50 -24 -24 M 62 -60 C 76 -40 66 -20 52 -24 M -80 40 C -70 24 -50 24 -48 44")
        .stroke(INK.withAlpha(0.7), LINE);
    // The falling water reaches down to y 100, but the basin is drawn over it from about y 54 on,
    // so that it seems to fall in behind the rim.
    drawShape(
        c, "M -20 -130 C 6 -146 34 -130 34 -104 C 34 -40 50 20 60 100 L -44 100 C -30 20 -22 -50 -20 -130 Z",
        down({0xffffff, 0xa8e4ff, 0x58b4f0}), LINE);
    setShape(c, "M 4 -110 C 4 -40 -2 30 -10 90 M 18 -60 C 20 0 26 50 32 90").stroke(0xffffff, 9);
    drawHalves(c, "M 0 90 L 184 90 C 180 150 150 186 104 190 L 0 190", ROUND_STONE);
    // The rim has to cover the straight upper edge of the basin, and the smaller oval of water
    // then leaves a ring of stone around itself.
    c.oval({-188, 54, 376, 76}).fill(ROUND_STONE).stroke(INK, EDGE);
    c.oval({-160, 66, 320, 50}).fill(down({0x2c84d0, 0x7cd8ff})).stroke(INK, LINE);
    setMirroredShape(c, "M 0 86 C 24 74 50 76 64 88 M 90 96 L 128 92").stroke(0xffffff, 9);
}

// Draws the stone head of an official, as it guards the road to an old tomb.
void drawStoneOfficial(Canvas& c) {
    const Paint stone = across({0xe6e8ee, 0xb0b4c0, 0x70748a});
    // The parts overlap a little and go from back to front: shoulders, face, hat and brim. The
    // brim comes last, because it hides the lower edge of the hat at -116 and the upper edge of
    // the face at -60.
    drawHalves(c, "M 0 120 C 90 116 164 140 174 190 L 0 190", stone);
    drawHalves(c, "M 0 -60 L 116 -60 L 146 -40 C 158 20 140 60 118 70 C 110 120 70 170 0 174", stone);
    drawHalves(c, "M 0 -190 L 62 -190 C 84 -170 88 -140 86 -116 L 0 -116", stone);
    drawHalves(c, "M 0 -120 L 132 -120 L 140 -58 L 0 -58", stone);
    setMirroredShape(c, "M 22 -14 C 50 -34 80 -30 100 -10").stroke(INK, 16);
    setMirroredShape(c, "M 36 18 C 54 6 78 8 90 22").stroke(INK, 11);
    setMirroredShape(c, "M 12 -10 C 16 20 30 40 24 54 C 16 64 8 62 0 62").stroke(INK, LINE);
    setMirroredShape(c, "M 0 84 C 30 76 50 88 66 112 M 0 112 L 0 160 M 26 112 L 22 154 M 48 126 L 42 144")
        .stroke(INK, LINE);
    c.circle({0, -90}, 17).fill(JADE).stroke(INK, LINE);
}

// Draws a ship with three sails of red cloth on bamboo.
void drawSailingShip(Canvas& c) {
    // The largest sail comes last and stands in front of the other two. The masts start at y 96,
    // below the deck, and the hull covers their feet later.
    for (const auto& [x, size] : {std::pair{-112.0, 0.72}, {114.0, 0.66}, {8.0, 1.0}})
        drawAt(c, {x, 96}, {size}, [&] {
            setStraightLine(c, {0, 0}, {0, -284}).stroke(INK, 24).stroke(0xa06838, 10);
            const char* sail = "M -78 -40 C -84 -120 -70 -200 -36 -256 L 44 -268 C 78 -200 88 -110 84 -40 Z";
            setShape(c, sail).fill(across({0xff8a60, 0xe84028, 0xa82018})).saveAndClip();
            // The bamboo runs from -100 to 100, wider than the sail, and the clip cuts it off at
            // the edge of the cloth.
            for (const double y : {-90, -140, -190, -236})
                setStraightLine(c, {-100, y}, {100, y - 8}).stroke(INK, LINE);
            c.restore();
            // The outline waits until the clip is gone, which would cut away its outer half, and
            // it covers the ends of the bamboo. Dividing by size gives the three sails equally
            // thick outlines.
            setShape(c, sail).stroke(INK, EDGE / size);
        });
    drawShape(c,
              "M -188 48 L -140 80 L 130 80 L 190 28 C 186 100 150 160 110 168 L -110 168 C -156 150 -182 "
              "100 -188 48 Z",
              WOOD);
    setShape(c, "M -164 104 L 168 104").stroke(0xffcb48, 14);
}

// Draws a mandarin duck that swims to the left.
void drawMandarinDuck(Canvas& c) {
    // The duck is built from back to front: this raised feather, the body, the neck, the beak, the
    // head with its stripe, and the eye. Each part hides the root of the one before it, so the
    // order matters.
    drawShape(c, "M 60 30 C 40 -30 60 -90 116 -120 C 150 -70 150 -10 130 40 Z", down({0xffd070, 0xf08820}));
    drawShape(c, "M -140 40 C -150 130 -70 170 20 168 C 130 166 186 110 192 0 C 150 30 60 10 -20 20 Z",
              across({0x9c3c50, 0xb85848, 0xffe0a0, 0xd89040, 0x6c4024}));
    drawShape(
        c,
        "M -150 60 C -90 10 -110 -20 -120 -40 L -20 -60 C 0 -20 -10 40 -40 76 C -80 110 -130 100 -150 60 Z",
        down({0xffa040, 0xd85c18}));
    drawShape(c, "M -190 -68 C -160 -60 -140 -64 -130 -90 L -120 -50 C -140 -36 -176 -40 -190 -68 Z",
              LACQUER);
    drawShape(c,
              "M -136 -60 C -140 -150 -60 -180 -10 -140 C 20 -120 40 -80 36 -40 C -10 -50 -40 -20 -70 -14 C "
              "-110 -10 -134 -30 -136 -60 Z",
              down({0x38b890, 0x186858}));
    drawShape(c, "M -120 -80 C -80 -120 -30 -110 24 -56 C -30 -60 -70 -40 -114 -44 Z", 0xfffaf0, LINE);
    c.circle({-86, -76}, 17).fill(INK);
}

// Draws a tree that has burnt down.
void drawDeadTree(Canvas& c) {
    drawShape(c,
              "M -64 188 C -30 170 -22 130 -26 92 L -86 50 L -172 52 L -174 36 L -112 14 L -146 -72 L -130 "
              "-78 L -72 8 L -22 36 L -20 -40 L -74 -124 L -58 -132 L 0 -74 L 12 -188 L 26 -188 L 34 -20 L "
              "84 -62 L 92 -152 L 108 -152 L 114 -76 L 168 -102 L 174 -88 L 40 50 C 34 120 36 160 70 188 Z",
              across({0xb89888, 0x7c5c58, 0x4c3844}));
    setShape(c, "M 2 150 C 8 100 2 60 6 10").stroke(INK.withAlpha(0.5), LINE);
}

// Draws a large stone.
void drawRock(Canvas& c) {
    const char* rock =
        "M -182 180 L -190 90 L -130 -20 L -96 -104 L -6 -148 L 92 -122 L 136 -20 L 186 74 L 180 180 Z";
    // The middle grey fills the whole stone, and the clip holds the dark and the light side within
    // it. The dark side can therefore run out to x 200 without covering the outline.
    setShape(c, rock).stroke(INK, 2 * EDGE).fill(0xaca4a0).saveAndClip();
    setShape(c, "M 92 -122 L 52 -30 L 100 80 L 70 200 L 200 200 L 200 -122 Z").fill(0x6c6474);
    setShape(c, "M -190 90 L -130 -20 L -96 -104 L -6 -148 L 92 -122 L 52 -30 L -50 10 L -96 96 Z")
        .fill(0xe4dcd0);
    c.restore();
    // These edges follow corners of the two sides above, such as (52, -30) and (100, 80). If a
    // corner moves, it must move in each of these paths.
    setShape(c, "M -50 10 L 52 -30 L 100 80 M -30 130 L 0 96 L 34 110").stroke(INK.withAlpha(0.6), LINE);
}

// Draws steep mountains, whose feet vanish in the mist.
void drawMountains(Canvas& c) {
    const char* peak = "M -110 210 C -90 40 -64 -150 -20 -180 C 30 -210 70 -60 110 210 Z";
    // The two smaller peaks come first and stand behind. The shift of 194 - 200 * size keeps the
    // feet level: they end at 194 + 10 * size, which is between 201 and 204.
    for (const auto& [x, size] : {std::pair{-96., 0.74}, {98., 0.82}, {0., 1.0}})
        drawAt(c, {x, 194 - 200 * size}, {size}, [&] {
            setShape(c, peak).stroke(0x2c4450, 2 * LINE).fill(down({0x8cb0a8, 0x5c8890})).saveAndClip();
            setShape(c,
                     "M -130 210 L -100 -200 L -10 -200 C -30 -90 -10 -20 -40 40 C -20 100 -50 150 -40 210 Z")
                .fill(down({0xd8e8d0, 0x8cb4a4}));
            c.restore();
        });
    c.save();
    // With this operator, paint erases: what is on the canvas keeps 1 minus the alpha of the
    // paint, and the colour of the paint does not matter. The gradient goes from clear to solid,
    // so the mountains are whole at y 0, about half gone at y 100 and gone at y 200.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_OUT);
    c.box({-200, 0, 400, 200}).fill(down({{0x000000, 0}, 0x000000}));
    // This also brings back the usual operator. Without it, later drawing on this canvas would go
    // on erasing.
    c.restore();
}

// Draws a cloud with curls, as on the robes of officials.
void drawCurlyCloud(Canvas& c) {
    drawShape(c,
              "M -184 92 C -146 88 -170 60 -158 30 C -146 0 -110 -4 -92 8 C -100 -60 -50 -116 16 -108 C 70 "
              "-102 100 -60 96 -16 C 130 -30 176 -10 176 36 C 176 70 150 96 110 96 C 60 96 60 120 10 122 L "
              "-60 122 C -100 120 -124 108 -184 92 Z",
              down({0xffffff, 0xf0f6ff, 0xa8c4ec}));
    // Two of the three curls start at (-92, 8) and one at (96, -16), which are corners of the
    // cloud's edge, so they look like its continuation.
    setShape(c,
             "M -92 8 C -88 40 -50 60 -14 46 C 30 28 34 -30 -4 -42 C -34 -50 -56 -20 -40 0 C -30 12 -14 8 "
             "-10 -4 M 96 -16 C 70 0 74 44 108 48 C 134 48 140 20 122 16 M -92 8 C -84 24 -90 52 -116 56 C "
             "-134 56 -140 40 -130 32")
        .stroke(0x5c84c0, 13);
}

// Draws a volcano. Lava flows down from its top.
void drawVolcano(Canvas& c) {
    const std::pair<Point, double> smoke[] = {{{-70, -108}, 44}, {{66, -116}, 50}, {{-14, -138}, 48}};
    // As in the crown of a tree, the outlines come before the fills, so that the three puffs join
    // into one cloud of smoke.
    for (const auto& [middle, radius] : smoke)
        c.circle(middle, radius).stroke(INK, 2 * EDGE);
    for (const auto& [middle, radius] : smoke)
        c.circle(middle, radius).fill(down({0xc8b0b0, 0x785c68}));
    drawShape(c,
              "M -44 -40 C -70 -90 -50 -110 -54 -140 C -30 -130 -26 -110 -20 -100 C -20 -130 -4 -160 10 -176 "
              "C 14 -140 24 -120 26 -104 C 34 -116 44 -124 56 -130 C 50 -100 66 -80 46 -40 Z",
              down({0xfff080, 0xffa030, 0xf04c18}), LINE);
    const char* cone = "M 0 -52 L 66 -56 C 84 40 130 130 194 186 L 0 186";
    // The lava is wider than the top of the cone and is cut by this clip. The cone gets its
    // outline only after the clip ends, so that the line is whole and lies over the lava.
    setMirroredShape(c, cone).fill(across({0x9c7474, 0x64444c, 0x38242e})).saveAndClip();
    setShape(c,
             "M -80 -70 L 80 -70 L 72 -10 C 60 20 84 60 70 90 C 54 110 40 70 36 30 C 30 0 14 10 14 40 C 14 "
             "90 30 130 10 160 C -16 170 -24 120 -20 70 C -18 30 -36 20 -44 50 C -52 80 -80 70 -70 40 C -66 "
             "10 -80 0 -80 -70 Z")
        .stroke(INK, 2 * LINE)
        .fill(down({0xfff080, 0xff9428, 0xe83c18}));
    c.restore();
    setMirroredShape(c, cone).stroke(INK, EDGE);
}

// Draws a palm, as it grows in the south.
void drawPalm(Canvas& c) {
    drawShape(c, "M -34 190 C -18 120 -20 70 -16 -30 L 22 -30 C 22 80 26 130 44 190 Z",
              across({0xd8a068, 0x94603c, 0x5c3828}));
    struct Leaf {
        double degrees, size;
    };
    // A negative size mirrors the leaf to the left. The hanging leaves come first and the raised
    // ones last, on top.
    for (const auto& [degrees, size] :
         {Leaf{42, -0.86}, {38, 0.88}, {4, -1.0}, {8, 1.0}, {-36, -0.9}, {-26, 0.84}})
        drawAt(c, {2, -20}, {size, std::abs(size)}, [&] {
            // The turn happens inside the mirrored canvas, so a positive angle lowers a leaf on
            // either side and a negative one raises it. Cairo wants radians: 42 degrees become
            // about 0.73.
            cairo_rotate(c.pen(), degrees / 360 * FULL_CIRCLE);
            drawShape(c,
                      "M 0 10 C 4 -80 60 -150 120 -128 C 170 -108 196 -40 186 30 L 160 -6 L 150 20 L 126 -24 "
                      "L 108 0 L 88 -40 L 66 -14 L 52 -44 L 24 0 Z",
                      down({0xc0e860, 0x64b040, 0x2c7c40}), LINE);
            setShape(c, "M 6 -4 C 20 -60 60 -100 104 -92 C 140 -84 160 -50 174 -10").stroke(0xe4f8a0, 9);
        });
}

// Draws a border stone of the land of Han in the snow. It has a small roof.
void drawSnowyStele(Canvas& c) {
    // The white stands twice in the snow's gradient, so that the snow stays white for longer
    // before it turns blue.
    const Paint stone = across({0xdce0ec, 0xa4a8bc, 0x686c84}), snow = down({0xffffff, 0xffffff, 0xc0d0ec});
    drawHalves(c, "M 0 112 L 104 112 L 132 190 L 0 190", stone);
    c.box({-86, -110, 172, 234}).fill(stone).stroke(INK, EDGE);
    c.box({-56, -68, 112, 170}, 8).fill(0x585c78).stroke(INK, LINE);
    drawSign(c, "汉", {0, 16}, 112, 0xffd070);
    drawHalves(c, "M 0 -150 L 60 -150 C 76 -120 110 -112 152 -124 C 152 -100 136 -84 116 -84 L 0 -84", stone);
    drawHalves(c,
               "M 0 -190 L 60 -190 C 84 -186 84 -150 104 -140 C 124 -132 140 -144 156 -140 C 164 -120 136 "
               "-104 120 -112 C 100 -100 84 -108 74 -116 C 56 -102 40 -106 28 -116 C 18 -108 8 -108 0 -112",
               snow);
    // The snow at the foot comes last, since it has to lie over the stone. It ends slightly below
    // the stone, at 192, and hides its lower edge.
    drawHalves(c, "M 0 150 C 20 128 60 146 84 150 C 130 136 162 160 166 192 L 0 192", snow);
}

// Draws a small pine in a basin of porcelain.
void drawPottedPine(Canvas& c) {
    // At 0.8 the foot of the pine, at 190, comes to 0.8 * 190 - 38 = 114. The rim of the basin
    // spans 88 to 118 and is drawn last, so the trunk seems to stand in the basin.
    drawAt(c, {10, -38}, {0.8}, [&] { drawPine(c, 0x88cc6c); });
    drawHalves(c, "M 0 176 L 70 176 L 76 192 L 96 192 L 104 166 C 130 150 140 130 142 104 L 0 104", WHITE);
    setMirroredShape(c, "M 0 146 C 14 124 40 126 44 146 M 44 146 C 60 128 84 130 104 138")
        .stroke(0x3a5cb0, 10);
    c.box({-156, 88, 312, 30}, 12).fill(WHITE).stroke(INK, EDGE);
}

// Draws a fishing boat with a roof of mats.
void drawSampan(Canvas& c) {
    // The pole comes first, so that the roof and the hull cover its middle and lower parts. The
    // hull later hides the lower edge of the roof in the same way.
    setStraightLine(c, {92, -150}, {166, 150}).stroke(INK, 34).stroke(0xd89c5c, 14);
    drawShape(c, "M -74 100 L -70 -68 C 0 -78 40 -70 72 -56 C 112 -36 122 30 118 100 Z",
              across({0xffe8a8, 0xd8a050, 0x946028}));
    setShape(c, "M -24 -64 C 0 -40 14 30 12 90 M 26 -62 C 56 -36 66 40 64 90").stroke(0x8c5820, 11);
    drawShape(c, "M -120 100 C -124 0 -104 -68 -70 -68 C -36 -68 -28 0 -30 100 Z",
              down({0x2c1410, 0x7c4424}));
    drawShape(c,
              "M -194 40 C -150 84 -110 90 0 90 C 100 90 150 80 192 30 C 196 110 150 170 104 178 L -110 178 "
              "C -160 164 -192 110 -194 40 Z",
              WOOD);
    setShape(c, "M -172 100 C -100 130 100 130 174 92").stroke(INK.withAlpha(0.6), LINE);
}

}  // namespace

// Each name is paired with a function that needs nothing but a canvas. Functions with further
// parameters are wrapped in lambdas that fix them, which is how one drawing gives several things.
void addLandscape(Things& things) {
    things.insert({
        {"money-tree", drawSmallMoneyTree},
        {"bamboo", drawBamboo},
        {"swamp", drawSwamp},
        {"stone-official", drawStoneOfficial},
        {"rock-spring", drawRockSpring},
        {"mandarin-duck", drawMandarinDuck},
        {"sailing-ship", drawSailingShip},
        {"🌲", [](Canvas& c) { drawPine(c, 0x88cc6c); }},
        {"snowy-pine", [](Canvas& c) { drawPine(c, 0xf4f8ff); }},
        {"🌳",
         [](Canvas& c) {
             drawColourfulTree(c, {0xa0cc50, 0x60a43c, 0x2f6e38});
         }},
        {"golden-poplar",
         [](Canvas& c) {
             drawColourfulTree(c, {0xffe070, 0xf0b030, 0xc87818});
         }},
        {"🍄", drawLingzhi},
        {"peach-tree",
         [](Canvas& c) {
             // The last argument turns on the spots of blossom. The other two trees leave it out
             // and differ only in their colours.
             drawColourfulTree(c, {0xffc0d8, 0xf890bc, 0xd8609c}, true);
         }},
        {"herb", drawHerb},
        {"dead-tree", drawDeadTree},
        {"🪨", drawRock},
        {"⛰", drawMountains},
        {"☁", drawCurlyCloud},
        {"🌋", drawVolcano},
        {"🌴", drawPalm},
        {"snowy-stele", drawSnowyStele},
        {"potted-pine", drawPottedPine},
        {"🛶", drawSampan},
        {"spring-blossom", drawSpringBlossom},
    });
}

}  // namespace painter
