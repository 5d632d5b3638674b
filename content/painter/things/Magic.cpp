// Souls, demons and other magic things.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// The drawings of souls share these shades, and the eyes of the skull use them too, so a change
// here recolours them together.
const Shades SOUL{0xd4fff4, 0x40d4dc, 0x14689c};

// The inner radius is 0.28 of the outer one, which makes the four points thin: a size of 40 gives
// 11.2.
void drawSparkle(Canvas& c, Point middle, double size) {
    c.star(middle, size, size * 0.28, 4).stroke(INK, LINE).fill(0xffffff);
}

// Draws a pearl that glows at night, on a lotus of gold.
void drawGlowingPearl(Canvas& c) {
    // The light starts 38 to the left of the pearl's middle and 42 above it, about 57 away. With
    // the radius of 148 that makes about 204, so the darkest colour is reached just at the
    // opposite edge.
    c.circle({0, -40}, 148)
        .fill(Paint::radialGradient({-38, -82}, 204, {0xffffff, 0xd4b0ff, 0x8850f0, 0x3c1c98}))
        .stroke(INK, EDGE);
    c.star({-46, -90}, 64, 16, 4).fill(0xffffff);
    // The petals go from the outside to the middle, so the upright one lies on top. For i = -2 the
    // petal stands at x -60 and leans 54 degrees to the left. They cover the bottom of the pearl.
    for (const int i : {-2, 2, -1, 1, 0})
        drawAt(c, {i * 30.0, 184}, {.degrees = i * 27.0},
               [&] { drawHalves(c, "M 0 0 C 44 -24 50 -64 0 -118", GOLDEN); });
}

// Draws a heap of shining dust, from which a soul rises.
void drawSoulDust(Canvas& c) {
    // The soul comes before the heap, which then hides its lower end.
    drawShape(c,
              "M 10 60 C -70 20 -30 -40 -10 -70 C 10 -100 -20 -130 -40 -150 C 40 -150 70 -100 60 -50 C 52 0 "
              "80 20 40 70 Z",
              down({0xffffff, SOUL.light, SOUL.middle}));
    drawShape(c,
              "M -180 150 C -130 130 -100 40 -50 50 C -20 20 40 20 60 56 C 110 50 130 130 180 150 C 150 180 "
              "-150 180 -180 150 Z",
              fromAbove(SOUL));
    Dice dice(5);
    for (int i = 0; i < 22; ++i) {
        // The upper limit of a grain sinks towards the sides, like the slope of the heap: y starts
        // at 70 in the middle and at 130 at either end. x has to be drawn first, because y depends
        // on it.
        const double x = dice.between(-1, 1), y = dice.between(70 + 60 * std::abs(x), 156);
        // Every third grain is large, and dark grains take turns with white ones. As 2 and 3 share
        // no factor, both sizes occur in both colours.
        c.circle({x * 130, y}, i % 3 ? 6 : 10).fill(i % 2 ? SOUL.dark : Colour(0xffffff));
    }
    drawSparkle(c, {-120, 10}, 40);
    drawSparkle(c, {130, -10}, 30);
}

void drawSoulCrystal(Canvas& c) {
    // The two leaning crystals come first, so the tall one stands in front. Each turns about the
    // middle of its foot at y 160.
    for (const auto& [x, height, degrees] : {std::tuple{-60., 220., -30.}, {60., 200., 34.}, {0., 330., 2.}})
        drawAt(c, {x, 160}, {.degrees = degrees}, [&, height = height] {
            // Width and shoulder follow from the height, so the crystals keep one shape. For 330,
            // half the width is 62.7 and the shoulder lies 244.2 above the foot.
            const double w = height * 0.19, shoulder = -height * 0.74;
            // The dark body covers the whole outline. The two lighter faces are laid over it, and
            // what they leave free is the side in shadow.
            c.polygon({{-w, 0}, {-w, shoulder}, {0, -height}, {w, shoulder}, {w, 0}})
                .stroke(INK, 2 * EDGE)
                .fill(down({SOUL.middle, SOUL.dark}));
            // The lit face covers the left 40 percent of the width, from -w to -0.2 * w. The next
            // face starts at that same edge, so the two must change together.
            c.polygon({{-w, 0}, {-w, shoulder}, {0, -height}, {-w * 0.2, shoulder}, {-w * 0.2, 0}})
                .fill(down({0xffffff, SOUL.light, SOUL.middle}));
            c.polygon({{-w * 0.2, shoulder}, {0, -height}, {w, shoulder}}).fill(SOUL.light);
        });
    drawSparkle(c, {-130, -110}, 36);
}

