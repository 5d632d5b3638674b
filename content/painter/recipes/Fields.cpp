// The battlefields. The ground is dark, so that the bright fighters stand out, and a low light in the middle
// draws the player's eyes there.
#include <array>
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

constexpr double HORIZON = 252, GROUND_TOP = HORIZON + 24;

struct FieldColours {
    std::vector<Colour> sky;
    Colour light, farHills, nearHills;
    /// The colours of the ground: `brightGround` at the horizon, `darkGround` at the lower edge.
    Colour brightGround, darkGround;
    Colour grass;
    bool hasStars = false;
};

const FieldColours& coloursOfScenery(const std::string& name) {
    // clang-format off
    static const std::map<std::string, FieldColours> SCENERIES{
        {"dusk",  {{0x15163f, 0x33296b, 0x7b3a78, 0xd65a62, 0xff9a52, 0xffd488}, 0xff9a48, 0x6c4a80, 0x4a3560, 0x8e5c50, 0x221930, 0x7a7e44}},
        {"dawn",  {{0x0c1c40, 0x16386a, 0x28608a, 0x4c8c94, 0xb8a870, 0xf0cc80}, 0xe09c38, 0x4a7488, 0x2c5460, 0x5c7448, 0x12242a, 0x78a050}},
        {"fire",  {{0x14060c, 0x340c14, 0x6e1a18, 0xb8341a, 0xf0701e, 0xffc050}, 0xff6a24, 0x58222a, 0x36161e, 0x6e3c30, 0x1a0e16, 0x4a3828}},
        {"snow",  {{0x101c44, 0x24386e, 0x3c4c8c, 0x7468a4, 0xc88c9c, 0xf0bca8}, 0xc8845c, 0x7c84b4, 0x525e92, 0x8490b8, 0x1e2648, 0xb8c8e4}},
        {"night", {{0x050820, 0x0c1440, 0x182660, 0x2a3c84, 0x46589c, 0x7484bc}, 0x5a78c8, 0x28346a, 0x1a244e, 0x364a68, 0x0e1228, 0x3c6860, true}},
        {"sand",  {{0x1c2450, 0x44407c, 0x98587c, 0xe0845c, 0xffb860, 0xffe8a0}, 0xffa840, 0x9c6460, 0x74484c, 0xa87048, 0x30202c, 0xa08c4c}},
        {"gloom", {{0x0a0618, 0x1c0e38, 0x381858, 0x602878, 0x98449c, 0xd884c8}, 0xa854d0, 0x40285c, 0x2a1a44, 0x523c64, 0x140e22, 0x54587c, true}},
    };
    // clang-format on
    return lookUp(SCENERIES, name);
}

Colour mixColours(Colour from, Colour to, double share) {
    from.red = std::lerp(from.red, to.red, share);
    from.green = std::lerp(from.green, to.green, share);
    from.blue = std::lerp(from.blue, to.blue, share);
    return from;
}

void drawEveningCloud(Canvas& canvas, Point at, double size, double alpha, const FieldColours& colours) {
    cairo_push_group(canvas.pen());
    drawCloud(canvas, at, size, alpha);
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ATOP);
    canvas.box({at.x - size, at.y - size, 2 * size, 2 * size})
        .fill(Paint::verticalGradient({0, at.y - size * 0.25, 1, size * 0.45},
                                      {colours.sky[2], colours.sky[4], colours.sky[5]}));
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint(canvas.pen());
}

// Draws the warm, pale moon with its soft shadows.
void drawMoon(Canvas& canvas, Point moon) {
    canvas.circle(moon, 33)
        .fill(Paint::radialGradient({moon.x - 8, moon.y - 10}, 46, {0xfffef0, 0xfff0c8, 0xe8cca0}))
        .saveAndClip();
    for (const auto& [right, down, radius] : {std::tuple{-12, -6, 17}, {14, 6, 15}, {-8, 19, 12}}) {
        const Point middle{moon.x + right, moon.y + down};
        canvas.circle(middle, radius)
            .fill(Paint::radialGradient(middle, radius, {{0xc8a070, 0.5}, {0xc8a070, 0.4}, {0xc8a070, 0}}));
    }
    canvas.restore();
}

