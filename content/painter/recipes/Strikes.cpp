// What a weapon draws into the air when somebody strikes or shoots with it. All pictures point to the right:
// the game turns and moves them.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/Stances.h"

namespace painter {

namespace {

/// The two colours of a strike. Its middle is always white.
struct Shine {
    // `outer` colours the wide, half transparent layers of a trail or ray, and `inner` the
    // narrower layers above them.
    Colour outer, inner;
};

// Several names share one pair of colours: "red", "orange" and "yellow" all give FIRE, and "brown"
// gives the bluish STEEL. "dust" is a name for strikes only, shadesOf() doesn't know it. STEEL is
// a Shine here, not the list of metal colours in Style.h.
Shine shineOf(const std::string& colour) {
    static const Shine FIRE{0xe04a10, 0xffd050}, JADE{0x0c9450, 0xa0ffb4}, ICE{0x1478e8, 0x9cf0ff},
        VIOLET{0x8a2ae0, 0xf0b4ff}, STEEL{0x40549c, 0xc4d8ff}, DUST{0x9c6a44, 0xf4dcb0};
    static const std::map<std::string, Shine> SHINES{
        {"red", FIRE},    {"orange", FIRE}, {"yellow", FIRE}, {"brown", STEEL}, {"green", JADE},
        {"blue", ICE},    {"cyan", ICE},    {"pink", VIOLET}, {"dark", VIOLET}, {"purple", VIOLET},
        {"white", STEEL}, {"grey", STEEL},  {"dust", DUST}};
    return lookUp(SHINES, colour);
}

/// A curve that becomes thin at both ends.
struct Trail {
    // The trail is a part of an oval around `centre`. Angle 0 points to the right and angles grow
    // downwards, so -78 is near the top and 84 near the bottom.
    Point centre;
    // `thickness` is only a base value: drawTrail() multiplies it for each layer.
    double radiusX, radiusY, startDegrees, endDegrees, thickness;
};

// Draws one layer of a trail, which is pale at its upper end. `shift` moves it outwards.
void drawLayer(Canvas& c, const Trail& trail, double thickness, double shift, Colour colour) {
    std::vector<Point> outline;
    // One closed outline: `share` rises from 0 to 1 while `i` is negative, which gives the outer
    // edge from start to end. Then it falls back to 0 and gives the inner edge on the way back.
    for (int i = -40; i <= 40; ++i) {
        const double share = 1 - std::abs(i) / 40.0;
        const double angle = std::lerp(trail.startDegrees, trail.endDegrees, share) / 360 * FULL_CIRCLE;
        // The sine is 0 at both ends, so the edges meet there. The exponent 1.35 moves the
        // thickest place to a share of about 0.6, behind the middle. std::abs() is needed because
        // rounding could make the sine slightly negative, and std::pow() would then return NaN.
        const double width =
            thickness * std::pow(std::abs(std::sin(std::pow(share, 1.35) * FULL_CIRCLE / 2)), 0.85);
        // The outer edge keeps its distance, so a layer grows only inwards from it.
        const double extraRadius = shift - (i < 0 ? 0 : width);
        outline.push_back({trail.centre.x + std::cos(angle) * (trail.radiusX + extraRadius),
                           trail.centre.y + std::sin(angle) * (trail.radiusY + extraRadius)});
    }
    // Scales the alpha that the colour already has, so that a pale layer stays pale: with alpha
    // 0.3, the second step is 0.3 * 0.35 = 0.105.
    const auto faded = [&](double share) { return colour.withAlpha(colour.alpha * share); };
    c.polygon(outline).fill(down({faded(0), faded(0.35), faded(0.8), colour, colour}));
}

// Paints from the widest layer to the narrowest, because each one covers the one before. With a
// thickness of 26, the layers are at most 49.4, 29.9, 20.8 and 10.9 wide. The shifts place the
// narrow ones inside the wide ones.
void drawTrail(Canvas& c, const Trail& trail, const Shine& shine) {
    const double thickness = trail.thickness;
    drawLayer(c, trail, thickness * 1.9, thickness * 0.45, shine.outer.withAlpha(0.3));
    drawLayer(c, trail, thickness * 1.15, thickness * 0.1, shine.outer.withAlpha(0.9));
    drawLayer(c, trail, thickness * 0.8, 0, shine.inner);
    drawLayer(c, trail, thickness * 0.42, -thickness * 0.05, 0xffffff);
    // Thin strands beside the trail: two outside it, and one that starts where the second layer
    // ends on the inside, at 0.1 - 1.15 = -1.05.
    for (const double strand : {0.42, 0.8, -1.05})
        drawLayer(c, trail, thickness * 0.13, thickness * strand, shine.inner.withAlpha(0.7));
}

// Draws a pointed ray of light to the right.
void drawRay(Canvas& c, double left, double right, double y, double halfWidth, const Shine& shine) {
    for (const auto& [share, colour] :
         {std::pair{1.0, shine.outer.withAlpha(0.9)}, {0.68, shine.inner}, {0.34, Colour(0xffffff)}}) {
        // The widest place is at three quarters of the length, so the ray has a long tail and a
        // short tip.
        const double half = halfWidth * share, middle = std::lerp(left, right, 0.75);
        // The inner layers shrink less in length than in width. The white one has 0.34 of the
        // width, but 0.7 + 0.3 * 0.34 = 0.802 of the length, so it still looks like a long ray.
        const double from = std::lerp(middle, left, 0.7 + 0.3 * share),
                     to = std::lerp(middle, right, 0.7 + 0.3 * share), back = std::lerp(from, to, 0.25);
        c.polygon({{from, y},
                   {back, y + half * 0.7},
                   {middle, y + half},
                   {to, y},
                   {middle, y - half},
                   {back, y - half * 0.7}})
            .fill(colour);
    }
}

// The centre lies to the left, so that the curve bulges to the right and its edge passes near the
// middle of the picture, at x = -60 + 80 = 20.
void drawBlade(Canvas& c, const Shine& shine) {
    drawTrail(c, {{-60, 0}, 80, 88, -78, 84, 26}, shine);
}

void drawHeavyBlade(Canvas& c, const Shine& shine) {
    drawTrail(c, {{-62, 0}, 86, 94, -84, 88, 34}, shine);
}

void drawTwoBlades(Canvas& c, const Shine& shine) {
    for (const double side : {-1, 1})
        drawAt(c, {16, 0}, {1, side}, [&] {
            // The turn happens inside the mirrored space, so the second trail leans the other way.
            // Both pass close to the point around which they turn, at x = -150 + 156 = 6, and
            // therefore cross there.
            drawAt(c, {0, 0}, {.degrees = 27}, [&] {
                drawTrail(c, {{-150, 0}, 156, 156, -37, 38, 21}, shine);
            });
        });
}

void drawClawMarks(Canvas& c, const Shine& shine) {
    // `shift` also moves each mark down a little: the three centres are at (-92, -9), (-62, 0) and
    // (-32, 9).
    for (const double shift : {-30, 0, 30})
        drawTrail(c, {{-62 + shift, shift * 0.3}, 66, 78, -62, 70, 15}, shine);
}

void drawPoint(Canvas& c, const Shine& shine) {
    drawRay(c, -112, 112, 0, 20, shine);
    // Two curved waves across the ray. They come after it, so they lie on top.
    for (const auto& [x, size] : {std::pair{-42.0, 36.0}, {40.0, 26.0}})
        drawTrail(c, {{x, 0}, size * 0.6, size, -84, 84, size * 0.26}, shine);
}

// The game turns this picture downwards: the right side is the ground, which the blow breaks.
void drawImpact(Canvas& c, const Shine& shine) {
    // The ground is a vertical line at x = GROUND. Circles on it are seen from the side, so
    // FLATNESS squeezes them in x.
    constexpr double GROUND = 70, REACH = 112, FLATNESS = 0.42;
    // Returns a point on the flat circle. Degrees start at the y axis: 0 gives (70, 112), and 90
    // gives (117.04, 0).
    const auto onGround = [&](double degrees, double share) {
        const double angle = degrees / 360 * FULL_CIRCLE;
        return Point{GROUND + std::sin(angle) * REACH * FLATNESS * share, std::cos(angle) * REACH * share};
    };
    const double radius = REACH * 0.8;
    c.oval({GROUND - radius * FLATNESS, -radius, 2 * radius * FLATNESS, 2 * radius})
        .fill(shine.inner.withAlpha(0.6))
        .stroke(shine.inner, 6)
        .stroke(0xffffff, 3);
    // Eight cracks, from 10 to 325 degrees. Each goes out to its tip at share 1 and returns on the
    // other side, and the uneven angles make it jagged.
    for (int crack = 10; crack < 360; crack += 45)
        c.polygon({{GROUND, 0},
                   onGround(crack - 14, 0.4),
                   onGround(crack + 4, 0.62),
                   onGround(crack - 7, 0.72),
                   onGround(crack, 1),
                   onGround(crack + 4, 0.7),
                   onGround(crack + 12, 0.58),
                   onGround(crack + 14, 0.34)})
            .fill(0x34160e);
    // The rays end on the ground and cover the middle of the cracks. The longest and widest comes
    // last, on top of the others.
    for (const auto& [left, y, halfWidth] :
         {std::tuple{-62.0, 34.0, 8.0}, {-84.0, -36.0, 8.0}, {-113.0, 0.0, 18.0}})
        drawRay(c, left, GROUND, y, halfWidth, shine);
    for (const double side : {-1, 1})
        for (const auto& [x, y, size] : {std::tuple{24.0, 62.0, 12.0}, {-4.0, 88.0, 9.0}, {38.0, 98.0, 8.0}})
            c.star({x, side * y}, size * 1.2, size, 3, y).stroke(INK, 4).fill(across({0xe8bc8c, 0x7a4c34}));
}

void drawWind(Canvas& c, const Shine& shine) {
    // Three equal arms, turned by 0, 120 and 240 degrees. Their trails have centres beside the
    // turning point, so together they form a whirl.
    for (int arm = 0; arm < 3; ++arm)
        drawAt(c, {0, 0}, {.degrees = arm * 120.0}, [&] {
            drawTrail(c, {{-14, 14}, 68, 68, -120, 40, 13}, shine);
            drawTrail(c, {{-8, -10}, 40, 40, -60, 90, 10}, shine);
        });
}

void drawArrow(Canvas& c, const Shine& shine) {
    drawRay(c, -94, 64, 0, 9, shine);
    setStraightLine(c, {-36, 0}, {44, 0}).stroke(INK, 7).stroke(0xb07840, 3.6);
    for (const double side : {-1, 1})
        c.polygon({{-24, 0}, {-32, side * 10}, {-52, side * 10}, {-44, 0}})
            .stroke(INK, 2.4)
            .fill(shine.inner);
    // The head comes after the shaft, so that it covers its end.
    c.polygon({{40, -9}, {70, 0}, {40, 9}, {46, 0}}).stroke(INK, 3).fill(down({0xffffff, 0x98a4b8}));
}

void drawBolts(Canvas& c, const Shine& shine) {
    // Three small arrows, with the middle one 40 ahead. They use drawArrow(), so a change there
    // also changes this picture.
    for (const Point at : {Point{-22, -22}, {18, 0}, {-22, 22}})
        drawAt(c, at, {0.6, 0.74}, [&] { drawArrow(c, shine); });
}

void drawRock(Canvas& c, const Shine& shine) {
    // The ray ends at x = 40, behind the rock, which hides its tip.
    drawRay(c, -100, 40, 0, 26, shine);
    c.drawEmoji("🪨", {22, 0}, 62, {.rimColour = INK, .rimWidth = 2});
}

void drawSpell(Canvas& c, const Shine& shine) {
    constexpr Point HEAD{34, 0};
    constexpr double LENGTH = 120;
    drawGlow(c, HEAD, 40, 36, shine.outer, 0.9);
    for (const double side : {-1, 1}) {
        std::vector<Point> ribbon;
        for (int i = -24; i <= 24; ++i) {
            // `share` is 0 at the head and 1 at the tail. The ribbon is 14 wide at the head and
            // closes to a point at the tail, at x = 34 - 120 = -86.
            const double share = 1 - std::abs(i) / 24.0, half = (i < 0 ? -7 : 7) * (1 - share);
            // `side` mirrors the wave, so that the two ribbons twine around each other. The waves
            // become flatter towards the tail, from 19 to 11.
            ribbon.push_back({HEAD.x - share * LENGTH, side * std::sin(share * 8) * (19 - 8 * share) + half});
        }
        c.polygon(ribbon).fill(across({shine.outer.withAlpha(0.1), shine.outer, shine.inner}));
    }
    // The ball comes after the ribbons and hides their blunt ends.
    c.circle(HEAD, 23).fill(
        Paint::radialGradient({HEAD.x + 5, -5}, 25, {0xffffff, 0xffffff, shine.inner, shine.outer}));
    for (const auto& [at, size] : {std::pair{Point{-18, -25}, 13.0}, {{-44, 20}, 10}, {{66, -17}, 12}})
        c.star(at, size, size * 0.2, 4).fill(0xffffff);
}

void drawSound(Canvas& c, const Shine& shine) {
    // The arcs grow to the right, like sound that spreads. Their edges are at about x = -37, 1 and
    // 43.
    for (const auto& [x, size] : {std::pair{-53.0, 26.0}, {-25.0, 42.0}, {7.0, 58.0}})
        drawTrail(c, {{x, 0}, size * 0.62, size, -70, 70, 12}, shine);
}

// Recipe swoosh FIGURE: what the weapon of this character draws into the air, usually in the colour of his
// belt.
void paintSwoosh(Canvas& c, const Arguments& arguments) {
    // The keys are the values of Strike::shape. A new shape needs an entry here as well as its
    // function.
    static const std::map<std::string, void (*)(Canvas&, const Shine&)> SHAPES{
        {"blade", drawBlade},
        {"heavy blade", drawHeavyBlade},
        {"two blades", drawTwoBlades},
        {"claws", drawClawMarks},
        {"point", drawPoint},
        {"impact", drawImpact},
        {"wind", drawWind},
        {"arrow", drawArrow},
        {"bolts", drawBolts},
        {"rock", drawRock},
        {"spell", drawSpell},
        {"sound", drawSound}};
    const std::string figure = arguments.text(0);
    const Strike strike = strikeOf(figure);
    // The character is looked up only if the strike has no colour of its own. A character without
    // a "trim" gets "white", which shineOf() turns into STEEL.
    const std::string colour =
        strike.colour.empty() ? characterOf(figure).clothes.text("trim", "white") : strike.colour;
    // The shapes are drawn around (0, 0), so this moves them to the middle of the canvas and makes
    // them smaller: 112 to the right becomes about 73.
    drawAt(c, {c.width() / 2.0, c.height() / 2.0}, {0.65},
           [&] { lookUp(SHAPES, strike.shape)(c, shineOf(colour)); });
}

}  // namespace

void addStrikes(Recipes& recipes) {
    recipes.insert({{"swoosh", paintSwoosh}});
}

}  // namespace painter
