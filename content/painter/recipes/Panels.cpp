// Backgrounds, frames, bars and lines for windows and lists.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Draws rows of clouds that are carved into the wood. `strength` is the alpha value of their bright edges.
void drawCarvedClouds(Canvas& canvas, const Box& box, double strength) {
    constexpr double STEP_X = 240, STEP_Y = 92;
    const char* cloud =
        "M 0 -40 C 26 -40 40 -22 32 -4 C 56 -14 76 8 60 24 C 46 36 28 24 36 12 C 42 4 52 10 47 17 "
        "M 32 -4 C 26 8 8 4 10 -8 C 12 -17 23 -15 21 -7 M 34 29 C 24 38 10 30 0 38 "
        "M 66 16 C 84 12 92 30 112 26 C 124 23 126 12 118 9 M 50 34 C 72 28 84 44 108 40";
    for (int row = 0; row * STEP_Y < box.height + STEP_Y; ++row)
        for (int i = 0; i * STEP_X < box.width + STEP_X; ++i)
            for (const auto& [down, colour] :
                 {std::pair{0.0, Colour(0x000000, 3 * strength)}, {1.6, Colour(0xffd890, strength)}})
                drawAt(canvas, {box.x + (i + row % 2 * 0.5) * STEP_X, box.y + (row + 0.4) * STEP_Y + down},
                       {0.92},
                       [&, &colour = colour] { setMirroredShape(canvas, cloud).stroke(colour, 2.6); });
}

// Recipe panel, with any of these arguments: the background of a window or of a part of it.
//
//     fill=COLOURS                   the colours from top to bottom
//     rim=gold|bronze|steel|none     the metal of the edge
//     width=PIXELS radius=PIXELS     the width of this edge, and how round its corners are
//     grain=ALPHA clouds=ALPHA       the lines of wood, and clouds that are carved into it
//     shade=ALPHA inner=COLOUR       a shadow or a light along the inside of the edge
//     depth=PIXELS                   the width of this shadow or light
//     line=COLOUR distance=PIXELS    a thin line at this distance from the edge
void paintPanel(Canvas& canvas, const Arguments& arguments) {
    Box bounds = canvas.box();
    double radius = arguments.number("radius", 8), width = arguments.number("width", 2);
    std::string rim = arguments.text("rim", "bronze");
    double border = rim == "none" ? 0 : 1;
    Box plate = bounds.inset(border);

    std::vector<Colour> fill = arguments.colours("fill", WALNUT);
    canvas.box(plate, radius).fill(down(fill));
    if (arguments.has("grain")) {
        canvas.box(plate, radius).saveAndClip();
        drawWoodGrain(canvas, plate, arguments.number("grain"));
        if (arguments.has("clouds"))
            drawCarvedClouds(canvas, plate, arguments.number("clouds"));
        canvas.restore();
    }
    if (double shade = arguments.number("shade", 0.5); shade > 0)
        canvas.box(plate.inset(width), radius - width)
            .drawInnerShadow({0x000000, shade}, arguments.number("depth", 6), 0, 1);
    if (arguments.has("inner"))
        canvas.box(plate.inset(width), radius - width)
            .drawInnerShadow(arguments.colour("inner", 0xffffff), arguments.number("depth", 10));
    if (rim != "none")
        drawRim(canvas, plate, radius, width, metalColours(rim));
    if (arguments.has("line")) {
        double distance = arguments.number("distance", 4);
        canvas.box(plate.inset(width + distance), radius - width - distance / 2)
            .stroke(arguments.colour("line", 0), 1);
    }
}

// Sets the shape of the metal plate for the upper left corner of a frame. It has two arms of length `size`,
// which are `tip` wide at their ends. `margin` makes the whole plate larger.
void setCornerShape(Canvas& canvas, double size, double tip, double margin) {
    cairo_t* pen = canvas.pen();
    double round = size * 0.34, end = size + margin, width = tip + margin;
    cairo_new_path(pen);
    cairo_move_to(pen, round, -margin);
    cairo_line_to(pen, end - width / 2, -margin);
    cairo_curve_to(pen, end + width / 4, -margin, end + width / 4, width, end - width / 2, width);
    cairo_curve_to(pen, size * 0.62, width * 1.1, size * 0.5, size * 0.32, size * 0.43, size * 0.43);
    cairo_curve_to(pen, size * 0.32, size * 0.5, width * 1.1, size * 0.62, width, end - width / 2);
    cairo_curve_to(pen, width, end + width / 4, -margin, end + width / 4, -margin, end - width / 2);
    cairo_line_to(pen, -margin, round);
    cairo_curve_to(pen, -margin, round * 0.4, round * 0.4, -margin, round, -margin);
    cairo_close_path(pen);
}

