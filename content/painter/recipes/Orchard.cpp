// Pictures of the money tree, its garden and its coins.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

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

// Draws the money tree without coins: a round crown, as the tree in the city has. `foot` is the lower end of
// its trunk.
void drawMoneyTree(Canvas& c, Point foot) {
    const Colour ink = 0x1a0f08;
    const Paint bark = Paint::horizontalGradient({foot.x - 40, 0, 80, 1}, {0xa87c6a, 0x8a6254, 0x5e4038});
    c.smoothShape({{foot.x - 30, foot.y - 190},
                   {foot.x - 27, foot.y - 50},
                   {foot.x - 62, foot.y + 4},
                   {foot.x, foot.y + 10},
                   {foot.x + 62, foot.y + 4},
                   {foot.x + 27, foot.y - 50},
                   {foot.x + 30, foot.y - 190}})
        .stroke(ink, 11)
        .fill(bark);
    struct Lobe {
        Point middle;
        double radius;
    };
    const Lobe lobes[] = {{{-188, -194}, 82}, {{188, -194}, 82}, {{-72, -172}, 84}, {{72, -172}, 84},
                          {{-122, -282}, 98}, {{122, -282}, 98}, {{0, -318}, 104},  {{0, -232}, 96}};
    const auto setCircle = [&](const Lobe& lobe, double right, double down) -> Canvas& {
        return c.circle({foot.x + lobe.middle.x + right, foot.y + lobe.middle.y + down}, lobe.radius);
    };
    for (const Lobe& lobe : lobes)
        setCircle(lobe, 0, 0).stroke(ink, 12);
    // Every lobe is dark below and light above.
    for (const Lobe& lobe : lobes) {
        setCircle(lobe, 0, 0).fill(0x5c9821).saveAndClip();
        setCircle(lobe, -7, -13).fill(0x7fb82c);
        setCircle(lobe, -24, -42).fill(0x93cc38);
        c.restore();
    }
}

void drawHangingCoin(Canvas& c, Point branchEnd, double threadLength, double radius, double degrees = 0) {
    Point middle{branchEnd.x + std::sin(degrees / 360 * FULL_CIRCLE) * threadLength,
                 branchEnd.y + threadLength};
    cairo_new_path(c.pen()), cairo_move_to(c.pen(), branchEnd.x, branchEnd.y),
        cairo_line_to(c.pen(), middle.x, middle.y - radius);
    c.stroke(Colour(0xc22a1c), 1.8);
    c.polygon({{middle.x - 2.4, middle.y + radius},
               {middle.x + 2.4, middle.y + radius},
               {middle.x + 4, middle.y + radius * 1.9},
               {middle.x - 4, middle.y + radius * 1.9}})
        .fill(0xd9301c);
    drawGlow(c, middle, radius * 2.1, radius * 2.1, 0xffc23a, 0.42);
    drawCoin(c, middle, radius, 0, degrees);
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
        drawHangingCoin(c, {coin.x, coin.y - 20}, 20, 17, dice.between(-7, 7));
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
    c.drawEmoji("🏯", {w * 0.86, horizon - 62}, 92, {0, 1, 1, 0, 0, 0, 0, {0x9ac6a0, 0.72}});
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
        static const char* FLOWERS[] = {"🌼", "🌸", "🌿", "🍀"};
        c.drawEmoji(FLOWERS[i % 4], {w * dice.between(0, 1), y}, size * 1.8);
    }
}

}  // namespace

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
