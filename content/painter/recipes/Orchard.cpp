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

// A part of the tree between two forks. The trunk has level 0, and the parts after each fork have one level
// more.
struct Branch {
    Point from, to;
    double thickness;
    int level;
};

void addBranches(std::vector<Branch>& branches, Point from, double angle, double length, double thickness,
                 int level, Dice& dice) {
    Point to{from.x + std::cos(angle) * length, from.y + std::sin(angle) * length};
    branches.push_back({from, to, thickness, level});
    if (level == 5)
        return;
    for (double bend : {dice.between(-0.62, -0.36), dice.between(0.34, 0.66)})
        addBranches(branches, to, angle + bend * (level == 0 ? 1.25 : 1),
                    length * dice.between(0.72, 0.88) * (level == 0 ? 1.3 : 1), thickness * 0.67, level + 1,
                    dice);
}

void drawLeaves(Canvas& c, Point middle, double radius, double brightness, Dice& dice) {
    const Colour deep = 0x1c5a2c, body = 0x4c9a34, bright = 0xc6e45a;
    for (int i = 0; i < 26; ++i) {
        double angle = dice.between(0, FULL_CIRCLE), distance = radius * std::sqrt(dice.between(0, 1)),
               length = dice.between(6, 10);
        Point leafMiddle{middle.x + distance * std::cos(angle), middle.y + distance * std::sin(angle) * 0.72};
        double leafBrightness = std::clamp(
            brightness + (middle.y - leafMiddle.y) / radius * 0.35 + dice.between(-0.12, 0.12), 0.0, 1.0);
        auto mix = [&](Colour a, Colour b, double t) {
            Colour m = a;
            m.red += (b.red - a.red) * t, m.green += (b.green - a.green) * t, m.blue += (b.blue - a.blue) * t;
            return m;
        };
        c.save();
        cairo_translate(c.pen(), leafMiddle.x, leafMiddle.y);
        cairo_rotate(c.pen(), dice.between(-0.9, 0.9) + (leafMiddle.x < middle.x ? 2.6 : 0.5));
        c.oval({-length, -length * 0.42, length * 2, length * 0.84})
            .fill(leafBrightness < 0.5 ? mix(deep, body, leafBrightness * 2)
                                       : mix(body, bright, leafBrightness * 2 - 1));
        c.restore();
    }
}

// Draws the trunk and all branches in one colour. `shift` moves them to the right, as a share of their
// thickness.
void drawBranches(Canvas& c, const std::vector<Branch>& branches, double shift, double margin,
                  double widthFactor, Colour colour) {
    cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_ROUND);
    for (const Branch& b : branches) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), b.from.x + b.thickness * shift, b.from.y);
        cairo_line_to(c.pen(), b.to.x + b.thickness * shift * 0.7, b.to.y);
        c.stroke(colour, std::max(0.6, b.thickness * widthFactor + margin));
    }
    cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_BUTT);
}

// Draws the lower end of the trunk, which becomes wider towards its roots.
void drawRoots(Canvas& c, Point foot, double height) {
    double rootSize = height * 0.05;
    cairo_push_group(c.pen());
    c.smoothShape({{foot.x - rootSize, foot.y - rootSize * 4.6},
                   {foot.x - rootSize * 1.1, foot.y - rootSize * 1.6},
                   {foot.x - rootSize * 3, foot.y + rootSize * 0.15},
                   {foot.x - rootSize * 1.2, foot.y + rootSize * 0.1},
                   {foot.x - rootSize * 0.4, foot.y + rootSize * 0.6},
                   {foot.x + rootSize * 0.7, foot.y + rootSize * 0.15},
                   {foot.x + rootSize * 3.1, foot.y + rootSize * 0.35},
                   {foot.x + rootSize * 1.15, foot.y - rootSize * 1.5},
                   {foot.x + rootSize, foot.y - rootSize * 4.6}})
        .stroke(0x1e0f06, 3)
        .fill(Paint::horizontalGradient({foot.x - rootSize * 1.5, 0, rootSize * 3, 1},
                                        {0xa86c38, 0xe0a464, 0xb87a40, 0x6a4020, 0x5a3418, 0x4a2a12}));
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    c.box(c.box()).fill(Paint::verticalGradient({0, foot.y - rootSize * 4.8, 1, rootSize * 5.6},
                                                {{0, 0}, {0, 0.7}, {0, 1}, {0, 1}, {0, 1}}));
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
}

// Draws the tree without coins. `foot` is the lower end of its trunk. Returns the ends of the branches, from
// which coins can hang.
std::vector<Point> drawMoneyTree(Canvas& c, Point foot, double height, unsigned seed = 6) {
    Dice dice(seed);
    std::vector<Branch> branches;
    addBranches(branches, {foot.x, foot.y - height * 0.12}, -FULL_CIRCLE / 4 - 0.03, height * 0.17,
                height * 0.1, 0, dice);
    std::vector<Point> branchEnds;
    double top = foot.y;
    for (const Branch& b : branches)
        top = std::min(top, b.to.y);
    for (const Branch& b : branches)
        if (b.level >= 2)
            branchEnds.push_back(b.to);
    std::sort(branchEnds.begin(), branchEnds.end(), [](Point a, Point b) { return a.y > b.y; });
    auto drawCrown = [&](double brightness, double size) {
        for (const Point& branchEnd : branchEnds)
            drawLeaves(c, {branchEnd.x, branchEnd.y + (brightness < 0.3 ? 12 : -8)}, height * size,
                       std::clamp(brightness + 0.55 * (1 - (branchEnd.y - top) / (height * 0.5)) -
                                      (branchEnd.x - foot.x) / height * 0.5,
                                  0.0, 1.0),
                       dice);
    };
    // Dark leaves inside the crown, so that the sky is not visible through its middle.
    for (double x : {-0.26, -0.13, 0.0, 0.13, 0.26})
        for (int i = 0; i < 4; ++i)
            drawLeaves(c, {foot.x + x * height, top + height * (0.14 + 0.085 * i + x * x * 1.1)},
                       height * 0.11, 0.1 + 0.07 * (4 - i) - x * 0.3, dice);
    drawCrown(-0.12, 0.105);
    drawBranches(c, branches, 0, 3, 1, 0x1e0f06);
    drawBranches(c, branches, 0, 0, 1, 0x6a4020);
    drawBranches(c, branches, -0.22, 0, 0.55, 0xb87a40);
    drawBranches(c, branches, -0.3, 0, 0.22, 0xe8b070);
    drawRoots(c, foot, height);
    drawCrown(0.22, 0.088);
    return branchEnds;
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
    std::vector<Point> coinPoints;
    Dice dice(3);
    for (const Point& branchEnd : drawMoneyTree(c, foot, 440, 14)) {
        bool isFree = branchEnd.y > foot.y - 337;
        for (const Point& other : coinPoints)
            isFree &= std::hypot(other.x - branchEnd.x, other.y - branchEnd.y) > 62;
        if (!isFree)
            continue;
        coinPoints.push_back(branchEnd);
        const double degrees = dice.between(-7, 7), radius = dice.between(12, 16);
        drawHangingCoin(c, {branchEnd.x, branchEnd.y + 6}, dice.between(14, 26), radius, degrees);
    }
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
