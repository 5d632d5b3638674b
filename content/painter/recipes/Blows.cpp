// Effects of a battle: hits, blades, shots, spells, dust and flying numbers. A hit begins at its full size
// and brightness, and then only fades.
#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Landscape.h"
#include "content/painter/recipes/Light.h"

namespace painter {

namespace {

const Colour OUTLINE{0x1a0a12, 0.85};

/// The two colours of an effect. Its middle is always white, the area around it `inner`, and its outer ends
/// `outer`.
struct Flame {
    Colour outer, inner;
};

Flame flame(const std::string& name) {
    static const std::map<std::string, Flame> FLAMES{
        {"fire", {0xff4a12, 0xffc43a}},  {"blood", {0xe0182c, 0xff8a6a}}, {"gold", {0xff9a1a, 0xffe870}},
        {"ice", {0x1e8cff, 0x9cf0ff}},   {"steel", {0x4a6ad0, 0xc4dcff}}, {"life", {0x1fb84a, 0xb8ff7a}},
        {"venom", {0x8a2ae0, 0xe0a0ff}}, {"charm", {0xff3c96, 0xffc0e0}}, {"earth", {0xb85a1c, 0xf0c888}}};
    return FLAMES.at(name);
}

/// The arguments with which all animated recipes of this file begin: FRAME FRAMES FLAME [EMOJI]. FLAME is one
/// of the names in effectColours().
struct Frame {
    explicit Frame(const Canvas& canvas, const Arguments& arguments)
        : middle{canvas.width() / 2.0, canvas.height() / 2.0},
          reach(std::min(middle.x, middle.y)),
          share((arguments.number(std::size_t(0)) - 1) / arguments.number(1)),
          colours(flame(arguments.text(2, "fire"))),
          emoji(arguments.text(3)) {}

