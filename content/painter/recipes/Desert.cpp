// The desert through which the trade caravans travel, and the caravans.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Beasts.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// The colours of the sky, the sun, distant hills, and the light and dark sides of dunes.
struct Daylight {
    std::vector<Colour> sky;
    Colour light, farHills, lightSide, darkSide;
};

// Returns the colours for a caravan's grade, from 1 to 6. Each grade has another time of day: grey morning,
// green dawn, noon, violet evening, golden evening and red night.
const Daylight& daylightFor(int grade) {
    static const Daylight HOURS[] = {
        {{0x8f9fb0, 0xc3ccd2, 0xe9e6dc}, 0xffffff, 0xa9b2b6, 0xc9c0ae, 0x8c887f},
        {{0x3f9a78, 0x9fd6a0, 0xf0f3c4}, 0xfdffd8, 0x86b890, 0xd3c98a, 0x7d8f5a},
        {{0x2a78cc, 0x7cbcf0, 0xe2f4fb}, 0xffffff, 0x8fb4d0, 0xf0d296, 0xb88a5a},
        {{0x35246e, 0x8a52b4, 0xf0a6c4}, 0xffe0f4, 0x7c5aa0, 0xc98aa0, 0x6a4480},
        {{0xb8561c, 0xf59a34, 0xffe59a}, 0xfffbd8, 0xd98a4a, 0xf7bd62, 0xa85a24},
        {{0x2a0a1e, 0x9a1e2c, 0xff7a3a}, 0xffd89a, 0x6a1c30, 0xd9583a, 0x641828},
    };
    return HOURS[std::clamp(grade, 1, 6) - 1];
}

void drawSand(Canvas& c, double level, Colour colour) {
    double w = c.width(), h = c.height();
    c.box({0, level - 4, w, 16}).fill(down({colour.withAlpha(0), colour}));
    c.box({0, level + 11, w, h - level})
        .fill(Paint::verticalGradient({0, level, 1, h - level}, {colour, colour, colour.darker(0.25)}));
}

// Draws dunes with a light and a dark side. A dune that crosses the right edge of the picture continues at
// the left edge. So the game can repeat the picture without a visible seam.
void drawDunes(Canvas& c, double level, double height, int count, Colour lightSide, Colour darkSide,
               unsigned seed) {
    Dice dice(seed);
    double w = c.width();
    struct Dune {
        double x, top, left, right;
    };
    std::vector<Dune> allDunes;
    for (int i = 0; i < count; ++i)
        allDunes.push_back({w * (i + dice.between(0.1, 0.9)) / count, height * dice.between(0.45, 1),
                            w / count * dice.between(0.9, 1.5), w / count * dice.between(0.7, 1.1)});
    std::sort(allDunes.begin(), allDunes.end(), [](const Dune& a, const Dune& b) { return a.top > b.top; });
    drawSand(c, level, lightSide);
    for (const Dune& d : allDunes)
        for (double x : {d.x - w, d.x, d.x + w}) {
            cairo_t* pen = c.pen();
            double top = level - d.top, foot = level + height * 0.3;
            Box box{x - d.left, top, d.left + d.right, foot - top};
            cairo_new_path(pen);
            cairo_move_to(pen, x - d.left, foot);
            cairo_curve_to(pen, x - d.left * 0.5, foot, x - d.left * 0.3, top + 1, x, top);
            cairo_curve_to(pen, x + d.right * 0.3, top + d.top * 0.3, x + d.right * 0.5, foot, x + d.right,
                           foot);
            c.fill(Paint::verticalGradient(
                box, {lightSide.lighter(0.25), lightSide, lightSide.withAlpha(0.9), lightSide.withAlpha(0)}));
            cairo_new_path(pen);
            cairo_move_to(pen, x, top);
            cairo_curve_to(pen, x - d.right * 0.12, top + d.top * 0.4, x + d.right * 0.16, top + d.top * 0.6,
                           x - d.right * 0.06, foot);
            cairo_line_to(pen, x + d.right, foot);
            cairo_curve_to(pen, x + d.right * 0.5, foot, x + d.right * 0.3, top + d.top * 0.3, x, top);
            c.fill(Paint::verticalGradient(box, {darkSide, darkSide.withAlpha(0.85), darkSide.withAlpha(0)}));
        }
}

void drawDesertSky(Canvas& c, const Daylight& air, Point sun, double size, double horizon) {
    c.box(c.box()).fill(Paint::verticalGradient({0, 0, 1, horizon}, air.sky));
    drawGlow(c, sun, size * 7, size * 5, air.light, 0.5);
    drawGlow(c, sun, size * 2.6, size * 2.4, air.light, 0.6);
    c.circle(sun, size).fill(air.light.lighter(0.5));
}

