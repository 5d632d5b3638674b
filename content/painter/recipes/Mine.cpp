// The background of the gem mine.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Draws a crystal with light around it. `glow` is the strength of this light.
void drawCrystal(Canvas& c, Point foot, double height, double width, double degrees, const Shades& colours,
                 double glow = 1) {
    // The light goes down before the crystal, so that the crystal covers its middle. Its centre
    // ignores `degrees` and stays straight above the foot.
    drawGlow(c, {foot.x, foot.y - height * 0.5}, height * 1.1, height * 0.95, colours.middle, 0.5 * glow);
    drawAt(c, foot, {.degrees = degrees}, [&] {
        // Inside drawAt() the foot is (0, 0) and up is negative, so the crystal leans around its
        // foot. `neck` is where the point begins: a height of 100 and a width of 30 give w = 15,
        // neck = -76 and a tip at (-1.5, -100).
        double w = width / 2, neck = -height * 0.76;
        std::vector<Point> outline{
            {-w * 0.8, 0}, {-w, neck}, {-w * 0.1, -height}, {w, neck * 0.94}, {w * 0.8, 0}};
        // The six surfaces below fill this outline completely and hide the inner half of the
        // stroke, so about 1.1 pixels of dark line remain around the crystal.
        c.polygon(outline).fill(colours.middle).stroke(Colour(0x08060f, 0.9), 2.2);
        // The three long surfaces share this box, which reaches up to the tip. They end near the
        // neck, so the first quarter of each gradient hardly shows.
        Box box{-w, -height, width, height};
        c.polygon({{-w * 0.8, 0}, {-w, neck}, {-w * 0.25, neck * 0.9}, {-w * 0.2, 0}})
            .fill(Paint::verticalGradient(box, {colours.light.lighter(0.5), colours.light, colours.middle}));
        c.polygon({{-w * 0.2, 0}, {-w * 0.25, neck * 0.9}, {w * 0.5, neck * 0.88}, {w * 0.45, 0}})
            .fill(Paint::verticalGradient(box, {colours.light, colours.middle, colours.dark}));
        c.polygon({{w * 0.45, 0}, {w * 0.5, neck * 0.88}, {w, neck * 0.94}, {w * 0.8, 0}})
            .fill(Paint::verticalGradient(box, {colours.middle, colours.dark, colours.dark.darker(0.3)}));
        // The surfaces of the point reuse the corners of the long surfaces. Change them together,
        // or the plain middle colour shows through the gaps.
        c.polygon({{-w, neck}, {-w * 0.1, -height}, {-w * 0.25, neck * 0.9}})
            .fill(colours.light.lighter(0.75));
        c.polygon({{-w * 0.25, neck * 0.9}, {-w * 0.1, -height}, {w * 0.5, neck * 0.88}})
            .fill(colours.light.lighter(0.25));
        c.polygon({{w * 0.5, neck * 0.88}, {-w * 0.1, -height}, {w, neck * 0.94}}).fill(colours.middle);
    });
}

void drawCrystals(Canvas& c, Point foot, double size, const char* colour, unsigned seed, double glow = 1) {
    Dice dice(seed);
    // The crystals that lean most come first, so the nearly upright one stands in front. With size
    // 100, -38 degrees puts the foot 41.8 pixels to the left and cuts the height to about 49,
    // before the dice vary it.
    for (double degrees : {-38.0, 34.0, -17.0, 15.0, -2.0}) {
        // The width has its own statement because C++ does not fix the order in which arguments
        // are evaluated. Two throws in one call could change places with another compiler.
        const double width = size * dice.between(0.24, 0.32);
        drawCrystal(c, {foot.x + degrees * size * 0.011, foot.y},
                    size * (1 - std::abs(degrees) / 75) * dice.between(0.85, 1.1), width, degrees,
                    shadesOf(colour), glow * 0.6);
    }
}

