// The faces of cards, small and large: ground, figure, frame, and the signs on them.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

// The colours by which players tell how rare a card is: 0 for talismans, 1 to 6, and 7 to 9 for the awakened.
struct Rarity {
    Gem ground;
    std::vector<Colour> frame;
};

const Rarity& rarity(double level) {
    static const std::vector<Rarity> RARITIES{
        {{0xd8c7a0, 0x7d6a48, 0x2c2416}, {0xd9c9a4, 0x8f7a55, 0x5a4a30, 0xb5a279}},
        {{0xcfd4d8, 0x6f7a83, 0x262d33}, {0xe8ecef, 0x9aa3aa, 0x59626a, 0xc4ccd2}},
        {{0xb6f08f, 0x3f8f43, 0x123a1c}, {0xd6f7b5, 0x67b04a, 0x2b5f23, 0xa5dc7d}},
        {{0x9fd4ff, 0x2f6fc0, 0x10274f}, {0xc7e8ff, 0x4d93d9, 0x1c4478, 0x8cc3f2}},
        {{0xf2a8ff, 0x8a3ac0, 0x2f1154}, {0xf3c6ff, 0xb05bd6, 0x5a1f80, 0xdc98f5}},
        {{0xffd98a, 0xcf7418, 0x4d1f06}, {0xfff0b8, 0xe8a534, 0x8a4f10, 0xffd470}},
        {{0xff9c7d, 0xb52a20, 0x420a0c}, {0xffd08a, 0xd8402a, 0x701010, 0xff8f5a}},
        {{0xff9ee0, 0xa82a8a, 0x380a3a}, {0xffd9f4, 0xe060b8, 0x701a62, 0xffa6e0}},
        {{0xa6fff4, 0x1f8f9a, 0x08303a}, {0xe2fffb, 0x55d0cc, 0x14606a, 0xa0f5ee}},
        {{0xfff3a6, 0xd04a7a, 0x2a1060}, {0xffffff, 0xffc94d, 0xd0407a, 0x9a7bff}},
    };
    return RARITIES[std::size_t(std::clamp(level, 0.0, double(RARITIES.size() - 1)))];
}

void drawGround(Canvas& canvas, const Box& box, double radius, const Gem& colours) {
    Point light{box.middleX(), box.y + box.height * 0.42};
    canvas.box(box, radius)
        .fill(Paint::outward(light, box.height * 0.68,
                             {colours.light, colours.body, colours.body, colours.deep}));
    canvas.box(box, radius).saveInside();
    canvas.rays(light, 16, Colour(0xffffff, 0.09), 0.1);
    canvas.restore();
    canvas.box(box, radius).innerShadow({0x000000, 0.45}, box.width * 0.1);
}

void drawCardFigure(Canvas& canvas, const std::string& emoji, Point middle, double size) {
    Pose pose;
    pose.rimWidth = std::max(1.5, size * 0.014);
    pose.shadow = size * 0.07;
    canvas.figure(emoji, middle, size, pose);
}

// The ground behind a figure. ground LEVEL
void paintGround(Canvas& canvas, const Arguments& arguments) {
    drawGround(canvas, canvas.box(), canvas.width() * 0.06, rarity(arguments.number(std::size_t(0))).ground);
}

// What a card shows: the figure alone, or for a skill a scene of its own, since it has no ground.
// cardfigure EMOJI LEVEL CAREER
void paintCardFigure(Canvas& canvas, const Arguments& arguments) {
    constexpr double FIRST_SKILL_CAREER = 51;
    Box box = canvas.box();
    double size = box.width * 0.78;
    Point middle{box.middleX(), box.height * 0.47};
    if (arguments.number(2) >= FIRST_SKILL_CAREER) {
        Gem colours = rarity(arguments.number(1)).ground;
        Box ground = box.inset(box.width * 0.02);
        drawGround(canvas, ground, box.width * 0.06,
                   {colours.light, colours.body.darker(0.25), colours.deep.darker(0.4)});
        // A circle of power tells a skill from a soldier at a glance.
        for (double radius : {0.43, 0.38})
            canvas.circle(middle, box.width * radius).line({{0xffffff, 0.35}}, box.width * 0.012);
        canvas.star(middle, box.width * 0.43, box.width * 0.22, 6).line({{0xffffff, 0.22}}, box.width * 0.01);
        size = box.width * 0.62;
    }
    drawCardFigure(canvas, arguments.text(std::size_t(0)), middle, size);
}

// Dark bands on which the numbers stand.
void drawBand(Canvas& canvas, const Box& box, bool above) {
    Colour dark{0x0c0603, 0.78}, clear{0x0c0603, 0};
    canvas.box(box).fill(Paint::down(
        box, above ? std::vector{dark, dark.faded(0.5), clear} : std::vector{clear, dark.faded(0.65), dark}));
}

