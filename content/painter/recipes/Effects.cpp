#include <cmath>
#include <numbers>
#include <random>

#include "../Recipes.h"
#include "Look.h"

// Light in motion. Each recipe paints one frame: its number, and how many there are.
namespace painter {

namespace {

constexpr double TURN = 2 * std::numbers::pi;

struct Frame {
    double share;  // 0 for the first frame, just below 1 for the last
    double swell;  // rises from 0 to 1 and falls again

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

// ring N COUNT [COLOUR]: a ring of light with sparks that run around, for what waits to be tapped.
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

// edge N COUNT [COLOUR]: light that runs around a card.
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

// burst N COUNT [COLOUR] [EMOJI]: light breaks out of the middle, sparks fly, and all fades.
void paintBurst(Canvas& canvas, const Arguments& arguments) {
    Frame frame(arguments);
    Gem colours = gem(arguments.text(2, "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double reach = std::min(canvas.width(), canvas.height()) * 0.48,
           grown = reach * (0.35 + 0.65 * std::sqrt(frame.share + 0.05));
    double fading = 1 - frame.share * frame.share;
    canvas.circle(middle, grown).saveInside();
    canvas.rays(middle, 14, colours.light.faded(0.45 * frame.swell * fading), frame.share * 0.9);
    canvas.rays(middle, 9, Colour(0xffffff, 0.3 * frame.swell), -frame.share * 0.6);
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

// wheel N COUNT: what turns while the player waits.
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

// glow COLOUR: one great soft light behind a picture.
void paintGlow(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(std::size_t(0), "yellow"));
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double radius = std::min(canvas.width(), canvas.height()) / 2.0;
    canvas.circle(middle, radius)
        .fill(Paint::outward(middle, radius,
                             {colours.light.lighter(0.5).faded(0.9), colours.light.faded(0.45),
                              colours.body.faded(0.15), colours.body.faded(0)}));
    canvas.circle(middle, radius * 0.85).saveInside();
    canvas.rays(middle, 22, {0xffffff, 0.1});
    canvas.restore();
}

}  // namespace

void addEffects(Recipes& recipes) {
    recipes.insert({{"ring", paintRing},
                    {"edge", paintEdge},
                    {"burst", paintBurst},
                    {"wheel", paintWheel},
                    {"glow", paintGlow}});
}

}  // namespace painter