// Draws a gold plate with a ruby on each corner of a large frame. `width` is the width of the plates at their
// ends.
void drawCorners(Canvas& canvas, const Box& box, double size, double width) {
    for (int corner = 0; corner < 4; ++corner) {
        bool isRight = corner % 2, isBottom = corner / 2;
        canvas.save();
        cairo_translate(canvas.pen(), isRight ? box.right() : box.x, isBottom ? box.bottom() : box.y);
        cairo_scale(canvas.pen(), isRight ? -1 : 1, isBottom ? -1 : 1);
        setCornerShape(canvas, size, width, 1);
        canvas.fill({{0x1a0d05, 0.95}});
        setCornerShape(canvas, size, width, 0);
        canvas.fill(Paint::radialGradient({0, 0}, size * 1.1, {0xfff0bd, 0xe0ad4a, 0x9a6a26, 0xd9a441}));
        canvas.stroke({{0xffffff, 0.3}}, 0.8);
        Point ruby{size * 0.25, size * 0.25};
        canvas.circle(ruby, size * 0.14).fill(0x3a1607);
        canvas.circle(ruby, size * 0.11)
            .fill(Paint::radialGradient({ruby.x - size * 0.03, ruby.y - size * 0.03}, size * 0.14,
                                        {0xffc2ad, 0xd0402c, 0x7a1410}));
        canvas.restore();
    }
}

// Recipe frame [radius=PIXELS] [width=PIXELS] [corner=PIXELS]: the frame of a window or pop-up, without a
// background. `corner` adds gold plates of this size to the corners.
void paintFrame(Canvas& canvas, const Arguments& arguments) {
    Box bounds = canvas.box().inset(1);
    double radius = arguments.number("radius", 14), width = arguments.number("width", 6);
    drawRim(canvas, bounds, radius, width, GOLD);
    canvas.box(bounds.inset(width + 2.5), radius - width).stroke({{0xd9a441, 0.35}}, 1);
    if (arguments.has("corner"))
        drawCorners(canvas, bounds, arguments.number("corner"), width + 2);
}

// Recipe room: the background of a window that fills the screen, a wall with a large board in front of it.
void paintRoom(Canvas& canvas, const Arguments&) {
    Box wall = canvas.box();
    canvas.box(wall).fill(down({0x27324e, 0x40304e, 0x1a1423}));
    canvas.drawRays({wall.middleX(), wall.middleY()}, 28, Colour(0xffffff, 0.03));
    canvas.box(wall).drawInnerShadow({0x000000, 0.7}, 90);
    Box board{88, 64, wall.width - 176, wall.height - 128};
    canvas.box(board, 18).drawShadow({0x000000, 0.8}, 26, 0, 6);
    canvas.box(board, 18).fill(down(WALNUT));
    canvas.saveAndClip();
    drawWoodGrain(canvas, board, 0.1);
    canvas.restore();
    canvas.box(board, 18).drawInnerShadow({0x000000, 0.7}, 44);
    drawRim(canvas, board, 18, 7, GOLD);
    drawCorners(canvas, board, 44, 9);
}

// Recipe slot [locked]: the background of an empty slot for a card or an item.
void paintSlot(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 11).fill(down({0x1a110a, 0x33241a}));
    canvas.box(box, 11).drawInnerShadow({0x000000, 0.8}, 9, 0, 3);
    drawRim(canvas, box, 11, 3, arguments.text(0) == "locked" ? STEEL : GOLD);
    if (arguments.text(0) == "locked")
        canvas.drawEmoji("🔒", {box.middleX(), box.middleY()}, box.width * 0.45,
                         {0, 1, 1, {0x000000, 0.8}, 1.5});
}