void drawSkyWithSun(Canvas& canvas, const FieldColours& colours, Dice& dice) {
    const double width = canvas.width();
    const Point sun{width / 2, colours.hasStars ? 176.0 : 196.0};
    canvas.box(canvas.box()).fill(Paint::verticalGradient({0, 40, 1, HORIZON - 30}, colours.sky));
    for (int i = 0; i < 140 && colours.hasStars; ++i) {
        const double radius = dice.between(0.5, 1.3);
        canvas.circle({dice.between(0, width), dice.between(0, 200)}, radius)
            .fill(Colour(0xffffff, dice.between(0.2, 0.8)));
    }
    drawGlow(canvas, sun, 560, 260, colours.light, 0.5);
    drawGlow(canvas, sun, 210, 150, colours.light.lighter(0.4), 0.7);
    drawAsLight(canvas, [&] {
        canvas.drawRays(sun, 15,
                        Paint::radialGradient(sun, 620,
                                              {colours.light.withAlpha(0.13), colours.light.withAlpha(0.05),
                                               colours.light.withAlpha(0)}),
                        0.12);
    });
    if (colours.hasStars)
        drawMoon(canvas, sun);
    else
        canvas.circle(sun, 33).fill(colours.light.lighter(0.97));
    for (const double x : {0.1, 0.26, 0.37, 0.62, 0.74, 0.92}) {
        const double alpha = dice.between(0.3, 0.5), size = dice.between(90, 170);
        drawEveningCloud(canvas, {x * width, dice.between(115, 178)}, size, alpha, colours);
    }
}

// Draws the soldiers of one army who wait in the distance, with spears and flags.
void drawArmy(Canvas& canvas, double from, double to, Colour body, Colour cloth, Dice& dice) {
    for (double x = from; x < to; x += dice.between(5, 9)) {
        const double y = GROUND_TOP - 2 + 5 * std::sin(x / 70) + dice.between(-2, 2),
                     height = dice.between(11, 16);
        canvas.circle({x, y - height}, 2.7).fill(body);
        canvas.box({x - 3.4, y - height + 1.5, 6.8, height + 14}, 3).fill(body);
        canvas.polygon({{x + 3, y}, {x + 4.2, y}, {x + 5.4, y - height * 2.2}, {x + 4.6, y - height * 2.2}})
            .fill(body);
        if (dice.between(0, 1) > 0.11)
            continue;
        const double top = y - height * 3.6, flag = dice.between(9, 14);
        canvas.box({x, top, 1.4, y - top}).fill(body);
        canvas
            .polygon({{x + 1, top},
                      {x + flag * 1.5, top + flag * 0.28},
                      {x + flag * 1.1, top + flag * 0.5},
                      {x + flag * 1.6, top + flag * 0.9},
                      {x + 1, top + flag}})
            .fill(Paint::horizontalGradient({x, 0, flag * 1.6, 1}, {cloth, cloth.darker(0.35)}));
    }
}

void drawHorizon(Canvas& canvas, const FieldColours& colours, const std::string& landmarks, unsigned seed,
                 Dice& dice) {
    const double middle = canvas.width() / 2.0;
    drawHills(canvas, HORIZON - 6, 70, colours.farHills, seed);
    drawGlow(canvas, {middle, HORIZON}, 430, 60, colours.light, 0.5);
    const std::array<double, 4> offsets{-490, 470, -215, 235};
    std::size_t count = 0;
    for (const std::string& landmark : splitAtCommas(landmarks)) {
        const double size = count < 2 ? 104 : 66;
        canvas.drawEmoji(landmark, {middle + offsets.at(count++), HORIZON - size * 0.46}, size,
                         {.tint = colours.nearHills.withAlpha(0.74)});
    }
    drawHills(canvas, HORIZON + 16, 40, colours.nearHills, seed + 1);
    const Box haze{0, HORIZON - 40, 2 * middle, 80};
    canvas.box(haze).fill(down({colours.light.withAlpha(0), colours.light.withAlpha(0.33)}));
    drawArmy(canvas, 12, middle - 98, mixColours(colours.darkGround, 0x241a5c, 0.3), 0x3a7ae0, dice);
    drawArmy(canvas, middle + 98, 2 * middle - 6, mixColours(colours.darkGround, 0x4c1630, 0.3), 0xe03a2a,
             dice);
    drawGlow(canvas, {middle, GROUND_TOP - 2}, 330, 46, colours.light.lighter(0.2), 0.5);
}

