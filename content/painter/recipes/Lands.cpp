/*
 * Paints landscapes from back to front: a sky, two hazy rows of mountains, four hills with plants,
 * and a landmark. The words of a recipe become a Land, whose hour name picks the colours and whose
 * shape name picks the outline of the mountains. Irregular outlines come from noise(), which keeps
 * no state. One Dice, seeded from the Land, goes through the sky and then the fields, so the order
 * of its throws decides where clouds and plants stand. Emojis and heroes pass through
 * drawInLight(), which tints them to match the hour. Only the colour table and each thread's
 * measured emoji feet last between calls.
 */
#include "content/painter/recipes/Lands.h"

#include <algorithm>
#include <cmath>

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"

namespace painter {

// The table is built at the first call and stays until the program ends. Each row follows the
// order of the fields in Hour. The sky lists run from the top to the horizon and may differ in
// length, but need at least one colour, because drawSky() reads the first.
const Hour& hour(const std::string& name) {
    // clang-format off
    static const std::map<std::string, Hour> HOURS{
        {"dawn", {{0x1c4f9c, 0x4f93cf, 0xa8cfe0, 0xffe0a0, 0xffcf84},
                 0xffe6a8, 0xb4c8e0, 0x2c5a92, 0x4f8f3c, 0xdcb878, 'p'}},
        {"wheat", {{0x4a78b8, 0xa8c4d8, 0xffdf9a, 0xffedc0},
                  0xffe9a8, 0xf2dcae, 0x8a7a5c, 0xd0a83e, 0xf4dca0, 'd'}},
        {"dusk", {{0x2a2a68, 0x7a4a88, 0xe8788a, 0xffc088},
                 0xffd49a, 0xe09a98, 0x5a4a80, 0x6a7a48, 0xe8c090, 'p'}},
        {"war", {{0x1c0c18, 0x5a1c1c, 0xc84a1c, 0xffa848},
                0xffc060, 0xb04a24, 0x3a1c22, 0x4c3026, 0x9a6844, 'e'}},
        {"jungle", {{0x1f8a8a, 0x6cc8a8, 0xd8f0b0, 0xf4fad0},
                   0xf8ffc8, 0xb8e0b0, 0x2c7858, 0x3f9440, 0xd8c080, 'g'}},
        {"snow", {{0x4a78b0, 0x90b8d8, 0xd8e8f4, 0xf8fcff},
                 0xffffff, 0xdce9f4, 0x6484a8, 0xe2ecf6, 0xb4c6d8, 's'}},
        {"night", {{0x070a26, 0x142052, 0x344488, 0x6a6cae},
                  0xdce6ff, 0x4c5c98, 0x1c2858, 0x234a4c, 0x8088a0, 'g'}},
        {"desert", {{0x3c8ac0, 0x9ccccc, 0xf8e6b0, 0xfff2cc},
                   0xfff6d0, 0xf4d8a0, 0xc07840, 0xe0b060, 0xf8e4b4, 'd'}},
        {"crystal", {{0x0c0a20, 0x241844, 0x4c2c78, 0x9458b0},
                    0xe0b0ff, 0x6c4498, 0x2c1c4c, 0x3c2c54, 0x8c78a8, 'g'}},
        {"autumn", {{0x4a68a0, 0xb0a8b8, 0xffc890, 0xffe0b0},
                   0xffe0a0, 0xf0c8a0, 0x7c5448, 0xb8702c, 0xf0d0a0, 'p'}},
        {"lava", {{0x10060c, 0x38101a, 0x8c2414, 0xff7a28},
                 0xffa040, 0x8c2c18, 0x281218, 0x38201e, 0x7c5040, 'e'}},
    };
    // clang-format on
    return lookUp(HOURS, name);
}

Land parseLand(const Arguments& words) {
    Land land{words.text(0, "hills"), words.text(1, "dawn"), words.text(2), splitAtCommas(words.text(3)), 7};
    // Without a seed argument, the lengths of the two names and the first letter of the hour make
    // one: "peaks" and "snow" give 5 * 31 + 4 * 7 + 115 = 298. Landmark and plants do not count,
    // so changing them keeps the mountains. The shape and the hour must already be set here.
    land.seed =
        unsigned(words.number("seed", double(land.shape.size() * 31 + land.hour.size() * 7 + land.hour[0])));
    return land;
}

// Each whole number gets a pseudo-random value, and the values between are blended. The blend is
// flat at both ends, so the curve has no kinks at whole numbers: a quarter of the way along, it
// has covered only 0.16 of the difference. Rounding with floor makes negative x work too.
double noise(double x, unsigned seed) {
    auto dot = [&](double i) {
        double s = std::sin(i * 127.1 + seed * 311.7) * 43758.5453;
        return s - std::floor(s);
    };
    double i = std::floor(x), t = x - i;
    return dot(i) + (dot(i + 1) - dot(i)) * t * t * (3 - 2 * t);
}

// Returns the height of the mountains at x, from 0 to 1.
static double mountainHeight(const std::string& shape, double x, unsigned seed) {
    if (shape == "peaks") {
        auto zigzag = [&](double at, unsigned dice) {  // Straight slopes between the tops and the valleys.
            auto corner = [&](double i) {
                // Odd corners are valleys, up to 0.3, and even corners are tops, from 0.55 to 1,
                // so the two always alternate.
                return int(std::abs(i)) % 2 ? 0.3 * noise(i * 1.7, dice) : 0.55 + 0.45 * noise(i * 2.3, dice);
            };
            double i = std::floor(at), t = at - i, bend = 0.35 + 0.3 * noise(i * 3.7, dice);
            // Bends each slope so that it reaches half its height at `bend` instead of in the
            // middle. With a bend of 0.4, t = 0.2 becomes 0.25 and t = 0.7 becomes 0.75.
            t = t < bend ? t / bend * 0.5 : 0.5 + (t - bend) / (1 - bend) * 0.5;
            return corner(i) + (corner(i + 1) - corner(i)) * t;
        };
        return 0.9 * zigzag(x * 2.1, seed) + 0.1 * zigzag(x * 13, seed + 1);
    }
    if (shape == "pillars") {  // Steep towers of rock with round tops.
        double top = 0;
        // A tower can reach 0.31 beyond its own cell, so the cells on both sides must be checked
        // too. Wider towers or a larger shift of the middle could need more cells.
        for (int i = int(std::floor(x * 2.2)) - 1; i <= int(std::floor(x * 2.2)) + 1; ++i) {
            double middle = i + 0.5 + 0.5 * (noise(i * 1.7, seed) - 0.5),
                   width = 0.3 + 0.26 * noise(i * 3.1, seed + 5);
            double distance = std::abs(x * 2.2 - middle) / width;
            // Halfway to its edge a tower still has 93% of its height, at 0.9 of the way only 47%.
            // The inner max keeps the base of the outer power from becoming negative, which would
            // give NaN.
            top = std::max(top, (0.42 + 0.58 * noise(i * 2.3, seed + 9)) *
                                    std::pow(std::max(0.0, 1 - std::pow(distance, 3.2)), 0.6));
        }
        return std::max(top, 0.16 * noise(x * 3, seed + 2)) + 0.04 * noise(x * 17, seed + 3);
    }
    if (shape == "dunes") {
        double s = x * 0.9 + 0.35 * noise(x, seed), t = s - std::floor(s);
        // The long side rises over 68% of the dune and the short side drops over the rest. Both
        // ends are at zero, so neighbouring dunes of different heights meet without a step.
        return (0.35 + 0.4 * noise(std::floor(s), seed + 4)) *
               (t < 0.68 ? std::pow(t / 0.68, 1.5) : std::pow((1 - t) / 0.32, 0.9));
    }
    if (shape == "mesas") {
        double h = noise(x * 1.8, seed);
        // The clamps turn smooth noise into flat terraces with cliffs between them. The first
        // cliff lies between h = 0.42 and about 0.53, the second between 0.7 and about 0.78. For h
        // = 0.6 the result is 0.67, the lower terrace, plus small bumps.
        return 0.12 + 0.55 * std::clamp((h - 0.42) * 9, 0.0, 1.0) +
               0.25 * std::clamp((h - 0.7) * 12, 0.0, 1.0) + 0.03 * noise(x * 14, seed + 3);
    }
    if (shape == "cones") {
        // `t` is 0 in the middle of a cone and 1 at its edges, where the height falls to zero, so
        // that cones of different heights join. The limit of 0.9 below cuts the tip off flat.
        double s = x * 0.62 + 0.2, t = std::abs(s - std::floor(s) - 0.5) * 2,
               h = 0.55 + 0.45 * noise(std::floor(s) * 1.3, seed);
        return h * std::min(0.9, std::pow(1 - t, 1.6) * 1.05) + 0.05 * noise(x * 9, seed);
    }
    // parseLand() does not check the shape, so a wrong name throws only here, when drawLand() has
    // already painted the sky.
    if (shape != "hills")
        throw std::runtime_error("no mountains have the shape " + shape);
    return 0.2 + 0.5 * noise(x * 1.3, seed) + 0.2 * noise(x * 3.1, seed + 1);
}

// Draws one row of mountains with the light from the left. Its lower edge fades into the haze.
static void drawRange(Canvas& c, const Land& land, double level, double height, double scale, Colour rock,
                      Colour air, Colour light, unsigned seed) {
    double step = 2;
    auto top = [&](double x) { return level - height * mountainHeight(land.shape, x / scale, seed); };
    // The outline starts and ends 4 pixels outside the canvas, so its vertical sides stay out of
    // sight.
    std::vector<Point> edge{{-4, level + height}};
    for (double x = -4; x <= c.width() + 4; x += step)
        edge.push_back({x, top(x)});
    edge.push_back({c.width() + 4.0, level + height});
    c.polygon(edge).fill(
        Paint::verticalGradient({0, level - height, 1, height * 1.15}, {rock.lighter(0.06), rock, air}));
    // Clips to the outline that was just filled, so that the strips of light and snow below cannot
    // spill into the sky.
    c.saveAndClip();
    const bool isSnowy =
        land.hour == "snow" || (land.shape == "peaks" && land.hour != "war" && land.hour != "lava");
    for (double x = -4; x <= c.width() + 4; x += 1) {
        // y grows downwards, so a negative slope rises to the right and faces the light on the
        // left. Measuring across 18 pixels keeps small bumps from making the shading flicker.
        double y = top(x), slope = std::clamp((top(x + 9) - top(x - 9)) / 18, -1.0, 1.0);
        double depth = height * (0.5 + 0.3 * noise(x / 9, seed + 8)),
               a = std::min(0.5, std::abs(slope) * 0.7);
        Colour tone = slope < 0 ? light : rock.darker(0.55);
        c.box({x, y - 1, 1, depth})
            .fill(Paint::verticalGradient({x, y, 1, depth},
                                          {tone.withAlpha(a), tone.withAlpha(a * 0.5), tone.withAlpha(0)}));
        // Snow lies only above 46% of the height, and the higher the top, the deeper it hangs.
        // With level 300 and height 200 the limit is y = 208, so a top at y = 140 gets between 42
        // and 97 pixels of snow.
        const double cap =
            (level - height * 0.46 - y) * (0.62 + 0.5 * noise(x / 5, seed) + 0.3 * noise(x / 2, seed + 2));
        if (!isSnowy || cap <= 0)
            continue;
        c.box({x, y - 1, 1, cap + 1}).fill(Colour(0xa8bede, 0.95));
        // The sunny side of the snow ends at a ridge, which winds down from the top.
        for (double depth = 0; depth < cap; ++depth) {
            // The light of a snow pixel is taken from the edge farther left, and the shift grows
            // with the depth. The noise depends on the depth alone, so all columns shift alike and
            // the border between sun and shade forms one connected line.
            const double ridge = x - depth * (0.2 + 0.9 * noise(depth / scale * 22, seed + 6)),
                         sun = std::clamp((top(ridge - 10) - top(ridge + 10)) * 0.3, 0.0, 1.0);
            c.box({x, std::floor(y) + depth, 1, 1}).fill(Colour(0xfffaf0, sun));
        }
    }
    // The clip must end before the bright line is drawn, or the half of the line above the edge
    // would be cut off.
    c.restore();
    for (double x = -4; x <= c.width() + 4; x += step) {  // A bright line along the edges that face the sun.
        cairo_move_to(c.pen(), x, top(x) + 0.6);
        // The inner loop moves the same x as the outer one, so a whole sunny stretch becomes one
        // path. On a falling slope the path has only its start, and nothing is drawn.
        while ((x += step) <= c.width() + 4 && top(x + 2) < top(x - 2) + 0.4)
            cairo_line_to(c.pen(), x, top(x) + 0.6);
        c.stroke({light.withAlpha(0.6)}, 1.5);
        cairo_new_path(c.pen());
    }
}

// Draws a circle in squashed coordinates, so that the gradient becomes an ellipse together with
// the shape. `rx` must not be zero. The alpha of `colour` is the strength in the middle.
void drawSoftSpot(Canvas& c, Point at, double rx, double ry, Colour colour) {
    drawAt(c, at, {1, ry / rx}, [&] {
        c.circle({0, 0}, rx)
            .fill(Paint::radialGradient(
                {0, 0}, rx, {colour, colour.withAlpha(colour.alpha * 0.45), colour.withAlpha(0)}));
    });
}

// Returns the distance from the middle of an emoji to its lowest visible pixel, for an emoji of size 1. So
// every emoji can stand exactly on the ground.
static double footOffsetOf(const std::string& emoji) {
    // Several threads paint at the same time, so each has its own results.
    thread_local std::map<std::string, double> offsets;
    if (auto found = offsets.find(emoji); found != offsets.end())
        return found->second;
    Canvas canvas(200, 200);
    canvas.drawEmoji(emoji, {100, 100}, 160);
    // Cairo must finish its drawing before the pixels are read directly.
    cairo_surface_flush(canvas.surface());
    const unsigned char* data = cairo_image_surface_get_data(canvas.surface());
    // Starts at the middle of the canvas, so an emoji without visible pixels gets the offset 0.
    // Alpha values up to 100 of 255 count as invisible, so faint edges do not lift the emoji. A
    // lowest row of 172 gives (172 - 100) / 160 = 0.45.
    int stride = cairo_image_surface_get_stride(canvas.surface()), low = 100;
    for (int y = 0; y < 200; ++y)
        for (int x = 0; x < 200; ++x)
            if (data[y * stride + x * 4 + 3] > 100)
                low = y;
    return offsets[emoji] = (low - 100) / 160.0;
}

// Runs `draw`, and puts what it draws on `feet` into the light of the hour. It is about as high as `size`.
template <class Drawing>
void drawInLight(Canvas& c, Point feet, double size, const Hour& hour, double distance, const Drawing& draw) {
    // The shadow is drawn before the group begins, so it lies below the figure and is not tinted.
    // It is shifted to the right, away from the light.
    drawSoftSpot(c, {feet.x + size * 0.1, feet.y - size * 0.01}, size * 0.52, size * 0.12,
                 Colour(0x0c0814, 0.5 * (1 - distance)));
    cairo_push_group(c.pen());
    draw();
    // ATOP colours only what the group already contains. Without the group, the tint would cover
    // the land around the figure as well.
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_ATOP);
    Box bounds{feet.x - size, feet.y - size * 1.1, size * 2, size * 1.2};
    c.box(bounds).fill(
        down({hour.light.withAlpha(0.2), hour.light.withAlpha(0.04), hour.rock.darker(0.5).withAlpha(0.42)}));
    if (distance > 0)
        c.box(bounds).fill(hour.air.withAlpha(distance));
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
}

