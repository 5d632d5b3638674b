// Effects of light. Most recipes paint one frame of an animation; their arguments begin with the number of
// the frame and the number of all frames.
#include <cmath>
#include <random>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

struct Frame {
    double share;  // 0 in the first frame, just below 1 in the last one.
    double swell;  // Rises from 0 to 1 until the middle of the animation, and then falls again.

    explicit Frame(const Arguments& arguments)
        : share((arguments.number(std::size_t(0)) - 1) / arguments.number(1)),
          swell(std::sin((share + 0.5 / arguments.number(1)) * TURN / 2)) {}
};

void addLight(Canvas& canvas, Point middle, double radius, Colour colour) {
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ADD);
    canvas.circle(middle, radius)
        .fill(Paint::outward(
            middle, radius,
            {colour.lighter(0.5), colour, colour.faded(colour.alpha * 0.35), colour.faded(0)}));
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
}

void drawSparkle(Canvas& canvas, Point middle, double size, double alpha, Colour colour = 0xfff3b0) {
    addLight(canvas, middle, size, colour.faded(alpha * 0.5));
    canvas.star(middle, size, size * 0.13, 4).fill({{0xffffff, alpha}});
}

// Recipe ring FRAME FRAMES [COLOUR]: a ring of light with moving sparks, around a button that the player
// should tap.
void paintRing(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Gem colours = gem(arguments.text(2, "yellow"));
    double size = canvas.width() * 0.5;
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    for (double width : {0.2, 0.12, 0.05})
        canvas.circle(middle, size * 0.76)
            .line(Paint(colours.light.lighter(0.3).faded(0.16 + 0.1 * frame.swell)), size * width);
    for (int i = 0; i < 8; ++i) {
        double angle = (i / 8.0 + frame.share / 8) * TURN,
               twinkle = 0.5 + 0.5 * std::sin((frame.share + i * 0.37) * TURN);
        drawSparkle(canvas,
                    {middle.x + std::cos(angle) * size * 0.76, middle.y + std::sin(angle) * size * 0.76},
                    size * (0.1 + 0.1 * twinkle), 0.4 + 0.6 * twinkle);
    }
}

// Recipe edge FRAME FRAMES [COLOUR] [border=PIXELS]: light that runs around a card.
void paintEdge(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Gem colours = gem(arguments.text(2, "yellow"));
    Box box = canvas.box().inset(arguments.number("border", 16));
    for (double width : {14.0, 8.0, 3.0})
        canvas.box(box, 9).line(Paint(colours.light.lighter(0.4).faded(0.18 + 0.12 * frame.swell)), width);
    double around = 2 * (box.width + box.height);
    for (int i = 0; i < 6; ++i) {
        double way = std::fmod((frame.share + i) / 6 * around, around);
        Point spot = way < box.width                   ? Point{box.x + way, box.y}
                     : (way -= box.width) < box.height ? Point{box.right(), box.y + way}
                     : (way -= box.height) < box.width ? Point{box.right() - way, box.bottom()}
                                                       : Point{box.x, box.bottom() - (way - box.width)};
        drawSparkle(canvas, spot, 13, 0.9);
    }
}