/// A point of the ground, as seen from above. `across` is its distance from the middle of the field, and
/// `away` its distance from the player. Things at this point are drawn with the factor `size`.
struct GroundPoint {
    double across, away, size;
};

// Returns 0 at `from` and 1 at `to`, and changes smoothly between them.
double fade(double from, double to, double value) {
    const double share = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return share * share * (3 - 2 * share);
}

/// The ground of a battlefield. It is bright near the sun and dark in front. All its contrasts are weak,
/// because fighters and numbers stand on it.
class Ground {
public:
    Ground(Canvas& canvas, const FieldColours& colours, const std::string& features, unsigned seed)
        : canvas(canvas), colours(colours), features(splitAtCommas(features)), seed(seed) {}

    void draw(Dice& dice) {
        setShape(dice);
        canvas.fill(Paint::verticalGradient(
            {0, GROUND_TOP, 1, canvas.height() - GROUND_TOP},
            {colours.brightGround, mixColours(colours.brightGround, colours.darkGround, 0.45),
             mixColours(colours.brightGround, colours.darkGround, 0.75), colours.darkGround}));
        canvas.saveAndClip();
        cover(colours.grass.withAlpha(0.3), [&](auto& p) { return grassAt(p); });
        cover(mixColours(colours.darkGround, colours.brightGround, 0.4).darker(0.6).withAlpha(0.35),
              [&](auto& p) { return fade(0.4, 0.8, noiseAt(p, 200, 3)); });
        if (has("furrows"))
            drawFurrows();
        if (has("ripples"))
            drawRipples();
        if (has("road"))
            drawRoad();
        if (has("slabs"))
            drawSlabs();
        if (has("cracks"))
            drawCracks();
        if (has("prints"))
            drawFootprints();
        const double middle = canvas.width() / 2.0;
        drawGlow(canvas, {middle, GROUND_TOP - 6}, 560, 150, colours.light, 0.55);
        drawGlow(canvas, {middle, GROUND_TOP + 60}, 300, 190, colours.light, 0.2);
        if (has("stream"))
            drawWater([&](auto& p) { return (1 - distanceFromWay(p)) * 0.2; });
        if (has("puddles"))
            drawWater([&](auto& p) { return depthOfPuddles(p); });
        drawShadowsOfArmies();
        drawPlantsAndStones(dice);
        canvas.restore();
    }

private:
    /// All lines that lead away from the player meet at this height.
    static constexpr double VANISHING_POINT = 190;
    /// The distance of the road's two ruts from its middle. At the edge of the road, it is 1.
    static constexpr double RUT = 0.5;
    static constexpr double HALF_WAY_WIDTH = 150;

    bool has(const char* feature) const { return std::ranges::count(features, feature) > 0; }

    void setShape(Dice& dice) {
        const double width = canvas.width();
        std::vector<Point> edge{{-60, 900}, {-60, GROUND_TOP}};
        for (double x = 0; x < width + 60; x += 70)
            edge.push_back({x, GROUND_TOP + 5 * std::sin(x / 90) + dice.between(-2, 2)});
        edge.insert(edge.end(), {{width + 60, GROUND_TOP}, {width + 60, 900}});
        canvas.smoothShape(edge);
    }

    GroundPoint groundPointAt(double x, double y) const {
        const double size = (y - VANISHING_POINT) / (canvas.height() - VANISHING_POINT);
        return {(x - canvas.width() / 2.0) / size, 800 / size, size};
    }
    double noiseAt(const GroundPoint& p, double width, unsigned layer) const {
        return smoothNoise(p.across / width, p.away / width, seed + layer);
    }

    /// Paints the ground in one colour. `strengthAt` returns how strong it is at a point, from 0 to 1.
    template <class Strength>
    void cover(const Colour& colour, const Strength& strengthAt) {
        canvas.drawCanvas(makeLayer(colour, strengthAt), canvas.box(), colour.alpha);
    }
    template <class Strength>
    Canvas makeLayer(const Colour& colour, const Strength& strengthAt) const {
        Canvas layer(canvas.width(), canvas.height());
        fillWithLight(layer, colour, 1, [&](int x, int y) {
            const GroundPoint p = groundPointAt(x, y);
            return y < GROUND_TOP - 8 ? 0 : std::min(1.0, strengthAt(p));
        });
        return layer;
    }