// Draws a wall of rock with an opening. Several such walls behind one another make a cave.
void drawRockWall(Canvas& c, Point middle, double rx, double ry, Colour colour, unsigned seed) {
    Dice dice(seed);
    std::vector<Point> edge;
    for (int i = 0; i < 26; ++i) {
        // A point moves by at most 0.3 of a step, so neighbours stay at least 0.4 of a step apart.
        // The angles keep rising and the edge cannot cross itself.
        double angle = (i + dice.between(-0.3, 0.3)) * FULL_CIRCLE / 26, distance = dice.between(0.9, 1.1);
        edge.push_back(
            {middle.x + rx * distance * std::cos(angle), middle.y + ry * distance * std::sin(angle)});
    }
    // The wall gets its own layer, because the opening is cut by erasing. Without the group, this
    // would also erase the scene behind the wall.
    cairo_push_group(c.pen());
    c.box(c.box()).fill(Paint::radialGradient(
        middle, rx * 2.4,
        {colour.lighter(0.22), colour.lighter(0.05), colour.darker(0.35), colour.darker(0.55)}));
    // Light and dark surfaces of the rock, from the edge of the opening outwards.
    for (std::size_t i = 0; i < edge.size(); ++i) {
        Point a = edge[i], b = edge[(i + 1) % edge.size()];
        double distance = dice.between(1.16, 1.45);
        auto moveOutwards = [&](Point p, double factor) {
            return Point{middle.x + (p.x - middle.x) * factor, middle.y + (p.y - middle.y) * factor};
        };
        // The second factor can fall just below 1 (1.16 * 0.85 = 0.986). The corner then lies
        // inside the opening, where the cut below removes it.
        c.polygon({a, b, moveOutwards(b, distance), moveOutwards(a, distance * dice.between(0.85, 1.05))})
            .fill(i % 2 ? Colour(0xffffff, dice.between(0.02, 0.07))
                        : Colour(0x000000, dice.between(0.08, 0.22)));
    }
    // DEST_OUT erases by the alpha of the source, so the black of the next fill does not matter,
    // only that it is opaque. OVER must return before the stroke, or the bright edge would be
    // erased too.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_OUT);
    c.polygon(edge).fill(0x000000);
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    c.polygon(edge).stroke(colour.lighter(0.5).withAlpha(0.5), 2);
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
}

// Draws a wheel of wood with a hub of bronze.
void drawWheel(Canvas& c, Point middle, double radius) {
    c.circle(middle, radius).fill(0x2c1810).stroke(Colour(0x0a0608), 9).stroke(0xb87c48, 6);
    // Each line is a whole diameter, so four of them, 45 degrees apart, make eight spokes.
    for (int i = 0; i < 4; ++i) {
        const double x = std::cos(i * FULL_CIRCLE / 8) * radius, y = std::sin(i * FULL_CIRCLE / 8) * radius;
        setStraightLine(c, {middle.x - x, middle.y - y}, {middle.x + x, middle.y + y}).stroke(0xb87c48, 4);
    }
    c.circle(middle, 6).fill(down(GOLD)).stroke(Colour(0x0a0608), 2);
}

// Draws the miner's cart, full of crystals. It stands in front of him, because his picture has no legs.
void drawCart(Canvas& c, Point foot, double width) {
    Dice dice(6);
    double w = width / 2, top = foot.y - width * 0.44, bottom = foot.y - width * 0.09;
    static const char* GEM_COLOURS[] = {"cyan", "red", "green", "purple", "yellow"};
    // The first nine crystals are the back row, the other eight the lower front row. The back row
    // is a heap: its middle is 12 * 1.3 = 15.6 pixels higher than top + 5, its ends only 3.6. Body
    // and rim come later and hide the feet.
    for (int i = 0; i < 17; ++i) {
        double x = (i % 9 - 4) / 4.6 * w + dice.between(-4, 4),
               y = top + 5 - (i < 9 ? 12 : 2) * (1.3 - std::abs(i % 9 - 4) / 4.0);
        const double degrees = dice.between(-50, 50), gemWidth = dice.between(17, 22);
        drawCrystal(c, {x + foot.x, y + 8}, dice.between(22, 32), gemWidth, degrees,
                    shadesOf(GEM_COLOURS[i % 5]), 0.25);
    }
    Box body{foot.x - w, top, width, bottom - top};
    c.polygon(
         {{foot.x - w, top}, {foot.x + w, top}, {foot.x + w * 0.78, bottom}, {foot.x - w * 0.78, bottom}})
        .stroke(Colour(0x0a0608), 4)
        .fill(Paint::verticalGradient(body, {0x9a6a42, 0x6d4526, 0x3c2412}));
    // The clip takes the sloping shape of the body, so the boxes for the gaps and the light can be
    // as wide as its upper edge.
    c.saveAndClip();
    for (int i = 1; i < 4; ++i)
        c.box({body.x, top + i * body.height / 4, width, 1.6}).fill(Colour(0x1a0c06, 0.6));
    // Warm on the left and dark on the right, to match the lantern in paintMine().
    c.box(body).fill(across({{0xffb060, 0.35}, {0xffb060, 0}, {0x100820, 0.15}, {0x100820, 0.5}}));
    c.restore();
    Box rim{foot.x - w - 5, top - 5, width + 10, 12};
    c.box(rim, 4).fill(down({0xf0b878, 0xa86c3c, 0x6c3e20})).stroke(Colour(0x0a0608), 2);
    for (double x : {-0.5, 0.5}) {
        c.polygon({{foot.x + x * w - 6, top + 6},
                   {foot.x + x * w + 6, top + 6},
                   {foot.x + x * w * 0.86 + 6, bottom},
                   {foot.x + x * w * 0.86 - 6, bottom}})
            .fill(Paint::verticalGradient(body, {0xe0b060, 0x7c5327}))
            .stroke(Colour(0x0a0608), 1.5);
        // 0.14 is the part by which the metal bands move inwards on their way down (1 - 0.86), so
        // the rivets stay in the middle of the bands.
        for (double y : {0.25, 0.75})
            c.circle({foot.x + x * w * (1 - 0.14 * y), top + y * body.height}, 2.2).fill(0x3c2412);
    }
    for (double x : {-0.66, 0.66})
        drawWheel(c, {foot.x + x * w, foot.y - 16}, 19);
}

