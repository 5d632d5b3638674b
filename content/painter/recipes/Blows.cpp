// Effects of a battle: hits, shots, spells, dust and flying numbers. A hit begins at its full size and
// brightness, and then only fades.
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <optional>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

const Colour OUTLINE{0x1a0a12, 0.85};
/// The distance from the middle of a unit's picture down to its feet, in pixels.
constexpr double FEET = 37;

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

// Draws a crooked flash of lightning.
void drawBolt(Canvas& canvas, Point from, Point to, unsigned seed, const EffectColours& colours,
              double alpha) {
    constexpr int BENDS = 6;
    Dice dice(seed);
    std::vector<Point> points{from};
    for (int i = 1; i < BENDS; ++i)
        points.push_back({std::lerp(from.x, to.x, double(i) / BENDS) + dice.between(-13, 13),
                          std::lerp(from.y, to.y, (i + dice.between(-0.3, 0.3)) / BENDS)});
    points.push_back(to);
    for (const auto& [width, colour] :
         {std::pair{15.0, colours.outer.withAlpha(0.35)}, {8.0, colours.inner}, {3.5, Colour(0xffffff)}}) {
        cairo_new_path(canvas.pen());
        for (const Point& point : points)
            cairo_line_to(canvas.pen(), point.x, point.y);
        canvas.stroke(colour.withAlpha(colour.alpha * alpha), width);
    }
    drawGlow(canvas, to, 34, 20, colours.inner, alpha);
}

/// How the emoji of an effect moves when it arrives at a unit.
enum class Move {
    Scatter,  ///< Small copies fly apart.
    Grow,     ///< Grows out of the ground, like a flame.
    Fall,     ///< Falls on the unit, like a rock.
    Run,      ///< Runs through the unit to the right.
    Strike,   ///< A flash of lightning, without the emoji.
    Lie,      ///< Lies on the ground.
    Chain     ///< A chain between several units, without the emoji.
};

struct Behaviour {
    Move move = Move::Scatter;
    /// The angle at which the emoji flies to the right, in degrees. Without an angle, it rolls.
    std::optional<double> flightAngle = {};
};

Behaviour behaviourOf(const std::string& emoji) {
    static const std::map<std::string, Behaviour> BEHAVIOURS{
        {"🔥", {Move::Grow, -90}},      {"ice", {Move::Grow, 90}}, {"🪨", {Move::Fall}},
        {"war-horse", {Move::Run, 0}}, {"🌊", {Move::Run, 0}},     {"⚡", {Move::Strike, 0}},
        {"swamp", {Move::Lie}},        {"⛓️", {Move::Chain}}, {"fire-arrow", {Move::Scatter, 45}}};
    const auto found = BEHAVIOURS.find(emoji);
    return found == BEHAVIOURS.end() ? Behaviour() : found->second;
}

// Draws what a spell or a skill brings to one unit. `ground` is the point between the unit's feet, and `size`
// the height of the emoji. Different seeds let neighbours move differently.
void drawArrival(Canvas& canvas, const EffectFrame& frame, Point ground, double size, unsigned seed) {
    const double progress = frame.progress, alpha = 1 - std::pow(progress, 3);
    const Point middle{ground.x, ground.y - size / 2};
    const Behaviour behaviour = behaviourOf(frame.emoji);
    const auto drawOne = [&](Point at, double height, double angle = 0, double tall = 1) {
        drawTranslucent(canvas, alpha, [&] {
            canvas.drawEmoji(frame.emoji, at, height, {angle, 1, tall, OUTLINE, 1.4});
        });
    };
    switch (behaviour.move) {
        case Move::Grow:
            for (const double side : {-0.55, 0.6, 0.0}) {
                const double flicker = std::sin(progress * 14 + side * 5 + seed),
                             height = size * (side == 0 ? 1 : 0.62) * (1 + 0.1 * flicker - 0.3 * progress);
                drawOne({ground.x + side * size, ground.y + 4 - height / 2}, height, 4 * flicker);
            }
            break;
        case Move::Fall:
            drawOne({middle.x, middle.y - 46 * std::pow(1 - progress, 6)}, size, 60 * progress + seed * 40);
            for (const int side : {-1, 1})
                drawOne({ground.x + side * size * (0.5 + 0.5 * progress),
                         ground.y - size * (0.2 + 1.6 * progress * (1 - progress))},
                        size * 0.36, side * 200 * progress);
            break;
        case Move::Run:
            drawOne({middle.x + size * (1.5 * progress - 0.55),
                     middle.y - 8 * std::sin(progress * FULL_CIRCLE / 2)},
                    size, 8 * std::sin(progress * FULL_CIRCLE));
            break;
        case Move::Strike:
            drawBolt(canvas, {ground.x + 26, std::max(4.0, ground.y - 190)}, ground,
                     seed + unsigned(progress * 20), frame.colours, alpha);
            break;
        case Move::Lie:
            drawOne({ground.x, ground.y - size * 0.3}, size * (1.3 + 0.2 * std::sqrt(progress)), 0,
                    1 + 0.06 * std::sin(progress * 14));
            break;
        default:
            for (int i = 0; i < 5; ++i)
                drawOne(pointAt(frame.middle, i * FULL_CIRCLE / 5 - 1.3,
                                frame.radius * (0.5 + 0.36 * std::sqrt(progress))),
                        frame.radius * (0.27 - 0.12 * progress), (i - 2) * 50 * progress);
    }
}

