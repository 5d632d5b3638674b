// Effects of a battle: hits, blades, shots, spells, dust and flying numbers. A hit begins at its full size
// and brightness, and then only fades.
#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

const Colour OUTLINE{0x1a0a12, 0.85};

/// The two colours of an effect. Its middle is always white, the area around it `inner`, and its outer ends
/// `outer`.
struct EffectColours {
    Colour outer, inner;
};

EffectColours effectColours(const std::string& name) {
    static const std::map<std::string, EffectColours> COLOURS{
        {"fire", {0xff4a12, 0xffc43a}},  {"blood", {0xe0182c, 0xff8a6a}}, {"gold", {0xff9a1a, 0xffe870}},
        {"ice", {0x1e8cff, 0x9cf0ff}},   {"steel", {0x4a6ad0, 0xc4dcff}}, {"life", {0x1fb84a, 0xb8ff7a}},
        {"venom", {0x8a2ae0, 0xe0a0ff}}, {"charm", {0xff3c96, 0xffc0e0}}, {"earth", {0xb85a1c, 0xf0c888}}};
    return lookUp(COLOURS, name);
}

/// The arguments with which all animated recipes of this file begin: FRAME FRAMES COLOURS [EMOJI]. FRAME is
/// the number of the picture, from 1, and FRAMES the number of all pictures of the animation. COLOURS is one
/// of the names in effectColours().
struct EffectFrame {
    explicit EffectFrame(const Canvas& canvas, const Arguments& arguments)
        : middle{canvas.width() / 2.0, canvas.height() / 2.0},
          radius(std::min(middle.x, middle.y)),
          progress((arguments.number(0) - 1) / arguments.number(1)),
          colours(effectColours(arguments.text(2, "fire"))),
          emoji(arguments.text(3)) {}

    Point middle;
    double radius;
    /// The share of the animation that is over: 0 in the first frame, just below 1 in the last one.
    double progress;
    EffectColours colours;
    std::string emoji;
};

// Returns the point at this angle and distance from another point.
Point pointAt(Point from, double angle, double distance) {
    return {from.x + std::cos(angle) * distance, from.y + std::sin(angle) * distance};
}

template <class Drawing>
void drawTranslucent(Canvas& canvas, double alpha, Drawing draw) {
    cairo_push_group(canvas.pen());
    draw();
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint_with_alpha(canvas.pen(), alpha);
}

// Draws a star with irregular tips. The same `seed` always gives the same star.
void drawStar(Canvas& canvas, Point at, double size, unsigned seed, const EffectColours& colours) {
    const auto star = [&](double reach, double core, const Paint& paint) {
        constexpr int TIPS = 11;
        Dice dice(seed);
        std::vector<Point> points;
        for (int i = 0; i < TIPS * 2; ++i) {
            const double angle = (i + dice.between(-0.32, 0.32) * (i % 2 ? 0.4 : 1)) * FULL_CIRCLE / TIPS / 2;
            points.push_back(pointAt(
                at, angle, i % 2 ? core * dice.between(0.85, 1.1) : reach * dice.between(0.55, 1.08)));
        }
        canvas.polygon(points).fill(paint);
    };
    const auto& [outer, inner] = colours;
    drawGlow(canvas, at, size * 1.7, size * 1.7, outer, 0.6);
    star(size * 1.1, size * 0.52, outer.darker(0.65).withAlpha(0.55));
    star(size, size * 0.45, Paint::radialGradient(at, size, {inner, outer, outer.withAlpha(0.85)}));
    star(size * 0.74, size * 0.34, Paint::radialGradient(at, size * 0.74, {inner.lighter(0.5), inner}));
    star(size * 0.5, size * 0.24, 0xffffff);
    drawGlow(canvas, at, size * 0.75, size * 0.75, inner.lighter(0.6), 0.8);
}

