// What spells bring to the battlefield.
#include "content/painter/recipes/Heads.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

/// One of the round curls that clouds, foam and snow consist of. They turn away from x = 0.
struct Curl {
    Point middle;
    // Measures the silk alone; drawCurls adds the ink outside it.
    double radius;
};

// Shared by the rain and the thunder. Later curls cover earlier ones, so the lower middle one lies
// in front.
const std::vector<Curl> CLOUD{{{4, -98}, 80},  {{-72, -50}, 74}, {{78, -46}, 72},
                              {{-128, 8}, 54}, {{128, 8}, 54},   {{2, 8}, 74}};

// Draws curls as they are embroidered on silk.
void drawCurls(Canvas& c, const std::vector<Curl>& curls, const Paint& silk, Colour thread) {
    // All the ink goes down before any silk. The silk then covers the ink between neighbours, and
    // an outline is left only around the whole group. In a single loop, each curl would draw its
    // edge across the one before.
    for (const Curl& curl : curls)
        c.circle(curl.middle, curl.radius + EDGE).fill(INK);
    for (const Curl& curl : curls) {
        // The spiral is made for a radius of 100. A curl of radius 80 gets size 0.8, and its
        // thread is stroked at 10 / 0.8 = 12.5, which the scaling brings back to 10. So the thread
        // is equally thick on large and small curls.
        const double size = curl.radius / 100;
        c.circle(curl.middle, curl.radius).fill(silk);
        // Only the sign of x decides the direction, and a curl at exactly 0 counts as one on the
        // right.
        drawAt(c, curl.middle, {curl.middle.x < 0 ? -size : size}, [&] {
            setShape(c, "M -84 6 C -80 -60 -20 -84 24 -70 C 76 -50 76 30 22 40 C -24 44 -34 -10 4 -20")
                .stroke(thread, 10 / size);
        });
    }
}

// Draws rain that heals.
void drawSweetRain(Canvas& c) {
    // The drops come before the cloud, which hides their tips: the middle one starts at y = 79,
    // and the lowest curl reaches down to 82.
    for (const Point at : {Point{-104, 106}, {0, 134}, {104, 106}})
        drawAt(c, at, {1.15}, [&] {
            drawHalves(c, "M 0 -48 C 12 -20 32 -2 32 20 C 30 44 14 52 0 52",
                       down({0xffffff, 0x7ce0ff, 0x2878e0}));
            c.circle({-9, 18}, 7).fill(0xffffff);
        });
    drawCurls(c, CLOUD, gradientBetween(-170, 80, {0xffffff, 0xffffff, 0xa8e4ec}), 0x2c8ca8);
}

void drawBolt(Canvas& c) {
    drawShape(c, "M 34 -190 L -104 24 L -20 24 L -68 190 L 130 -36 L 34 -36 L 118 -190 Z", GOLDEN);
}

// Draws a cloud from which lightning strikes.
void drawThunder(Canvas& c) {
    drawCurls(c, CLOUD, gradientBetween(-170, 80, {0xa0b0e0, 0x5468a8, 0x242c60}), 0xffe070);
    drawAt(c, {6, 64}, {0.68}, drawBolt);
}

// Draws a gust of wind.
void drawWind(Canvas& c) {
    // The three lines form one path, so the ink of all of them lies below the light stroke. The
    // widths 52 and 30 leave 11 of ink on either side.
    setShape(
        c,
        "M -170 -50 L 40 -50 C 130 -50 130 -164 46 -164 C 0 -164 -10 -110 26 -100 M -130 16 L 110 16 C 196 "
        "16 190 122 112 118 C 72 114 70 70 102 64 M -170 82 L -10 82 C 60 82 56 170 -4 166 C -34 162 -36 "
        "132 -14 126")
        .stroke(INK, 52)
        .stroke(down({0xffffff, 0xd0f8ff, 0x70c8f0}), 30);
}

// Draws the stars that a soldier sees after a blow on his head.
void drawDizzyStars(Canvas& c) {
    c.oval({-160, -70, 320, 160}).stroke(INK, 44).stroke(GOLDEN, 22);
    // The first tuple sets the types for the others, so its numbers need their decimal points. The
    // stars are stroked before they are filled, which keeps the ink outside and the points bright.
    for (const auto& [x, y, size] : {std::tuple{4., -76., 84.}, {-124., 52., 76.}, {116., 66., 78.}})
        c.star({x, y}, size, size * 0.46, 5).stroke(INK, 2 * EDGE).fill(down({0xffffff, 0xffe878, 0xffb020}));
}

