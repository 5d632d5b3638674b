// Effects of light. Most recipes paint one frame of an animation; their arguments begin with the number of
// the frame and the number of all frames.
#include <algorithm>
#include <cmath>
#include <random>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Paints glows, rays and sparks on a canvas, and enters each recipe in a table under its name. The
// animated recipes turn the frame number and the number of frames into a progress and a strength,
// and derive movement, size and transparency from these two. They keep nothing from one frame to
// the next: where chance is needed, a generator starts from a fixed seed. So the frames can be
// painted in any order and still fit together. Shared helpers add the light and the sparks, and
// leave the pen in its normal mode.
struct LightFrame {
    double progress;  // 0 in the first frame, just below 1 in the last one.
    double strength;  // Rises from 0 to 1 until the middle of the animation, and then falls again.

    // `progress` must stay declared before `strength`, which is computed from it. The half frame
    // makes the curve symmetrical: with 10 frames, the first and the last both get sin(0.05 *
    // 180°), about 0.16, so neither is wholly dark. The number of frames must not be 0.
    explicit LightFrame(const Arguments& arguments)
        : progress((arguments.number(0) - 1) / arguments.number(1)),
          strength(std::sin((progress + 0.5 / arguments.number(1)) * FULL_CIRCLE / 2)) {}
};

// Adds the colour to what is already painted, so overlapping lights become brighter. The gradient
// ends fully transparent at `radius`, which hides the edge of the circle.
void addLight(Canvas& canvas, Point middle, double radius, Colour colour) {
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    canvas.circle(middle, radius)
        .fill(Paint::radialGradient(
            middle, radius,
            {colour.lighter(0.5), colour, colour.withAlpha(colour.alpha * 0.35), colour.withAlpha(0)}));
    // The operator stays set on the pen, so without this line all later shapes would be added as
    // light too.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
}

void drawSparkle(Canvas& canvas, Point middle, double size, double alpha, Colour colour = 0xfff3b0) {
    addLight(canvas, middle, size, colour.withAlpha(alpha * 0.5));
    canvas.star(middle, size, size * 0.13, 4).fill({{0xffffff, alpha}});
}

// Recipe ring FRAME FRAMES [COLOUR]: a ring of light with moving sparks, around a button that the player
// should tap.
void paintRing(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    Shades colours = shadesOf(arguments.text(2, "yellow"));
    double size = canvas.width() * 0.5;
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    // The strokes share one circle and overlap, so the light is strongest along its middle line.
    for (double width : {0.2, 0.12, 0.05})
        canvas.circle(middle, size * 0.76)
            .stroke(Paint(colours.light.lighter(0.3).withAlpha(0.16 + 0.1 * frame.strength)), size * width);
    for (int i = 0; i < 8; ++i) {
        // Each spark moves on by an eighth of the circle, to the place where the next one started,
        // so the positions continue when the animation repeats. The step of 0.37 keeps neighbours
        // from twinkling together.
        double angle = (i / 8.0 + frame.progress / 8) * FULL_CIRCLE,
               twinkle = 0.5 + 0.5 * std::sin((frame.progress + i * 0.37) * FULL_CIRCLE);
        drawSparkle(canvas,
                    {middle.x + std::cos(angle) * size * 0.76, middle.y + std::sin(angle) * size * 0.76},
                    size * (0.1 + 0.1 * twinkle), 0.4 + 0.6 * twinkle);
    }
}

// Recipe edge FRAME FRAMES [COLOUR] [border=PIXELS]: light that runs around a card.
void paintEdge(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    Shades colours = shadesOf(arguments.text(2, "yellow"));
    Box box = canvas.box().inset(arguments.number("border", 16));
    for (double width : {14.0, 8.0, 3.0})
        canvas.box(box, 9).stroke(Paint(colours.light.lighter(0.4).withAlpha(0.18 + 0.12 * frame.strength)),
                                  width);
    double perimeter = 2 * (box.width + box.height);
    for (int i = 0; i < 6; ++i) {
        // The six equal sparks are a sixth of the perimeter apart and each advances by a sixth, so
        // the animation repeats without a jump.
        double distance = std::fmod((frame.progress + i) / 6 * perimeter, perimeter);
        // Walks clockwise from the top left corner. Each failed test has already subtracted its
        // side, so the order matters. In a box of 100 by 60, a distance of 180 becomes 80, then
        // 20: the spot is on the bottom edge, 20 left of the right corner.
        Point spot = distance < box.width                   ? Point{box.x + distance, box.y}
                     : (distance -= box.width) < box.height ? Point{box.right(), box.y + distance}
                     : (distance -= box.height) < box.width
                         ? Point{box.right() - distance, box.bottom()}
                         : Point{box.x, box.bottom() - (distance - box.width)};
        drawSparkle(canvas, spot, 13, 0.9);
    }
}