    double grassAt(const GroundPoint& p) const {
        return fade(0.42, 0.62, noiseAt(p, 260, 0) + std::abs(p.across) / 6000) *
               fade(1, 1.4, distanceFromWay(p));
    }

    /// A road or a stream winds from the player to the horizon. Returns the distance from its middle: -1 at
    /// its left edge, and 1 at its right edge.
    double sideOfWay(const GroundPoint& p) const {
        if (!has("road") && !has("slabs") && !has("stream"))
            return 9;
        return (p.across - 330 * std::sin(p.away / 560 + seed) * 1800 / (p.away + 800)) / HALF_WAY_WIDTH;
    }
    /// Like sideOfWay(), but without a sign, and with rough edges.
    double distanceFromWay(const GroundPoint& p) const {
        return std::abs(sideOfWay(p)) + 0.45 * (noiseAt(p, 190, 5) - 0.5);
    }

    // Draws the furrows of a ploughed field. The light falls on one side of each.
    void drawFurrows() {
        auto heightAt = [&](auto& p) {
            return std::sin(p.across / 17) * fade(1.1, 1.4, distanceFromWay(p)) * fade(0.13, 0.3, p.size);
        };
        cover(dark.withAlpha(0.24), [&](auto& p) { return fade(0, -1, heightAt(p)); });
        cover(colours.light.lighter(0.3).withAlpha(0.1), [&](auto& p) { return fade(0.2, 1, heightAt(p)); });
    }

    // Draws the waves that the wind makes in sand and snow.
    void drawRipples() {
        auto heightAt = [&](auto& p) {
            return std::sin(p.away / 14 + 12 * noiseAt(p, 300, 6) + p.across / 90) * fade(0.14, 0.4, p.size);
        };
        cover(dark.withAlpha(0.12), [&](auto& p) { return fade(0.1, 1, heightAt(p)); });
        cover(colours.light.lighter(0.5).withAlpha(0.06),
              [&](auto& p) { return fade(-0.3, -1, heightAt(p)); });
    }

    void drawRoad() {
        const Colour earth = mixColours(colours.brightGround, colours.light, 0.35).lighter(0.15);
        cover(dark.withAlpha(0.4), [&](auto& p) { return fade(1.2, 0.95, distanceFromWay(p)); });
        cover(earth.withAlpha(0.4), [&](auto& p) { return fade(1.05, 0.85, distanceFromWay(p)); });
        cover(dark.withAlpha(0.35), [&](auto& p) {
            return fade(0.16, 0.04, std::abs(std::abs(sideOfWay(p)) + 0.1 * noiseAt(p, 90, 8) - RUT));
        });
    }

    void drawSlabs() {
        cover(dark.withAlpha(0.5), [&](auto& p) { return fade(1.3, 1.1, std::abs(sideOfWay(p))); });
        cover(colours.brightGround.lighter(0.3).withAlpha(0.45), [&](auto& p) {
            const double side = sideOfWay(p), row = p.away / 74, column = side * 1.7 + int(row) % 2 * 0.5;
            if (std::abs(side) > 0.9 + 0.25 * randomAt(int(row), side > 0, seed))
                return 0.0;
            const double gap =
                std::min(std::abs(row - std::round(row)), std::abs(column - std::round(column)));
            return fade(0.02, 0.07, gap) * (0.6 + 0.4 * randomAt(int(row), int(std::floor(column)), seed));
        });
    }

    // Draws cracks in dry ground. In some of them, the light of the landscape glows.
    void drawCracks() {
        auto gapAt = [&](auto& p) {
            const double bend = 0.35 * noiseAt(p, 90, 2);
            const auto [nearest, second] =
                distancesToPoints(p.across / 260 + bend, p.away / 260 + bend, seed);
            return second - nearest;
        };
        auto heatAt = [&](auto& p) { return fade(0.3, 0.7, noiseAt(p, 500, 2)) * fade(0.13, 0.3, p.size); };
        cover(dark.darker(0.5).withAlpha(0.6), [&](auto& p) { return fade(0.1, 0.05, gapAt(p)); });
        drawAsLight(canvas, [&] {
            cover(colours.light.withAlpha(0.4),
                  [&](auto& p) { return fade(0.07, 0.02, gapAt(p)) * heatAt(p); });
            cover(colours.light.withAlpha(0.14),
                  [&](auto& p) { return fade(0.35, 0, gapAt(p)) * heatAt(p); });
        });
    }