// Recipe groove: the background of a progress bar.
void paintGroove(Canvas& canvas, const Arguments&) {
    Box bounds = canvas.box().inset(0.5);
    double radius = bounds.height / 2;
    canvas.box(bounds, radius).fill(down({0x120b06, 0x3a2a1c}));
    canvas.box(bounds, radius).drawInnerShadow({0x000000, 0.8}, 4, 0, 2);
    canvas.box(bounds.inset(0.6), radius).stroke(Paint::verticalGradient(bounds, BRONZE), 1.2);
}

// Recipe rail LENGTH HEIGHT: a gold frame around a progress bar of this size.
void paintRail(Canvas& canvas, const Arguments& arguments) {
    double length = arguments.number(0), height = arguments.number(1);
    Box window{(canvas.width() - length) / 2, (canvas.height() - height) / 2, length, height};
    drawRim(canvas, window.inset(-3.5), height / 2 + 3.5, 4.5, GOLD);
    for (double x : {window.x - 6, window.right() + 6}) {
        canvas.star({x, window.middleY()}, height * 0.62, height * 0.4, 4)
            .fill(Paint::verticalGradient(canvas.box(), GOLD));
        canvas.stroke({{0x120a05, 0.9}}, 1.5);
        canvas.circle({x, window.middleY()}, height * 0.2)
            .fill(Paint::radialGradient({x, window.middleY()}, height * 0.2, {0xffb199, 0xd0402c}));
    }
}

// Recipe fill COLOUR [written] [border=PIXELS]: the filled part of a progress bar. With "written" it is
// darker, because the game writes numbers on it.
void paintFill(Canvas& canvas, const Arguments& arguments) {
    const Shades colour = shadesOf(arguments.text(0, "yellow"));
    const bool hasText = arguments.text(1) == "written";
    Box bounds = canvas.box().inset(arguments.number("border", 2));
    double radius = bounds.height / 2;
    const Colour top = hasText ? colour.middle : colour.light,
                 middle = hasText ? colour.middle.darker(0.3) : colour.middle;
    canvas.box(bounds, radius).fill(down({top, middle, colour.dark}));
    if (hasText) {
        canvas.box(bounds.inset(0.8), radius)
            .stroke(Paint::verticalGradient(bounds, {colour.light, colour.middle}), 1.6);
        return;
    }
    canvas
        .box({bounds.x + radius * 0.6, bounds.y + bounds.height * 0.14, bounds.width - radius * 1.2,
              bounds.height * 0.26},
             bounds.height * 0.13)
        .fill({{0xffffff, 0.4}});
}

// Recipe weave: a pattern for backgrounds. The game can repeat it in both directions without visible edges.
void paintWeave(Canvas& canvas, const Arguments&) {
    const double w = canvas.width(), h = canvas.height();
    canvas.box(canvas.box()).fill(Colour(0x33231a));
    canvas.polygon({{0, h / 2}, {w / 2, 0}, {w, h / 2}, {w / 2, h}}).fill(Colour(0x3a281b));
    canvas.stroke({{0xd9a441, 0.13}}, 1.5);
    for (Point middle : {Point{w / 2, h / 2}, {0, 0}, {w, 0}, {0, h}, {w, h}})
        canvas
            .polygon({{middle.x, middle.y - h * 0.14},
                      {middle.x + w * 0.09, middle.y},
                      {middle.x, middle.y + h * 0.14},
                      {middle.x - w * 0.09, middle.y}})
            .fill({{0xd9a441, 0.13}});
}

// Recipe divider: a vertical gold bar with a shadow on both sides. It looks the same along its length, so the
// game can stretch it.
void paintDivider(Canvas& canvas, const Arguments&) {
    Colour transparent{0x000000, 0}, dark{0x120a05, 0.9};
    canvas.box(canvas.box())
        .fill(across({transparent, dark.withAlpha(0.5), dark, 0x8a5a1e, 0xfbe6a2, 0xb9822f, dark,
                      dark.withAlpha(0.5), transparent}));
}

// Recipe shine [light=COLOUR]: a horizontal line of light that fades away at both ends.
void paintShine(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box();
    Colour light = arguments.colour("light", 0xf0c98a);
    canvas.oval(box).fill(across({light.withAlpha(0), light, light.lighter(0.6), light, light.withAlpha(0)}));
}

