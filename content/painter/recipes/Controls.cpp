/*
 * Paints the skins of interface controls, from buttons and bars to whole panels, each as a
 * function that reads its words from the arguments and draws on the canvas it is given.
 * addControls() enters these functions in the table of recipes, and they keep no state between
 * calls. Pictures are built from back to front: shadow, metal, coloured body, then the mark or
 * text, so the order of the calls matters. A line() or fill() that names no shape of its own works
 * on the path the call before it left behind. Sizes come mostly from the canvas, less a small
 * margin that keeps soft edges inside the picture.
 */
#include "../Recipes.h"
#include "Look.h"

#include <cmath>

// Buttons, panels, bars and the other skins of controls.
namespace painter {

namespace {

// button COLOUR up|down|disabled [radius=]
void paintButton(Canvas& canvas, const Arguments& arguments) {
    // The colour is word 0 and the state word 1. A state other than "disabled" or "down" gives the
    // normal look.
    std::string state = arguments.text(1, "up");
    bool disabled = state == "disabled", pressed = state == "down";
    double radius = arguments.number("radius", 10);
    Box whole = canvas.box().inset(1);
    // The plate is 2 pixels shorter than the space, which leaves room for its shadow. On a canvas
    // 40 high, the plate runs from 1 to 37 and the shadow, moved down by 2, ends at 39.
    Box plate{whole.x, whole.y, whole.width, whole.height - 2};

    canvas.box(plate.moved(0, 2), radius).fill({{0x0c0603, 0.85}});
    canvas.box(plate, radius).fill(Paint::down(plate, disabled ? STEEL : GOLD));
    canvas.box(plate.inset(0.5), radius).line({{0x2a1707, 0.8}}, 1);
    // The radius shrinks along with the box, so that the corners stay concentric and the gold rim
    // is equally wide all round. With the default of 10, the gem gets 6.5. A disabled button
    // ignores its colour and is grey in steel.
    Box body = plate.inset(3.5);
    canvas.box(body.inset(-1), radius - 2.5).fill({{0x1a0d05, 0.9}});
    drawGem(canvas, body, radius - 3.5, gem(disabled ? "grey" : arguments.text(0, "blue")), pressed);
}

// panel fill=top..bottom rim=gold|bronze|steel|none width= radius= [grain=] [inner=glow colour] [shade=]
void paintPanel(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box();
    double radius = arguments.number("radius", 8), width = arguments.number("width", 2);
    std::string rim = arguments.text("rim", "bronze");
    // A rim keeps 1 pixel free at the border of the picture. Without a rim the plate fills the
    // picture to its edge, so that panels can adjoin without a gap.
    double border = rim == "none" ? 0 : 1;
    Box plate = whole.inset(border);

    std::vector<Colour> fill = arguments.colours("fill", WALNUT);
    // The surface comes first, then the grain, the shading and the glow, and the rim after them,
    // because it has to cover the edges where those begin.
    canvas.box(plate, radius).fill(Paint::down(plate, fill));
    if (arguments.has("grain")) {
        // The grain is clipped to the rounded plate. The restore() has to follow before the next
        // step, or the clip would also apply to the rim and the line.
        canvas.box(plate, radius).saveInside();
        drawGrain(canvas, plate, arguments.number("grain"));
        canvas.restore();
    }
    // The shade is present unless the recipe says shade=0. It shares `depth` with the glow below,
    // but their defaults differ: 6 here and 10 there. A recipe that gives depth=4 sets both.
    if (double shade = arguments.number("shade", 0.5); shade > 0)
        canvas.box(plate.inset(width), radius - width)
            .innerShadow({0x000000, shade}, arguments.number("depth", 6), 0, 1);
    if (arguments.has("inner"))
        canvas.box(plate.inset(width), radius - width)
            .innerShadow(arguments.colour("inner", 0xffffff), arguments.number("depth", 10));
    if (rim != "none")
        drawRim(canvas, plate, radius, width, metal(rim));
    // An extra thin line inside the rim. With width 2, radius 8 and the default distance 4, it
    // lies 6 pixels inside the plate and has a radius of 4, as only half of the distance is taken
    // from the radius.
    if (arguments.has("line")) {
        double distance = arguments.number("distance", 4);
        canvas.box(plate.inset(width + distance), radius - width - distance / 2)
            .line(arguments.colour("line", 0), 1);
    }
}

// The outline of a corner plate: round outside, hollow inside, `tip` wide at its ends.
void cornerShape(Canvas& canvas, double size, double tip, double grown) {
    // Builds the path for the upper left corner and leaves it on the pen for the caller to paint.
    // The path runs along the top, around the right tip, through the hollow and back along the
    // left side. `grown` moves the outer edges outwards and widens the tips, which gives a border
    // when the larger shape is painted first.
    cairo_t* pen = canvas.pen();
    double round = size * 0.34, end = size + grown, width = tip + grown;
    cairo_new_path(pen);
    cairo_move_to(pen, round, -grown);
    cairo_line_to(pen, end - width / 2, -grown);
    cairo_curve_to(pen, end + width / 4, -grown, end + width / 4, width, end - width / 2, width);
    // The hollow turns on the diagonal, at 0.43 of the size. The points after it are those before
    // it with x and y exchanged, so a change on one side needs the same change on the other.
    cairo_curve_to(pen, size * 0.62, width * 1.1, size * 0.5, size * 0.32, size * 0.43, size * 0.43);
    cairo_curve_to(pen, size * 0.32, size * 0.5, width * 1.1, size * 0.62, width, end - width / 2);
    cairo_curve_to(pen, width, end + width / 4, -grown, end + width / 4, -grown, end - width / 2);
    cairo_line_to(pen, -grown, round);
    cairo_curve_to(pen, -grown, round * 0.4, round * 0.4, -grown, round, -grown);
    cairo_close_path(pen);
}

// Gold plates that hold the corners of a large frame, each with a ruby.
void drawCorners(Canvas& canvas, const Box& box, double size, double width) {
    // Bit 0 of the number selects right and bit 1 selects low: 0 is upper left, 1 upper right, 2
    // lower left and 3 lower right.
    for (int corner = 0; corner < 4; ++corner) {
        bool right = corner % 2, low = corner / 2;
        canvas.save();
        // The origin moves to the corner before the axes are flipped, so the one outline serves
        // all four corners and points towards the middle of the box. The save() and restore()
        // around it keep these changes from adding up from one corner to the next.
        cairo_translate(canvas.pen(), right ? box.right() : box.x, low ? box.bottom() : box.y);
        cairo_scale(canvas.pen(), right ? -1 : 1, low ? -1 : 1);
        cornerShape(canvas, size, width, 1);
        canvas.fill({{0x1a0d05, 0.95}});
        cornerShape(canvas, size, width, 0);
        canvas.fill(Paint::outward({0, 0}, size * 1.1, {0xfff0bd, 0xe0ad4a, 0x9a6a26, 0xd9a441}));
        canvas.line({{0xffffff, 0.3}}, 0.8);
        Point ruby{size * 0.25, size * 0.25};
        canvas.circle(ruby, size * 0.14).fill({{0x3a1607}});
        // The bright spot is shifted towards the origin, and the flipped axes carry it along, so
        // each ruby shines on the side of its own outer corner.
        canvas.circle(ruby, size * 0.11)
            .fill(Paint::outward({ruby.x - size * 0.03, ruby.y - size * 0.03}, size * 0.14,
                                 {0xffc2ad, 0xd0402c, 0x7a1410}));
        canvas.restore();
    }
}

// A frame without a middle, for windows and pop-ups.
void paintFrame(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    double radius = arguments.number("radius", 14), width = arguments.number("width", 6);
    drawRim(canvas, whole, radius, width, GOLD);
    // A faint line just inside the rim. With the defaults it lies 8.5 pixels inside the frame and
    // has a radius of 8.
    canvas.box(whole.inset(width + 2.5), radius - width).line({{0xd9a441, 0.35}}, 1);
    if (arguments.has("corner"))
        drawCorners(canvas, whole, arguments.number("corner"), width + 2);
}

void paintTab(Canvas& canvas, const Arguments& arguments) {
    bool selected = arguments.text(0) == "selected";
    Box whole = canvas.box();
    // The plate reaches below the picture, so its lower rounded corners are cut off and the tab
    // stands flat on what lies under it. The extra 14 must stay larger than the radius of 12. A
    // tab that is not selected begins 4 pixels lower and so looks set back.
    Box plate{1, selected ? 1.0 : 5.0, whole.width - 2, whole.height + 14};
    // The colours run over `whole` and not over the longer plate, so that the last one is reached
    // at the visible lower edge.
    canvas.box(plate, 12).fill(Paint::down(whole, selected
                                                      ? std::vector<Colour>{0xd9963a, 0x8a4f17, 0x4a2a10}
                                                      : std::vector<Colour>{0x5d4630, 0x3a2a1c, 0x241910}));
    canvas.box(plate.inset(2.5), 10).line({{0xffffff, selected ? 0.3 : 0.08}}, 1);
    canvas.box(plate.inset(1), 11).line(Paint::down(whole, selected ? GOLD : BRONZE), 2.5);
    // A bright strip along the foot of the selected tab, over its full width, hides the lines at
    // the sides there.
    if (selected)
        canvas.box({whole.x, whole.height - 3, whole.width, 3}).fill({{0xfbe6a2, 0.8}});
}

void paintClose(Canvas& canvas, const Arguments& arguments) {
    std::string state = arguments.text(0, "up");
    Box whole = canvas.box();
    // The circle fits the shorter side. The 4 pixels leave room for the shadow: on a canvas 40
    // high the radius is 18, and the shadow, 1.5 lower, ends at 39.5.
    double size = std::min(whole.width, whole.height) - 4;
    Point middle{whole.middleX(), whole.middleY()};
    canvas.circle({middle.x, middle.y + 1.5}, size / 2).fill({{0x0c0603, 0.7}});
    Box round{middle.x - size / 2, middle.y - size / 2, size, size};
    canvas.circle(middle, size / 2).fill(Paint::down(round, state == "disabled" ? STEEL : GOLD));
    canvas.circle(middle, size / 2 - 0.5).line({{0x2a1707, 0.8}}, 1);
    Box body = round.inset(size * 0.09);
    // Half the width as radius turns the gem into a circle.
    drawGem(canvas, body, body.width / 2, gem(state == "disabled" ? "grey" : "red"), state == "down");
    double arm = size * 0.19;
    // The cross is drawn twice, first wide and dark, then narrow and light. At a size of 36 the
    // widths are 6.84 and 4.32, which leaves a border of 1.26 on both sides. The limit of 0.15
    // tells the two passes apart.
    for (double width : {size * 0.19, size * 0.12}) {
        bool edge = width > size * 0.15;
        cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
        cairo_new_path(canvas.pen());
        // Both strokes belong to one path, so that the translucent dark colour is not laid on
        // twice where they cross.
        for (int sign : {-1, 1}) {
            cairo_move_to(canvas.pen(), middle.x - arm, middle.y - arm * sign);
            cairo_line_to(canvas.pen(), middle.x + arm, middle.y + arm * sign);
        }
        canvas.line(edge ? Paint({0x3a0a06, 0.8}) : Paint(0xfff3d6), width);
    }
}

// sign COLOUR +|- up|down
void paintSign(Canvas& canvas, const Arguments& arguments) {
    bool pressed = arguments.text(2) == "down";
    Box whole = canvas.box().inset(1);
    canvas.box(whole.moved(0, 1), 9).fill({{0x0c0603, 0.7}});
    canvas.box(whole.inset(0.5), 9).fill(Paint::down(whole, GOLD));
    Box body = whole.inset(3.5);
    drawGem(canvas, body, 6.5, gem(arguments.text(0, "green")), pressed);
    double arm = whole.width * 0.24, thick = whole.width * 0.15;
    // The mark sinks by 1 pixel together with the pressed gem.
    Point middle{whole.middleX(), whole.middleY() + (pressed ? 1 : 0)};
    // Both dark bars are finished before the light ones begin. If each bar were drawn with its
    // border in turn, the border of the upright bar would cut through the light bar of the plus.
    for (double edge : {1.6, 0.0}) {
        Paint paint = edge > 0 ? Paint({0x10200a, 0.7}) : Paint(0xfffbe8);
        canvas
            .box({middle.x - arm - edge, middle.y - thick / 2 - edge, 2 * (arm + edge), thick + 2 * edge}, 2)
            .fill(paint);
        // A word other than "+" leaves just the level bar, a minus.
        if (arguments.text(1) == "+")
            canvas
                .box({middle.x - thick / 2 - edge, middle.y - arm - edge, thick + 2 * edge, 2 * (arm + edge)},
                     2)
                .fill(paint);
    }
}

// The button of a picker is stretched from its full height to `natural`, so it is painted taller.
void paintPicker(Canvas& canvas, const Arguments& arguments) {
    double natural = arguments.number("natural", 32);
    bool open = arguments.text(0) == "down";
    // From here on, heights are measured in units of `natural`. On a canvas 64 high with
    // natural=32, each unit covers 2 pixels, and the picture has its right proportions once it is
    // squeezed to 32. Widths are not scaled. The box is therefore built by hand from the natural
    // height.
    cairo_scale(canvas.pen(), 1, canvas.height() / natural);
    Box whole{0, 0, double(canvas.width()), natural};
    Box plate = whole.inset(1);
    canvas.box(plate, 7).fill(Paint::down(
        plate, open ? std::vector<Colour>{0x6b4a28, 0x8a6236} : std::vector<Colour>{0x5a4128, 0x2d1f13}));
    canvas.box(plate.inset(0.75), 6.5).line(Paint::down(plate, GOLD), 1.5);
    // The arrow keeps its distance of 14 from the right edge at any width. Closed, it points down
    // with its tip 3.5 below the middle; `way` turns the same triangle over when the list is open.
    double x = whole.width - 14, y = whole.middleY(), size = 5, way = open ? -1 : 1;
    canvas
        .polygon(
            {{x - size, y - size * 0.5 * way}, {x + size, y - size * 0.5 * way}, {x, y + size * 0.7 * way}})
        .fill(Paint(0xfbe6a2));
}

void paintCheck(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    canvas.box(whole, 7).fill(Paint::down(whole, {0x1a110a, 0x33241a}));
    canvas.box(whole, 7).innerShadow({0x000000, 0.7}, 5, 0, 2);
    drawRim(canvas, whole, 7, 2, GOLD);
    if (arguments.text(0) != "selected")
        return;
    // The tick is measured by the width in both directions, so it keeps its shape but expects a
    // square picture. In a box 30 wide its corners lie at 7.5, 15.6, then 13.2, 21.3, then 23.4,
    // 8.4 from the upper left.
    double w = whole.width, x = whole.x, y = whole.y;
    cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
    // The dark pass must come first, because the narrower bright one leaves it visible as a
    // border.
    for (bool edge : {true, false}) {
        cairo_new_path(canvas.pen());
        cairo_move_to(canvas.pen(), x + w * 0.25, y + w * 0.52);
        cairo_line_to(canvas.pen(), x + w * 0.44, y + w * 0.71);
        cairo_line_to(canvas.pen(), x + w * 0.78, y + w * 0.28);
        canvas.line(edge ? Paint({0x0c2a08, 0.9}) : Paint::down(whole, {0xe2ffb0, 0x7ed348}),
                    edge ? w * 0.2 : w * 0.13);
    }
}

void paintDot(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    Point middle{whole.middleX(), whole.middleY()};
    Gem colour = gem(arguments.text(0, "yellow"));
    canvas.circle(middle, whole.width / 2).fill({{0x0c0603, 0.8}});
    // The light comes from a point above the middle, which makes the disc look like a ball. The
    // radius follows the width alone, so the picture should be square.
    canvas.circle(middle, whole.width / 2 - 1.5)
        .fill(Paint::outward({middle.x, middle.y - whole.width * 0.15}, whole.width * 0.5,
                             {colour.light, colour.body, colour.deep}));
}

// badge [COLOUR]: the round mark that says that something waits, or on which a number stands.
void paintBadge(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    Point middle{whole.middleX(), whole.middleY()};
    // A badge without a colour is not the same as "badge red": it has a white ring and a brighter
    // red, while a named colour gets a gold ring.
    bool plain = arguments.text(0).empty();
    Gem colour = gem(arguments.text(0, "red"));
    canvas.circle(middle, whole.width / 2).fill({{0x0c0603, 0.8}});
    // The three discs shrink from 0.5 to 0.46 and 0.37 of the width. At a width of 30 this leaves
    // a dark edge of 1.2 and a ring of 2.7.
    canvas.circle(middle, whole.width * 0.46)
        .fill(Paint::down(whole, plain ? std::vector<Colour>{0xffffff, 0xffd0c0} : GOLD));
    canvas.circle(middle, whole.width * 0.37)
        .fill(Paint::down(whole, plain ? std::vector<Colour>{0xff7a66, 0xf02818, 0xc01008}
                                       : std::vector<Colour>{colour.light, colour.body, colour.deep}));
}

// groove: where a bar runs. fill COLOUR: what runs in it.
void paintGroove(Canvas& canvas, const Arguments&) {
    Box whole = canvas.box().inset(0.5);
    // Half the height as radius gives round ends. paintFill() does the same, so its bar follows
    // the shape of the groove.
    double radius = whole.height / 2;
    canvas.box(whole, radius).fill(Paint::down(whole, {0x120b06, 0x3a2a1c}));
    canvas.box(whole, radius).innerShadow({0x000000, 0.8}, 4, 0, 2);
    canvas.box(whole.inset(0.6), radius).line(Paint::down(whole, BRONZE), 1.2);
}

// rail LENGTH HEIGHT: a gold frame around a bar of that size, open in its middle.
void paintRail(Canvas& canvas, const Arguments& arguments) {
    // The literal 0 is also a null pointer constant, so the cast makes clear that the overload
    // with an index is meant and not the one with a key.
    double length = arguments.number(std::size_t(0)), height = arguments.number(1);
    // The opening is centred, and the picture must be larger than the bar to hold the frame and
    // the ornaments. For "rail 200 16" on a canvas of 240 by 40, it begins at 20, 12 and the
    // ornaments are centred at 14 and 226.
    Box window{(canvas.width() - length) / 2, (canvas.height() - height) / 2, length, height};
    drawRim(canvas, window.inset(-3.5), height / 2 + 3.5, 4.5, GOLD);
    for (double x : {window.x - 6, window.right() + 6}) {
        canvas.star({x, window.middleY()}, height * 0.62, height * 0.4, 4)
            .fill(Paint::down(canvas.box(), GOLD));
        // Outlines the star, whose path is still set. It has to come before the circle, which
        // replaces that path.
        canvas.line({{0x120a05, 0.9}}, 1.5);
        canvas.circle({x, window.middleY()}, height * 0.2)
            .fill(Paint::outward({x, window.middleY()}, height * 0.2, {0xffb199, 0xd0402c}));
    }
}

void paintFill(Canvas& canvas, const Arguments& arguments) {
    Gem colour = gem(arguments.text(0, "yellow"));
    // The border leaves the edge of the groove visible around the bar.
    Box whole = canvas.box().inset(arguments.number("border", 2));
    double radius = whole.height / 2;
    canvas.box(whole, radius).fill(Paint::down(whole, {colour.light, colour.body, colour.deep}));
    // A gloss on the upper half. In a bar 20 high it starts 2.8 below the top, is 5.2 high and
    // keeps 6 pixels away from both ends, so that it stays within the rounding.
    canvas
        .box({whole.x + radius * 0.6, whole.y + whole.height * 0.14, whole.width - radius * 1.2,
              whole.height * 0.26},
             whole.height * 0.13)
        .fill({{0xffffff, 0.4}});
}

// plaque TEXT [COLOUR]: the one great button of a screen.
void paintPlaque(Canvas& canvas, const Arguments& arguments) {
    // The margin is wider than that of the other buttons because a glow surrounds the plaque.
    Box whole = canvas.box().inset(4);
    double radius = whole.height * 0.42;
    canvas.box(whole, radius).shadow({0xffc65a, 0.8}, 8).fill({{0x1a0d05}});
    canvas.box(whole.inset(1), radius).fill(Paint::down(whole, GOLD));
    // The gem and the line inside it take their inset from the radius as well, so the curves run
    // parallel.
    drawGem(canvas, whole.inset(6), radius - 6, gem(arguments.text(1, "red")));
    canvas.box(whole.inset(10), radius - 10).line({{0xffe9a8, 0.5}}, 1.2);
    drawHeadline(canvas, arguments.text(0), whole.inset(whole.height * 0.08), gem("yellow"));
}

// tip: the point of a speech bubble, which hangs from its lower edge.
void paintTip(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    canvas.polygon({{2, 0}, {w - 2, 0}, {w * 0.3, h - 2}}).fill({{0xf0ddb0}});
    // The line follows just the two slanting sides. The top stays open, so that no stroke
    // separates the point from the bubble above it.
    cairo_new_path(canvas.pen());
    cairo_move_to(canvas.pen(), 2, 4);
    cairo_line_to(canvas.pen(), w * 0.3, h - 2);
    cairo_line_to(canvas.pen(), w - 2, 4);
    canvas.line({{0x7c5327}}, 2);
}

// chip TEXT COLOUR: a small square plate with a word or nothing on it.
void paintChip(Canvas& canvas, const Arguments& arguments) {
    Box whole = canvas.box().inset(1);
    double radius = whole.height * 0.2;
    canvas.box(whole, radius).fill(Paint::down(whole, GOLD));
    canvas.line({{0x1a0d05, 0.8}}, 1.5);
    drawGem(canvas, whole.inset(whole.height * 0.06), radius * 0.8, gem(arguments.text(1, "brown")));
    // The colour is word 1, so a chip without text still needs a word in front of it, and "-"
    // fills that place.
    if (arguments.text(0) != "-")
        drawHeadline(canvas, arguments.text(0), whole.inset(whole.height * 0.12), gem("yellow"));
}

// pager up|down STATE: turns the pages of a list.
void paintPager(Canvas& canvas, const Arguments& arguments) {
    // Word 0 is the direction and word 1 the state, and both may be "up": "pager up up" is an
    // arrow upwards that is not pressed.
    std::string state = arguments.text(1, "up");
    Box whole = canvas.box().inset(1);
    canvas.box(whole, 13).fill(Paint::down(whole, state == "disabled" ? STEEL : GOLD));
    canvas.line({{0x1a0d05, 0.8}}, 1.5);
    drawGem(canvas, whole.inset(3.5), 10, gem(state == "disabled" ? "grey" : "brown"), state == "down");
    // Heights grow downwards, so -1 puts the tip above the middle. The tip lies 0.8 of the size
    // from the middle and the base 0.6.
    double way = arguments.text(0) == "up" ? -1 : 1, size = whole.width * 0.24;
    Point middle{whole.middleX(), whole.middleY()};
    canvas
        .polygon({{middle.x - size, middle.y - way * size * 0.6},
                  {middle.x + size, middle.y - way * size * 0.6},
                  {middle.x, middle.y + way * size * 0.8}})
        .line({{0x1a0d05}}, 5);
    // Fills the same triangle over its wide outline, which hides the inner half of the line and
    // leaves about 2.5 pixels outside.
    canvas.fill(state == "disabled" ? Paint(0xb8b2a8) : Paint::down(whole, {0xfff6d0, 0xffc65a}));
}

// strike: crosses out a price.
void paintStrike(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    // The band rises from left to right and is 0.16 of the height thick at both ends.
    canvas.polygon({{2, h * 0.8}, {w - 2, h * 0.08}, {w - 2, h * 0.24}, {2, h * 0.96}}).fill({{0xe8332e}});
    canvas.line({{0x4a0808}}, 1);
}

// mark TEXT COLOUR: a small flag on a corner.
void paintMark(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(1, "red"));
    Box box = canvas.box().inset(1.5);
    canvas.box(box, box.height * 0.35).fill(Paint::down(box, {colours.light, colours.body, colours.deep}));
    canvas.line(Paint::down(box, {0xffffff, 0xffe0a0}), 1.5);
    canvas.text(arguments.text(0), {box.middleX(), box.middleY()},
                {box.height * 0.68, 0xffffff, {0x1a0a05, 0.8}, 1.5});
}

// ribbon COLOUR [TEXT]: a banner with swallow tails, on which titles lie.
void paintRibbon(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(0, "red"));
    double w = canvas.width(), h = canvas.height(), tail = h * 0.5;
    for (bool right : {false, true}) {
        // Mirrors x for the right tail, so both tails share one list of points.
        auto at = [&](double x, double y) { return Point{right ? w - x : x, y}; };
        canvas
            .polygon({at(1, h * 0.24), at(tail * 1.5, h * 0.24), at(tail * 1.5, h - 1), at(1, h - 1),
                      at(tail * 0.45, h * 0.62)})
            .fill(Paint::down(canvas.box(), {colours.body.darker(0.2), colours.deep.darker(0.3)}));
        canvas.line({{0x1a0a05}}, 1.5);
    }
    // The middle is painted after the tails and covers their inner ends. At a height of 40 the
    // left tail reaches from 1 to 30 and the middle begins at 18. It ends at 33 while the tails go
    // down to 39, so they seem to hang behind it.
    Box middle{tail * 0.9, 1, w - tail * 1.8, h * 0.8};
    canvas.box(middle, 4).fill(Paint::down(middle, {colours.light, colours.body, colours.deep}));
    canvas.line({{0x1a0a05}}, 2);
    canvas.box(middle.inset(3.5), 3).line(Paint::down(middle, GOLD), 1.5);
    if (!arguments.text(1).empty())
        canvas.text(
            arguments.text(1), {middle.middleX(), middle.middleY()},
            {middle.height * 0.56, Paint::down(middle, {0xffffff, 0xffe9a8, 0xffc65a}), {0x1f0d04, 1}, 2});
}

