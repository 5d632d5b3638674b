// Pictures of the aquarium: its background, its fish and a bubble.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Returns the brightness of the light that waves throw on the ground, a net of bright lines. The net repeats
// after `period` cells in each direction.
double waveLightAt(double x, double y, unsigned seed, int period = 8) {
    x += 0.17 * std::sin(FULL_CIRCLE * y),
        y += 0.17 * std::sin(FULL_CIRCLE * x);  // Bend the lines like waves.
    const auto [nearest, second] = distancesToPoints(x, y, seed, period);
    return std::pow(std::max(0.0, 1 - (second - nearest) * 1.25), 4) * (0.35 + nearest);
}

// Draws one moment of a swimming fish. The emoji is cut into vertical slices that move up and down; slices
// near the tail move most. `phase` goes from 0 to 1 during one complete movement.
void drawFish(Canvas& c, const std::string& emoji, Point middle, double size, double phase) {
    int side = int(size * 1.5);
    Canvas picture(side, side);
    picture.drawEmoji(emoji, {side / 2.0, side / 2.0}, size);
    for (int x = 0; x < side; ++x) {
        double tail = std::clamp(0.75 - double(x) / side, 0.0, 1.0) / 0.75;  // 0 at the head, 1 at the tail.
        double swing = std::sin(phase * FULL_CIRCLE - tail * 2.4) * size * 0.075 * std::pow(tail, 1.4);
        drawAt(c, {middle.x, middle.y + swing}, {}, [&] {
            cairo_rectangle(c.pen(), x - side / 2.0, -side, 1.35, 2 * side);
            cairo_clip(c.pen());
            cairo_set_source_surface(c.pen(), picture.surface(), -side / 2.0, -side / 2.0);
            cairo_paint(c.pen());
        });
    }
}

