// The battlefields. The ground is dark, so that the bright fighters stand out, and a low light in the middle
// draws the player's eyes there.
#include <array>
#include <cmath>
#include <map>
#include <sstream>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Light.h"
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
    return SCENERIES.at(name);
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

std::vector<std::string> splitAtCommas(const std::string& words) {
    std::vector<std::string> items;
    std::istringstream stream(words);
    for (std::string item; std::getline(stream, item, ',');)
        items.push_back(item);
    return items;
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

void drawGrassTuft(Canvas& canvas, Point at, double size, Colour colour) {
    for (int blade = -2; blade <= 2; ++blade) {
        const double root = at.x + blade * size * 0.16;
        canvas
            .polygon({{root - 0.9, at.y},
                      {at.x + blade * size * 0.4, at.y - size * (1.1 - 0.15 * std::abs(blade))},
                      {root + 0.9, at.y}})
            .fill(colour.darker(blade % 2 ? 0.35 : 0).withAlpha(0.8));
    }
}

// Draws the ground. It is bright near the sun and dark in front. Grass grows only at the sides, because the
// armies march in the middle.
void drawGround(Canvas& canvas, const FieldColours& colours, Dice& dice) {
    const double width = canvas.width(), depth = canvas.height() - GROUND_TOP;
    std::vector<Point> edge{{-60, 900}, {-60, GROUND_TOP}};
    for (double x = 0; x < width + 60; x += 70)
        edge.push_back({x, GROUND_TOP + 5 * std::sin(x / 90) + dice.between(-2, 2)});
    edge.insert(edge.end(), {{width + 60, GROUND_TOP}, {width + 60, 900}});
    canvas.smoothShape(edge).fill(Paint::verticalGradient(
        {0, GROUND_TOP, 1, depth},
        {colours.brightGround, mixColours(colours.brightGround, colours.darkGround, 0.45),
         mixColours(colours.brightGround, colours.darkGround, 0.75), colours.darkGround}));
    canvas.saveAndClip();
    drawGlow(canvas, {width / 2, GROUND_TOP - 6}, 560, 150, colours.light, 0.55);
    drawGlow(canvas, {width / 2, GROUND_TOP + 60}, 300, 190, colours.light, 0.2);
    for (int i = 0; i < 230; ++i) {
        const double near = std::pow(dice.between(0, 1), 1.3), size = 10 + 62 * near;
        canvas
            .oval({dice.between(-40, width), GROUND_TOP + 4 + near * depth, size * dice.between(1.2, 2.8),
                   size * dice.between(0.1, 0.2)})
            .fill(dice.between(0, 1) < 0.45 ? colours.light.lighter(0.4).withAlpha(0.06)
                                            : colours.darkGround.darker(0.3).withAlpha(0.15));
    }
    for (int i = 0; i < 300; ++i) {
        const double near = dice.between(0, 1), x = dice.between(0, width);
        if (std::abs(x - width / 2) > 470 || dice.between(0, 1) > 0.8)
            drawGrassTuft(canvas, {x, GROUND_TOP + 6 + near * depth}, 4 + 15 * near, colours.grass);
    }
    canvas.restore();
}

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

// Recipe field HOUR SEED LANDMARKS PROPS: a battlefield. LANDMARKS stand on the horizon and PROPS beside the
// board: up to four emoji each, separated by commas.
void paintField(Canvas& canvas, const Arguments& arguments) {
    const FieldColours& colours = coloursOfScenery(arguments.text(std::size_t(0)));
    const auto seed = unsigned(arguments.number(1));
    Dice dice(seed);
    drawSkyWithSun(canvas, colours, dice);
    drawHorizon(canvas, colours, arguments.text(2), seed, dice);
    drawGround(canvas, colours, dice);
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