// flag COLOUR: a pennant that hangs from the corner of a panel.
void paintPennant(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(0, "red"));
    double w = canvas.width(), h = canvas.height();
    // The notch on the right is cut in by half the height, whatever the width. On 100 by 40 it
    // lies at 80, 18.
    canvas.polygon({{1, 1}, {w - 1, 1}, {w - h * 0.5, h * 0.45}, {w - 1, h * 0.9}, {1, h * 0.9}})
        .fill(Paint::down(canvas.box(), {colours.light, colours.body, colours.deep}));
    canvas.line({{0x1a0a05}}, 2);
    // The same outline moved inwards. Its notch moves 4.5 to the left, so that the gold line stays
    // clear of the edge there too.
    canvas
        .polygon({{4, 4.5},
                  {w - 7, 4.5},
                  {w - h * 0.5 - 4.5, h * 0.45},
                  {w - 7, h * 0.9 - 3.5},
                  {4, h * 0.9 - 3.5}})
        .line(Paint::down(canvas.box(), GOLD), 1.5);
}

// weave: a dark band that repeats without a seam from left to right.
void paintWeave(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    canvas.box(canvas.box()).fill(Paint::down(canvas.box(), {0x4b3420, 0x33231a, 0x271a10}));
    // The diamonds at 0 and at the full width are each cut in half by the edge of the picture.
    // Where two copies meet, the halves join into a whole one. Both must therefore stay equal in
    // shape and height.
    for (double x : {0.0, w / 2, w}) {
        Point middle{x, x == w / 2 ? h * 0.5 : h * 0.5};
        canvas
            .polygon({{x, middle.y - h * 0.34},
                      {x + w * 0.2, middle.y},
                      {x, middle.y + h * 0.34},
                      {x - w * 0.2, middle.y}})
            .line({{0xd9a441, 0.14}}, 1.5);
        canvas
            .polygon({{x, middle.y - h * 0.12},
                      {x + w * 0.07, middle.y},
                      {x, middle.y + h * 0.12},
                      {x - w * 0.07, middle.y}})
            .fill({{0xd9a441, 0.12}});
    }
    canvas.box({0, 0, w, 1.5}).fill({{0xffffff, 0.12}});
}