void drawVenom(Canvas& c) {
    drawHalves(c, "M 0 -188 C 30 -100 136 -38 136 62 C 136 140 70 182 0 182",
               roundPaint({-36, 12}, 220, {0xf0ff9c, 0x84d82c, 0x1c6c28}));
    c.circle({42, 82}, 28).fill(Colour(0xf4ffc0, 0.8)).circle({-8, 132}, 16).fill(Colour(0xf4ffc0, 0.8));
    setOpenCurve(c, {{-88, 58}, {-88, 14}, {-58, -20}, {-38, -50}}).stroke(0xffffff, 17);
}

// Draws ice that grows out of the snow.
void drawIce(Canvas& c) {
    // The crystals go from back to front, with the tallest last. Each one turns around its foot at
    // y = 160, which the snow covers at the end. Its width follows from its height: 340 gives w =
    // 51.
    for (const auto& [x, height, degrees] : {std::tuple{-56., 200., -36.},
                                             {56., 196., 38.},
                                             {-50., 270., -16.},
                                             {52., 250., 19.},
                                             {2., 340., 2.}})
        drawAt(c, {x, 160}, {.degrees = degrees}, [&, height = height] {
            const double w = height * 0.15;
            c.polygon({{-w, 0}, {-w * 1.2, -height * 0.55}, {0, -height}, {w * 1.2, -height * 0.6}, {w, 0}})
                .stroke(INK, 2 * EDGE)
                .fill(down({0xd8f4ff, 0x70b8f4, 0x3470d0}));
            // This lighter face shares the left edge and the tip with the crystal and has no ink,
            // so it reads as a side that catches the light.
            c.polygon({{-w, 0},
                       {-w * 1.2, -height * 0.55},
                       {0, -height},
                       {-w * 0.1, -height * 0.5},
                       {-w * 0.2, 0}})
                .fill(down({0xffffff, 0xd0f0ff, 0x90ccf8}));
        });
    drawCurls(c, {{{-112, 140}, 42}, {{116, 142}, 40}, {{-48, 152}, 36}, {{54, 154}, 34}, {{4, 140}, 40}},
              0xffffff, 0x7cb4e8);
}

// Draws a horse of the cavalry at full gallop.
void drawWarHorse(Canvas& c) {
    const Colour coat = 0xc4683c, hair = 0x3c2420;
    // Draws one pair of legs from fixed hips to the given feet. For the front foot (172, 128) the
    // curve runs from (52, 76) through (62, 116) and (112, 144).
    const auto drawLegs = [&](Point front, Point back, Colour colour) {
        for (const auto& [hip, foot] : {std::pair{Point{52, 76}, front}, {{-96, 76}, back}}) {
            setOpenCurve(c, {hip, {hip.x + 10, hip.y + 40}, {(hip.x + foot.x) / 2, foot.y + 16}, foot})
                .stroke(INK, 48)
                .stroke(colour, 27);
            c.circle(foot, 15).fill(hair);
        }
    };
    // This moves the pen for the rest of the function, so any shape added below is shifted as
    // well.
    cairo_translate(c.pen(), -4, 12);
    // The far legs are darker and come before the body, which hides their hips. The near legs
    // follow after it.
    drawLegs({148, 84}, {-160, 96}, coat.darker(0.4));
    drawShape(c, "M -110 0 C -150 -40 -160 -50 -180 -84 C -196 -10 -170 46 -110 50 Z", hair);
    drawShape(c,
              "M -128 34 C -130 -26 -80 -40 -20 -28 C 20 -30 20 -60 40 -90 L 120 -30 C 112 30 84 88 30 88 C "
              "-20 88 -60 94 -90 88 C -120 84 -128 64 -128 34 Z",
              down({coat.lighter(0.3), coat, coat.darker(0.2)}));
    drawLegs({172, 128}, {-146, 152}, coat);
    setShape(c, "M -78 -36 C -50 -28 -20 -26 10 -32 C 24 0 20 40 6 72 L -68 72 C -82 34 -84 -6 -78 -36 Z")
        .fill(LACQUER)
        .stroke(INK, 26)
        .stroke(GOLDEN, 10);
    drawAt(c, {84, -74}, {0.74, 0.74, -6}, [&] { drawHead(c, "🐴", "fierce"); });
}