// Recipe gemmine: a miner at work in his cave, on the left. The right side shows only dark rock, because the
// game writes texts there.
void paintMine(Canvas& c) {
    double w = c.width(), h = c.height();
    Point caveMiddle{w * 0.17, h * 0.4};
    c.box(c.box()).fill(
        Paint::radialGradient(caveMiddle, w * 0.28, {0x8ff0e8, 0x2f9fb5, 0x1a4a78, 0x140f30}));
    // The scene is painted from back to front. A rock wall covers the whole picture except its
    // opening, so these crystals show only through both openings.
    drawCrystals(c, {caveMiddle.x - 58, caveMiddle.y + 62}, 74, "cyan", 4, 0.7);
    drawCrystals(c, {caveMiddle.x + 50, caveMiddle.y + 58}, 92, "purple", 9, 0.7);
    drawRockWall(c, {caveMiddle.x, caveMiddle.y - 4}, 128, 112, 0x274a72, 3);
    drawCrystals(c, {caveMiddle.x - 112, caveMiddle.y + 108}, 96, "pink", 5);
    drawCrystals(c, {caveMiddle.x + 124, caveMiddle.y + 100}, 112, "cyan", 7);
    // This wall also makes the dark area for the texts. Whatever must be visible outside its
    // opening has to come after it.
    drawRockWall(c, {caveMiddle.x + 4, caveMiddle.y + 14}, 168, 164, 0x2c2348, 8);
    Box ground{-20, h * 0.66, w * 0.44, h * 0.5};
    c.oval(ground).fill(Paint::verticalGradient({0, ground.y, 1, 90}, {0x7a5a4a, 0x3c2a34, 0x1a1220}));
    drawCrystals(c, {w * 0.035, h * 0.74}, 84, "green", 11);
    drawCrystals(c, {w * 0.325, h * 0.74}, 70, "orange", 13);
    drawCrystals(c, {w * 0.945, h * 0.99}, 84, "purple", 21, 0.5);
    drawCrystals(c, {w * 0.87, h * 1.0}, 56, "cyan", 23, 0.5);
    // The warm light of a lantern, as a contrast to the cold colours of the crystals.
    Point lamp{caveMiddle.x - 96, caveMiddle.y - 88};
    drawGlow(c, lamp, 250, 230, 0xff9a3a, 0.62);
    c.box({lamp.x - 1, 0, 2, lamp.y - 16}).fill(0x120a10);
    c.drawEmoji("🏮", lamp, 54, {4, 1, 1, {0x1a0f08, 0.8}, 1.3});
    // A second, small light on top of the lantern makes the lantern itself shine. The wide one
    // above lies behind it.
    drawGlow(c, lamp, 46, 46, 0xffd070, 0.8);
    Point feet{caveMiddle.x + 4, h * 0.745};
    drawContactShadow(c, {feet.x, feet.y + 8}, 210, 1);
    // The target box has nearly the same proportions as the picture (248 / 292 and 340 / 400 are
    // both about 0.85), so the miner is not distorted. Keep this when changing either size.
    c.drawCanvas(pictureOf("host", 340, 400, {"🦊", "blue", "miner", "⛏️"}),
                 {feet.x - 122, feet.y - 276, 248, 292});
    drawCart(c, feet, 164);
}

}  // namespace

void addMine(Recipes& recipes) {
    recipes.insert({
        {"gemmine", [](Canvas& c, const Arguments&) { paintMine(c), roundCorners(c, true); }},
    });
}

}  // namespace painter