void drawOnGround(Canvas& c, const std::string& word, Point feet, double size, const Hour& hour,
                  double distance, bool isMirrored) {
    // Without a '~' the hue is 0 and the whole word is the emoji. Text after the '~' that is not a
    // number makes std::stod throw.
    const double hue = word.find('~') < word.size() ? std::stod(word.substr(word.find('~') + 1)) : 0;
    const std::string emoji = word.substr(0, word.find('~'));
    drawInLight(c, feet, size, hour, distance, [&] {
        c.drawEmoji(emoji, {feet.x, feet.y - size * footOffsetOf(emoji)}, size,
                    {0,
                     isMirrored ? -1.0 : 1.0,
                     1,
                     {0x1a0f12, 0.75 * (1 - distance)},
                     size > 24 ? std::max(0.8, size * 0.014) : 0.5,
                     hue});
    });
}

void drawPerson(Canvas& c, const std::string& name, Point feet, double height, const Hour& hour,
                const Arguments& words) {
    // The sign of the height only carries the direction. The mirroring happens around the feet, so
    // the person stays in the same place.
    const double size = std::abs(height);
    drawInLight(c, feet, size, hour, 0, [&] {
        drawAt(c, feet, {height < 0 ? -1.0 : 1.0}, [&] {
            drawHero(c, name, {0, 0}, size / 300, {.clothes = words.has("cloth") ? &words : nullptr});
        });
    });
}