// Recipe daylight GRADE: the landscape behind the picture of a caravan. The grade, from 1 to 6, decides the
// time of day.
void paintDaylight(Canvas& c, int grade) {
    const Daylight& air = daylightFor(grade);
    double w = c.width(), h = c.height();
    drawDesertSky(c, air, {w * 0.69, h * 0.31}, 11, h * 0.69);
    drawDunes(c, h * 0.69, 26, 2, air.farHills.lighter(0.1), air.farHills, unsigned(grade) * 3);
    drawDunes(c, h * 0.8, 16, 2, air.lightSide, air.darkSide, unsigned(grade) * 7);
    c.box(c.box()).drawInnerShadow({0x000000, 0.45}, 9);
}

// Draws an animal that pulls a cart to the right. Carts of a higher grade carry more. `step` is the progress
// of one stride, from 0 to 1.
void paintCaravan(Canvas& c, const std::string& animal, int grade, Point feet, double size, double step = 0) {
    static const char* COLOURS[] = {"grey", "green", "blue", "purple", "yellow", "red"};
    Shades cloth = shadesOf(COLOURS[std::clamp(grade, 1, 6) - 1]);
    double scale = size / 100, hop = std::abs(std::sin(step * FULL_CIRCLE / 2)) * 3 * scale;
    cairo_t* pen = c.pen();
    drawContactShadow(c, {feet.x - 2 * scale, feet.y + 1}, size * 1.5, 0.75);
    drawAt(c, feet, {scale}, [&] {
        Pose pose{0, 1, 1, {0x1a0f08, 0.85}, 1.2};
        static const char* LOADS[] = {"wooden-chest", "🧺", "wine-jar", "🎁", "💰", "blue-gem"};
        for (int i = 0; i < std::min(4, 1 + grade / 2); ++i)
            c.drawEmoji(LOADS[std::clamp(grade - 1 - i % 2, 0, 5)], {-58.0 + 15 * i, -45.0 - (i % 2) * 7}, 25,
                        pose);
        if (grade > 2) {  // a roof of silk on two poles
            c.box({-66, -64, 3, 36}).fill(0x4a2a12), c.box({-20, -64, 3, 36}).fill(0x4a2a12);
            cairo_new_path(pen);
            cairo_move_to(pen, -75, -60), cairo_curve_to(pen, -62, -72, -58, -84, -41, -86);
            cairo_curve_to(pen, -24, -84, -20, -72, -7, -60), cairo_close_path(pen);
            c.fill(Paint::verticalGradient({0, -86, 1, 28}, {cloth.light, cloth.middle, cloth.dark}))
                .stroke(Colour(0x1a0f08, 0.9), 1.6);
            for (int i = 0; i < 6; ++i)
                c.circle({-69.0 + i * 11.2, -59}, 3).fill(GOLD[1]);
            c.circle({-41, -88}, 3.4).fill(GOLD[0]).stroke(Colour(0x1a0f08, 0.9), 1);
        }
        Box bed{-73, -35, 64, 17};
        c.box(bed, 4).fill(down({cloth.light, cloth.middle, cloth.dark})).stroke(Colour(0x1a0f08, 0.95), 1.8);
        c.box({-73, -35, 64, 4}, 2).fill(GOLD[1]);
        c.polygon({{-10, -25}, {22, -29}, {22, -26}, {-10, -21}}).fill(0x5a3416);
        for (double x : {-59.0, -23.0}) {
            c.circle({x, -13}, 13).fill(0x5a3416).stroke(Colour(0x1a0f08, 0.95), 1.8);
            c.circle({x, -13}, 9.4).fill(0xc98a4a);
            for (int i = 0; i < 6; ++i) {
                double angle = (i / 6.0 + step / 4) * FULL_CIRCLE;
                c.polygon({{x, -13},
                           {x + 10 * std::cos(angle), -13 + 10 * std::sin(angle)},
                           {x + 10 * std::cos(angle + 0.2), -13 + 10 * std::sin(angle + 0.2)}})
                    .fill(0x5a3416);
            }
            c.circle({x, -13}, 3).fill(GOLD[1]);
        }
        drawAt(c, {22, -hop / scale}, {0.25, 0.28}, [&] { drawBeast(c, animal, cloth, 0, 0.62); });
    });
}

// Draws the progress bar of a caravan: a road with the tracks of wheels and hooves. The filled part is the way
// that the caravan has travelled.
void drawProgressBar(Canvas& c, Box b, bool isFilled) {
    c.box(b, b.height / 2)
        .fill(down(isFilled ? std::vector<Colour>{0xfff0b0, 0xf0b84a, 0xb87420}
                            : std::vector<Colour>{0x5a3a20, 0x7a5430, 0x4a2e18}));
    if (!isFilled)
        c.drawInnerShadow({0x000000, 0.7}, 5, 0, 2);
    c.saveAndClip();
    const Colour track = isFilled ? Colour(0x8c4c10, 0.6) : Colour(0x1c0c04, 0.7);
    for (const double side : {-0.24, 0.24})
        c.box({b.x, b.middleY() + side * b.height - 1, b.width, 2}).fill(track);
    for (double x = b.x + 12; x < b.right(); x += 26)
        for (const double step : {-1.0, 1.0})
            c.oval({x + step * 4, b.middleY() + step * 1.6 - 1.2, 4.4, 2.6}).fill(track);
    c.restore();
    if (!isFilled)
        c.box(b, b.height / 2).stroke(Colour(0x1a0f08, 0.9), 2.6).stroke(down(GOLD), 1.6);
}