    // Draws the footprints of three people who walked towards the horizon, beside the road.
    void drawFootprints() {
        constexpr double STEP = 84;
        auto printAt = [&](const GroundPoint& p) {
            double distance = 9;
            for (int trail = 0; trail < 3; ++trail) {
                const double steps = p.away / STEP + trail * 0.4, foot = std::floor(steps),
                             along = (steps - foot - 0.5) * STEP,
                             bend = 130 * std::sin((p.away - along) / 480 + trail * 2 + seed),
                             across = p.across - 760 * trail + 820 - bend + (int(foot) % 2 ? 17 : -17);
                const double sole = std::hypot(across / 12, (along - 8) / 17),
                             heel = std::hypot(across / 9, (along + 20) / 9);
                distance = std::min({distance, sole, heel});
            }
            return fade(1.2, 0.8, distance) * fade(1.2, 1.5, distanceFromWay(p));
        };
        cover(colours.light.lighter(0.6).withAlpha(0.3), [&](auto& p) {
            return printAt({p.across, p.away + 7, p.size});
        });
        cover(dark.withAlpha(0.5), printAt);
    }

    /// Returns how deep the rain stands in the puddles, which lie in the ruts of the road.
    double depthOfPuddles(const GroundPoint& p) const {
        double depth = -1;
        for (int i = 0; i < 12; ++i) {
            const double away = 900 * std::pow(1.17, i + 0.9 * randomAt(i, 1, seed)),
                         side = randomAt(i, 2, seed) < 0.5 ? RUT : -RUT,
                         width = 35 + 65 * randomAt(i, 3, seed), length = 0.045 * away;
            depth = std::max(depth, 1 - std::hypot((sideOfWay(p) - side) * HALF_WAY_WIDTH / width,
                                                   (p.away - away) / length));
        }
        return 0.07 * (depth + 0.9 * (noiseAt(p, 110, 7) - 0.5));
    }

    // Draws water that reflects the sky. There is water where `depthAt` returns more than 0.
    template <class Depth>
    void drawWater(const Depth& depthAt) {
        const Colour blue = mixColours(0x4ca8e4, colours.sky[2], 0.25);
        cover(dark.withAlpha(0.6), [&](auto& p) { return fade(-0.035, 0.01, depthAt(p)); });
        Canvas water = makeLayer(0xffffff, [&](auto& p) { return fade(0, 0.008, depthAt(p)); });
        cairo_set_operator(water.pen(), CAIRO_OPERATOR_ATOP);
        water.box({0, GROUND_TOP, double(canvas.width()), canvas.height() - GROUND_TOP})
            .fill(down({blue.lighter(0.5), blue.lighter(0.15), blue.darker(0.1), blue.darker(0.35)}));
        canvas.drawCanvas(water, canvas.box(), 0.72);
        // Small waves shine in the light of the sky.
        cover(colours.sky[5].lighter(0.4).withAlpha(0.4), [&](auto& p) {
            const double wave = smoothNoise(p.across / 130, p.away / 16, seed + 1);
            return fade(0.01, 0.03, depthAt(p)) * fade(0.55, 0.7, wave) * fade(0.12, 0.3, p.size);
        });
    }

    void drawShadowsOfArmies() {
        cover(dark.withAlpha(0.35), [&](auto& p) {
            return fade(0.4, 0.75, smoothNoise(p.across / 60, 0, seed)) * fade(0.5, 0.14, p.size) *
                   fade(100, 700, std::abs(p.across));
        });
    }

    // Grass grows mostly at the sides, because the armies march in the middle. Stones lie along the way.
    void drawPlantsAndStones(Dice& dice) {
        constexpr int COUNT = 900;
        const double width = canvas.width(), depth = canvas.height() - GROUND_TOP;
        for (int i = 0; i < COUNT; ++i) {
            const double x = dice.between(0, width), y = GROUND_TOP + 6 + depth * i / COUNT,
                         chance = dice.between(0, 1);
            const GroundPoint p = groundPointAt(x, y);
            if (chance < grassAt(p) * (std::abs(x - width / 2) > 470 ? 0.7 : 0.2))
                drawGrassTuft({x, y}, 3 + 22 * p.size, has("flowers") && chance < 0.06);
            else if (std::abs(distanceFromWay(p) - 1.15) < 0.12)
                drawStone({x, y}, 2 + (2 + 24 * chance) * p.size);
        }
    }