// Draws a strip with rough edges that is brighter in the middle.
void drawRoad(Canvas& c, const std::function<Point(double)>& middle,
              const std::function<double(double)>& width, Colour road, Colour ground) {
    // Goes along the upper edge and back along the lower one to get a closed outline. `width` is
    // the distance from the middle to one edge, measured vertically, which suits roads that run
    // across the picture. The noise is the same for every call, so the three layers have matching
    // edges.
    auto setRoadShape = [&](double share, double down) {
        std::vector<Point> up, low;
        for (int i = 0; i <= 90; ++i) {
            Point p = middle(i / 90.0);
            double w = width(i / 90.0) * share, rough = 1 + 0.16 * noise(i * 0.9, 5);
            up.push_back({p.x, p.y - w * rough + down});
            low.push_back({p.x, p.y + w * rough + down});
        }
        up.insert(up.end(), low.rbegin(), low.rend());
        c.polygon(up);
    };
    setRoadShape(1.16, 1.5);
    c.fill(ground.darker(0.45).withAlpha(0.55));
    setRoadShape(1, 0);
    c.fill(road.darker(0.12));
    setRoadShape(0.72, -1);
    c.fill(road.lighter(0.14).withAlpha(0.8));
}

void drawParticles(Canvas& c, const Hour& hour, Dice& dice, int count, double size) {
    for (int i = 0; i < count; ++i) {
        Point p{c.width() * dice.between(0, 1), c.height() * dice.between(0, 1)};
        // The angle is thrown even for round particles, so every kind uses four throws and lands
        // in the same places.
        double r = size * dice.between(0.5, 1.2), angle = dice.between(0, FULL_CIRCLE);
        if (hour.particles == 'p' || hour.particles == 'd') {
            c.save();
            cairo_translate(c.pen(), p.x, p.y);
            cairo_rotate(c.pen(), angle);
            Colour leaf = hour.particles == 'p' ? Colour(0xffd0dc, 0.85) : hour.light.withAlpha(0.5);
            c.oval({-r * 1.5, -r * 0.7, r * 3, r * 1.4}).fill(leaf);
            c.restore();
        } else if (hour.particles == 's') {
            c.circle(p, r).fill(Colour(0xffffff, 0.85));
        } else {
            Colour spark = hour.particles == 'e' ? Colour(0xffa030) : hour.light;
            drawSoftSpot(c, p, r * 3.4, r * 3.4, spark.withAlpha(0.6));
            c.circle(p, r * 0.7).fill(spark.lighter(0.6));
        }
    }
}