void drawSeaweed(Canvas& c, Point foot, double height, double thickness, double phase, Colour colour) {
    std::vector<Point> left, right;
    for (int i = 0; i <= 30; ++i) {
        double share = i / 30.0,
               x = foot.x + std::sin(phase + share * 5) * height * 0.07 * share +
                   height * 0.05 * share * std::sin(phase),
               w = thickness * std::pow(1 - share, 0.6) * (0.75 + 0.3 * std::sin(share * 26 + phase)) *
                   (0.5 + std::min(0.5, share * 3));
        left.push_back({x - w, foot.y - height * share});
        right.push_back({x + w, foot.y - height * share});
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    Box box{foot.x, foot.y - height, 1, height};
    c.polygon(left).fill(Paint::verticalGradient(box, {colour.lighter(0.35), colour, colour.darker(0.55)}));
    c.stroke(colour.darker(0.7).withAlpha(0.5), 1);
}

// Draws a heap of round stones. The light comes from above.
void drawStones(Canvas& c, Point middle, double size, Colour colour, unsigned seed) {
    Dice dice(seed);
    for (auto [x, y, r] : {std::tuple{-0.42, 0.0, 0.34},
                           {0.44, 0.02, 0.3},
                           {0.04, -0.06, 0.46},
                           {-0.2, 0.1, 0.22},
                           {0.3, 0.12, 0.2}}) {
        std::vector<Point> edge;
        Point p{middle.x + x * size, middle.y + y * size};
        for (int i = 0; i < 9; ++i) {
            double angle = i * FULL_CIRCLE / 9, distance = r * size * dice.between(0.88, 1.1);
            edge.push_back({p.x + distance * std::cos(angle),
                            p.y - r * size * 0.45 + distance * 0.74 * std::sin(angle)});
        }
        Box bounds{p.x, p.y - r * size * 1.2, 1, r * size * 1.5};
        c.smoothShape(edge)
            .fill(Paint::verticalGradient(
                bounds, {colour.lighter(0.5), colour.lighter(0.12), colour.darker(0.3), colour.darker(0.6)}))
            .stroke(colour.darker(0.75).withAlpha(0.6), 1.3);
    }
}

// The colours of the water in the aquarium. Distant things take on the colour of the water in front of them.
const Colour FAR_WATER = 0x3fa3bd, MIDDLE_WATER = 0x1f7398, NEAR_WATER = 0x0d3f60;

// Draws old buildings on the bottom of the sea, and hills. The more distant building is paler.
void drawSunkenBuildings(Canvas& c, double floor) {
    double w = c.width(), h = c.height();
    auto drawRuin = [&](const char* emoji, double x, double y, double size, Colour water, double haze) {
        c.drawEmoji(emoji, {w * x, y - size * 0.42}, size, {0, 1, 1, 0, 0, 0, 0, water.withAlpha(haze)});
    };
    drawRuin("gate-tower", 0.47, floor - 14, 170, 0x55b6cb, 0.88);
    drawHills(c, floor - 8, h * 0.13, FAR_WATER.darker(0.06), 31);
    drawRuin("archway", 0.735, floor + 12, 150, 0x2b86a8, 0.78);
    drawHills(c, floor + 14, h * 0.12, MIDDLE_WATER, 12);
}

// Draws the sand, with the light of the waves on it.
void drawSand(Canvas& c, double floor) {
    double w = c.width(), h = c.height();
    Box sand{0, floor + 2, w, h - floor};
    std::vector<Point> edge{{-40, h + 40}, {-40, floor + 26}};
    for (int i = 0; i <= 12; ++i)
        edge.push_back({w * i / 12, floor + 16 + 9 * std::sin(i * 1.3) + 5 * std::sin(i * 2.9)});
    edge.push_back({w + 40, floor + 20}), edge.push_back({w + 40, h + 40});
    c.smoothShape(edge).fill(
        Paint::verticalGradient(sand, {0x9fd0c0, 0xc9c79c, 0x9a9a80, 0x4c6a70, 0x24485a}));
    c.saveAndClip();
    addLightByPixel(c, {0, floor, w, h - floor}, 0xfff2c0, [&](double x, double y) {
        double depth = (y - floor + 26) / 60;
        return 0.9 * waveLightAt((x - w / 2) / (52 * depth) + 4, 9.5 / depth, 5, 64) *
               std::clamp((y - floor - 8) / 22, 0.0, 1.0);
    });
    c.restore();
}

// Draws the bright surface of the water, and beams of light that come from there.
void drawLightFromSurface(Canvas& c) {
    double w = c.width(), h = c.height();
    addLightByPixel(c, {0, 0, w, h * 0.9}, 0xa8fff0, [&](double x, double y) {
        double ray = (x - w * 0.5) / (y + h * 0.55) * 13 + 20;
        double beam = std::min(0.62, std::pow(smoothNoise(ray, 3, 4), 3) * 2.3) +
                      0.5 * std::pow(smoothNoise(ray * 2.7, 8, 6), 4);
        double sideFactor = 1 - std::min(1.0, std::abs(x - w * 0.5 - y * 0.1) / (w * 0.5));
        return 0.95 * beam * std::pow(sideFactor, 0.8) * std::pow(1 - y / (h * 0.9), 0.8) *
               std::min(1.0, 0.35 + y / 90);
    });
    addLightByPixel(c, {0, 0, w, 70}, 0xffffff, [&](double x, double y) {
        return 1.1 * waveLightAt((x - w * 0.5) / (34 + y * 0.5) + 9, 260 / (95 - y), 3, 64) *
               std::pow(1 - y / 70, 1.2);
    });
}

// Draws plants, animals and things on the ground.
void drawSeaLife(Canvas& c, double floor, Dice& dice) {
    double w = c.width();
    auto drawThing = [&](const char* emoji, double x, double y, double size, double angle = 0,
                         double haze = 0.18) {
        c.oval({w * x - size * 0.46, y - size * 0.1, size * 0.92, size * 0.2}).fill(Colour(0x0a3040, 0.4));
        c.drawEmoji(emoji, {w * x, y - size * 0.38}, size,
                    {angle, 1, 1, {0x0a2433, 0.7}, 1.2, 0, 0, MIDDLE_WATER.withAlpha(haze)});
    };
    auto drawSeaweeds = [&](double from, double to, double y, double height, int count, Colour colour) {
        for (int i = 0; i < count; ++i) {
            const double phase = dice.between(0, 6), thickness = dice.between(4, 8),
                         length = height * dice.between(0.55, 1.1);
            drawSeaweed(c, {w * dice.between(from, to), y + dice.between(-6, 6)}, length, thickness, phase,
                        i % 3 ? colour : colour.lighter(0.2));
        }
    };
    drawSeaweeds(0.02, 0.15, floor + 34, 190, 9, 0x2f9a6a);
    drawSeaweeds(0.84, 0.98, floor + 36, 230, 11, 0x278a72);
    drawStones(c, {w * 0.1, floor + 34}, 128, 0x4f8f98, 3);
    drawStones(c, {w * 0.9, floor + 38}, 150, 0x46828f, 8);
    drawThing("🪸", 0.092, floor - 6, 70, 0, 0.1);
    drawThing("🪸", 0.165, floor + 46, 54, 8, 0);
    drawThing("🪸", 0.888, floor - 12, 80, -4, 0.08);
    drawThing("wine-jar", 0.255, floor + 50, 52, 62, 0.12);
    drawThing("🐚", 0.335, floor + 56, 26, -14, 0.05);
    drawThing("🦀", 0.56, floor + 54, 34, 0, 0.05);
    drawThing("🪸", 0.775, floor + 48, 50, 0, 0);
    drawThing("bronze-tripod", 0.66, floor + 46, 60, 24, 0.2);
    drawSeaweeds(0.1, 0.13, floor + 62, 90, 3, 0x6fc05a);
    drawSeaweeds(0.9, 0.95, floor + 64, 120, 4, 0x79c45c);
}

// Recipe tank: the background of the aquarium, the bottom of the sea with old buildings in the distance.
void paintTank(Canvas& c) {
    double w = c.width(), h = c.height(), floor = h * 0.66;
    c.box(c.box()).fill(Paint::verticalGradient(
        c.box(), {0xc9fbf0, 0x66d3dc, 0x34a5c6, 0x1f7cab, 0x155d8c, 0x0e3f68, 0x0a2c4c}));
    drawSunkenBuildings(c, floor);
    drawSand(c, floor);
    drawLightFromSurface(c);
    // The upper left corner is dark, so that the player can read there how much money he has.
    c.box(c.box()).fill(
        Paint::radialGradient({w * 0.12, 0}, w * 0.42, {{0x06304e, 0.75}, {0x06304e, 0.5}, {0x06304e, 0}}));
    Dice dice(77);
    drawSeaLife(c, floor, dice);
    // The nearest plants are dark, because the light is behind them.
    for (double x : {-0.01, 0.022, 0.05, 0.955, 0.985, 1.01}) {
        const double phase = dice.between(0, 6);
        drawSeaweed(c, {w * x, h + 10}, h * dice.between(0.55, 0.85), 15, phase, NEAR_WATER.darker(0.35));
    }
    c.box(c.box()).drawInnerShadow({0x021726, 0.75}, w * 0.06);
}

void drawBubble(Canvas& c, Point middle, double radius, double alpha = 1) {
    c.circle(middle, radius)
        .fill(Paint::radialGradient(
            middle, radius, {{0xd8fbff, 0.02 * alpha}, {0xb0f0ff, 0.12 * alpha}, {0xeafcff, 0.75 * alpha}}));
    c.oval({middle.x - radius * 0.58, middle.y - radius * 0.66, radius * 0.5, radius * 0.34})
        .fill(Colour(0xffffff, 0.95 * alpha));
    c.circle({middle.x + radius * 0.42, middle.y + radius * 0.46}, radius * 0.11)
        .fill(Colour(0xffffff, 0.7 * alpha));
}

}  // namespace

void addWater(Recipes& recipes) {
    recipes.insert({
        {"tank",
         [](Canvas& c, const Arguments&) {
             paintTank(c);
             // Darken the background a little, so that the fish and the numbers are easy to see.
             c.box(c.box()).fill(Colour(0x06141c, 0.2));
             roundCorners(c);
         }},
        // Recipe fish EMOJI FRAME: one frame, from 0 to 3, of a swimming fish.
        {"fish",
         [](Canvas& c, const Arguments& a) {
             drawFish(c, a.text(0), {c.width() / 2.0, c.height() / 2.0}, c.height() * 0.86, a.number(1) / 4);
         }},
        {"bubble",
         [](Canvas& c, const Arguments&) {
             drawBubble(c, {c.width() / 2.0, c.height() / 2.0}, c.width() * 0.46);
         }},
    });
}

}  // namespace painter