// smallframe LEVEL [skill]
void paintSmallFrame(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 8).saveInside();
    drawBand(canvas, {box.x, box.bottom() - 36, box.width, 36}, false);
    drawBand(canvas, {box.x, box.y, box.width, 30}, true);
    canvas.restore();
    drawRim(canvas, box, 8, 4, rarity(arguments.number(std::size_t(0))).frame);
    if (arguments.text(1) == "skill")
        canvas.box(box.inset(6), 5).line({{0xffffff, 0.4}}, 1);
}

// The large frame: a rim, a band above for waiting time, stars and grade, one below for the numbers, and a
// strip at the left where the name runs down. largeframe LEVEL
void paintLargeFrame(Canvas& canvas, const Arguments& arguments) {
    const Rarity& look = rarity(arguments.number(std::size_t(0)));
    Box box = canvas.box().inset(1);
    canvas.box(box, 16).saveInside();
    drawBand(canvas, {box.x, box.y, box.width, 62}, true);
    drawBand(canvas, {box.x, box.bottom() - 84, box.width, 84}, false);
    canvas.restore();
    Box strip{box.x + 5, box.y + 42, 31, 156};
    canvas.box(strip, 9).fill(Paint::across(strip, {{0x0c0603, 0.75}, {0x0c0603, 0.45}}));
    canvas.box(strip, 9).line(Paint::down(strip, look.frame), 1.5);
    drawRim(canvas, box, 16, 8, look.frame);
    canvas.box(box.inset(10), 9).line({{0xffffff, 0.25}}, 1);
    for (Point gem : {Point{box.x + 9, box.bottom() - 9}, Point{box.right() - 9, box.bottom() - 9}}) {
        canvas.star(gem, 11, 7, 4).fill(Paint::outward(gem, 11, {0xffffff, look.frame[1], look.frame[2]}));
        canvas.line({{0x120a05, 0.8}}, 1);
    }
}

// Light behind the figure of a large card. halo LEVEL
void paintHalo(Canvas& canvas, const Arguments& arguments) {
    Colour light = rarity(arguments.number(std::size_t(0))).ground.light;
    Box box = canvas.box();
    canvas.save();
    cairo_scale(canvas.pen(), 1, box.height / box.width);
    canvas.box({0, 0, box.width, box.width})
        .fill(Paint::outward({box.width / 2, box.width / 2}, box.width / 2,
                             {light.lighter(0.4).faded(0.75), light.faded(0.3), light.faded(0)}));
    canvas.restore();
}

// The back of a card that is not shown.
void paintCardBack(Canvas& canvas, const Arguments&) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 8).fill(Paint::down(box, {0x5a3f26, 0x33231a, 0x20160e}));
    Point middle{box.middleX(), box.middleY()};
    canvas.box(box, 8).saveInside();
    canvas.rays(middle, 20, Colour(0xd9a441, 0.07));
    canvas.restore();
    for (double size : {0.34, 0.3})
        canvas.circle(middle, box.width * size).line({{0xd9a441, 0.6}}, 1.5);
    canvas.star(middle, box.width * 0.3, box.width * 0.13, 8).fill({{0xd9a441, 0.45}});
    canvas.circle(middle, box.width * 0.09)
        .fill(Paint::outward(middle, box.width * 0.1, {0xffb199, 0xc23526, 0x5a1010}));
    drawRim(canvas, box, 8, 4, BRONZE);
}

// A veil over cards that can't be chosen. mask COLOUR [text]
void paintMask(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 8).fill(arguments.colour("fill", {0x0a0706, 0.62}));
    if (!arguments.text(std::size_t(0)).empty())
        canvas.text(arguments.text(std::size_t(0)), {box.middleX(), box.middleY()},
                    {box.width * 0.5, {{0xffffff, 0.85}}, {0x000000, 0.8}, 3});
}

// stars COUNT
void paintStars(Canvas& canvas, const Arguments& arguments) {
    int count = int(arguments.number(std::size_t(0)));
    double size = canvas.height(),
           step = std::min(size * 0.86, (canvas.width() - size) / std::max(1.0, count - 1.0));
    for (int i = 0; i < count; ++i) {
        Point middle{canvas.width() / 2.0 + (i - (count - 1) / 2.0) * step, size * 0.53};
        canvas.star(middle, size * 0.48, size * 0.23, 5).fill({{0x3a1a04}});
        canvas.line({{0x3a1a04}}, 2);
        canvas.star(middle, size * 0.42, size * 0.2, 5)
            .fill(Paint::down({0, 0, 1, size}, {0xfff6c0, 0xffc83d, 0xd07a10}));
    }
}

}  // namespace

void addCards(Recipes& recipes) {
    recipes.insert({{"ground", paintGround},
                    {"cardfigure", paintCardFigure},
                    {"smallframe", paintSmallFrame},
                    {"largeframe", paintLargeFrame},
                    {"halo", paintHalo},
                    {"cardback", paintCardBack},
                    {"mask", paintMask},
                    {"stars", paintStars}});
}

}  // namespace painter