// Draws the sky with the sun and clouds.
static void drawSky(Canvas& c, const Hour& at, double horizon, double scale, bool hasRoad, Dice& dice) {
    double w = c.width();
    Point sun{w * 0.3, horizon * 0.42};
    c.box(c.box()).fill(Paint::verticalGradient({0, 0, 1, horizon}, at.sky));
    drawSoftSpot(c, sun, std::min(scale * 330, w * 0.6), std::min(scale * 190, w * 0.36),
                 at.light.withAlpha(hasRoad ? 0.75 : 0.6));
    c.box(c.box()).saveAndClip();
    c.drawRays(sun, 13, at.light.withAlpha(0.10), 0.3);
    c.restore();
    c.circle(sun, scale * 15).fill(at.light.lighter(0.5));
    for (int i = 0; i < 9; ++i) {
        // Under a dark sky the clouds stay faint: the first colour of "dusk" gives 0.33, while
        // "dawn" gives 0.42 and gets brighter ones. The dice go on to drawFields(), so one more or
        // one less throw here moves the plants too.
        const double alpha = at.sky[0].red + at.sky[0].green < 0.4 ? 0.14 : dice.between(0.35, 0.75),
                     size = scale * dice.between(50, 110);
        drawCloud(c, {w * dice.between(0, 1), horizon * dice.between(0.05, 0.6)}, size, alpha);
    }
}

