// Pictures of the astrology window: the night sky, its wheel and its stars.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Lays three layers over a soft glow: a large star with four tips, one half as long turned by 45
// degrees, and a white core. Each opacity is multiplied by brightness, so the whole star fades
// evenly.
void drawStar(Canvas& c, Point p, double r, Colour colour, double brightness = 1) {
    drawGlow(c, p, r * 3.2, r * 3.2, colour, 0.5 * brightness);
    drawAsLight(c, [&] {
        c.star(p, r * 2.4, r * 0.22, 4).fill(colour.lighter(0.4).withAlpha(0.8 * brightness));
        c.star(p, r * 1.2, r * 0.2, 4, 45).fill(colour.lighter(0.4).withAlpha(0.6 * brightness));
        c.circle(p, r * 0.42).fill(Colour(0xffffff, brightness));
    });
}

const Colour WHEEL_GOLD = 0xffd88a;

// Draws 120 short lines along the edge of the wheel.
void drawWheelMarks(Canvas& c, double r, double brightness) {
    // There are ten marks for each of the twelve signs. Every tenth mark runs from 0.83 to 0.975
    // of the radius, right across the ring of signs, and so separates two neighbours.
    for (int i = 0; i < 120; ++i) {
        double angle = i * FULL_CIRCLE / 120, from = i % 10 == 0 ? 0.83 : i % 5 == 0 ? 0.94 : 0.955;
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), r * from * std::cos(angle), r * from * std::sin(angle));
        cairo_line_to(c.pen(), r * 0.975 * std::cos(angle), r * 0.975 * std::sin(angle));
        // Marks at odd multiples of 5, such as 5 and 15, are a little longer than their neighbours
        // but just as thin and faint.
        c.stroke(WHEEL_GOLD.withAlpha((i % 10 ? 0.5 : 0.75) * brightness), i % 10 ? 0.9 : 1.4);
    }
}

// Draws the twelve Chinese signs of the year.
void drawYearSigns(Canvas& c, double r, double brightness) {
    static const char* YEAR_SIGNS[] = {"子", "丑", "寅", "卯", "辰", "巳",
                                       "午", "未", "申", "酉", "戌", "亥"};
    for (int i = 0; i < 12; ++i) {
        c.save();
        // The extra half step puts a sign between two long marks: sign 0 is turned by 15 degrees,
        // sign 1 by 45. Without save and restore around it, the turns would add up.
        cairo_rotate(c.pen(), (i + 0.5) * FULL_CIRCLE / 12);
        c.drawText(YEAR_SIGNS[i], {0, -r * 0.895},
                   {r * 0.098, WHEEL_GOLD.withAlpha(0.95 * brightness), {0, 0}, 0, "Noto Serif CJK SC"});
        c.restore();
    }
}

// Draws twelve groups of stars, joined by thin lines.
void drawStarGroups(Canvas& c, double r, double brightness) {
    Dice dice(12);
    for (int house = 0; house < 12; ++house) {
        Point last{};
        for (int i = 0; i < 4; ++i) {
            // The four stars stand at 0.15, 0.37, 0.59 and 0.81 of their group's 30 degrees, so
            // groups never overlap. The distances keep them between the circles at 0.655 and 0.83
            // that drawWheel draws.
            double angle = (house + 0.15 + i * 0.22) * FULL_CIRCLE / 12, far = r * dice.between(0.68, 0.8);
            Point p{far * std::cos(angle), far * std::sin(angle)};
            // The first star of a group has no star before it, so four stars are joined by three
            // lines and the groups stay separate.
            if (i) {
                cairo_new_path(c.pen()), cairo_move_to(c.pen(), last.x, last.y),
                    cairo_line_to(c.pen(), p.x, p.y);
                c.stroke(Colour(0xbcd0ff, 0.4 * brightness), 0.9);
            }
            c.circle(p, dice.between(1.2, 2.6)).fill(Colour(0xf4f8ff, brightness));
            last = p;
        }
    }
}

