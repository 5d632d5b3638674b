// Buttons, tabs, check boxes and badges.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Recipe button COLOUR up|down|disabled [radius=PIXELS]: the background of a button.
void paintButton(Canvas& canvas, const Arguments& arguments) {
    std::string state = arguments.text(1, "up");
    bool isDisabled = state == "disabled", isPressed = state == "down";
    double radius = arguments.number("radius", 10);
    Box whole = canvas.box().inset(1);
    Box plate{whole.x, whole.y, whole.width, whole.height - 2};

    canvas.box(plate.moved(0, 2), radius).fill({{0x0c0603, 0.85}});
    canvas.box(plate, radius).fill(down(isDisabled ? STEEL : GOLD));
    canvas.box(plate.inset(0.5), radius).stroke({{0x2a1707, 0.8}}, 1);
    Box body = plate.inset(3.5);
    canvas.box(body.inset(-1), radius - 2.5).fill({{0x1a0d05, 0.9}});
    // The colours are dark enough for white letters. The rows of the upper half all have the same colour, because
    // the theme stretches and shortens the button there.
    const std::string name = isDisabled ? "grey" : arguments.text(0, "blue");
    const Shades colour = name == "yellow" ? Shades{0xe09a3c, 0x9c5610, 0x5e2c06} : shadesOf(name);
    const Colour face = isPressed ? colour.dark.lighter(0.06) : colour.middle.darker(0.16);
    std::vector<Colour> rows{colour.light,
                             face,
                             face,
                             face,
                             face,
                             face,
                             colour.middle.darker(0.36),
                             colour.dark,
                             colour.dark.lighter(0.08)};
    if (isPressed)
        rows = {face, face, face, face, face, colour.middle.darker(0.3), colour.middle.darker(0.2)};
    canvas.box(body, radius - 3.5).fill(down(rows));
    if (isPressed)
        canvas.drawInnerShadow({0x000000, 0.55}, 5, 0, 3);
    else
        canvas.box(body.inset(0.8), radius - 4.3).stroke(down({{0xffffff, 0.55}, {0xffffff, 0.05}}), 1.2);
}

// Recipe tab [selected]: the background of a tab.
void paintTab(Canvas& canvas, const Arguments& arguments) {
    bool isSelected = arguments.text(0) == "selected";
    Box whole = canvas.box();
    Box plate{1, isSelected ? 1.0 : 5.0, whole.width - 2, whole.height + 14};
    canvas.box(plate, 12).fill(
        Paint::verticalGradient(whole, isSelected ? std::vector<Colour>{0xd9963a, 0x8a4f17, 0x4a2a10}
                                                  : std::vector<Colour>{0x5d4630, 0x3a2a1c, 0x241910}));
    canvas.box(plate.inset(2.5), 10).stroke({{0xffffff, isSelected ? 0.3 : 0.08}}, 1);
    canvas.box(plate.inset(1), 11).stroke(Paint::verticalGradient(whole, isSelected ? GOLD : BRONZE), 2.5);
    if (isSelected)
        canvas.box({whole.x, whole.height - 3, whole.width, 3}).fill({{0xfbe6a2, 0.8}});
}

// Recipe close up|down|disabled: the round red button that closes a window.
void paintClose(Canvas& canvas, const Arguments& arguments) {
    std::string state = arguments.text(0, "up");
    Box whole = canvas.box();
    double size = std::min(whole.width, whole.height) - 4;
    Point middle{whole.middleX(), whole.middleY()};
    canvas.circle({middle.x, middle.y + 1.5}, size / 2).fill({{0x0c0603, 0.7}});
    Box round{middle.x - size / 2, middle.y - size / 2, size, size};
    canvas.circle(middle, size / 2).fill(Paint::verticalGradient(round, state == "disabled" ? STEEL : GOLD));
    canvas.circle(middle, size / 2 - 0.5).stroke({{0x2a1707, 0.8}}, 1);
    Box body = round.inset(size * 0.09);
    drawShinyPlate(canvas, body, body.width / 2, shadesOf(state == "disabled" ? "grey" : "red"),
                   state == "down");
    double arm = size * 0.19;
    for (double width : {size * 0.19, size * 0.12}) {
        bool isEdge = width > size * 0.15;
        cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
        cairo_new_path(canvas.pen());
        for (int sign : {-1, 1}) {
            cairo_move_to(canvas.pen(), middle.x - arm, middle.y - arm * sign);
            cairo_line_to(canvas.pen(), middle.x + arm, middle.y + arm * sign);
        }
        canvas.stroke(isEdge ? Paint({0x3a0a06, 0.8}) : Paint(0xfff3d6), width);
    }
}