// Recipe burst FRAME FRAMES [COLOUR] [EMOJI]: a burst of light with flying sparks, which then fades.
void paintBurst(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Gem colours = gem(arguments.text(2, "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double reach = std::min(canvas.width(), canvas.height()) * 0.48,
           grown = reach * (0.35 + 0.65 * std::sqrt(frame.share + 0.05));
    double fading = 1 - frame.share * frame.share;
    auto beam = [&](Colour colour) {
        return Paint::outward(middle, grown,
                              {colour, colour, colour.faded(colour.alpha * 0.5), colour.faded(0)});
    };
    canvas.circle(middle, grown).saveInside();
    canvas.rays(middle, 14, beam(colours.light.faded(0.6 * frame.swell * fading)), frame.share * 0.9);
    canvas.rays(middle, 9, beam({0xffffff, 0.45 * frame.swell}), -frame.share * 0.6);
    canvas.restore();
    addLight(canvas, middle, grown * 0.8, colours.light.faded(0.85 * fading));
    canvas.circle(middle, grown * 0.92)
        .line(Paint(colours.light.lighter(0.5).faded(0.7 * fading)), reach * 0.05 * fading);
    std::minstd_rand dice(17);
    for (int i = 0; i < 26; ++i) {
        double angle = double(dice() % 1000) / 1000 * TURN, speed = 0.35 + double(dice() % 1000) / 1600;
        double way = reach * std::min(1.0, speed * (0.2 + frame.share * 1.1));
        drawSparkle(canvas, {middle.x + std::cos(angle) * way, middle.y + std::sin(angle) * way * 0.94},
                    reach * 0.075 * (1.2 - frame.share), fading);
    }
    if (!arguments.text(3).empty())
        canvas.figure(arguments.text(3), middle, reach * (0.4 + 0.5 * frame.swell),
                      {0, 1, 1, {0x1a0f08, 0.8 * fading}, 2});
}

// Recipe wheel FRAME FRAMES: a turning ring of dots, shown while the player waits.
void paintWheel(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double size = canvas.width() * 0.46;
    for (int i = 0; i < 12; ++i) {
        double angle = i / 12.0 * TURN - TURN / 4, age = std::fmod(frame.share - i / 12.0 + 2, 1.0);
        Point dot{middle.x + std::cos(angle) * size * 0.78, middle.y + std::sin(angle) * size * 0.78};
        canvas.circle(dot, size * 0.15 * (1.1 - age * 0.6)).fill(Paint(Colour(0xffd470, 1 - age * 0.82)));
    }
    canvas.figure("🃏", middle, size * 0.85, {std::sin(frame.share * TURN) * 12, 1, 1, {0x1a0f08, 0.8}, 1.2});
}

// Recipe pillar FRAME FRAMES [COLOUR]: a beam of light that rises from the ground.
void paintPillar(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Gem colours = gem(arguments.text(2, "yellow"));
    double w = canvas.width(), h = canvas.height(), foot = h * 0.88;
    for (double wide : {0.42, 0.28, 0.12}) {
        Box beam{w * (0.5 - wide), foot - h * 0.85 * std::min(1.0, frame.share * 2 + 0.3), w * wide * 2, 0};
        beam.height = foot - beam.y;
        canvas.box(beam, w * wide * 0.5)
            .fill(Paint::down(
                beam, {colours.light.faded(0), colours.light.lighter(0.4).faded(0.42 * frame.swell)}));
    }
    canvas.oval({w * 0.08, foot - h * 0.1, w * 0.84, h * 0.2})
        .line(Paint(colours.light.lighter(0.5).faded(frame.swell)), 3 + 4 * frame.swell);
    for (int i = 0; i < 9; ++i) {
        double rise = std::fmod(frame.share + i * 0.37, 1.0);
        drawSparkle(canvas, {w * (0.2 + 0.6 * std::fmod(i * 0.618, 1.0)), foot - rise * h * 0.8}, h * 0.05,
                    (1 - rise) * frame.swell);
    }
}

// Recipe aura COLOUR: a ring of light on the ground, below an important figure.
void paintAura(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(std::size_t(0), "yellow"));
    Box box = canvas.box().inset(canvas.height() * 0.12);
    for (double width : {0.3, 0.16, 0.06})
        canvas.oval(box).line(Paint(colours.light.lighter(0.3).faded(0.4)), canvas.height() * width);
}

// Recipe smoke FRAME FRAMES: grey clouds that drift apart.
void paintSmoke(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    double w = canvas.width(), h = canvas.height();
    std::minstd_rand dice(5);
    for (int i = 0; i < 14; ++i) {
        double x = double(dice() % 1000) / 1000, y = double(dice() % 1000) / 1000,
               size = h * (0.12 + 0.14 * double(dice() % 1000) / 1000);
        Point puff{w * (0.15 + 0.7 * x) + (x - 0.5) * w * 0.2 * frame.share,
                   h * (0.3 + 0.5 * y) - h * 0.16 * frame.share};
        size *= 0.8 + 0.5 * frame.share;
        canvas.circle(puff, size)
            .fill(Paint::outward(
                puff, size, {{0x6a645c, 0.5 * frame.swell}, {0x3a3632, 0.3 * frame.swell}, {0x3a3632, 0}}));
    }
}

// Recipe glow COLOUR: a large soft light that the game shows behind a picture.
void paintGlow(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(std::size_t(0), "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double radius = std::min(canvas.width(), canvas.height()) / 2.0;
    canvas.circle(middle, radius)
        .fill(Paint::outward(middle, radius,
                             {colours.light.lighter(0.5).faded(0.9), colours.light.faded(0.45),
                              colours.body.faded(0.15), colours.body.faded(0)}));
    canvas.rays(middle, 22,
                Paint::outward(middle, radius, {{0xffffff, 0.22}, {0xffffff, 0.12}, {0xffffff, 0}}));
}

}  // namespace

void addEffects(Recipes& recipes) {
    recipes.insert({{"ring", paintRing},
                    {"edge", paintEdge},
                    {"burst", paintBurst},
                    {"wheel", paintWheel},
                    {"glow", paintGlow},
                    {"smoke", paintSmoke},
                    {"pillar", paintPillar},
                    {"aura", paintAura}});
}

}  // namespace painter