// Draws two rows of mountains in the haze.
static void drawMountains(Canvas& c, const Land& land, double horizon, double scale) {
    const Hour& at = hour(land.hour);
    double w = c.width();
    // Mixes the rock with the haze and packs the result as 0xRRGGBB. At "dawn", 0.62 turns the red
    // part 44 towards 180 into 128.
    auto rockColourAt = [&](double far) {
        Colour a = at.rock, b = at.air;
        return Colour((unsigned(255 * (a.red + (b.red - a.red) * far)) << 16) |
                      (unsigned(255 * (a.green + (b.green - a.green) * far)) << 8) |
                      unsigned(255 * (a.blue + (b.blue - a.blue) * far)));
    };
    // The back row is higher, wider and paler, and a band of haze covers its foot before the front
    // row is drawn. The other seed gives the front row different mountains.
    drawRange(c, land, horizon, horizon * 0.86, scale * 250, rockColourAt(0.62), at.air, at.light, land.seed);
    drawSoftSpot(c, {w * 0.5, horizon}, w * 0.8, scale * 46, at.air.withAlpha(0.75));
    drawRange(c, land, horizon + scale * 12, horizon * 0.62, scale * 190, rockColourAt(0.3), at.air, at.light,
              land.seed + 3);
    drawSoftSpot(c, {w * 0.4, horizon + scale * 14}, w * 0.8, scale * 30, at.air.withAlpha(0.6));
}