// Recipe sign COLOUR +|- up|down: a button that makes a number larger or smaller.
void paintSign(Canvas& canvas, const Arguments& arguments) {
    bool isPressed = arguments.text(2) == "down";
    Box whole = canvas.box().inset(1);
    canvas.box(whole.moved(0, 1), 9).fill({{0x0c0603, 0.7}});
    canvas.box(whole.inset(0.5), 9).fill(Paint::verticalGradient(whole, GOLD));
    Box body = whole.inset(3.5);
    drawShinyPlate(canvas, body, 6.5, shadesOf(arguments.text(0, "green")), isPressed);
    double arm = whole.width * 0.24, thickness = whole.width * 0.15;
    Point middle{whole.middleX(), whole.middleY() + (isPressed ? 1 : 0)};
    for (double edge : {1.6, 0.0}) {
        Paint paint = edge > 0 ? Paint({0x10200a, 0.7}) : Paint(0xfffbe8);
        canvas
            .box({middle.x - arm - edge, middle.y - thickness / 2 - edge, 2 * (arm + edge),
                  thickness + 2 * edge},
                 2)
            .fill(paint);
        if (arguments.text(1) == "+")
            canvas
                .box({middle.x - thickness / 2 - edge, middle.y - arm - edge, thickness + 2 * edge,
                      2 * (arm + edge)},
                     2)
                .fill(paint);
    }
}

// Recipe picker up|down [natural=PIXELS]: the button of a pick list. The game shrinks the picture to the
// height `natural`, so it is painted stretched.
void paintPicker(Canvas& canvas, const Arguments& arguments) {
    double shownHeight = arguments.number("natural", 32);
    bool isOpen = arguments.text(0) == "down";
    cairo_scale(canvas.pen(), 1, canvas.height() / shownHeight);
    Box whole{0, 0, double(canvas.width()), shownHeight};
    Box plate = whole.inset(1);
    canvas.box(plate, 7).fill(
        down(isOpen ? std::vector<Colour>{0x6b4a28, 0x8a6236} : std::vector<Colour>{0x5a4128, 0x2d1f13}));
    canvas.box(plate.inset(0.75), 6.5).stroke(Paint::verticalGradient(plate, GOLD), 1.5);
    double x = whole.width - 14, y = whole.middleY(), size = 5, direction = isOpen ? -1 : 1;
    canvas
        .polygon({{x - size, y - size * 0.5 * direction},
                  {x + size, y - size * 0.5 * direction},
                  {x, y + size * 0.7 * direction}})
        .fill(Paint(0xfbe6a2));
}

// Recipe check [selected]: a check box.
void paintCheck(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    canvas.box(whole, 7).fill(down({0x1a110a, 0x33241a}));
    canvas.box(whole, 7).drawInnerShadow({0x000000, 0.7}, 5, 0, 2);
    drawRim(canvas, whole, 7, 2, GOLD);
    if (arguments.text(0) != "selected")
        return;
    double w = whole.width, x = whole.x, y = whole.y;
    cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
    for (bool isEdge : {true, false}) {
        cairo_new_path(canvas.pen());
        cairo_move_to(canvas.pen(), x + w * 0.25, y + w * 0.52);
        cairo_line_to(canvas.pen(), x + w * 0.44, y + w * 0.71);
        cairo_line_to(canvas.pen(), x + w * 0.78, y + w * 0.28);
        canvas.stroke(isEdge ? Paint({0x0c2a08, 0.9}) : Paint::verticalGradient(whole, {0xe2ffb0, 0x7ed348}),
                      isEdge ? w * 0.2 : w * 0.13);
    }
}