// Draws a spark that flies in the direction `angle`, with a thin tail behind it.
void drawSpark(Canvas& canvas, Point head, double angle, double length, double thickness, Colour colour) {
    canvas
        .polygon({pointAt(head, angle, -length), pointAt(head, angle + FULL_CIRCLE / 4, thickness),
                  pointAt(head, angle, thickness * 1.6), pointAt(head, angle - FULL_CIRCLE / 4, thickness)})
        .fill(colour);
    canvas.circle(head, thickness * 0.75).fill(Colour(0xffffff, colour.alpha));
}

void drawEmbers(Canvas& canvas, Point at, double distance, int count, double progress, Colour colour) {
    Dice dice(23);
    for (int i = 0; i < count; ++i) {
        const double angle = (i + dice.between(0, 1)) * FULL_CIRCLE / count;
        const double distanceFromCentre =
            distance * dice.between(0.6, 1) * (0.55 + 0.45 * std::sqrt(progress));
        drawSpark(canvas, pointAt(at, angle, distanceFromCentre), angle, distance * 0.26 * (1 - progress),
                  2.4 - 1.2 * progress, colour);
    }
}

void drawGlitter(Canvas& canvas, Point at, double size, Colour colour) {
    drawGlow(canvas, at, size * 1.2, size * 1.2, colour, 0.9);
    canvas.star(at, size, size * 0.16, 4).fill(0xffffff);
}

void drawRing(Canvas& canvas, Point at, double radius, Colour colour, double alpha) {
    canvas.oval({at.x - radius, at.y - radius * 0.36, radius * 2, radius * 0.72});
    canvas.stroke(colour.withAlpha(alpha * 0.25), 9).stroke(colour.withAlpha(alpha * 0.45), 4.5);
    canvas.stroke(colour.lighter(0.6).withAlpha(alpha * 0.9), 1.8);
}

// ---- Animations

// Recipe contact FRAME FRAMES COLOURS: the star that every blow shows.
void paintContact(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    drawStar(canvas, frame.middle, frame.radius * 0.56 * (1 - frame.progress), 5, frame.colours);
}

// Recipe blast FRAME FRAMES COLOURS [EMOJI]: a star that bursts into sparks and small copies of the emoji.
void paintBlast(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double remaining = 1 - frame.progress;
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer,
             0.7 * remaining * remaining);
    if (frame.progress < 0.4)
        drawStar(canvas, frame.middle, frame.radius * (0.56 - frame.progress), 9, frame.colours);
    drawEmbers(canvas, frame.middle, frame.radius * 0.94, 16, frame.progress, frame.colours.inner);
    for (int i = 0; i < 5 && !frame.emoji.empty(); ++i)
        canvas.drawEmoji(frame.emoji,
                         pointAt(frame.middle, i * FULL_CIRCLE / 5 - 1.3,
                                 frame.radius * (0.5 + 0.36 * std::sqrt(frame.progress))),
                         frame.radius * (0.27 - 0.12 * frame.progress),
                         {(i - 2) * 50 * frame.progress, 1, 1, OUTLINE, 1});
}

// Recipe embers FRAME FRAMES COLOURS: rays and sparks for a critical hit. The star in the middle is another
// animation.
void paintEmbers(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer,
             0.55 * (1 - frame.progress));
    const Colour ray = frame.colours.outer.lighter(0.2).withAlpha(0.7 * std::pow(1 - frame.progress, 3));
    canvas.drawRays(
        frame.middle, 13,
        Paint::radialGradient(frame.middle, frame.radius,
                              {ray.withAlpha(0), ray, ray.withAlpha(ray.alpha / 2), ray.withAlpha(0)}),
        frame.progress * 0.2);
    drawEmbers(canvas, frame.middle, frame.radius * 0.94, 16, frame.progress, frame.colours.inner);
}