// Draws the wheel of the heavens in golden lines. From outside to inside it has twelve Chinese signs of the
// year, groups of stars, and eight groups of three bars. The game shows half of it above the horizon, and
// turns it.
void drawWheel(Canvas& c, Point middle, double r, double degrees = 0, double brightness = 1) {
    // Moves the origin to the middle of the wheel and turns the drawing there, so the helpers
    // below can all work around (0, 0) and need not know the angle.
    drawAt(c, middle, {.degrees = degrees}, [&] {
        c.circle({0, 0}, r).fill(Paint::radialGradient(
            {0, 0}, r,
            {{0x4a3a9a, 0.5 * brightness}, {0x241c5c, 0.35 * brightness}, {0x0c0a30, 0.45 * brightness}}));
        // Each entry holds a share of the radius, a line width and an opacity. The helpers use the
        // same shares for their places, so a circle that moves needs matching changes there.
        for (auto [far, width, strength] : {std::tuple{1.0, 3.2, 0.95},
                                            {0.975, 1.0, 0.6},
                                            {0.83, 1.8, 0.75},
                                            {0.655, 1.2, 0.6},
                                            {0.64, 0.8, 0.4},
                                            {0.47, 1.8, 0.75},
                                            {0.27, 1.2, 0.7}})
            c.circle({0, 0}, r * far).stroke(WHEEL_GOLD.withAlpha(strength * brightness), width);
        drawWheelMarks(c, r, brightness);
        drawYearSigns(c, r, brightness);
        drawTrigrams(c, r * 0.51, WHEEL_GOLD.withAlpha(0.8 * brightness));
        drawStarGroups(c, r, brightness);
        // Even rays end at 0.46, just inside the circle at 0.47, and odd ones end on the circle at
        // 0.27.
        for (int i = 0; i < 8; ++i)
            c.star({0, 0}, r * (i % 2 ? 0.27 : 0.46), r * 0.03, 2, i * 45.0)
                .fill(WHEEL_GOLD.withAlpha(0.3 * brightness));
        // Drawn last, because it covers the point where the rays cross.
        c.circle({0, 0}, r * 0.1)
            .fill(Paint::radialGradient({0, 0}, r * 0.1, {0xffffff, 0xffe9a8, 0xd9a441}));
    });
}

// Draws "sky", the night sky with the milky way, or "land", the dark hills in front of the wheel.
void paintHeavens(Canvas& c, const std::string& part) {
    double w = c.width(), h = c.height();
    // The hills leave the rest of the canvas untouched, so they can lie in front of another
    // picture. A word other than "land" gives the sky.
    if (part == "land") {
        drawHills(c, h * 0.89, h * 0.09, 0x3a2a6a, 8);
        // The middle of a building lies 0.38 of its size above the line, for example 26.6 for size
        // 70, so large and small ones stand on about the same ground. The darker hills come
        // afterwards and pass in front.
        for (auto [emoji, x, size] :
             {std::tuple{"gate-tower", 0.1, 70.0}, {"archway", 0.865, 46.0}, {"pagoda", 0.925, 54.0}})
            c.drawEmoji(emoji, {w * x, h * 0.895 - size * 0.38}, size,
                        {0, 1, 1, 0, 0, 0, 0, {0x1c1444, 0.86}});
        drawHills(c, h * 0.96, h * 0.07, 0x17103a, 15);
        return;
    }
    c.box(c.box()).fill(Paint::verticalGradient(c.box(), {0x070824, 0x0f1442, 0x27296e, 0x59408e, 0xa8609a}));
    // The milky way is a slanting band. `across` is 0 on its middle line, which starts near the
    // lower left corner and rises to the right, and reaches 1 at a height of 0.4 h above or below
    // it.
    addLightByPixel(c, c.box(), 0x8f86ff, [&](double x, double y) {
        double across = (y - h * 1.0 + x * 0.62 * h / 400 - w * 0.02) / (h * 0.4),
               cloud = smoothNoise(x / 120, y / 90, 3);
        // The first factor falls from 1 in the middle of the band to 0.37 where across is 1. The
        // power darkens weak noise more than strong noise, which gives clear clouds: noise 0.5
        // yields 0.28 and noise 1 yields 0.87.
        return std::exp(-across * across) * (0.12 + 0.75 * std::pow(cloud, 2.2));
    });
    Dice dice(41);
    drawAsLight(c, [&] {
        for (int i = 0; i < 480; ++i) {
            // The powers shift the even spread of random numbers. More stars lie near the top, and
            // large ones are rare: a throw of 0.5 gives a radius of only 0.43, while the range is
            // 0.4 to 1.5.
            double y = h * 0.9 * std::pow(dice.between(0, 1), 1.2),
                   r = 0.4 + 1.1 * std::pow(dice.between(0, 1), 5);
            // Stars fade towards the horizon. As y stays within 0.9 h, the last factor does not
            // fall below 0.1.
            c.circle({w * dice.between(0, 1), y}, r)
                .fill(Colour(i % 5 ? 0xffffff : 0xffd8a0, dice.between(0.3, 1) * (1 - y / h)));
        }
    });
    for (int i = 0; i < 15; ++i) {
        // C++ does not fix the order in which function arguments are evaluated. Taking the radius
        // first, and the two coordinates in braces, which run from left to right, keeps the order
        // of the throws the same with every compiler.
        const double radius = dice.between(1.8, 4.2);
        drawStar(c, {w * dice.between(0.02, 0.98), h * dice.between(0.04, 0.62)}, radius,
                 i % 3 ? 0xbcd0ff : 0xffe0a0, 0.9);
    }
}