// Recipe blast FRAME FRAMES COLOURS [EMOJI]: the effect of a spell or a skill on one unit. behaviourOf() says
// how the emoji moves. It comes out of a bright star only if it scatters, because the star hides the unit.
void paintBlast(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double remaining = 1 - frame.progress;
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer,
             0.7 * remaining * remaining);
    if (frame.progress < 0.4 && behaviourOf(frame.emoji).move == Move::Scatter)
        drawStar(canvas, frame.middle, frame.radius * (0.56 - frame.progress), 9, frame.colours);
    drawEmbers(canvas, frame.middle, frame.radius * 0.94, 16, frame.progress, frame.colours.inner);
    if (!frame.emoji.empty())
        drawArrival(canvas, frame, {frame.middle.x, frame.middle.y + FEET}, frame.radius * 0.62, 1);
}

// Recipe cut FRAME FRAMES COLOURS [cuts=NUMBER]: the bright trails of one or two blows with a blade.
void paintCut(Canvas& canvas, const Arguments& arguments) {
    const EffectFrame frame(canvas, arguments);
    const double remaining = 1 - frame.progress;
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer,
             0.7 * remaining * remaining);
    for (int cut = 0; cut < int(arguments.number("cuts", 1)); ++cut) {
        const double angle = cut == 0 ? -0.55 : FULL_CIRCLE / 2 + 0.55;
        for (const auto& [share, colour] :
             {std::pair{1.0, frame.colours.outer}, {0.62, frame.colours.inner}, {0.3, Colour(0xffffff)}}) {
            const double reach = frame.radius * (0.75 + 0.25 * share), thickness = 17 * share * remaining;
            canvas
                .polygon({pointAt(frame.middle, angle, reach),
                          pointAt(frame.middle, angle + FULL_CIRCLE / 4, thickness),
                          pointAt(frame.middle, angle, -reach),
                          pointAt(frame.middle, angle - FULL_CIRCLE / 4, thickness * 0.4)})
                .fill(colour.withAlpha(1 - frame.progress * frame.progress));
        }
    }
    drawEmbers(canvas, frame.middle, frame.radius * 0.94, 16, frame.progress, frame.colours.inner);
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

// Draws a chain that hangs between two points.
void drawChain(Canvas& canvas, Point from, Point to, double linkLength, double sag) {
    const double angle = std::atan2(to.y - from.y, to.x - from.x);
    const int links = std::max(2, int(std::hypot(to.x - from.x, to.y - from.y) / linkLength / 0.72));
    for (int i = 0; i <= links; ++i) {
        const double share = double(i) / links;
        canvas.save();
        cairo_translate(canvas.pen(), std::lerp(from.x, to.x, share),
                        std::lerp(from.y, to.y, share) + sag * 4 * share * (1 - share));
        cairo_rotate(canvas.pen(), angle + sag / linkLength * 0.1 * (1 - 2 * share));
        const double half = i % 2 ? linkLength * 0.13 : linkLength * 0.3;
        canvas.box({-linkLength / 2, -half, linkLength, half * 2}, half);
        canvas.stroke(0x1a0a12, linkLength * 0.34).stroke(0x8a94a8, linkLength * 0.2);
        canvas.stroke(0xe8eef8, linkLength * 0.07);
        canvas.restore();
    }
}