// Recipe storm FRAME FRAMES COLOURS EMOJI: one large blast over several squares, with smaller ones around it.
void paintStorm(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double remaining = 1 - frame.progress;
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer, 0.95 * remaining);
    drawRing(canvas, {frame.middle.x, frame.middle.y + frame.radius * 0.25},
             frame.radius * (0.6 + 0.36 * std::sqrt(frame.progress)), frame.colours.inner, remaining);
    for (int i = 0; i < 6; ++i)
        if (const double age = frame.progress - 0.12 * (i % 3); age >= 0 && age < 0.4)
            drawStar(canvas, pointAt(frame.middle, i * FULL_CIRCLE / 6 + 0.4, frame.radius * 0.56),
                     frame.radius * (0.25 - 0.35 * age), unsigned(i + 3), frame.colours);
    if (frame.progress < 0.3)
        drawStar(canvas, frame.middle, frame.radius * (0.55 - frame.progress), 9, frame.colours);
    drawEmbers(canvas, frame.middle, frame.radius * 0.96, 34, frame.progress, frame.colours.inner);
    canvas.drawEmoji(frame.emoji, {frame.middle.x, frame.middle.y - frame.radius * 0.2 * frame.progress},
                     frame.radius * 0.55, {0, 1, 1, OUTLINE, 1.6});
}

void drawRisingLights(Canvas& canvas, const EffectFrame& frame, double ground, int count) {
    Dice dice(7);
    for (int i = 0; i < count; ++i) {
        const double x = dice.between(-42, 42), start = dice.between(0, 45),
                     rise = start + frame.progress * dice.between(40, 75);
        drawGlitter(canvas, {frame.middle.x + x, ground - rise},
                    dice.between(4, 9) * (1 - frame.progress * 0.6), frame.colours.outer);
    }
}

// Recipe blessing FRAME FRAMES COLOURS [EMOJI]: a skill that helps a unit. Light rises from a ring at its
// feet, and the emoji floats above its head.
void paintBlessing(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double ground = frame.middle.y + 37, alpha = 1 - frame.progress * frame.progress;
    drawTranslucent(canvas, alpha, [&] {
        drawGlow(canvas, {frame.middle.x, ground - 30}, 62, 74, frame.colours.outer, 0.55);
        drawRing(canvas, {frame.middle.x, ground - 4}, 44 + 18 * std::sqrt(frame.progress),
                 frame.colours.inner, 1);
        drawRisingLights(canvas, frame, ground, 11);
        const Point sign{frame.middle.x, frame.middle.y - 42 - 20 * std::sqrt(frame.progress)};
        drawGlow(canvas, sign, 34, 34, frame.colours.inner, 0.8);
        if (!frame.emoji.empty())
            canvas.drawEmoji(frame.emoji, sign, 40, {0, 1, 1, OUTLINE, 1.3});
    });
}

// Recipe guard FRAME FRAMES COLOURS EMOJI: a blow that is blocked. The emoji shines for a moment.
void paintGuard(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.inner,
             0.9 * (1 - frame.progress));
    drawEmbers(canvas, frame.middle, frame.radius * 0.94, 9, frame.progress, frame.colours.inner);
    canvas.drawEmoji(
        frame.emoji, frame.middle, frame.radius * (frame.progress == 0 ? 1 : 0.85),
        {0, 1, 1, frame.colours.inner, 2, 0, 0, Colour(0xffffff, frame.progress == 0 ? 0.5 : 0)});
}

// Recipe descent FRAME FRAMES COLOURS: the beam of light in which a unit arrives on the board. It becomes
// narrower and disappears.
void paintDescent(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double ground = frame.middle.y + 40, remaining = std::pow(1 - frame.progress, 2);
    for (const auto& [half, colour] :
         {std::pair{50.0, frame.colours.outer}, {46.0, frame.colours.inner}, {27.0, 0xffffff}}) {
        const double wide = half * (0.3 + 0.7 * remaining);
        canvas.save();
        canvas.box({0, 0, double(canvas.width()), ground}).saveAndClip();
        drawGlow(canvas, {frame.middle.x, ground}, wide * 1.5, ground, colour, 0.85 * remaining);
        canvas.restore().restore();
    }
    drawGlow(canvas, {frame.middle.x, ground - 2}, 66, 22, frame.colours.inner, 0.9 * remaining);
    drawTranslucent(canvas, 1 - frame.progress, [&] { drawRisingLights(canvas, frame, ground, 7); });
}

