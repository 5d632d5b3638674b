// Pictures of the money tree, its garden and its coins.
#include "content/painter/recipes/Orchard.h"

#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

const Colour INK{0x1a0f08};

// Draws an old Chinese coin with a square hole. `turns` turns the coin around its vertical axis: at 0 its
// face is visible, at 0.25 only its edge. `degrees` turns the picture of the coin.
void drawCoin(Canvas& c, Point middle, double radius, double turns = 0, double degrees = 0) {
    double widthFactor = std::max(0.16, std::abs(std::cos(turns * FULL_CIRCLE)));
    c.save();
    cairo_translate(c.pen(), middle.x, middle.y);
    cairo_rotate(c.pen(), degrees / 360 * FULL_CIRCLE);
    cairo_scale(c.pen(), widthFactor, 1);
    c.circle({radius * 0.14 / widthFactor, radius * 0.03}, radius)
        .fill(0x7a420b)
        .stroke(Colour(0x2a1204, 0.95), radius * 0.16);
    c.circle({0, 0}, radius)
        .fill(Paint::verticalGradient({0, -radius, 1, 2 * radius}, {0xfff6b8, 0xffd24a, 0xe09a1c, 0xffc84a}))
        .stroke(Colour(0x4a2406, 0.9), radius * 0.08);
    c.circle({0, 0}, radius * 0.8).stroke(Colour(0x9a5a10, 0.8), radius * 0.09);
    c.box({-radius * 0.27, -radius * 0.27, radius * 0.54, radius * 0.54}, radius * 0.05)
        .fill(0x4a2406)
        .stroke(Colour(0xfff0a0, 0.9), radius * 0.09);
    for (int i = 0; i < 4; ++i) {
        double x = i % 2 ? 0 : (i ? -0.53 : 0.53) * radius, y = i % 2 ? (i > 1 ? -0.53 : 0.53) * radius : 0;
        c.box({x - radius * 0.1, y - radius * 0.1, radius * 0.2, radius * 0.2}, radius * 0.05)
            .fill(Colour(0x9a5a10, 0.75));
    }
    c.restore();
}

// Draws a cushion of leaves around `middle`. The sun shines on it from the upper left. With an `edge`, this
// draws only the dark line around the leaves, which is `edge` pixels wide.
void drawLeaves(Canvas& c, Point middle, double width, double height, double edge = 0) {
    static const Colour TONES[] = {0x17583a, 0x23743a, 0x439638, 0x74b83a, 0xa8d648, 0xe0f07c};
    const int count = int(width * height / 250);
    Dice dice(unsigned(width + height));
    for (int i = count; i > 0; --i) {
        const double turn = i * 2.4, reach = std::sqrt(double(i) / count);
        const Point share{std::cos(turn) * reach, std::sin(turn) * reach};
        const double tone = 2.5 - 2.4 * share.y - 0.9 * share.x + dice.between(-0.7, 0.7);
        const double degrees = 90 - 60 * share.x + dice.between(-20, 20);
        const Point leaf{middle.x + share.x * width / 2, middle.y + share.y * height / 2};
        drawAt(c, leaf, {.degrees = degrees}, [&] {
            c.smoothShape({{-13, 0}, {-2, -8}, {18, 0}, {-2, 8}});
            if (edge > 0)
                c.stroke(INK, edge);
            else
                c.fill(TONES[std::clamp(int(tone), 0, 5)]).stroke(Colour(0x123c20, 0.5), 1.4);
        });
    }
}