// Recipe journey sky|far|middle|near horizon=PIXELS: one layer of the background behind the caravans. "sky"
// does not move. "far", "middle" and "near" are strips that the game repeats and moves while a caravan
// travels.
void paintJourney(Canvas& c, const std::string& layer, double horizon) {
    double w = c.width();
    Dice dice(9);
    auto drawOnSand = [&](const char* emoji, double x, double y, double size, Colour haze, double hazeAlpha,
                          double side = 1) {
        double height = size * relativeHeightOf(emoji);
        if (hazeAlpha < 0.4)
            c.oval({w * x - size * 0.3, y - 4, size * 1.1, size * 0.16}).fill(Colour(0x4a1c20, 0.35));
        c.drawEmoji(
            emoji, {w * x, y - height / 2 + 2}, size,
            {0, side, 1, {0x2a1408, 0.7}, hazeAlpha < 0.4 ? 1.1 : 0, 0, 0, haze.withAlpha(hazeAlpha)});
    };
    if (layer == "sky") {
        Daylight air{{0x27407e, 0x6a6cae, 0xd98a98, 0xffc07a, 0xffe9b0}, 0xfff0c0, 0, 0, 0};
        drawDesertSky(c, air, {w * 0.62, horizon - 34}, 25, horizon);
        for (int i = 0; i < 9; ++i) {
            const double size = w * dice.between(0.05, 0.13);
            drawCloud(c, {w * dice.between(0, 1), horizon * dice.between(0.35, 0.85)}, size, 0.3);
        }
        // The moving strips end at the upper edge of the panels. Below that line, this still ground is
        // visible.
        drawSand(c, horizon + 92, 0xf3bd72);
    } else if (layer == "far") {
        drawDunes(c, horizon + 6, 46, 5, 0xe0a08c, 0xb07886, 4);
        drawOnSand("gate-tower", 0.69, horizon - 8, 70, 0xc07a84, 0.72);
        drawOnSand("pagoda", 0.9, horizon - 12, 58, 0xd0948e, 0.8);
    } else if (layer == "middle") {
        drawDunes(c, horizon + 44, 52, 4, 0xeaa864, 0xa8605a, 11);
        for (auto [x, size] :
             {std::pair{0.055, 74.0}, {0.095, 58.0}, {0.47, 62.0}, {0.505, 84.0}, {0.86, 56.0}})
            drawOnSand("🌳", x, horizon + 48, size, 0x7a3a3a, 0.22);
        drawOnSand("⛺", 0.55, horizon + 52, 38, 0xa8604a, 0.15);
    } else {
        drawDunes(c, horizon + 92, 34, 5, 0xf3bd72, 0xc07a4c, 21);
        for (int i = 0; i < 70; ++i) {
            double y = horizon + 104 + 70 * std::pow(dice.between(0, 1), 1.5),
                   r = 2 + (y - horizon - 90) / 14;
            c.oval({w * dice.between(0.02, 0.98) - r, y, r * 3.2, r * 0.8})
                .fill(i % 3 ? Colour(0x8a4a2a, 0.28) : Colour(0xfff0c0, 0.3));
        }
        drawOnSand("golden-poplar", 0.12, horizon + 106, 46, 0x8a4a2a, 0.08);
        drawOnSand("🪨", 0.33, horizon + 112, 26, 0x8a4a2a, 0.15);
        drawOnSand("golden-poplar", 0.71, horizon + 106, 38, 0x8a4a2a, 0.08, -1);
        drawOnSand("🪨", 0.9, horizon + 114, 34, 0x8a4a2a, 0.15);
    }
}

}  // namespace

void addDesert(Recipes& recipes) {
    recipes.insert({
        {"journey",
         [](Canvas& c, const Arguments& a) {
             paintJourney(c, a.text(0), a.number("horizon"));
             if (a.text(0) == "sky")
                 roundCorners(c);
         }},
        {"daylight", [](Canvas& c, const Arguments& a) { paintDaylight(c, int(a.number(0))); }},
        {"caravan",
         [](Canvas& c, const Arguments& a) {
             paintCaravan(c, a.text(0), int(a.number(1)), {c.width() * 0.505, c.height() * 0.87},
                          c.width() * 0.6);
         }},
        {"route",
         [](Canvas& c, const Arguments& a) {
             const bool isFill = a.text(0) == "fill";
             drawProgressBar(c, isFill ? Box{4, 5, c.width() - 8.0, c.height() - 10.0} : c.box().inset(1),
                             isFill);
         }},
    });
}

}  // namespace painter