// Draws a soul in a ball with golden rays.
void drawSoulCore(Canvas& c) {
    // The inner corners of the star lie at 122, just within the ball's radius of 124, so the ball
    // covers them and only the rays stick out.
    c.star({0, 0}, 192, 122, 12).fill(Paint::radialGradient({0, 0}, 190, {0xffffff, 0xffe070, 0xf09820}));
    c.stroke(INK, EDGE);
    c.circle({0, 0}, 124).fill(roundPaint({-40, -50}, 180, SOUL)).stroke(INK, EDGE);
    setShape(c,
             "M -6 84 C -70 70 -66 10 -30 -20 C -10 -40 -10 -60 -20 -84 C 40 -70 50 -30 40 -6 C 56 -10 56 "
             "-24 54 -34 C 90 10 70 80 -6 84 Z")
        .fill(down({0xffffff, 0xffffff, SOUL.light}))
        .stroke(SOUL.dark, LINE);
}

// Draws the soul of a soldier.
void drawSpirit(Canvas& c) {
    drawShape(c,
              "M -124 -20 C -124 -226 124 -226 124 -20 C 124 60 136 110 176 136 C 136 156 104 146 86 122 C "
              "82 162 50 188 6 188 C 24 166 20 150 10 132 C -10 162 -50 172 -94 152 C -70 140 -66 124 -72 "
              "104 C -100 122 -142 116 -166 94 C -130 76 -124 30 -124 -20 Z",
              down({0xffffff, 0xffffff, SOUL.light, SOUL.middle}));
    drawHalves(c, "M 0 -110 C 50 -110 90 -104 116 -90 L 124 -46 C 90 -62 50 -68 0 -68", LACQUER, LINE);
    drawBead(c, {0, -88}, 26, "yellow");
    for (const double side : {-1, 1}) {
        // An oval is given by its upper left corner, so half its width is taken off to centre it
        // at 50 on either side. The glint below is not mirrored: it sits 6 to the left in both
        // eyes, as from one light.
        c.oval({side * 50 - 19, -28, 38, 56}).fill(INK);
        c.circle({side * 50 - 6, -12}, 8).fill(0xffffff);
        c.oval({side * 84 - 20, 30, 40, 22}).fill(Colour(0xff8ca0, 0.6));
    }
    setShape(c, "M -18 38 C -10 54 10 54 18 38").stroke(INK, LINE);
}

// Draws the eyes of a demon, which glow in everything that comes from him.
void drawDemonEyes(Canvas& c, double y) {
    // The eyes are drawn around height 0 and then moved to y, so each thing can put them where its
    // face is. They must be drawn after the body beneath them.
    drawAt(c, {0, y}, {}, [&] {
        drawHalves(c, "M 14 24 C 20 -4 60 -26 88 -30 C 92 14 50 44 14 24 Z", 0xffe850);
        setMirroredShape(c, "M 50 -14 L 58 18").stroke(INK, 12);
    });
}

// The drop is given as its right half and mirrored. The pale curve on the left is a reflection,
// and the eyes come last, on top of the paint.
void drawDemonBlood(Canvas& c) {
    drawHalves(c, "M 0 -186 C 30 -110 136 -40 136 56 C 136 136 70 180 0 180",
               roundPaint({-50, 0}, 240, {0xf04050, 0xb00c24, 0x300410}));
    setOpenCurve(c, {{-98, 40}, {-96, 0}, {-66, -40}, {-44, -70}}).stroke(Colour(0xffffff, 0.8), 17);
    drawDemonEyes(c, 66);
}

void drawDemonBone(Canvas& c) {
    // The horns come first, so that the skull covers their roots.
    drawHalves(c, "M 60 -70 C 110 -70 130 -120 110 -180 C 180 -150 200 -50 110 0 Z",
               across({0x8a6cb0, 0x4c3070}));
    drawHalves(c, "M 0 -110 C 90 -110 132 -50 122 20 C 116 62 84 66 80 90 L 66 150 C 40 176 20 176 0 176",
               down({0xfffcec, 0xf0dcb0, 0xb08c60}));
    // These dark hollows are slightly larger than the eyes that follow at height 0, so a dark rim
    // remains around the glow.
    setMirroredShape(c, "M 14 26 C 20 -16 70 -40 102 -42 C 108 24 60 56 14 26 Z").fill(0x2c1048);
    drawDemonEyes(c, 0);
    drawHalves(c, "M 0 56 L 16 84 L 0 84 Z", 0x2c1048, LINE);
    setMirroredShape(c, "M 0 116 L 68 112 M 0 116 L 0 170 M 30 114 L 28 166").stroke(INK, LINE);
}

