/*
 * Provides named colours and draws the surfaces, emojis and letters that several recipes share.
 * The colour functions turn a word into shades, which the drawing functions then use as gradients,
 * mostly from light at the top to dark at the bottom. Drawing goes from back to front, so the
 * order of the calls decides what stays visible. drawStandingEmoji() first measures its emoji with
 * relativeHeightOf(), so that it stands on its lowest visible pixel. It and drawWoodGrain() also
 * use cairo directly, and they depend on its groups, operators and current path.
 */
#include "content/painter/recipes/Style.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <random>
#include <stdexcept>
#include <utility>

namespace painter {

Shades shadesOf(const std::string& name) {
    static const std::map<std::string, Shades> KNOWN_SHADES{
        {"blue", {0x7fb8f5, 0x2c66c4, 0x16306f}},   {"red", {0xf79071, 0xc23526, 0x6a1210}},
        {"yellow", {0xffdf87, 0xd08a1c, 0x7a420b}}, {"green", {0xa6e37c, 0x3f9a3a, 0x164d1f}},
        {"purple", {0xcf9bf5, 0x7a3cc0, 0x3a1768}}, {"grey", {0x9c978f, 0x66615a, 0x3b3732}},
        {"brown", {0xa87c4c, 0x6b4827, 0x3a2513}},  {"dark", {0x5b4632, 0x33251a, 0x1b130c}},
        {"cyan", {0x9bf0f5, 0x2fa3b5, 0x0f4c5c}},   {"orange", {0xffc27a, 0xe06a1c, 0x7a2c08}},
        {"white", {0xffffff, 0xd9d4cb, 0x8f897f}},  {"pink", {0xffb8d2, 0xd9528c, 0x731b45}},
    };
    auto found = KNOWN_SHADES.find(name);
    if (found == KNOWN_SHADES.end())
        throw std::runtime_error("no such colour: " + name);
    return found->second;
}

// Returns a copy, so the caller may change it. WALNUT has no name here.
std::vector<Colour> metalColours(const std::string& name) {
    if (name == "gold")
        return GOLD;
    if (name == "bronze")
        return BRONZE;
    if (name == "steel")
        return STEEL;
    throw std::runtime_error("no such metal: " + name);
}

void drawRim(Canvas& canvas, const Box& box, double radius, double width,
             const std::vector<Colour>& colours) {
    // A stroke lies half on each side of its path, so the path is moved inwards by half the width,
    // and the corners shrink with it: width 8 and radius 12 give a path with radius 8. The dark
    // stroke is 2 wider and shows 1 on each side, so it reaches 1 beyond the box. `radius` must be
    // at least half the width.
    canvas.box(box.inset(width / 2), radius - width / 2).stroke({{0x120a05, 0.9}}, width + 2);
    canvas.box(box.inset(width / 2), radius - width / 2).stroke(Paint::verticalGradient(box, colours), width);
    // Thin bands, such as the rim of an item with 2.5, get no bright line.
    if (width >= 3)
        canvas.box(box.inset(width * 0.3), radius - width * 0.3).stroke({{0xffffff, 0.25}}, 0.8);
}

void drawShinyPlate(Canvas& canvas, const Box& box, double radius, const Shades& colours, bool isPressed) {
    std::vector<Colour> shades{colours.light, colours.middle, colours.middle, colours.dark};
    // The gradient is turned around, dark at the top, so that the plate looks pushed in.
    if (isPressed)
        shades = {colours.dark, colours.dark.lighter(0.08), colours.middle.darker(0.12), colours.middle};
    canvas.box(box, radius).fill(down(shades));
    if (isPressed) {
        canvas.drawInnerShadow({0x000000, 0.55}, 5, 0, 3);
        return;
    }
    // A soft reflection on the upper half.
    canvas.box(box, radius).saveAndClip();
    // The oval is larger than the plate, and the clip cuts it off. With a height of 40, it ends 18
    // below the upper edge.
    canvas.oval({box.x - box.width * 0.1, box.y - box.height * 0.75, box.width * 1.2, box.height * 1.2})
        .fill({{0xffffff, 0.13}});
    canvas.restore();
    canvas.box(box.inset(0.8), radius - 0.8)
        .stroke(Paint::verticalGradient(box, {{0xffffff, 0.55}, {0xffffff, 0.05}}), 1.2);
}

double relativeHeightOf(const std::string& emoji) {
    constexpr int CANVAS_SIZE = 104, EMOJI_SIZE = 100;
    Canvas canvas(CANVAS_SIZE, CANVAS_SIZE);
    // An emoji of 100 in the middle of 104 leaves a margin of 2 on each side.
    canvas.drawEmoji(emoji, {CANVAS_SIZE / 2, CANVAS_SIZE / 2}, EMOJI_SIZE);
    // Cairo may hold back drawing, so the surface must be flushed before its pixels are read.
    cairo_surface_flush(canvas.surface());
    const unsigned char* pixels = cairo_image_surface_get_data(canvas.surface());
    const int stride = cairo_image_surface_get_stride(canvas.surface());
    // Searches from the lowest row upwards, and the first pixel with an alpha above 100 decides.
    // If it is 12 rows above the bottom, the result is (104 - 24) / 100 = 0.8. If the lower half
    // has none, the result is 1.
    for (int y = 0; y < CANVAS_SIZE / 2; ++y)
        for (int x = 0; x < CANVAS_SIZE; ++x)
            if (pixels[(CANVAS_SIZE - 1 - y) * stride + x * 4 + 3] > 100)
                return (CANVAS_SIZE - 2.0 * y) / EMOJI_SIZE;
    return 1;
}

void drawStandingEmoji(Canvas& canvas, const std::string& emoji, Point feet, double size, const Pose& pose) {
    cairo_t* pen = canvas.pen();
    const double height = size * relativeHeightOf(emoji) * pose.stretchY;
    const Point middle{feet.x, feet.y - height / 2};
    const Box bounds{middle.x - size, middle.y - height * 0.55, 2 * size, height * 1.1};
    // The group holds the emoji alone. Without it, the ATOP operator would also tint the picture
    // behind it.
    cairo_push_group(pen);
    canvas.drawEmoji(emoji, middle, size, pose);
    cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
    canvas.box(bounds).fill(
        down({{0xffe0a0, 0.22}, {0xffd090, 0.03}, {0x28104a, 0}, {0x28104a, 0.10}, {0x1c0a34, 0.42}}));
    // A second group makes the bright upper edge: a pale copy of the emoji, from which the same
    // shape is cut out a little lower.
    cairo_push_group(pen);
    const Pose brightPose{0, pose.stretchX, pose.stretchY, 0, 0, 0, 0, {0xffe2a8, 1}};
    // The new group starts with the operator ATOP, which would draw nothing on an empty surface.
    cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
    canvas.drawEmoji(emoji, middle, size, brightPose);
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_OUT);
    // The shift is the width of the edge: 2.4 for a size of 100, and never less than 1.6.
    canvas.drawEmoji(emoji, {middle.x, middle.y + std::max(1.6, size * 0.024)}, size, brightPose);
    // Ending the group also brings back the ATOP operator, so the edge is painted only where the
    // emoji is.
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, 0.8);
    cairo_pop_group_to_source(pen);
    cairo_paint(pen);
}