// Draws a wave that breaks.
void drawWave(Canvas& c) {
    const Colour thread = 0x2c78c8;
    drawShape(c,
              "M -184 176 C -196 20 -130 -130 10 -150 C 70 -150 100 -100 70 -70 C 20 -20 50 70 184 110 L 184 "
              "176 Z",
              down({0x8ce8ff, 0x2c90e0, 0x1c409c}));
    setShape(c,
             "M -150 160 C -150 20 -90 -80 0 -104 M -100 160 C -104 50 -60 -30 10 -62 M -46 160 C -50 90 -30 "
             "40 6 0")
        .stroke(0xc8f4ff, 14);
    drawCurls(c,
              {{{-84, -112}, 40},
               {{-20, -140}, 48},
               {{60, -132}, 54},
               {{126, -92}, 50},
               {{146, -24}, 34},
               {{70, -62}, 40}},
              0xffffff, thread);
    drawCurls(c, {{{-146, 148}, 38}, {{-72, 156}, 32}, {{8, 150}, 38}, {{84, 156}, 32}, {{148, 148}, 38}},
              0xffffff, thread);
}

// Draws a fire with curled flames.
void drawFire(Canvas& c) {
    const char* flame =
        "M 0 190 C -90 190 -140 130 -132 50 C -128 10 -108 -14 -104 -50 C -84 -36 -76 -20 -74 0 C -50 -40 "
        "-60 -90 -24 -130 C -4 -152 10 -170 4 -194 C 60 -170 84 -110 62 -56 C 54 -34 70 -20 82 -34 C 92 -46 "
        "90 -62 84 -76 C 130 -40 146 20 136 74 C 124 150 80 190 0 190 Z";
    setShape(c, flame).stroke(0x701408, 2 * EDGE).fill(down({0xff9030, 0xf86020, 0xd83018}));
    // The smaller flames reuse the outline without ink. Their offsets keep the feet together: the
    // three end at y = 190, about 188 and 183, while the tips sink from -194 to about -50 and 68.
    drawAt(c, {0, 70}, {0.62}, [&] { setShape(c, flame).fill(down({0xffe068, 0xffb428})); });
    drawAt(c, {0, 126}, {0.3}, [&] { setShape(c, flame).fill(0xfffbe0); });
}

// Draws a chain of iron.
void drawChain(Canvas& c) {
    // The open links come first, and the flat ones are laid over them halfway between. Along the
    // chain, a flat link starts about 17 from the middle of its neighbour, inside the opening, so
    // the links seem to hook into each other.
    for (const auto& [x, y, isFlat] :
         {std::tuple{-118., -118., 0}, {0., 0., 0}, {118., 118., 0}, {-59., -59., 1}, {59., 59., 1}})
        drawAt(c, {x, y}, {.degrees = 45}, [&, isFlat = isFlat] {
            if (isFlat)
                c.box({-66, -17, 132, 34}, 17).fill(IRON).stroke(INK, EDGE);
            else
                c.box({-62, -42, 124, 84}, 42).stroke(INK, 50).stroke(IRON, 28);
        });
}

// Draws the burning tent of a general.
void drawBurningCamp(Canvas& c) {
    for (const auto& [x, size] : {std::pair{-98.0, 0.7}, {104.0, 0.66}, {4.0, 0.92}})
        drawAt(c, {x, -12}, {size}, drawFire);
    drawHalves(c, "M 0 36 L 116 36 L 132 184 L 0 184", across({0xfff0cc, 0xe0b47c}));
    drawHalves(c, "M 0 50 C 30 90 40 140 46 184 L 0 184", INK, LINE);
    // The roof comes after the wall and the doorway, because its scalloped edge has to cover the
    // tops of both.
    drawHalves(c,
               "M 0 -70 C 20 -20 90 10 152 30 L 148 62 C 130 76 112 76 98 62 C 82 76 64 76 50 62 C 34 78 16 "
               "78 0 62",
               LACQUER);
    c.circle({0, -76}, 18).fill(GOLDEN).stroke(INK, LINE);
}

}  // namespace

// The bolt and the fire are things of their own but also parts of the thunder and the burning
// camp, so a change to either shows in two pictures.
void addSpells(Things& things) {
    things.insert({
        {"🌧", drawSweetRain},
        {"⚡", drawBolt},
        {"thunder", drawThunder},
        {"🌀", drawWind},
        {"💫", drawDizzyStars},
        {"venom", drawVenom},
        {"ice", drawIce},
        {"war-horse", drawWarHorse},
        {"🌊", drawWave},
        {"🔥", drawFire},
        {"⛓", drawChain},
        {"burning-camp", drawBurningCamp},
    });
}

}  // namespace painter