// Draws a star with five tips, cut like a gem.
void drawGemStar(Canvas& c, Point p, double r, const Shades& g) {
    // Ten corners, 36 degrees apart, alternate between the full radius and 0.52 of it. The first
    // points straight up.
    std::vector<Point> tips;
    for (int i = 0; i < 10; ++i) {
        double angle = -FULL_CIRCLE / 4 + i * FULL_CIRCLE / 10, far = i % 2 ? r * 0.52 : r;
        tips.push_back({p.x + far * std::cos(angle), p.y + far * std::sin(angle)});
    }
    // The outlines come before the facets, which then cover their inner halves. Outside the edge
    // remain 0.055 r of gold and a dark rim that reaches 0.1 r.
    c.polygon(tips)
        .drawShadow({0x000000, 0.6}, r * 0.14, 0, r * 0.07)
        .stroke(Colour(0x120822, 0.95), r * 0.2)
        .stroke(Paint::verticalGradient({0, p.y - r, 1, 2 * r}, GOLD), r * 0.11);
    for (int i = 0; i < 10; ++i) {  // Each tip has a bright and a dark side.
        Colour colour = i % 2 ? g.middle : g.light;
        // Tells how far a facet faces upwards, from 1 to -1. The sign is turned because y grows
        // downwards. Facet 0 has its middle at -72 degrees, so up is 0.95 and it gets lighter by
        // 0.29; facet 4 has -0.95 and gets darker by 0.33.
        double up = -std::sin(-FULL_CIRCLE / 4 + (i + 0.5) * FULL_CIRCLE / 10);
        // The remainder closes the ring: facet 9 lies between corners 9 and 0.
        c.polygon({p, tips[std::size_t(i)], tips[std::size_t((i + 1) % 10)]})
            .fill(up > 0 ? colour.lighter(0.3 * up) : colour.darker(-0.35 * up));
    }
    c.circle({p.x - r * 0.1, p.y - r * 0.16}, r * 0.3)
        .fill(Paint::radialGradient({p.x - r * 0.1, p.y - r * 0.16}, r * 0.3,
                                    {{0xffffff, 0.8}, {0xffffff, 0}}));
}

// Draws the button with which the player gets one star or ten. `count` is 1 or 10.
void paintStarButton(Canvas& c, int count, bool isPressed) {
    Shades g = shadesOf(count == 1 ? "yellow" : "purple");
    Point p{c.width() / 2.0, c.height() / 2.0};
    double r = c.width() * 0.46;
    c.circle(p, r)
        .drawShadow({0x000000, 0.6}, 5, 0, 2)
        .fill(Paint::radialGradient({p.x, p.y - r * 0.5}, r * 1.7, {g.light, g.middle, g.dark}));
    // The rays must end at the edge of the disc. The clip is lifted again before the rim is drawn,
    // or its outer half would be cut off.
    c.saveAndClip();
    c.drawRays({p.x, p.y + 6}, 14, Colour(0xffffff, 0.09));
    c.restore();
    c.circle(p, r * 0.97).stroke(Colour(0x120a05, 0.9), 6).stroke(Paint::verticalGradient(c.box(), GOLD), 4);
    drawGemStar(c, {p.x, p.y + (count == 1 ? 2 : 0)}, r * (count == 1 ? 0.54 : 0.28), shadesOf("yellow"));
    static const char* COLOURS[] = {"white", "green", "blue", "purple", "yellow"};
    // Adds nine stars around the small middle one, which makes ten. They are 40 degrees apart and
    // begin at the top. With a count of 1 the loop does not run.
    for (int i = 1; i < count; ++i) {
        double angle = (i - 1) * FULL_CIRCLE / 9 - FULL_CIRCLE / 4;
        drawGemStar(c, {p.x + r * 0.6 * std::cos(angle), p.y + r * 0.6 * std::sin(angle)}, r * 0.17,
                    shadesOf(COLOURS[i % 5]));
    }
    c.drawText(count == 1 ? "一次" : "十次", {p.x, p.y + r * 0.76}, {22, 0xfff4d0, {0x1a0a05, 1}, 3});
    // The veil comes last so that it darkens the stars and the text too.
    if (isPressed)
        c.circle(p, r).fill(Colour(0x0a0408, 0.35));
}

}  // namespace

void addHeavens(Recipes& recipes) {
    recipes.insert({
        {"heavens", [](Canvas& c, const Arguments& a) { paintHeavens(c, a.text(0)); }},
        {"zodiac",
         [](Canvas& c, const Arguments&) {
             drawWheel(c, {c.width() / 2.0, c.height() / 2.0}, c.width() * 0.487);
         }},
        {"luckystar",
         [](Canvas& c, const Arguments& a) {
             // A star with one tip up reaches r above its middle but only 0.81 r below it, so its
             // middle sits slightly below that of the picture.
             drawGemStar(c, {c.width() / 2.0, c.height() * 0.52}, c.width() * 0.39, shadesOf(a.text(0)));
         }},
        // Recipe starbutton 1|10 normal|down. The two names are exchanged: the game shows "down" normally,
        // and "normal" while the button is pressed.
        {"starbutton",
         [](Canvas& c, const Arguments& a) { paintStarButton(c, int(a.number(0)), a.text(1) == "normal"); }},
    });
}

}  // namespace painter