// Draws the old trunk. Its lower end is (0, 0). People have tied a band of silk around it, to thank the tree.
void drawTrunk(Canvas& c) {
    const char* trunk =
        "M -104 10 C -62 2 -46 -22 -40 -54 C -34 -92 -44 -118 -74 -146 L -128 -190 L -100 -210 L -40 -172 "
        "L -22 -220 L 18 -220 L 26 -166 L 92 -212 L 122 -190 C 74 -150 44 -124 38 -88 C 34 -44 62 -4 112 8 "
        "C 82 16 54 12 34 0 C 20 16 -6 18 -20 2 C -44 16 -78 20 -104 10 Z";
    setShape(c, trunk).stroke(INK, 11).fill(across({0xe8b07c, 0xb87c50, 0x8a5438, 0x5c342c, 0x442824}));
    const char* bark =
        "M -22 -6 C -12 -40 -14 -100 -44 -140 M 2 4 C 10 -30 -2 -60 4 -96 C 8 -120 0 -140 -2 -170 "
        "M 28 -12 C 14 -60 18 -100 50 -136 M -58 4 C -42 0 -34 -10 -30 -22 M 66 2 C 50 -4 42 -14 38 -26";
    setShape(c, bark).stroke(Colour(0x3a1c18, 0.75), 4);
    const Paint silk = across({0xff6a48, 0xe83424, 0xa81c18});
    setShape(c, "M 8 -74 L -12 -14 L 4 -20 L 14 -8 L 22 -70 Z M 16 -74 L 30 -6 L 40 -18 L 56 -18 L 30 -78 Z")
        .stroke(INK, 6)
        .fill(silk);
    setShape(c, "M -42 -96 C -16 -82 16 -82 40 -98 L 38 -70 C 16 -58 -16 -58 -40 -70 Z")
        .stroke(INK, 7)
        .fill(silk);
    drawCoin(c, {14, -74}, 17);
}

// Draws the money tree without coins. `foot` is the lower end of its trunk.
void drawMoneyTree(Canvas& c, Point foot) {
    static const Box CUSHIONS[] = {{0, -350, 240, 120},  {-128, -306, 210, 112}, {130, -302, 210, 112},
                                   {2, -272, 220, 104},  {-202, -218, 156, 108}, {202, -216, 156, 108},
                                   {-96, -206, 180, 92}, {96, -206, 180, 92}};
    drawAt(c, foot, {}, [&] {
        drawTrunk(c);
        for (const Box& cushion : CUSHIONS)
            drawLeaves(c, {cushion.x, cushion.y}, cushion.width, cushion.height, 14);
        for (const Box& cushion : CUSHIONS)
            for (const double edge : {7, 0})
                drawLeaves(c, {cushion.x, cushion.y}, cushion.width, cushion.height, edge);
    });
}

// Draws a coin that hangs on a red thread, with a tassel below it.
void drawHangingCoin(Canvas& c, Point branchEnd, double threadLength, double radius, double degrees = 0) {
    drawAt(c, branchEnd, {.degrees = -degrees}, [&] {
        drawGlow(c, {0, threadLength}, radius * 2.3, radius * 2.3, 0xffc23a, 0.5);
        setStraightLine(c, {0, -6}, {0, threadLength}).stroke(INK, 5).stroke(0xf04830, 2.4);
        const double knot = threadLength + radius;
        c.polygon({{-3, knot}, {3, knot}, {6, knot + 17}, {0, knot + 14}, {-6, knot + 17}})
            .stroke(INK, 4)
            .fill(down({0xff7450, 0xc82418}));
        drawCoin(c, {0, threadLength}, radius);
    });
}

void drawCoinHeap(Canvas& c, Point middle, double width, double height, unsigned seed) {
    Dice dice(seed);
    std::vector<Point> coins;
    for (int i = 0; i < int(width * 0.75); ++i) {
        double x = dice.between(-1, 1), rise = height * (1 - x * x) * dice.between(0, 1);
        coins.push_back({middle.x + x * width / 2, middle.y - rise});
    }
    std::sort(coins.begin(), coins.end(), [](Point a, Point b) { return a.y < b.y; });
    c.oval({middle.x - width * 0.58, middle.y - 5, width * 1.16, 22}).fill(Colour(0x0a1a08, 0.45));
    for (const Point& p : coins) {
        drawAt(c, p, {1, 0.58}, [&] {
            const double degrees = dice.between(-40, 40), turns = dice.between(-0.09, 0.09);
            drawCoin(c, {0, 0}, dice.between(8, 10.5), turns, degrees);
        });
    }
}