    Point middle;
    double reach;
    /// The share of the animation that is over: 0 in the first frame, just below 1 in the last one.
    double share;
    Flame colours;
    std::string emoji;
};

// Returns the point at this angle and distance from another point.
Point towards(Point from, double angle, double far) {
    return {from.x + std::cos(angle) * far, from.y + std::sin(angle) * far};
}

template <class Drawing>
void translucent(Canvas& canvas, double alpha, Drawing draw) {
    cairo_push_group(canvas.pen());
    draw();
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint_with_alpha(canvas.pen(), alpha);
}

// Draws a star with irregular tips. The same `seed` always gives the same star.
void drawStar(Canvas& canvas, Point at, double size, unsigned seed, const Flame& colours) {
    const auto star = [&](double reach, double core, const Paint& paint) {
        constexpr int TIPS = 11;
        Dice dice(seed);
        std::vector<Point> points;
        for (int i = 0; i < TIPS * 2; ++i) {
            const double angle = (i + dice.between(-0.32, 0.32) * (i % 2 ? 0.4 : 1)) * TURN / TIPS / 2;
            points.push_back(towards(
                at, angle, i % 2 ? core * dice.between(0.85, 1.1) : reach * dice.between(0.55, 1.08)));
        }
        canvas.polygon(points).fill(paint);
    };
    const auto& [outer, inner] = colours;
    drawGlow(canvas, at, size * 1.7, size * 1.7, outer, 0.6);
    star(size * 1.1, size * 0.52, outer.darker(0.65).faded(0.55));
    star(size, size * 0.45, Paint::outward(at, size, {inner, outer, outer.faded(0.85)}));
    star(size * 0.74, size * 0.34, Paint::outward(at, size * 0.74, {inner.lighter(0.5), inner}));
    star(size * 0.5, size * 0.24, 0xffffff);
    drawGlow(canvas, at, size * 0.75, size * 0.75, inner.lighter(0.6), 0.8);
}

// Draws a spark that flies away from somewhere, with a thin tail behind it.
void drawStreak(Canvas& canvas, Point head, double angle, double length, double thick, Colour colour) {
    canvas
        .polygon({towards(head, angle, -length), towards(head, angle + TURN / 4, thick),
                  towards(head, angle, thick * 1.6), towards(head, angle - TURN / 4, thick)})
        .fill(colour);
    canvas.circle(head, thick * 0.75).fill(Colour(0xffffff, colour.alpha));
}

void drawEmbers(Canvas& canvas, Point at, double far, int count, double share, Colour colour) {
    Dice dice(23);
    for (int i = 0; i < count; ++i) {
        const double angle = (i + dice.between(0, 1)) * TURN / count;
        const double way = far * dice.between(0.6, 1) * (0.55 + 0.45 * std::sqrt(share));
        drawStreak(canvas, towards(at, angle, way), angle, far * 0.26 * (1 - share), 2.4 - 1.2 * share,
                   colour);
    }
}

void drawTwinkle(Canvas& canvas, Point at, double size, Colour colour) {
    drawGlow(canvas, at, size * 1.2, size * 1.2, colour, 0.9);
    canvas.star(at, size, size * 0.16, 4).fill(0xffffff);
}

void drawRing(Canvas& canvas, Point at, double radius, Colour colour, double alpha) {
    canvas.oval({at.x - radius, at.y - radius * 0.36, radius * 2, radius * 0.72});
    canvas.line(colour.faded(alpha * 0.25), 9).line(colour.faded(alpha * 0.45), 4.5);
    canvas.line(colour.lighter(0.6).faded(alpha * 0.9), 1.8);
}

// ---- Animations

// Recipe contact FRAME FRAMES FLAME: the star that every blow shows.
void paintContact(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    drawStar(canvas, frame.middle, frame.reach * 0.56 * (1 - frame.share), 5, frame.colours);
}

// Recipe blast FRAME FRAMES FLAME [EMOJI]: a star that bursts into sparks and small copies of the emoji.
void paintBlast(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    const double left = 1 - frame.share;
    drawGlow(canvas, frame.middle, frame.reach, frame.reach, frame.colours.outer, 0.7 * left * left);
    if (frame.share < 0.4)
        drawStar(canvas, frame.middle, frame.reach * (0.56 - frame.share), 9, frame.colours);
    drawEmbers(canvas, frame.middle, frame.reach * 0.94, 16, frame.share, frame.colours.inner);
    for (int i = 0; i < 5 && !frame.emoji.empty(); ++i)
        canvas.figure(
            frame.emoji,
            towards(frame.middle, i * TURN / 5 - 1.3, frame.reach * (0.5 + 0.36 * std::sqrt(frame.share))),
            frame.reach * (0.27 - 0.12 * frame.share), {(i - 2) * 50 * frame.share, 1, 1, OUTLINE, 1});
}

// Recipe embers FRAME FRAMES FLAME: rays and sparks for a critical hit. The star in the middle is another
// animation.
void paintEmbers(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    drawGlow(canvas, frame.middle, frame.reach, frame.reach, frame.colours.outer, 0.55 * (1 - frame.share));
    const Colour ray = frame.colours.outer.lighter(0.2).faded(0.7 * std::pow(1 - frame.share, 3));
    canvas.rays(frame.middle, 13,
                Paint::outward(frame.middle, frame.reach,
                               {ray.faded(0), ray, ray.faded(ray.alpha / 2), ray.faded(0)}),
                frame.share * 0.2);
    drawEmbers(canvas, frame.middle, frame.reach * 0.94, 16, frame.share, frame.colours.inner);
}

// Recipe storm FRAME FRAMES FLAME EMOJI: one large blast over several squares, with smaller ones around it.
void paintStorm(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    const double left = 1 - frame.share;
    drawGlow(canvas, frame.middle, frame.reach, frame.reach, frame.colours.outer, 0.95 * left);
    drawRing(canvas, {frame.middle.x, frame.middle.y + frame.reach * 0.25},
             frame.reach * (0.6 + 0.36 * std::sqrt(frame.share)), frame.colours.inner, left);
    for (int i = 0; i < 6; ++i)
        if (const double age = frame.share - 0.12 * (i % 3); age >= 0 && age < 0.4)
            drawStar(canvas, towards(frame.middle, i * TURN / 6 + 0.4, frame.reach * 0.56),
                     frame.reach * (0.25 - 0.35 * age), unsigned(i + 3), frame.colours);
    if (frame.share < 0.3)
        drawStar(canvas, frame.middle, frame.reach * (0.55 - frame.share), 9, frame.colours);
    drawEmbers(canvas, frame.middle, frame.reach * 0.96, 34, frame.share, frame.colours.inner);
    canvas.figure(frame.emoji, {frame.middle.x, frame.middle.y - frame.reach * 0.2 * frame.share},
                  frame.reach * 0.55, {0, 1, 1, OUTLINE, 1.6});
}

void drawRisingLights(Canvas& canvas, const Frame& frame, double ground, int count) {
    Dice dice(7);
    for (int i = 0; i < count; ++i) {
        const double x = dice.between(-42, 42),
                     rise = dice.between(0, 45) + frame.share * dice.between(40, 75);
        drawTwinkle(canvas, {frame.middle.x + x, ground - rise}, dice.between(4, 9) * (1 - frame.share * 0.6),
                    frame.colours.outer);
    }
}

// Recipe blessing FRAME FRAMES FLAME [EMOJI]: a skill that helps a unit. Light rises from a ring at its feet,
// and the emoji floats above its head.
void paintBlessing(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    const double ground = frame.middle.y + 37, left = 1 - frame.share * frame.share;
    translucent(canvas, left, [&] {
        drawGlow(canvas, {frame.middle.x, ground - 30}, 62, 74, frame.colours.outer, 0.55);
        drawRing(canvas, {frame.middle.x, ground - 4}, 44 + 18 * std::sqrt(frame.share), frame.colours.inner,
                 1);
        drawRisingLights(canvas, frame, ground, 11);
        const Point sign{frame.middle.x, frame.middle.y - 42 - 20 * std::sqrt(frame.share)};
        drawGlow(canvas, sign, 34, 34, frame.colours.inner, 0.8);
        if (!frame.emoji.empty())
            canvas.figure(frame.emoji, sign, 40, {0, 1, 1, OUTLINE, 1.3});
    });
}

// Recipe guard FRAME FRAMES FLAME EMOJI: a blow that is blocked. The emoji shines for a moment.
void paintGuard(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    drawGlow(canvas, frame.middle, frame.reach, frame.reach, frame.colours.inner, 0.9 * (1 - frame.share));
    drawEmbers(canvas, frame.middle, frame.reach * 0.94, 9, frame.share, frame.colours.inner);
    canvas.figure(frame.emoji, frame.middle, frame.reach * (frame.share == 0 ? 1 : 0.85),
                  {0, 1, 1, frame.colours.inner, 2, 0, 0, Colour(0xffffff, frame.share == 0 ? 0.5 : 0)});
}

// Recipe descent FRAME FRAMES FLAME: the beam of light in which a unit arrives on the board. It becomes
// narrower and disappears.
void paintDescent(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    const double ground = frame.middle.y + 40, left = std::pow(1 - frame.share, 2);
    for (const auto& [half, colour] :
         {std::pair{50.0, frame.colours.outer}, {46.0, frame.colours.inner}, {27.0, 0xffffff}}) {
        const double wide = half * (0.3 + 0.7 * left);
        canvas.save();
        canvas.box({0, 0, double(canvas.width()), ground}).saveInside();
        drawGlow(canvas, {frame.middle.x, ground}, wide * 1.5, ground, colour, 0.85 * left);
        canvas.restore().restore();
    }
    drawGlow(canvas, {frame.middle.x, ground - 2}, 66, 22, frame.colours.inner, 0.9 * left);
    translucent(canvas, 1 - frame.share, [&] { drawRisingLights(canvas, frame, ground, 7); });
}

// Recipe comet FRAME FRAMES FLAME [EMOJI] [thick=PIXELS]: a shot that flies to the right, with a long tail of
// light.
void paintComet(Canvas& canvas, const Arguments& arguments) {
    const Frame frame(canvas, arguments);
    const auto& [outer, inner] = frame.colours;
    const double thick = arguments.number("thick", 11), length = frame.middle.x - 4;
    cairo_translate(canvas.pen(), frame.middle.x, frame.middle.y);
    drawGlow(canvas, {0, 0}, thick * 3.2, thick * 2.8, outer, 0.7);
    const auto tail = [&](double reach, double width, Colour colour, double sway) {
        std::vector<Point> outline;
        for (int i = -24; i <= 24; ++i) {
            const double way = 1 - std::abs(i) / 24.0, half = width * std::pow(1 - way, 0.75);
            const double bend = sway * std::sin(way * 5 + frame.share * TURN) * way * width;
            outline.push_back({-way * reach, bend + (i < 0 ? -half : half)});
        }
        canvas.polygon(outline).fill(Paint::across(
            {-reach, 0, reach, 1}, {colour.faded(0), colour.faded(0.5), colour.faded(0.9), colour}));
    };
    tail(length, thick * 1.1, outer, 0.5);
    tail(length * 0.72, thick * 0.78, inner, -0.4);
    tail(length * 0.42, thick * 0.45, 0xffffff, 0.2);
    canvas.circle({0, 0}, thick)
        .fill(Paint::outward({thick * 0.2, 0}, thick, {0xffffff, inner.lighter(0.4), outer}));
    if (!frame.emoji.empty())
        canvas.figure(frame.emoji, {4, 0}, thick * 3, {frame.share * 120, 1, 1, OUTLINE, 1.2});
}

// ---- Single pictures that the game moves

// Recipe blade: the trail of a blow with a blade, as a bright crescent. It is thickest near its lower end.
void paintBlade(Canvas& canvas, const Arguments&) {
    constexpr double WIDE = 76, HIGH = 86, THICK = 24, FROM = -78, TO = 84;
    const Point centre{canvas.width() / 2.0 - 52, canvas.height() / 2.0};
    const auto crescent = [&](double thick, double shift, Colour colour, double alpha) {
        std::vector<Point> outline;
        for (int i = -40; i <= 40; ++i) {
            const double way = 1 - std::abs(i) / 40.0, angle = (FROM + (TO - FROM) * way) / 360 * TURN;
            const double width = thick * std::pow(std::abs(std::sin(std::pow(way, 1.35) * TURN / 2)), 0.85);
            const double out = shift - (i < 0 ? 0 : width);
            outline.push_back(
                {centre.x + std::cos(angle) * (WIDE + out), centre.y + std::sin(angle) * (HIGH + out)});
        }
        canvas.polygon(outline).fill(
            Paint::down({0, centre.y - HIGH, 1, 2 * HIGH},
                        {colour.faded(0), colour.faded(alpha * 0.35), colour.faded(alpha * 0.8),
                         colour.faded(alpha), colour.faded(alpha)}));
    };
    crescent(THICK * 1.9, THICK * 0.45, 0xff5a14, 0.3);
    crescent(THICK * 1.15, THICK * 0.1, 0xe04a10, 0.9);
    crescent(THICK * 0.8, 0, 0xffd050, 1);
    crescent(THICK * 0.42, -THICK * 0.05, 0xffffff, 1);
    for (const double strand : {0.42, 0.8, -1.05})
        crescent(THICK * 0.13, THICK * strand, 0xffd050, 0.7);
}

// Draws a small cloud of dust.
void drawPuff(Canvas& canvas, Point at) {
    const Colour sand = 0xd8b48c;
    const std::array<std::pair<Point, double>, 3> clouds{
        {{{at.x - 9, at.y + 4}, 8}, {{at.x + 10, at.y + 4}, 7.5}, {at, 11.5}}};
    for (const auto& [middle, radius] : clouds)
        canvas.circle(middle, radius + 1).fill(Colour(0x3a2030, 0.35));
    for (const auto& [middle, radius] : clouds)
        canvas.circle(middle, radius)
            .fill(Paint::outward({middle.x - radius * 0.2, middle.y - radius * 0.45}, radius * 1.6,
                                 {sand.lighter(0.45), sand, sand.darker(0.3)}));
}

// Recipe mote dust|spark|soul|gleam|ring|light: a small particle.
void paintMote(Canvas& canvas, const Arguments& arguments) {
    const std::string kind = arguments.text(std::size_t(0));
    const Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    if (kind == "dust")
        drawPuff(canvas, middle);
    else if (kind == "spark")
        drawStreak(canvas, {canvas.width() - 7.0, middle.y}, 0, canvas.width() - 8, 3, 0xffb040);
    else if (kind == "ring")
        drawRing(canvas, middle, middle.x - 7, 0xffc060, 1);
    else if (kind == "light")
        drawGlow(canvas, middle, middle.x, middle.y, 0xff8a3a, 0.6);
    else
        drawTwinkle(canvas, middle, middle.x * 0.8, kind == "soul" ? 0x8ab4ff : 0xffb040);
}

// Recipe digit TEXT red|green|gold: one character of a number that flies up from a unit.
void paintDigit(Canvas& canvas, const Arguments& arguments) {
    struct Tones {
        unsigned top, middle, bottom, outline;
    };
    static const std::map<std::string, Tones> TONES{{"red", {0xfff4e0, 0xff8a4a, 0xe8261a, 0x2a0408}},
                                                    {"green", {0xf4ffe0, 0x9dff6a, 0x2fc24a, 0x06240c}},
                                                    {"gold", {0xffffff, 0xfff08a, 0xffc430, 0x2a1404}}};
    const Tones& tones = TONES.at(arguments.text(1));
    const double size = canvas.height() * 0.86;
    const Point at{canvas.width() / 2.0, canvas.height() * 0.44};
    const Box face{0, canvas.height() * 0.18, 1, canvas.height() * 0.66};
    const Paint paint = Paint::down(face, {tones.top, tones.middle, tones.bottom});
    canvas.text(arguments.text(std::size_t(0)), at, {size, paint, tones.outline, size * 0.1});
}

// Recipe jag FLAME: the jagged shape behind the number of a critical hit.
void paintJag(Canvas& canvas, const Arguments& arguments) {
    cairo_translate(canvas.pen(), canvas.width() / 2.0, canvas.height() / 2.0);
    cairo_scale(canvas.pen(), double(canvas.width()) / canvas.height(), 1);
    const Flame colours = flame(arguments.text(std::size_t(0)));
    const double reach = canvas.height() * 0.46;
    canvas.star({0, 0}, reach, reach * 0.64, 12, 0.2)
        .fill(Paint::outward({0, 0}, reach, {0xffffff, colours.inner, colours.inner, colours.outer}))
        .line(colours.outer.darker(0.6), 1.5);
}

}  // namespace

void addBlows(Recipes& recipes) {
    recipes.insert({{"contact", paintContact},
                    {"blast", paintBlast},
                    {"embers", paintEmbers},
                    {"storm", paintStorm},
                    {"blessing", paintBlessing},
                    {"guard", paintGuard},
                    {"descent", paintDescent},
                    {"comet", paintComet},
                    {"blade", paintBlade},
                    {"mote", paintMote},
                    {"digit", paintDigit},
                    {"jag", paintJag}});
}

}  // namespace painter