// Recipe storm FRAME FRAMES COLOURS EMOJI [squares=NUMBER]: one large effect over this number of columns and
// rows of the board. Without a number, the emoji stands in the middle.
void paintStorm(Canvas& canvas, const Arguments& arguments) {
    constexpr double COLUMN_WIDTH = 96, ROW_HEIGHT = 109;
    const EffectFrame frame(canvas, arguments);
    const int squares = int(arguments.number("squares", 1));
    const double remaining = 1 - frame.progress;
    drawGlow(canvas, frame.middle, frame.radius, frame.radius, frame.colours.outer, 0.95 * remaining);
    drawRing(canvas, {frame.middle.x, frame.middle.y + frame.radius * 0.25},
             frame.radius * (0.6 + 0.36 * std::sqrt(frame.progress)), frame.colours.inner, remaining);
    drawEmbers(canvas, frame.middle, frame.radius * 0.96, 34, frame.progress, frame.colours.inner);
    const auto squareAt = [&](int row, int column) {
        return Point{frame.middle.x + (column - (squares - 1) / 2.0) * COLUMN_WIDTH,
                     frame.middle.y + (row - (squares - 1) / 2.0) * ROW_HEIGHT};
    };
    if (squares == 1)
        canvas.drawEmoji(frame.emoji, {frame.middle.x, frame.middle.y - frame.radius * 0.2 * frame.progress},
                         frame.radius * 0.9, {0, 1, 1, OUTLINE, 1.6});
    else if (behaviourOf(frame.emoji).move == Move::Chain)
        drawTranslucent(canvas, 1 - std::pow(frame.progress, 4), [&] {
            for (const int end : {0, 1}) {
                drawChain(canvas, squareAt(end, 0), squareAt(end, 1), 24, 10 * remaining);
                drawChain(canvas, squareAt(0, end), squareAt(1, end), 24, 0);
            }
        });
    else
        for (int row = 0; row < squares; ++row)
            for (int column = 0; column < squares; ++column) {
                const Point square = squareAt(row, column);
                drawArrival(canvas, frame, {square.x, square.y + FEET}, 58, unsigned(row * 3 + column));
            }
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

// Draws a crystal of ice that stands on the ground.
void drawIce(Canvas& canvas, Point foot, double height, double lean) {
    const double half = height * 0.2, top = foot.y - height, x = foot.x + lean;
    const Box box{foot.x - half, top, half * 2, height};
    canvas
        .polygon({{foot.x - half, foot.y},
                  {x - half, top + half * 1.6},
                  {x, top},
                  {x + half, top + half * 1.6},
                  {foot.x + half, foot.y}})
        .stroke(Colour(0x1a4a7a, 0.8), 2.5)
        .fill(Paint::horizontalGradient(box, {{0xe8fbff, 0.85}, {0x9cdcff, 0.6}, {0x4a9ae8, 0.75}}));
    canvas
        .polygon({{foot.x - half * 0.6, foot.y},
                  {x - half * 0.6, top + half * 1.7},
                  {x - half * 0.2, top + half},
                  {foot.x, foot.y}})
        .fill(Colour(0xffffff, 0.55));
}

/// What the functions below need to draw a state: the point between the unit's feet, and how much of the
/// animation is over, from 0 to 1.
struct StateFrame {
    Point feet;
    double progress;

    double wave(double shift) const { return std::sin((progress + shift) * FULL_CIRCLE); }
};

void drawBurning(Canvas& canvas, const StateFrame& frame) {
    const auto [x, ground] = frame.feet;
    drawGlow(canvas, {x, ground - 12}, 56, 34, 0xff6a1a, 0.5);
    for (const auto& [side, size] : {std::pair{-36.0, 36.0}, {35.0, 42.0}, {-14.0, 24.0}, {13.0, 21.0}}) {
        const double height = size * (1 + 0.12 * frame.wave(side * 0.13));
        canvas.drawEmoji("🔥", {x + side, ground + 4 - height / 2}, height,
                         {5 * frame.wave(side * 0.3), 1, 1, OUTLINE, 1});
    }
}

void drawFrozen(Canvas& canvas, const StateFrame& frame) {
    const auto [x, ground] = frame.feet;
    for (const auto& [side, height, lean] :
         {std::tuple{-24., 40., -6.}, {24., 46., 7.}, {0., 27., 1.}, {-39., 26., -8.}, {40., 28., 8.}})
        drawIce(canvas, {x + side, ground + 5}, height, lean);
    drawGlitter(canvas, {x + 24, ground - 30}, 4 + 5 * std::abs(frame.wave(0)), 0x9cf0ff);
}

void drawPoisoned(Canvas& canvas, const StateFrame& frame) {
    const auto [x, ground] = frame.feet;
    drawGlow(canvas, {x, ground - 8}, 54, 26, 0x4ae83a, 0.6);
    for (int i = 0; i < 7; ++i) {
        const double rise = std::fmod(frame.progress + i * 0.37, 1.0), radius = 4 + i % 3 * 2.2;
        const Point bubble{x + (i % 2 ? 1 : -1) * (22.0 + i * 3.5), ground - rise * 62};
        canvas.circle(bubble, radius)
            .stroke(Colour(0x0a3a10, 1 - rise), 2.5)
            .fill(Colour(0x7af050, 0.85 * (1 - rise)));
        canvas.circle({bubble.x - radius * 0.3, bubble.y - radius * 0.3}, radius * 0.3)
            .fill(Colour(0xffffff, 1 - rise));
    }
}

void drawStunned(Canvas& canvas, const StateFrame& frame) {
    for (int i = 0; i < 4; ++i) {
        const double angle = (frame.progress / 4 + i / 4.0) * FULL_CIRCLE;
        canvas.drawEmoji("⭐", {frame.feet.x + 32 * std::cos(angle), frame.feet.y - 84 + 9 * std::sin(angle)},
                         15 + 3 * std::sin(angle), {0, 1, 1, OUTLINE, 1});
    }
}

void drawSlow(Canvas& canvas, const StateFrame& frame) {
    const auto [x, ground] = frame.feet;
    const Box mud{x - 44, ground - 7, 88, 18};
    canvas.oval(mud).stroke(OUTLINE, 2.5).fill(Paint::verticalGradient(mud, {0xa08a48, 0x5a4a24}));
    for (const double side : {-30.0, -4.0, 26.0}) {
        const double radius = 4 + 2 * frame.wave(side * 0.17);
        canvas.circle({x + side, ground + 1}, radius).stroke(OUTLINE, 1.5).fill(0xc8c070);
    }
}

void drawChained(Canvas& canvas, const StateFrame& frame) {
    const auto [x, ground] = frame.feet;
    drawChain(canvas, {x - 34, ground - 34}, {x + 34, ground - 8}, 13, 3);
    drawChain(canvas, {x + 34, ground - 34}, {x - 34, ground - 8}, 13, 3);
}

// Recipe state KIND FRAME FRAMES: what surrounds a unit for as long as it burns, is frozen and so on. The
// animation repeats. It leaves the unit's face free.
void paintState(Canvas& canvas, const Arguments& arguments) {
    static const std::map<std::string, void (*)(Canvas&, const StateFrame&)> STATES{
        {"burning", drawBurning}, {"frozen", drawFrozen}, {"poisoned", drawPoisoned},
        {"stunned", drawStunned}, {"slow", drawSlow},     {"chained", drawChained}};
    lookUp(STATES, arguments.text(0))(canvas, {{canvas.width() / 2.0, canvas.height() / 2.0 + FEET},
                                               (arguments.number(1) - 1) / arguments.number(2)});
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
    const Behaviour behaviour = behaviourOf(frame.emoji);
    if (!frame.emoji.empty())
        canvas.drawEmoji(frame.emoji, {4, 0}, thickness * 3,
                         {behaviour.flightAngle.value_or(frame.progress * 120), 1, 1, OUTLINE, 1.2});
}

// ---- Single pictures that the game moves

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
                    {"cut", paintCut},
                    {"embers", paintEmbers},
                    {"storm", paintStorm},
                    {"blessing", paintBlessing},
                    {"state", paintState},
                    {"guard", paintGuard},
                    {"descent", paintDescent},
                    {"comet", paintComet},
                    {"mote", paintMote},
                    {"digit", paintDigit},
                    {"jag", paintJag}});
}

}  // namespace painter