// Draws the ground: four hills with plants. The nearer hills are larger.
static void drawFields(Canvas& c, const Land& land, double horizon, double scale, bool hasRoad, Dice& dice) {
    const Hour& at = hour(land.hour);
    double w = c.width(), h = c.height();
    for (int i = 0; i < 4; ++i) {
        // Squaring the share crowds the hills near the horizon, as perspective does. With horizon
        // 100, picture height 300 and scale 1, the levels are about 108, 122, 163 and 232.
        double share = i / 3.0, level = horizon + (h - horizon) * share * share * 0.62 + scale * 8;
        Colour ground = i % 2 ? at.ground : at.ground.lighter(0.08);
        double height = scale * (20 + 10 * i);
        // Both the outline and the plants use this function, so the plants follow the hill.
        auto levelAt = [&](double x) {
            return level - height * (noise(x / scale / (90 + 60 * i), land.seed + 20 + unsigned(i)) - 0.3);
        };
        std::vector<Point> edge{{-4, h + 4}};
        for (double x = -4; x <= w + 4; x += 4)
            edge.push_back({x, levelAt(x)});
        edge.push_back({w + 4, h + 4});
        c.polygon(edge).fill(Paint::verticalGradient(
            {0, level - height, 1, h * 0.5},
            {ground.lighter(0.3 - 0.08 * i), ground.darker(0.04 * i), ground.darker(0.3)}));
        if (land.plants.empty())
            continue;
        std::vector<std::pair<double, Point>> trees;
        // Places where the noise is low stay empty, which gives groves and clearings instead of an
        // even spread.
        for (int n = 0; n < (hasRoad ? 44 - 9 * i : 12 - 3 * i); ++n)
            if (double x = w * dice.between(0, 1); noise(x / scale / 70, land.seed + 31 + unsigned(i)) > 0.42)
                trees.push_back({scale * dice.between(15, 21) * (1 + i * 0.55),
                                 {x, levelAt(x) + scale * dice.between(2, 8 + 7 * i)}});
        // Plants farther down are nearer and must be drawn later, so that they cover those behind
        // them.
        std::sort(trees.begin(), trees.end(), [](auto& a, auto& b) { return a.second.y < b.second.y; });
        // The distances are 0.42, 0.25 and 0.08 for the first three hills; for the fourth the
        // formula would become negative.
        if (i < 3)
            for (std::size_t n = 0; n < trees.size(); ++n)
                drawOnGround(c, land.plants[n % land.plants.size()], trees[n].second, trees[n].first, at,
                             0.42 - 0.17 * i, n % 2);
    }
}

void drawLand(Canvas& c, const Land& land, double horizon, double closeness, double scale, bool hasRoad) {
    const Hour& at = hour(land.hour);
    double w = c.width();
    Dice dice(land.seed);
    drawSky(c, at, horizon, scale, hasRoad, dice);
    drawMountains(c, land, horizon, scale);
    drawFields(c, land, horizon, scale, hasRoad, dice);
    if (!land.landmark.empty()) {
        double size = scale * (58 + 74 * closeness);
        // As `closeness` goes from 0 to 1, the landmark grows from 58 to 132 times the scale,
        // moves down and, without a road, shifts from 0.68 to 0.56 of the width. Its haze fades
        // from 0.3 to 0.
        Point foot{w * (hasRoad ? 0.79 : 0.68 - 0.12 * closeness), horizon + scale * (14 + 22 * closeness)};
        drawSoftSpot(c, {foot.x, foot.y - size * 0.5}, size * 1.2, size * 0.9, at.light.withAlpha(0.5));
        drawOnGround(c, land.landmark, foot, size, at, 0.3 * (1 - closeness));
    }
}

// Call this after the rest of the picture is painted, because it darkens only what is already
// there.
void darkenEdges(Canvas& c, double depth) {
    c.box(c.box()).drawInnerShadow({0x1a0c14, 0.55}, depth);
}

}  // namespace painter