void drawWoodGrain(Canvas& canvas, const Box& box, double strength, unsigned seed) {
    // The same seed always gives the same grain. One more or one less call of `dice` changes all
    // lines after it.
    std::minstd_rand dice(seed);
    auto random = [&](double from, double to) { return from + (to - from) * double(dice() % 10000) / 10000; };
    for (double y = box.y; y < box.bottom(); y += random(3, 9)) {
        // A line may start left of the box by 0.2 of its width, or end beyond its right side. A
        // caller that needs clean edges must clip.
        double wave = random(-5, 5), start = box.x + random(-box.width * 0.2, box.width * 0.5);
        double length = random(box.width * 0.2, box.width * 0.8);
        cairo_new_path(canvas.pen());
        cairo_move_to(canvas.pen(), start, y);
        cairo_curve_to(canvas.pen(), start + length / 3, y + wave, start + length * 2 / 3, y - wave,
                       start + length, y);
        bool isLight = dice() % 3 == 0;
        const double lineWidth = random(0.6, 2);
        canvas.stroke({{isLight ? 0xd9a86cu : 0x000000u, strength * random(0.3, 1)}}, lineWidth);
    }
    cairo_new_path(canvas.pen());
}

void drawHeadline(Canvas& canvas, const std::string& text, const Box& box, const Shades& colours) {
    Lettering lettering{box.height * 0.72, 0xffffff, {0x1f0d04, 1}, 0, "Noto Serif CJK SC"};
    double fullWidth = canvas.textWidth(text, lettering) + box.height * 0.2;
    // Long texts shrink, short ones don't grow. With a box of 200 x 50 and a text 240 wide, the
    // full width is 250, and the size falls from 36 to 28.8. The outline follows, so it is set
    // afterwards.
    lettering.size *= std::min(1.0, box.width / fullWidth);
    lettering.outlineWidth = lettering.size * 0.1;
    Point middle{box.middleX(), box.middleY()};
    Lettering shadow = lettering;
    shadow.paint = shadow.outline = {0x000000, 0.5};
    canvas.drawText(text, {middle.x, middle.y + lettering.size * 0.05}, shadow);
    double halfHeight = lettering.size * 0.55;
    lettering.paint =
        Paint::verticalGradient({0, middle.y - halfHeight, 1, 2 * halfHeight},
                                {0xffffff, colours.light.lighter(0.3), colours.middle, colours.light});
    canvas.drawText(text, middle, lettering);
}

}  // namespace painter