// Recipe comet FRAME FRAMES COLOURS [EMOJI] [thick=PIXELS]: a shot that flies to the right, with a long tail
// of light.
void paintComet(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const auto& [outer, inner] = frame.colours;
    const double thickness = arguments.number("thick", 11), length = frame.middle.x - 4;
    cairo_translate(canvas.pen(), frame.middle.x, frame.middle.y);
    drawGlow(canvas, {0, 0}, thickness * 3.2, thickness * 2.8, outer, 0.7);
    const auto tail = [&](double reach, double width, Colour colour, double sway) {
        std::vector<Point> outline;
        for (int i = -24; i <= 24; ++i) {
            const double share = 1 - std::abs(i) / 24.0, half = width * std::pow(1 - share, 0.75);
            const double bend = sway * std::sin(share * 5 + frame.progress * FULL_CIRCLE) * share * width;
            outline.push_back({-share * reach, bend + (i < 0 ? -half : half)});
        }
        canvas.polygon(outline).fill(Paint::horizontalGradient(
            {-reach, 0, reach, 1},
            {colour.withAlpha(0), colour.withAlpha(0.5), colour.withAlpha(0.9), colour}));
    };
    tail(length, thickness * 1.1, outer, 0.5);
    tail(length * 0.72, thickness * 0.78, inner, -0.4);
    tail(length * 0.42, thickness * 0.45, 0xffffff, 0.2);
    canvas.circle({0, 0}, thickness)
        .fill(Paint::radialGradient({thickness * 0.2, 0}, thickness, {0xffffff, inner.lighter(0.4), outer}));
    if (!frame.emoji.empty())
        canvas.drawEmoji(frame.emoji, {4, 0}, thickness * 3, {frame.progress * 120, 1, 1, OUTLINE, 1.2});
}

// ---- Single pictures that the game moves

// Recipe blade: the trail of a blow with a blade, as a bright crescent. It is thickest just below its middle.
void paintBlade(Canvas& canvas, const Arguments&) {
    constexpr double RADIUS_X = 76, RADIUS_Y = 86, THICKNESS = 24, START_DEGREES = -78, END_DEGREES = 84;
    const Point centre{canvas.width() / 2.0 - 52, canvas.height() / 2.0};
    const auto crescent = [&](double thickness, double shift, Colour colour, double alpha) {
        std::vector<Point> outline;
        for (int i = -40; i <= 40; ++i) {
            const double share = 1 - std::abs(i) / 40.0,
                         angle = (START_DEGREES + (END_DEGREES - START_DEGREES) * share) / 360 * FULL_CIRCLE;
            const double width =
                thickness * std::pow(std::abs(std::sin(std::pow(share, 1.35) * FULL_CIRCLE / 2)), 0.85);
            const double extraRadius = shift - (i < 0 ? 0 : width);
            outline.push_back({centre.x + std::cos(angle) * (RADIUS_X + extraRadius),
                               centre.y + std::sin(angle) * (RADIUS_Y + extraRadius)});
        }
        canvas.polygon(outline).fill(Paint::verticalGradient(
            {0, centre.y - RADIUS_Y, 1, 2 * RADIUS_Y},
            {colour.withAlpha(0), colour.withAlpha(alpha * 0.35), colour.withAlpha(alpha * 0.8),
             colour.withAlpha(alpha), colour.withAlpha(alpha)}));
    };
    crescent(THICKNESS * 1.9, THICKNESS * 0.45, 0xff5a14, 0.3);
    crescent(THICKNESS * 1.15, THICKNESS * 0.1, 0xe04a10, 0.9);
    crescent(THICKNESS * 0.8, 0, 0xffd050, 1);
    crescent(THICKNESS * 0.42, -THICKNESS * 0.05, 0xffffff, 1);
    for (const double strand : {0.42, 0.8, -1.05})
        crescent(THICKNESS * 0.13, THICKNESS * strand, 0xffd050, 0.7);
}

