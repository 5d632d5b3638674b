// Figures that stand, walk and strike: the same picture, moved a little from frame to frame.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

// How the body is held at one moment, as shares of its size. It leans about its feet.
struct Moment {
    double forward = 0, up = 0, lean = 0, tall = 1;
    double weapon = 0;  // how far the weapon has swung
    double slash = 0;   // how bright its trail is
};

Moment moment(const std::string& pose, double share) {
    double wave = std::sin(share * TURN);
    if (pose == "stand")
        return {0, 0, 0, 1 - 0.035 * (1 - std::cos(share * TURN)) / 2, 4 * wave, 0};
    if (pose == "move")
        return {0, std::abs(wave) * 0.09, wave * 7, 1, wave * 10, 0};
    if (pose == "attack") {
        // Back, then forward at once, and home again.
        if (share < 0.3)
            return {-0.09, 0, -13, 0.96, -50, 0};
        if (share < 0.75)
            return {0.16, 0.03, 16, 1.03, 55, 1 - (share - 0.3) * 1.6};
        return {0.05, 0, 4, 1, 15, 0};
    }
    throw std::runtime_error("no such pose: " + pose);
}

// The trail of a blow: a crescent, brightest at its end.
void drawSlash(Canvas& canvas, Point middle, double size, double brightness) {
    cairo_t* pen = canvas.pen();
    for (double grown : {0.05, 0.0}) {
        cairo_new_path(pen);
        cairo_arc(pen, middle.x + size * 0.02, middle.y, size * (0.66 + grown), -1.15, 1.0);
        cairo_arc_negative(pen, middle.x - size * 0.14, middle.y - size * 0.02, size * (0.7 - grown), 0.86,
                           -1.0);
        cairo_close_path(pen);
        Colour light{grown > 0 ? 0xffd98au : 0xffffffu, brightness * (grown > 0 ? 0.6 : 0.95)};
        canvas.fill(Paint::down({0, middle.y - size * 0.65, 1, size * 1.2},
                                {light.faded(0), light.faded(light.alpha * 0.5), light}));
    }
    cairo_new_path(pen);
}

// actor EMOJI stand|move|attack N COUNT [weapon=EMOJI] [ground=SHARE]
// Figures of the font look to the left; on the field they look to the right until they are turned.
void paintActor(Canvas& canvas, const Arguments& arguments) {
    double count = arguments.number(3, 1), share = (arguments.number(2, 1) - 1) / count;
    Moment now = moment(arguments.text(1, "stand"), share);
    double w = canvas.width(), h = canvas.height(), size = std::min(w, h) * arguments.number("size", 0.74);
    Point feet{w / 2 + now.forward * size, h * arguments.number("ground", 0.82) - now.up * size};

    canvas.save();
    cairo_translate(canvas.pen(), feet.x, feet.y);
    double lean = now.lean / 360 * TURN;
    Point middle{std::sin(lean) * size * 0.5, -std::cos(lean) * size * 0.5 * now.tall};
    Pose pose{now.lean, -1, now.tall, {0x1a0f08, 0.85}, std::max(1.2, size * 0.014)};
    canvas.figure(arguments.text(std::size_t(0)), middle, size, pose);
    if (arguments.has("weapon")) {
        double swing = (now.weapon - 10) / 360 * TURN;
        Point hand{middle.x + size * (0.34 + 0.1 * std::sin(swing)),
                   middle.y + size * (0.2 - 0.12 * std::cos(swing))};
        canvas.figure(arguments.text("weapon"), hand, size * 0.52,
                      {now.weapon, 1, 1, {0x1a0f08, 0.85}, std::max(1.0, size * 0.01)});
    }
    if (now.slash > 0)
        drawSlash(canvas, middle, size, now.slash);
    canvas.restore();
}

// bolt N COUNT EMOJI COLOUR: what flies from one fighter to the other, its tail behind it.
void paintBolt(Canvas& canvas, const Arguments& arguments) {
    double share = (arguments.number(std::size_t(0)) - 1) / arguments.number(1, 1);
    Gem colours = gem(arguments.text(3, "yellow"));
    double w = canvas.width(), h = canvas.height();
    Point head{w * 0.74, h / 2};
    for (int i = 0; i < 3; ++i) {
        double sway = std::sin((share + i / 3.0) * TURN) * h * 0.12, thick = h * (0.34 - i * 0.09);
        canvas
            .polygon({{w * (0.04 + 0.1 * i), h / 2 + sway}, {head.x, h / 2 - thick}, {head.x, h / 2 + thick}})
            .fill(Paint::across({0, 0, head.x, h},
                                {colours.light.faded(0), colours.light.faded(0.25 + 0.15 * i)}));
    }
    canvas.circle(head, h * 0.46)
        .fill(
            Paint::outward(head, h * 0.46, {colours.light.lighter(0.5).faded(0.9), colours.light.faded(0)}));
    canvas.figure(arguments.text(2), head, h * 0.62,
                  {arguments.number("angle") + arguments.number("spin") * share, 1, 1, {0x1a0f08, 0.7}, 1.2});
}

}  // namespace

void addActors(Recipes& recipes) {
    recipes.insert({{"actor", paintActor}, {"bolt", paintBolt}});
}

}  // namespace painter