    void drawStone(Point foot, double size) {
        const Colour stone = mixColours(colours.brightGround, colours.darkGround, 0.4);
        drawContactShadow(canvas, {foot.x, foot.y + size * 0.1}, size * 1.5, 0.5);
        canvas
            .smoothShape({{foot.x - size * 0.5, foot.y},
                          {foot.x - size * 0.35, foot.y - size * 0.4},
                          {foot.x + size * 0.1, foot.y - size * 0.55},
                          {foot.x + size * 0.5, foot.y - size * 0.15},
                          {foot.x + size * 0.45, foot.y + size * 0.08}})
            .fill(down({stone.lighter(0.35), stone, stone.darker(0.5)}));
    }

    void drawGrassTuft(Point foot, double size, bool hasFlowers) {
        drawContactShadow(canvas, {foot.x, foot.y + 2}, size * 1.4, 0.3);
        for (int blade = -2; blade <= 2; ++blade) {
            const double root = foot.x + blade * size * 0.16;
            const Point tip{foot.x + blade * size * 0.4, foot.y - size * (1.1 - 0.15 * std::abs(blade))};
            canvas.polygon({{root - 0.9, foot.y}, tip, {root + 0.9, foot.y}})
                .fill(colours.grass.darker(blade % 2 ? 0.35 : 0).withAlpha(0.8));
            if (hasFlowers && blade % 2)
                // The tip of the blade is too thin to be seen, so the flower is a little lower.
                canvas.star({tip.x, tip.y + size * 0.12}, size * 0.24, size * 0.14, 5)
                    .fill(colours.light.lighter(0.6).withAlpha(0.85));
        }
    }

    Canvas& canvas;
    const FieldColours& colours;
    const std::vector<std::string> features;
    const unsigned seed;
    const Colour dark = colours.darkGround.darker(0.3);
};

// Draws up to four things beside the board. Only wide screens show all of them.
void drawProps(Canvas& canvas, const FieldColours& colours, const std::string& props) {
    const std::array<Box, 4> boxes{
        {{14, 366, 54, 54}, {1080, 344, 50, 50}, {1072, 398, 34, 34}, {12, 474, 48, 48}}};
    std::size_t count = 0;
    for (const std::string& prop : splitAtCommas(props)) {
        const Box& box = boxes.at(count++);
        canvas.oval({box.x - 4, box.bottom() - 10, box.width + 8, 12}).drawShadow({0x06020a, 0.6}, 4);
        canvas.drawEmoji(prop, {box.middleX(), box.middleY()}, box.width,
                         {.rimWidth = 1.3, .tint = colours.darkGround.withAlpha(0.36)});
    }
}

// Recipe field HOUR SEED LANDMARKS PROPS GROUND: a battlefield. LANDMARKS stand on the horizon and PROPS
// beside the board: up to four emoji each, separated by commas. GROUND is a list of these words: road, slabs,
// stream (one of the three), puddles (on a road), furrows, ripples, cracks, prints, flowers.
void paintField(Canvas& canvas, const Arguments& arguments) {
    const FieldColours& colours = coloursOfScenery(arguments.text(0));
    const auto seed = unsigned(arguments.number(1));
    Dice dice(seed);
    drawSkyWithSun(canvas, colours, dice);
    drawHorizon(canvas, colours, arguments.text(2), seed, dice);
    Ground(canvas, colours, arguments.text(4), seed).draw(dice);
    drawProps(canvas, colours, arguments.text(3));
    // Darken the board, and the left and right edge.
    const Colour dark = colours.darkGround.darker(0.3);
    canvas.box(canvas.box())
        .fill(Paint::horizontalGradient(
            canvas.box(), {dark.withAlpha(0.42), dark.withAlpha(0.1), dark.withAlpha(0), dark.withAlpha(0.1),
                           dark.withAlpha(0.42)}));
    const Box board{0, 200, double(canvas.width()), 440};
    canvas.box(board).fill(
        down({dark.withAlpha(0), dark.withAlpha(0.24), dark.withAlpha(0.2), dark.withAlpha(0)}));
}

}  // namespace

void addFields(Recipes& recipes) {
    recipes.insert({"field", paintField});
}

}  // namespace painter