// Recipe burst FRAME FRAMES [COLOUR] [EMOJI]: a burst of light with flying sparks, which then fades. The
// emoji appears in its middle.
void paintBurst(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    Shades colours = shadesOf(arguments.text(2, "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    // The root lets the burst open quickly and then slow down, from about half of `reach` to just
    // over all of it. The factor 0.48 still keeps it inside the canvas.
    double reach = std::min(canvas.width(), canvas.height()) * 0.48,
           currentReach = reach * (0.35 + 0.65 * std::sqrt(frame.progress + 0.05));
    double remaining = 1 - frame.progress * frame.progress;
    auto beam = [&](Colour colour) {
        return Paint::radialGradient(
            middle, currentReach,
            {colour, colour, colour.withAlpha(colour.alpha * 0.5), colour.withAlpha(0)});
    };
    // The clip cuts the rays off at the circle. It must be undone before the sparks, because they
    // may fly beyond it.
    canvas.circle(middle, currentReach).saveAndClip();
    canvas.drawRays(middle, 14, beam(colours.light.withAlpha(0.6 * frame.strength * remaining)),
                    frame.progress * 0.9);
    // These rays turn against the first ones.
    canvas.drawRays(middle, 9, beam({0xffffff, 0.45 * frame.strength}), -frame.progress * 0.6);
    canvas.restore();
    addLight(canvas, middle, currentReach * 0.8, colours.light.withAlpha(0.85 * remaining));
    canvas.circle(middle, currentReach * 0.92)
        .stroke(Paint(colours.light.lighter(0.5).withAlpha(0.7 * remaining)), reach * 0.05 * remaining);
    // The fixed seed gives a spark the same angle and speed in every frame, so it follows a
    // straight path. Another call of `dice` in the loop would change the paths.
    std::minstd_rand dice(17);
    for (int i = 0; i < 26; ++i) {
        double angle = double(dice() % 1000) / 1000 * FULL_CIRCLE,
               speed = 0.35 + double(dice() % 1000) / 1600;
        // Fast sparks stop at `reach`: a speed of 0.9 would give 1.17 at the end, which is cut to
        // 1.
        double distance = reach * std::min(1.0, speed * (0.2 + frame.progress * 1.1));
        drawSparkle(canvas,
                    {middle.x + std::cos(angle) * distance, middle.y + std::sin(angle) * distance * 0.94},
                    reach * 0.075 * (1.2 - frame.progress), remaining);
    }
    if (!arguments.text(3).empty())
        canvas.drawEmoji(arguments.text(3), middle, reach * (0.4 + 0.5 * frame.strength),
                         {0, 1, 1, {0x1a0f08, 0.8 * remaining}, 2});
}

// Recipe wheel FRAME FRAMES: a turning ring of dots, shown while the player waits.
void paintWheel(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double size = canvas.width() * 0.46;
    for (int i = 0; i < 12; ++i) {
        // The quarter turn puts the first dot at the top. `age` tells how long ago the bright head
        // passed a dot, in turns. At progress 0.25 it is 0 for dot 3, 0.08 for dot 2 and 0.92 for
        // dot 4. Adding 2 keeps the value positive, since fmod would keep a minus sign.
        double angle = i / 12.0 * FULL_CIRCLE - FULL_CIRCLE / 4,
               age = std::fmod(frame.progress - i / 12.0 + 2, 1.0);
        Point dot{middle.x + std::cos(angle) * size * 0.78, middle.y + std::sin(angle) * size * 0.78};
        canvas.circle(dot, size * 0.15 * (1.1 - age * 0.6)).fill(Paint(Colour(0xffd470, 1 - age * 0.82)));
    }
    canvas.drawEmoji("two-cards", middle, size * 0.85,
                     {std::sin(frame.progress * FULL_CIRCLE) * 12, 1, 1, {0x1a0f08, 0.8}, 1.2});
}

// Recipe pillar FRAME FRAMES [COLOUR]: a beam of light that rises from the ground.
void paintPillar(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    Shades colours = shadesOf(arguments.text(2, "yellow"));
    double w = canvas.width(), h = canvas.height(), foot = h * 0.88;
    for (double width : {0.42, 0.28, 0.12}) {
        // The beam starts at 0.3 of its full height and reaches all of it at progress 0.35.
        Box beam{w * (0.5 - width), foot - h * 0.85 * std::min(1.0, frame.progress * 2 + 0.3), w * width * 2,
                 0};
        // Follows from the top edge, so the foot stays on the ground while the beam grows.
        beam.height = foot - beam.y;
        canvas.box(beam, w * width * 0.5)
            .fill(down(
                {colours.light.withAlpha(0), colours.light.lighter(0.4).withAlpha(0.42 * frame.strength)}));
    }
    canvas.oval({w * 0.08, foot - h * 0.1, w * 0.84, h * 0.2})
        .stroke(Paint(colours.light.lighter(0.5).withAlpha(frame.strength)), 3 + 4 * frame.strength);
    for (int i = 0; i < 9; ++i) {
        // The sparks start at different heights. Each fades out as `rise` nears 1, which hides its
        // jump back to the ground.
        double rise = std::fmod(frame.progress + i * 0.37, 1.0);
        drawSparkle(canvas, {w * (0.2 + 0.6 * std::fmod(i * 0.618, 1.0)), foot - rise * h * 0.8}, h * 0.05,
                    (1 - rise) * frame.strength);
    }
}

// Recipe smoke FRAME FRAMES: grey clouds that drift apart.
void paintSmoke(Canvas& canvas, const Arguments& arguments) {
    LightFrame frame(arguments);
    double w = canvas.width(), h = canvas.height();
    // Every frame repeats the same three draws per cloud, so each cloud keeps its place and size,
    // and only `progress` moves it.
    std::minstd_rand dice(5);
    for (int i = 0; i < 14; ++i) {
        double x = double(dice() % 1000) / 1000, y = double(dice() % 1000) / 1000,
               size = h * (0.12 + 0.14 * double(dice() % 1000) / 1000);
        // Clouds left of the middle drift left and the others right, faster the further out they
        // are, while all of them rise.
        Point puff{w * (0.15 + 0.7 * x) + (x - 0.5) * w * 0.2 * frame.progress,
                   h * (0.3 + 0.5 * y) - h * 0.16 * frame.progress};
        size *= 0.8 + 0.5 * frame.progress;
        canvas.circle(puff, size)
            .fill(Paint::radialGradient(
                puff, size,
                {{0x6a645c, 0.5 * frame.strength}, {0x3a3632, 0.3 * frame.strength}, {0x3a3632, 0}}));
    }
}

// Recipe glow COLOUR: a large soft light that the game shows behind a picture.
void paintGlow(Canvas& canvas, const Arguments& arguments) {
    // The colour is argument 0 here, because this recipe paints a single picture and takes no
    // frame numbers.
    Shades colours = shadesOf(arguments.text(0, "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double radius = std::min(canvas.width(), canvas.height()) / 2.0;
    canvas.circle(middle, radius)
        .fill(Paint::radialGradient(middle, radius,
                                    {colours.light.lighter(0.5).withAlpha(0.9), colours.light.withAlpha(0.45),
                                     colours.middle.withAlpha(0.15), colours.middle.withAlpha(0)}));
    canvas.drawRays(
        middle, 22,
        Paint::radialGradient(middle, radius, {{0xffffff, 0.22}, {0xffffff, 0.12}, {0xffffff, 0}}));
}

}  // namespace

// The paint functions are local to this file, so a new effect can be reached by name only after it
// is entered here.
void addEffects(Recipes& recipes) {
    recipes.insert({{"ring", paintRing},
                    {"edge", paintEdge},
                    {"burst", paintBurst},
                    {"wheel", paintWheel},
                    {"glow", paintGlow},
                    {"smoke", paintSmoke},
                    {"pillar", paintPillar}});
}

}  // namespace painter