// divider: a gold bar, the same along its length, so that it may be stretched and turned.
void paintDivider(Canvas& canvas, const Arguments&) {
    Box box = canvas.box();
    Colour clear{0x000000, 0}, dark{0x120a05, 0.9};
    // The colours change just from left to right, so stretching the bar along its height alters
    // nothing. Both sides end in a clear colour, which lets the bar blend into what lies beside
    // it.
    canvas.box(box).fill(Paint::across(
        box, {clear, dark.faded(0.5), dark, 0x8a5a1e, 0xfbe6a2, 0xb9822f, dark, dark.faded(0.5), clear}));
}

// room: the wall behind a full screen, with the board on which everything lies in its middle.
void paintRoom(Canvas& canvas, const Arguments&) {
    Box wall = canvas.box();
    canvas.box(wall).fill(Paint::down(wall, {0x27324e, 0x40304e, 0x1a1423}));
    canvas.rays({wall.middleX(), wall.middleY()}, 28, Colour(0xffffff, 0.03));
    canvas.box(wall).innerShadow({0x000000, 0.7}, 90);
    // The margins are fixed: 88 at the sides and 64 above and below, taken off twice in the size.
    // A screen of 1280 by 720 gets a board of 1104 by 592.
    Box board{88, 64, wall.width - 176, wall.height - 128};
    canvas.box(board, 18).shadow({0x000000, 0.8}, 26, 0, 6);
    canvas.box(board, 18).fill(Paint::down(board, WALNUT));
    canvas.saveInside();
    drawGrain(canvas, board, 0.1);
    // The clip has to end here, because the dark edge of the corner plates reaches 1 pixel beyond
    // the board.
    canvas.restore();
    canvas.box(board, 18).innerShadow({0x000000, 0.7}, 44);
    drawRim(canvas, board, 18, 7, GOLD);
    drawCorners(canvas, board, 44, 9);
}

