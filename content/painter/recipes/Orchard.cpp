// Pictures of the money tree, its garden and its coins.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Landscape.h"
#include "content/painter/recipes/Look.h"
#include "content/painter/recipes/Mist.h"

namespace painter {

namespace {

// Draws an old Chinese coin with a square hole. `turns` turns the coin around its vertical axis: at 0 its
// face is visible, at 0.25 only its edge. `degrees` turns the picture of the coin.
void cash(Canvas& c, Point p, double r, double turned = 0, double angle = 0) {
    double wide = std::max(0.16, std::abs(std::cos(turned * TURN)));
    c.save();
    cairo_translate(c.pen(), p.x, p.y);
    cairo_rotate(c.pen(), angle / 360 * TURN);
    cairo_scale(c.pen(), wide, 1);
    c.circle({r * 0.14 / wide, r * 0.03}, r).fill(0x7a420b).line(Colour(0x2a1204, 0.95), r * 0.16);
    c.circle({0, 0}, r)
        .fill(Paint::down({0, -r, 1, 2 * r}, {0xfff6b8, 0xffd24a, 0xe09a1c, 0xffc84a}))
        .line(Colour(0x4a2406, 0.9), r * 0.08);
    c.circle({0, 0}, r * 0.8).line(Colour(0x9a5a10, 0.8), r * 0.09);
    c.box({-r * 0.27, -r * 0.27, r * 0.54, r * 0.54}, r * 0.05)
        .fill(0x4a2406)
        .line(Colour(0xfff0a0, 0.9), r * 0.09);
    for (int i = 0; i < 4; ++i) {
        double x = i % 2 ? 0 : (i ? -0.53 : 0.53) * r, y = i % 2 ? (i > 1 ? -0.53 : 0.53) * r : 0;
        c.box({x - r * 0.1, y - r * 0.1, r * 0.2, r * 0.2}, r * 0.05).fill(Colour(0x9a5a10, 0.75));
    }
    c.restore();
}

// A part of the tree between two forks. The trunk has level 0, and the parts after each fork have one level
// more.
struct Bough {
    Point from, to;
    double thick;
    int order;
};

void grow(std::vector<Bough>& boughs, Point from, double angle, double length, double thick, int order,
          Dice& dice) {
    Point to{from.x + std::cos(angle) * length, from.y + std::sin(angle) * length};
    boughs.push_back({from, to, thick, order});
    if (order == 5)
        return;
    for (double turn : {dice.between(-0.62, -0.36), dice.between(0.34, 0.66)})
        grow(boughs, to, angle + turn * (order == 0 ? 1.25 : 1),
             length * dice.between(0.72, 0.88) * (order == 0 ? 1.3 : 1), thick * 0.67, order + 1, dice);
}

void leaves(Canvas& c, Point p, double r, double light, Dice& dice) {
    const Colour deep = 0x1c5a2c, body = 0x4c9a34, lit = 0xc6e45a;
    for (int i = 0; i < 26; ++i) {
        double angle = dice.between(0, TURN), far = r * std::sqrt(dice.between(0, 1)),
               tip = dice.between(6, 10);
        Point at{p.x + far * std::cos(angle), p.y + far * std::sin(angle) * 0.72};
        double glance = std::clamp(light + (p.y - at.y) / r * 0.35 + dice.between(-0.12, 0.12), 0.0, 1.0);
        auto mix = [&](Colour a, Colour b, double t) {
            Colour m = a;
            m.red += (b.red - a.red) * t, m.green += (b.green - a.green) * t, m.blue += (b.blue - a.blue) * t;
            return m;
        };
        c.save();
        cairo_translate(c.pen(), at.x, at.y);
        cairo_rotate(c.pen(), dice.between(-0.9, 0.9) + (at.x < p.x ? 2.6 : 0.5));
        c.oval({-tip, -tip * 0.42, tip * 2, tip * 0.84})
            .fill(glance < 0.5 ? mix(deep, body, glance * 2) : mix(body, lit, glance * 2 - 1));
        c.restore();
    }
}

// Draws the tree without coins. `foot` is the lower end of its trunk. Returns the ends of the branches, from
// which coins can hang.
std::vector<Point> moneyTree(Canvas& c, Point foot, double high, unsigned seed = 6) {
    Dice dice(seed);
    std::vector<Bough> boughs;
    grow(boughs, {foot.x, foot.y - high * 0.12}, -TURN / 4 - 0.03, high * 0.17, high * 0.1, 0, dice);
    std::vector<Point> tips;
    double top = foot.y;
    for (const Bough& b : boughs)
        top = std::min(top, b.to.y);
    for (const Bough& b : boughs)
        if (b.order >= 2)
            tips.push_back(b.to);
    std::sort(tips.begin(), tips.end(), [](Point a, Point b) { return a.y > b.y; });
    auto crown = [&](double from, double size) {
        for (const Point& t : tips)
            leaves(c, {t.x, t.y + (from < 0.3 ? 12 : -8)}, high * size,
                   std::clamp(from + 0.55 * (1 - (t.y - top) / (high * 0.5)) - (t.x - foot.x) / high * 0.5,
                              0.0, 1.0),
                   dice);
    };
    // Dark leaves inside the crown, so that the sky is not visible through its middle.
    for (double x : {-0.26, -0.13, 0.0, 0.13, 0.26})
        for (int i = 0; i < 4; ++i)
            leaves(c, {foot.x + x * high, top + high * (0.14 + 0.085 * i + x * x * 1.1)}, high * 0.11,
                   0.1 + 0.07 * (4 - i) - x * 0.3, dice);
    crown(-0.12, 0.105);
    auto limbs = [&](double shift, double grown, double share, Colour colour) {
        cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_ROUND);
        for (const Bough& b : boughs) {
            cairo_new_path(c.pen());
            cairo_move_to(c.pen(), b.from.x + b.thick * shift, b.from.y);
            cairo_line_to(c.pen(), b.to.x + b.thick * shift * 0.7, b.to.y);
            c.line(colour, std::max(0.6, b.thick * share + grown));
        }
        cairo_set_line_cap(c.pen(), CAIRO_LINE_CAP_BUTT);
    };
    limbs(0, 3, 1, 0x1e0f06);
    limbs(0, 0, 1, 0x6a4020);
    limbs(-0.22, 0, 0.55, 0xb87a40);
    limbs(-0.3, 0, 0.22, 0xe8b070);
    double t = high * 0.05;  // The trunk becomes wider towards its roots.
    cairo_push_group(c.pen());
    c.blob({{foot.x - t, foot.y - t * 4.6},
            {foot.x - t * 1.1, foot.y - t * 1.6},
            {foot.x - t * 3, foot.y + t * 0.15},
            {foot.x - t * 1.2, foot.y + t * 0.1},
            {foot.x - t * 0.4, foot.y + t * 0.6},
            {foot.x + t * 0.7, foot.y + t * 0.15},
            {foot.x + t * 3.1, foot.y + t * 0.35},
            {foot.x + t * 1.15, foot.y - t * 1.5},
            {foot.x + t, foot.y - t * 4.6}})
        .line(0x1e0f06, 3)
        .fill(Paint::across({foot.x - t * 1.5, 0, t * 3, 1},
                            {0xa86c38, 0xe0a464, 0xb87a40, 0x6a4020, 0x5a3418, 0x4a2a12}));
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
    c.box(c.box()).fill(
        Paint::down({0, foot.y - t * 4.8, 1, t * 5.6}, {{0, 0}, {0, 0.7}, {0, 1}, {0, 1}, {0, 1}}));
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
    crown(0.22, 0.088);
    return tips;
}

void hangingCoin(Canvas& c, Point knot, double drop, double r, double swing = 0) {
    Point p{knot.x + std::sin(swing / 360 * TURN) * drop, knot.y + drop};
    cairo_new_path(c.pen()), cairo_move_to(c.pen(), knot.x, knot.y), cairo_line_to(c.pen(), p.x, p.y - r);
    c.line(Colour(0xc22a1c), 1.8);
    c.polygon(
         {{p.x - 2.4, p.y + r}, {p.x + 2.4, p.y + r}, {p.x + 4, p.y + r * 1.9}, {p.x - 4, p.y + r * 1.9}})
        .fill(0xd9301c);
    drawGlow(c, p, r * 2.1, r * 2.1, 0xffc23a, 0.42);
    cash(c, p, r, 0, swing);
}

void heap(Canvas& c, Point middle, double wide, double high, unsigned seed) {
    Dice dice(seed);
    std::vector<Point> all;
    for (int i = 0; i < int(wide * 0.75); ++i) {
        double x = dice.between(-1, 1), up = high * (1 - x * x) * dice.between(0, 1);
        all.push_back({middle.x + x * wide / 2, middle.y - up});
    }
    std::sort(all.begin(), all.end(), [](Point a, Point b) { return a.y < b.y; });
    c.oval({middle.x - wide * 0.58, middle.y - 5, wide * 1.16, 22}).fill(Colour(0x0a1a08, 0.45));
    for (const Point& p : all) {
        placed(c, p, {1, 0.58}, [&] {
            cash(c, {0, 0}, dice.between(8, 10.5), dice.between(-0.09, 0.09), dice.between(-40, 40));
        });
    }
}

// Recipe moneytree: the tree with its coins, and a heap of coins on each side. The trunk ends 28 pixels above
// the lower edge. When the tree moves, the game turns the picture around that point.
void paintMoneyTree(Canvas& c) {
    Point foot{c.width() / 2.0, c.height() - 28.0};
    c.oval({foot.x - 190, foot.y - 16, 380, 44}).fill(Colour(0x0a2a10, 0.4));
    std::vector<Point> hung;
    Dice dice(3);
    for (const Point& knot : moneyTree(c, foot, 440, 14)) {
        bool isFree = knot.y > foot.y - 337;
        for (const Point& other : hung)
            isFree &= std::hypot(other.x - knot.x, other.y - knot.y) > 62;
        if (!isFree)
            continue;
        hung.push_back(knot);
        hangingCoin(c, {knot.x, knot.y + 6}, dice.between(14, 26), dice.between(12, 16), dice.between(-7, 7));
    }
    heap(c, {foot.x - 139, foot.y + 17}, 150, 40, 5);
    heap(c, {foot.x + 147, foot.y + 20}, 180, 50, 8);
}

// Recipe garden: the background of the money tree, a garden in the morning. The light comes from the upper
// left.
void paintGarden(Canvas& c, double level) {
    double w = c.width(), h = c.height();
    c.box(c.box()).fill(Paint::down({0, 0, 1, level}, {0x3f9ac4, 0x8fd0d0, 0xe6f0c0, 0xfff0b0}));
    Point sun{w * 0.16, h * 0.14};
    drawGlow(c, sun, w * 0.55, w * 0.5, 0xffe890, 0.6);
    Dice dice(4);
    for (int i = 0; i < 7; ++i)
        drawCloud(c, {w * dice.between(0, 1), level * dice.between(0.1, 0.75)}, w * dice.between(0.1, 0.2),
                  0.45);
    drawHills(c, level - 30, 90, 0x9acb9a, 5);
    c.figure("🏯", {w * 0.86, level - 62}, 92, {0, 1, 1, 0, 0, 0, 0, {0x9ac6a0, 0.72}});
    drawHills(c, level - 8, 60, 0x74b46a, 13);
    drawMeadow(c, level + 8, 0x6fb04a, dice);
    shine(c, c.box(), 0xfff2a8, [&](double x, double y) {
        double angle = std::atan2(y - sun.y, x - sun.x) * 9,
               far = std::hypot(x - sun.x, y - sun.y) / (w * 1.15);
        return 1.3 * std::pow(mist(angle + 30, 2, 8), 3) * std::max(0.0, 1 - far);
    });
    for (int i = 0; i < 60; ++i) {
        double y = level + 20 + (h - level) * std::pow(dice.between(0, 1), 1.4),
               size = 5 + (y - level) * 0.05;
        static const char* FLOWERS[] = {"🌼", "🌸", "🌿", "🍀"};
        c.figure(FLOWERS[i % 4], {w * dice.between(0, 1), y}, size * 1.8);
    }
}

}  // namespace

void addOrchard(Recipes& recipes) {
    recipes.insert({
        {"garden", [](Canvas& c, const Arguments&) { paintGarden(c, c.height() * 0.62), roundCorners(c); }},
        {"moneytree", [](Canvas& c, const Arguments&) { paintMoneyTree(c); }},
        {"handful",
         [](Canvas& c, const Arguments&) {
             const Point places[] = {{0.58, 0.28}, {0.36, 0.4}, {0.78, 0.62}, {0.5, 0.58}, {0.22, 0.7}};
             int coin = 0;
             for (const Point& place : places) {
                 cash(c, {c.width() * place.x, c.height() * place.y}, c.height() * 0.23, coin % 3 * 0.055,
                      coin);
                 ++coin;
             }
         }},
        {"cash",
         [](Canvas& c, const Arguments& a) {
             cash(c, {c.width() / 2.0, c.height() / 2.0}, c.width() * 0.4, a.number(std::size_t(0)) / 12);
         }},
    });
}

}  // namespace painter