// Draws a skull with the glowing eyes of the dead.
void drawSkull(Canvas& c) {
    drawHalves(c, "M 0 -180 C 120 -180 176 -100 164 0 C 160 50 120 66 100 84 L 94 150 C 60 182 30 182 0 182",
               down({0xfffcec, 0xf4e4c0, 0xb8986c}));
    drawHalves(c, "M 22 6 C 30 -30 90 -66 126 -60 C 144 10 110 56 70 52 C 36 50 18 30 22 6 Z", 0x2c1020,
               LINE);
    // The gradient has the same middle and radius as the circle, so it runs from white to full
    // colour just at the edge. There is no outline, which would make the light look solid.
    for (const double x : {-74, 74})
        c.circle({x, 0}, 30).fill(Paint::radialGradient({x, 0}, 30, {0xffffff, SOUL.light, SOUL.middle}));
    drawHalves(c, "M 0 44 L 20 84 L 0 78 Z", 0x2c1020, LINE);
    setMirroredShape(c, "M 0 122 L 0 178 M 42 120 L 40 172").stroke(INK, 12);
}

void drawDemonPotion(Canvas& c) {
    drawHalves(c, "M 0 -110 C 56 -110 74 -66 54 -34 C 60 -14 130 10 130 84 C 130 150 70 178 0 178",
               roundPaint({-40, 0}, 230, {0xc88cf8, 0x7838c8, 0x200848}));
    // The golden ring lies around the neck, and the stopper then covers the top of the bottle,
    // from -168 down to -102.
    c.box({-70, -52, 140, 28}, 14).fill(GOLDEN).stroke(INK, LINE);
    c.box({-28, -168, 56, 66}, 12).fill(LACQUER).stroke(INK, EDGE);
    drawDemonEyes(c, 76);
}

// Draws the flower on which goddesses sit.
void drawLotus(Canvas& c) {
    const Paint petal = down({0xff609c, 0xffb0d0, 0xfff4f8});
    // The leaf lies at the back. The petals follow from the lowest pair to the upright one in the
    // middle, each over the one before, and they meet at the bottom near y 150.
    drawHalves(c, "M 0 110 C 70 80 140 84 190 116 C 160 164 80 180 0 180", fromAbove(GREEN));
    drawHalves(c, "M 0 130 C 40 20 110 -20 186 -10 C 186 70 120 140 0 150", petal);
    drawHalves(c, "M 0 130 C 0 20 50 -80 128 -110 C 150 -20 110 90 0 150", petal);
    drawHalves(c, "M 0 -176 C 96 -80 96 60 0 150", petal);
}

// Draws the star that the player gets for a won battle.
void drawStar(Canvas& c) {
    // The star is taken from the picture "stars" and not drawn anew, so a change to that picture
    // shows here as well.
    c.drawCanvas(pictureOf("stars", 400, 400, {"1"}), SHEET);
}

void drawSparkles(Canvas& c) {
    // The gradient is centred on each star and scaled with its size, so the three shine alike. The
    // inner radius is 0.3 of the outer one: 45 for the largest.
    for (const auto& [x, y, size] : {std::tuple{40., 8., 150.}, {-116., -112., 76.}, {-108., 116., 72.}})
        c.star({x, y}, size, size * 0.3, 4)
            .stroke(INK, 2 * EDGE)
            .fill(roundPaint({x, y}, size, {0xffffff, 0xffe068, 0xf09818}));
}

// Draws a stone that makes equipment stronger. A sign on it shows its grade.
void drawStrengtheningStone(Canvas& c, const char* grade) {
    // The stone has to come first, because the sign is written over it.
    c.drawEmoji("🪨", {0, 0}, 390);
    c.drawText(grade, {6, 14}, {200, 0xffe070, INK, 14});
}

}  // namespace

// The four stones share one function, and each lambda fixes the sign for its grade. A further
// grade needs only another entry here.
void addMagic(Things& things) {
    things.insert({
        {"stone-1", [](Canvas& c) { drawStrengtheningStone(c, "一"); }},
        {"stone-2", [](Canvas& c) { drawStrengtheningStone(c, "二"); }},
        {"stone-3", [](Canvas& c) { drawStrengtheningStone(c, "三"); }},
        {"stone-4", [](Canvas& c) { drawStrengtheningStone(c, "四"); }},
        {"glowing-pearl", drawGlowingPearl},
        {"soul-dust", drawSoulDust},
        {"soul-crystal", drawSoulCrystal},
        {"soul-core", drawSoulCore},
        {"demon-blood", drawDemonBlood},
        {"demon-bone", drawDemonBone},
        {"demon-potion", drawDemonPotion},
        {"💀", drawSkull},
        {"👻", drawSpirit},
        {"⭐", drawStar},
        {"🪷", drawLotus},
        {"✨", drawSparkles},
    });
}

}  // namespace painter