// Recipe ribbon COLOUR [TEXT]: a ribbon for a title. The game can also write the title itself.
void paintRibbon(Canvas& canvas, const Arguments& arguments) {
    Shades colours = shadesOf(arguments.text(0, "red"));
    double w = canvas.width(), h = canvas.height(), tail = h * 0.5;
    for (bool isRight : {false, true}) {
        auto at = [&](double x, double y) { return Point{isRight ? w - x : x, y}; };
        canvas
            .polygon({at(1, h * 0.24), at(tail * 1.5, h * 0.24), at(tail * 1.5, h - 1), at(1, h - 1),
                      at(tail * 0.45, h * 0.62)})
            .fill(Paint::verticalGradient(canvas.box(),
                                          {colours.middle.darker(0.2), colours.dark.darker(0.3)}));
        canvas.stroke(0x1a0a05, 1.5);
    }
    Box middle{tail * 0.9, 1, w - tail * 1.8, h * 0.8};
    canvas.box(middle, 4).fill(down({colours.light, colours.middle, colours.dark}));
    canvas.stroke(0x1a0a05, 2);
    canvas.box(middle.inset(3.5), 3).stroke(Paint::verticalGradient(middle, GOLD), 1.5);
    if (!arguments.text(1).empty())
        canvas.drawText(arguments.text(1), {middle.middleX(), middle.middleY()},
                        {middle.height * 0.56,
                         Paint::verticalGradient(middle, {0xffffff, 0xffe9a8, 0xffc65a}),
                         {0x1f0d04, 1},
                         2});
}

// Recipe pennant COLOUR: a flag at the left edge of a panel. It is dark enough for white letters.
void paintPennant(Canvas& canvas, const Arguments& arguments) {
    Shades colours = shadesOf(arguments.text(0, "red"));
    colours.light = colours.middle.lighter(0.12), colours.middle = colours.middle.darker(0.16);
    double w = canvas.width(), h = canvas.height();
    canvas.polygon({{1, 1}, {w - 1, 1}, {w - h * 0.5, h * 0.45}, {w - 1, h * 0.9}, {1, h * 0.9}})
        .fill(Paint::verticalGradient(canvas.box(), {colours.light, colours.middle, colours.dark}));
    canvas.stroke(0x1a0a05, 2);
    canvas
        .polygon({{4, 4.5},
                  {w - 7, 4.5},
                  {w - h * 0.5 - 4.5, h * 0.45},
                  {w - 7, h * 0.9 - 3.5},
                  {4, h * 0.9 - 3.5}})
        .stroke(Paint::verticalGradient(canvas.box(), GOLD), 1.5);
}

// Recipe tip: the point at the lower edge of a speech bubble.
void paintTip(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    canvas.polygon({{2, 0}, {w - 2, 0}, {w * 0.3, h - 2}}).fill(0xf0ddb0);
    cairo_new_path(canvas.pen());
    cairo_move_to(canvas.pen(), 2, 4);
    cairo_line_to(canvas.pen(), w * 0.3, h - 2);
    cairo_line_to(canvas.pen(), w - 2, 4);
    canvas.stroke(0x7c5327, 2);
}

// Recipe strike: the red line through an old price.
void paintStrike(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    canvas.polygon({{2, h * 0.8}, {w - 2, h * 0.08}, {w - 2, h * 0.24}, {2, h * 0.96}}).fill(0xe8332e);
    canvas.stroke(0x4a0808, 1);
}

}  // namespace

void addPanels(Recipes& recipes) {
    recipes.insert({{"panel", paintPanel},
                    {"frame", paintFrame},
                    {"room", paintRoom},
                    {"slot", paintSlot},
                    {"groove", paintGroove},
                    {"rail", paintRail},
                    {"fill", paintFill},
                    {"weave", paintWeave},
                    {"divider", paintDivider},
                    {"shine", paintShine},
                    {"ribbon", paintRibbon},
                    {"pennant", paintPennant},
                    {"tip", paintTip},
                    {"strike", paintStrike}});
}

}  // namespace painter