// shine [COLOUR]: a line of light that fades to both ends.
void paintShine(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box();
    Colour light = arguments.colour("light", 0xf0c98a);
    // The oval makes the line thinner towards its ends while the colour fades there.
    canvas.oval(box).fill(
        Paint::across(box, {light.faded(0), light, light.lighter(0.6), light, light.faded(0)}));
}

// slot [locked]: a hollow in which a thing lies.
void paintSlot(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 11).fill(Paint::down(box, {0x1a110a, 0x33241a}));
    canvas.box(box, 11).innerShadow({0x000000, 0.8}, 9, 0, 3);
    // The rim follows the hollow and its shadow, so that it covers their outer edge. A locked slot
    // has a steel rim, and the lock is drawn last, on top.
    drawRim(canvas, box, 11, 3, arguments.text(0) == "locked" ? STEEL : GOLD);
    if (arguments.text(0) == "locked")
        canvas.figure("🔒", {box.middleX(), box.middleY()}, box.width * 0.45, {0, 1, 1, {0x000000, 0.8}, 1.5});
}

}  // namespace

// The painters above are local to this namespace block, so other code reaches them just through
// the names given here. A new painter needs an entry as well.
void addControls(Recipes& recipes) {
    recipes.insert({{"button", paintButton},   {"panel", paintPanel},     {"frame", paintFrame},
                    {"tab", paintTab},         {"close", paintClose},     {"sign", paintSign},
                    {"picker", paintPicker},   {"check", paintCheck},     {"dot", paintDot},
                    {"groove", paintGroove},   {"fill", paintFill},       {"plaque", paintPlaque},
                    {"mark", paintMark},       {"chip", paintChip},       {"pager", paintPager},
                    {"strike", paintStrike},   {"tip", paintTip},         {"rail", paintRail},
                    {"ribbon", paintRibbon},   {"pennant", paintPennant}, {"weave", paintWeave},
                    {"divider", paintDivider}, {"room", paintRoom},       {"badge", paintBadge},
                    {"shine", paintShine},     {"slot", paintSlot}});
}

}  // namespace painter