// Draws a small cloud of dust.
void drawDust(Canvas& canvas, Point at) {
    const Colour sand = 0xd8b48c;
    const std::array<std::pair<Point, double>, 3> clouds{
        {{{at.x - 9, at.y + 4}, 8}, {{at.x + 10, at.y + 4}, 7.5}, {at, 11.5}}};
    for (const auto& [middle, radius] : clouds)
        canvas.circle(middle, radius + 1).fill(Colour(0x3a2030, 0.35));
    for (const auto& [middle, radius] : clouds)
        canvas.circle(middle, radius)
            .fill(Paint::radialGradient({middle.x - radius * 0.2, middle.y - radius * 0.45}, radius * 1.6,
                                        {sand.lighter(0.45), sand, sand.darker(0.3)}));
}

// Recipe mote dust|spark|soul|gleam|ring|light: a small particle.
void paintMote(Canvas& canvas, const Arguments& arguments) {
    const std::string kind = arguments.text(0);
    const Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    if (kind == "dust")
        drawDust(canvas, middle);
    else if (kind == "spark")
        drawSpark(canvas, {canvas.width() - 7.0, middle.y}, 0, canvas.width() - 8, 3, 0xffb040);
    else if (kind == "ring")
        drawRing(canvas, middle, middle.x - 7, 0xffc060, 1);
    else if (kind == "light")
        drawGlow(canvas, middle, middle.x, middle.y, 0xff8a3a, 0.6);
    else
        drawGlitter(canvas, middle, middle.x * 0.8, kind == "soul" ? 0x8ab4ff : 0xffb040);
}

// Recipe digit TEXT red|green|gold: one character of a number that flies up from a unit.
void paintDigit(Canvas& canvas, const Arguments& arguments) {
    struct Tones {
        unsigned top, middle, bottom, outline;
    };
    static const std::map<std::string, Tones> TONES{{"red", {0xfff4e0, 0xff8a4a, 0xe8261a, 0x2a0408}},
                                                    {"green", {0xf4ffe0, 0x9dff6a, 0x2fc24a, 0x06240c}},
                                                    {"gold", {0xffffff, 0xfff08a, 0xffc430, 0x2a1404}}};
    const Tones& tones = lookUp(TONES, arguments.text(1));
    const double size = canvas.height() * 0.86;
    const Point at{canvas.width() / 2.0, canvas.height() * 0.44};
    const Box face{0, canvas.height() * 0.18, 1, canvas.height() * 0.66};
    const Paint paint = Paint::verticalGradient(face, {tones.top, tones.middle, tones.bottom});
    canvas.drawText(arguments.text(0), at, {size, paint, tones.outline, size * 0.1});
}

// Recipe jag COLOURS: the jagged shape behind the number of a critical hit.
void paintJag(Canvas& canvas, const Arguments& arguments) {
    cairo_translate(canvas.pen(), canvas.width() / 2.0, canvas.height() / 2.0);
    cairo_scale(canvas.pen(), double(canvas.width()) / canvas.height(), 1);
    const EffectColours colours = effectColours(arguments.text(0));
    const double reach = canvas.height() * 0.46;
    canvas.star({0, 0}, reach, reach * 0.64, 12, 0.2)
        .fill(Paint::radialGradient({0, 0}, reach, {0xffffff, colours.inner, colours.inner, colours.outer}))
        .stroke(colours.outer.darker(0.6), 1.5);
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