// Recipe dot [COLOUR]: a small ball, such as the marks that show which page of a list is visible.
void paintDot(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    Point middle{whole.middleX(), whole.middleY()};
    Shades colour = shadesOf(arguments.text(0, "yellow"));
    canvas.circle(middle, whole.width / 2).fill({{0x0c0603, 0.8}});
    canvas.circle(middle, whole.width / 2 - 1.5)
        .fill(Paint::radialGradient({middle.x, middle.y - whole.width * 0.15}, whole.width * 0.5,
                                    {colour.light, colour.middle, colour.dark}));
}

// Recipe badge [COLOUR]: the red dot for something new. With a colour, it is a round plate with a gold rim,
// on which the game writes a number.
void paintBadge(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    Point middle{whole.middleX(), whole.middleY()};
    bool isPlain = arguments.text(0).empty();
    Shades colour = shadesOf(arguments.text(0, "red"));
    canvas.circle(middle, whole.width / 2).fill({{0x0c0603, 0.8}});
    canvas.circle(middle, whole.width * 0.46)
        .fill(Paint::verticalGradient(whole, isPlain ? std::vector<Colour>{0xffffff, 0xffd0c0} : GOLD));
    canvas.circle(middle, whole.width * 0.37)
        .fill(Paint::verticalGradient(
            whole, isPlain ? std::vector<Colour>{0xff7a66, 0xf02818, 0xc01008}
                           : std::vector<Colour>{colour.light, colour.middle, colour.dark}));
}

// Recipe plaque TEXT [COLOUR]: a large button with a word, for the most important action of a screen.
void paintPlaque(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(4);
    double radius = whole.height * 0.42;
    canvas.box(whole, radius).drawShadow({0xffc65a, 0.8}, 8).fill(0x1a0d05);
    canvas.box(whole.inset(1), radius).fill(Paint::verticalGradient(whole, GOLD));
    drawShinyPlate(canvas, whole.inset(6), radius - 6, shadesOf(arguments.text(1, "red")));
    canvas.box(whole.inset(10), radius - 10).stroke({{0xffe9a8, 0.5}}, 1.2);
    // The letters need some distance from the rim, and another colour than gold on a yellow button.
    const bool isGolden = arguments.text(1) == "yellow";
    drawHeadline(canvas, arguments.text(0), whole.inset(whole.height * 0.17),
                 shadesOf(isGolden ? "white" : "yellow"));
}

// Recipe chip TEXT COLOUR: a small plate with a word. "-" leaves it empty.
void paintChip(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    double radius = whole.height * 0.2;
    canvas.box(whole, radius).fill(down(GOLD));
    canvas.stroke({{0x1a0d05, 0.8}}, 1.5);
    drawShinyPlate(canvas, whole.inset(whole.height * 0.06), radius * 0.8,
                   shadesOf(arguments.text(1, "brown")));
    if (arguments.text(0) != "-")
        drawHeadline(canvas, arguments.text(0), whole.inset(whole.height * 0.12), shadesOf("yellow"));
}

// Recipe mark TEXT COLOUR [above=PIXELS]: a small label for the corner of a picture. `above` leaves this
// height empty above the label.
void paintMark(Canvas& canvas, const Arguments& arguments) {
    Shades colours = shadesOf(arguments.text(1, "red"));
    const double above = arguments.number("above");
    Box box = Box{0, above, double(canvas.width()), canvas.height() - above}.inset(1.5);
    canvas.box(box, box.height * 0.35).fill(down({colours.light, colours.middle, colours.dark}));
    canvas.stroke(Paint::verticalGradient(box, {0xffffff, 0xffe0a0}), 1.5);
    canvas.drawText(arguments.text(0), {box.middleX(), box.middleY()},
                    {box.height * 0.68, 0xffffff, {0x1a0a05, 0.8}, 1.5});
}

}  // namespace

void addButtons(Recipes& recipes) {
    recipes.insert({{"button", paintButton},
                    {"tab", paintTab},
                    {"close", paintClose},
                    {"sign", paintSign},
                    {"picker", paintPicker},
                    {"check", paintCheck},
                    {"dot", paintDot},
                    {"badge", paintBadge},
                    {"plaque", paintPlaque},
                    {"chip", paintChip},
                    {"mark", paintMark}});
}

}  // namespace painter