// Recipe moneytree: the tree with its coins, and a heap of coins on each side. The trunk ends 28 pixels above
// the lower edge. When the tree moves, the game turns the picture around that point.
void paintMoneyTree(Canvas& c) {
    Point foot{c.width() / 2.0, c.height() - 28.0};
    c.oval({foot.x - 190, foot.y - 16, 380, 44}).fill(Colour(0x0a2a10, 0.4));
    drawMoneyTree(c, foot);
    // The coins fall from these points when the player shakes the tree, see AminingView.cpp.
    constexpr Point COINS[] = {{262, 147}, {462, 179}, {132, 164}, {324, 203}, {60, 222},  {399, 147},
                               {183, 132}, {477, 251}, {231, 203}, {126, 241}, {384, 234}, {75, 296}};
    Dice dice(3);
    for (const Point& coin : COINS)
        drawHangingCoin(c, {coin.x, coin.y - 20}, 20, 19, dice.between(-7, 7));
    drawCoinHeap(c, {foot.x - 139, foot.y + 17}, 150, 40, 5);
    drawCoinHeap(c, {foot.x + 147, foot.y + 20}, 180, 50, 8);
}

// Recipe garden: the background of the money tree, a garden in the morning. The light comes from the upper
// left.
void paintGarden(Canvas& c, double horizon) {
    double w = c.width(), h = c.height();
    c.box(c.box()).fill(
        Paint::verticalGradient({0, 0, 1, horizon}, {0x3f9ac4, 0x8fd0d0, 0xe6f0c0, 0xfff0b0}));
    Point sun{w * 0.16, h * 0.14};
    drawGlow(c, sun, w * 0.55, w * 0.5, 0xffe890, 0.6);
    Dice dice(4);
    for (int i = 0; i < 7; ++i) {
        const double size = w * dice.between(0.1, 0.2);
        drawCloud(c, {w * dice.between(0, 1), horizon * dice.between(0.1, 0.75)}, size, 0.45);
    }
    drawHills(c, horizon - 30, 90, 0x9acb9a, 5);
    c.drawEmoji("gate-tower", {w * 0.86, horizon - 62}, 92, {0, 1, 1, 0, 0, 0, 0, {0x9ac6a0, 0.72}});
    drawHills(c, horizon - 8, 60, 0x74b46a, 13);
    drawMeadow(c, horizon + 8, 0x6fb04a, dice);
    addLightByPixel(c, c.box(), 0xfff2a8, [&](double x, double y) {
        double angle = std::atan2(y - sun.y, x - sun.x) * 9,
               distance = std::hypot(x - sun.x, y - sun.y) / (w * 1.15);
        return 1.3 * std::pow(smoothNoise(angle + 30, 2, 8), 3) * std::max(0.0, 1 - distance);
    });
    for (int i = 0; i < 60; ++i) {
        double y = horizon + 20 + (h - horizon) * std::pow(dice.between(0, 1), 1.4),
               size = 5 + (y - horizon) * 0.05;
        static const char* FLOWERS[] = {"🌼", "🌸", "🌿", "spring-blossom"};
        c.drawEmoji(FLOWERS[i % 4], {w * dice.between(0, 1), y}, size * 1.8);
    }
}

}  // namespace

void drawSmallMoneyTree(Canvas& c) {
    drawAt(c, {0, 186}, {0.66, 0.88}, [&] { drawMoneyTree(c, {0, 0}); });
    for (const Point coin : {Point{-130, 16}, {-60, -60}, {0, 26}, {62, -66}, {130, 18}, {4, -116}})
        drawCoin(c, coin, 31);
}

void addOrchard(Recipes& recipes) {
    recipes.insert({
        {"garden", [](Canvas& c, const Arguments&) { paintGarden(c, c.height() * 0.62), roundCorners(c); }},
        {"moneytree", [](Canvas& c, const Arguments&) { paintMoneyTree(c); }},
        // Recipe handful: five coins.
        {"handful",
         [](Canvas& c, const Arguments&) {
             const Point positions[] = {{0.58, 0.28}, {0.36, 0.4}, {0.78, 0.62}, {0.5, 0.58}, {0.22, 0.7}};
             int index = 0;
             for (const Point& position : positions) {
                 drawCoin(c, {c.width() * position.x, c.height() * position.y}, c.height() * 0.23,
                          index % 3 * 0.055, index);
                 ++index;
             }
         }},
        // Recipe cash FRAME: one frame, from 0 to 5, of a coin that turns around its vertical axis.
        {"cash",
         [](Canvas& c, const Arguments& a) {
             drawCoin(c, {c.width() / 2.0, c.height() / 2.0}, c.width() * 0.4, a.number(0) / 12);
         }},
    });
}

}  // namespace painter
