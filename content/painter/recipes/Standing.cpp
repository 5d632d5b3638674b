// Pictures of generals: the player's general for each career and sex, and enemy generals on their horses.
#include <algorithm>
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

// Generals are drawn on an area of this size, with their feet at y = GROUND. Then they are scaled.
constexpr double WIDTH = 300, HEIGHT = 380, GROUND = 356;
const Colour INK{0x1a0c08, 0.95};

// The appearance of a general.
struct Appearance {
    const char *womanHead, *manHead;       // The emoji for the heads.
    double headSize, shareAboveShoulders;  // The size of the head, and the share of it above the shoulders.
    double headOffsetX;  // Moves the head sideways, if its face is not in the middle of the emoji.
    Shades clothColours, capeColours;
    const char* emblem;
    Colour hairColour;
    bool hasBeard = false;
    bool hasCrown = false;
};

const Appearance& appearanceFor(int career) {
    static const std::map<int, Appearance> CAREERS{
        {50, {"👩", "👨", 112, 1, 0, shadesOf("brown"), shadesOf("green"), "🌾", 0x2c2624}},
        {51, {"👩", "👨", 112, 1, 0, shadesOf("red"), shadesOf("purple"), "🦁", 0x2c2624, false, true}},
        {52,
         {"🧙‍♀️", "🧙‍♂️", 150, 0.84, -7, shadesOf("blue"), shadesOf("purple"), "🌟",
          0xf2f2f2, true}},
        {53,
         {"🧝‍♀️",
          "🧝‍♂️",
          142,
          0.80,
          0,
          shadesOf("green"),
          {0xffffff, 0xdde6f8, 0x8c9cc2},
          "🌿",
          0xf2f2f2}},
    };
    return CAREERS.at(career);
}

// Returns a paint that looks like polished metal.
Paint metalPaint(const Shades& colours, double top, double bottom) {
    return Paint::verticalGradient({0, top, 1, bottom - top},
                                   {colours.light.lighter(0.75), colours.light, colours.middle.lighter(0.08),
                                    colours.middle.darker(0.28), colours.light.darker(0.05)});
}
Paint goldPaint(double top, double bottom) {
    return Paint::verticalGradient({0, top, 1, bottom - top}, {0xfff3c4, 0xf0c45a, 0xa8701f, 0xe9c46a});
}
Paint clothPaint(const Shades& colours, double left, double right) {
    return Paint::horizontalGradient(
        {left, 0, right - left, 1},
        {colours.dark, colours.middle, colours.light.lighter(0.05), colours.middle,
         colours.dark.lighter(0.06), colours.middle, colours.dark});
}

Canvas& drawOutline(Canvas& c, double width = 2.6) {
    return c.stroke(INK, width);
}

// Draws a shape with a gold line inside its edge.
void drawWithGoldEdge(Canvas& c, const std::vector<Point>& shape, const Paint& paint, double goldWidth,
                      double top, double bottom) {
    c.smoothShape(shape).fill(paint);
    c.saveAndClip();
    c.smoothShape(shape).stroke(goldPaint(top, bottom), goldWidth * 2);
    c.restore();
    c.smoothShape(shape);
    drawOutline(c);
}

// Sets the shape of an arm or a leg between two joints. `startRadius` and `endRadius` are half of its
// thickness at the two ends.
Canvas& setLimbShape(Canvas& c, Point start, Point end, double startRadius, double endRadius) {
    double length = std::hypot(end.x - start.x, end.y - start.y), x = -(end.y - start.y) / length,
           y = (end.x - start.x) / length;
    return c.smoothShape({{start.x + x * startRadius, start.y + y * startRadius},
                          {(start.x + end.x) / 2 + x * (startRadius + endRadius) * 0.52,
                           (start.y + end.y) / 2 + y * (startRadius + endRadius) * 0.52},
                          {end.x + x * endRadius, end.y + y * endRadius},
                          {end.x - x * endRadius, end.y - y * endRadius},
                          {(start.x + end.x) / 2 - x * (startRadius + endRadius) * 0.52,
                           (start.y + end.y) / 2 - y * (startRadius + endRadius) * 0.52},
                          {start.x - x * startRadius, start.y - y * startRadius}});
}

// The joints of the arm on the left side of the picture.
constexpr Point SHOULDER{110, 168}, ELBOW{83, 202}, HAND{72, 226};
// Returns a point on the left side of the picture, or its mirror image on the right side.
Point pointOnSide(bool isRight, Point point) {
    return {isRight ? WIDTH - point.x : point.x, point.y};
}

void drawFist(Canvas& c, Point middle) {
    c.circle(middle, 12.5).fill(Colour(0xf0cda4));
    drawOutline(c);
    for (double y : {-3.5, 1.5, 6.5}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), middle.x - 7, middle.y + y);
        cairo_line_to(c.pen(), middle.x + 3, middle.y + y);
        c.stroke({{0x8a4a10, 0.7}}, 1.6);
    }
}

// Runs `draw`, and changes the light on everything that it draws: the upper part is brighter, the lower part
// is darker, and upper edges are bright.
template <class Drawing>
void drawLit(Canvas& c, const Drawing& draw) {
    cairo_t* pen = c.pen();
    cairo_push_group(pen);
    draw();
    cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
    Box bounds{-40, 0, WIDTH + 80, HEIGHT};
    c.box(bounds).fill(
        down({{0xffe8b0, 0.10}, {0xffd090, 0.04}, {0x28104a, 0.0}, {0x28104a, 0.06}, {0x1c0a34, 0.34}}));
    c.box(bounds).fill(
        Paint::horizontalGradient({60, 0, 180, 1}, {{0xfff0c0, 0.10}, {0xfff0c0, 0}, {0x20083a, 0.12}}));
    cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
    cairo_pattern_t* drawing = cairo_pop_group(pen);
    cairo_set_source(pen, drawing);
    cairo_paint(pen);

    cairo_push_group(pen);
    cairo_set_source_rgb(pen, 0.90, 0.94, 1);
    cairo_mask(pen, drawing);
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_OUT);
    cairo_translate(pen, 0, 1.9);
    cairo_mask(pen, drawing);
    cairo_translate(pen, 0, -1.9);
    cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, 0.5);
    cairo_pattern_destroy(drawing);
}

void drawCape(Canvas& c, const Shades& colours) {
    std::vector<Point> shape{{112, 152}, {188, 152}, {218, 214}, {242, 290}, {256, 338},
                             {222, 332}, {188, 344}, {150, 334}, {112, 344}, {78, 332},
                             {44, 338},  {58, 290},  {82, 214}};
    drawWithGoldEdge(c, shape, clothPaint(colours, 46, 254), 6, 150, 340);
    c.smoothShape(shape);
    c.saveAndClip();
    for (double x : {-0.8, -0.42, 0.0, 0.42, 0.8}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 150 + x * 30, 150);
        cairo_curve_to(c.pen(), 150 + x * 54, 220, 150 + x * 88, 280, 150 + x * 102, 334);
        c.stroke({colours.dark.darker(0.35).withAlpha(0.5)}, 7);
    }
    c.restore();
}

void drawLeg(Canvas& c, bool isRight, const Shades& colours, bool hasArmour) {
    auto at = [&](double x, double y) { return pointOnSide(isRight, {x, y}); };
    c.polygon({at(121, 238), at(151, 238), at(142, 312), at(111, 312)})
        .fill(clothPaint(shadesOf("brown"), isRight ? 150 : 108, isRight ? 192 : 150));
    drawOutline(c);
    c.smoothShape({at(113, 304), at(138, 304), at(139, 330), at(142, 350), at(132, 356), at(104, 356),
                   at(94, 350), at(100, 338), at(112, 328)})
        .fill(metalPaint(colours, 300, 356));
    drawOutline(c);
    c.polygon({at(95, 350), at(142, 350), at(141, 357), at(97, 357)}).fill(0x2a1710);
    c.smoothShape({at(97, 350), at(99, 342), at(110, 338), at(118, 344), at(117, 350)})
        .fill(goldPaint(336, 352));
    drawOutline(c, 1.6);
    if (!hasArmour)
        return;
    c.smoothShape({at(108, 298), at(142, 298), at(144, 306), at(141, 313), at(110, 313), at(106, 306)})
        .fill(goldPaint(296, 314));
    drawOutline(c, 2);
    c.smoothShape({at(112, 272), at(144, 272), at(141, 300), at(127, 308), at(112, 300)})
        .fill(metalPaint(colours, 268, 310));
    drawOutline(c, 2.2);
    c.smoothShape({at(114, 262), at(146, 262), at(146, 276), at(130, 284), at(113, 276)})
        .fill(goldPaint(260, 284));
    drawOutline(c, 2);
}

void drawBelt(Canvas& c, double waist, const Shades& gemColours) {
    c.box({115 + waist, 217, 70 - 2 * waist, 15}, 5).fill(down({0x9a6236, 0x4a2814}));
    drawOutline(c, 2.2);
    for (double x : {126.0, 134.0, 166.0, 174.0})
        c.circle({x, 224.5}, 2.4).fill(0xffe08a);
    c.box({139, 213, 22, 23}, 6).fill(goldPaint(213, 236));
    drawOutline(c, 2);
    c.circle({150, 224.5}, 5.5)
        .fill(Paint::radialGradient({148, 222}, 7,
                                    {gemColours.light.lighter(0.4), gemColours.middle, gemColours.dark}));
    drawOutline(c, 1.2);
}

void drawArmouredArms(Canvas& c, const Appearance& appearance) {
    const Shades& colours = appearance.clothColours;
    for (bool isRight : {false, true}) {
        Point elbow = pointOnSide(isRight, ELBOW), hand = pointOnSide(isRight, HAND);
        setLimbShape(c, pointOnSide(isRight, SHOULDER), elbow, 15, 12)
            .fill(clothPaint(appearance.capeColours, elbow.x - 10, elbow.x + 40));
        drawOutline(c);
        setLimbShape(c, {elbow.x * 0.75 + hand.x * 0.25, elbow.y * 0.75 + hand.y * 0.25}, hand, 15.5, 11)
            .fill(metalPaint(colours, elbow.y, hand.y + 8));
        drawOutline(c, 2.4);
        setLimbShape(c, elbow, {elbow.x * 0.7 + hand.x * 0.3, elbow.y * 0.7 + hand.y * 0.3}, 15, 17)
            .fill(goldPaint(elbow.y - 8, hand.y));
        drawOutline(c, 2);
    }
}

// Draws a skirt of metal plates, from the sides to the middle, and a band of cloth in front.
void drawPlateSkirt(Canvas& c, const Appearance& appearance) {
    const Shades& colours = appearance.clothColours;
    for (int i : {-3, 3, -2, 2, -1, 1}) {
        double topX = 150 + i * 10.5, bottomX = 150 + i * 19.0, bottomY = 288 - std::abs(i) * 5;
        std::vector<Point> flap{{topX - 9, 226},
                                {topX + 9, 226},
                                {bottomX + 13, bottomY - 5},
                                {bottomX, bottomY + 3},
                                {bottomX - 13, bottomY - 5}};
        c.polygon(flap).fill(metalPaint(colours, 226, bottomY));
        drawOutline(c, 2.4);
        c.saveAndClip();
        for (double y : {244.0, 259.0, 274.0}) {
            c.box({bottomX - 30, y, 60, 2}).fill({{0x1a0c08, 0.55}});
            c.box({bottomX - 30, y + 2, 60, 1.6}).fill({{0xffffff, 0.35}});
        }
        c.polygon(flap).stroke(goldPaint(226, bottomY), 5);
        c.polygon(flap).stroke(INK, 2);
        c.restore();
    }
    drawWithGoldEdge(c, {{139, 226}, {161, 226}, {167, 300}, {150, 310}, {133, 300}},
                     clothPaint(appearance.capeColours, 132, 168), 3, 226, 310);
}

// Draws metal scales on the chest, and a disc with the emblem.
void drawChestArmour(Canvas& c, const Appearance& appearance, double waist) {
    std::vector<Point> chest{{118, 154},         {150, 160},         {182, 154}, {189, 172},
                             {185 - waist, 200}, {179 - waist, 222}, {150, 227}, {121 + waist, 222},
                             {115 + waist, 200}, {111, 172}};
    c.smoothShape(chest).fill(metalPaint(appearance.clothColours, 152, 228));
    c.saveAndClip();
    for (int row = 0; row < 7; ++row)
        for (int i = -5; i <= 5; ++i)
            c.circle({150 + (i + row % 2 * 0.5) * 13, 217.0 - row * 10}, 8).stroke({{0x1a0c08, 0.22}}, 1.4);
    c.smoothShape({{112, 166}, {132, 168}, {148, 178}, {148, 200}, {128, 204}, {112, 196}})
        .fill({{0xffffff, 0.16}});
    c.smoothShape(chest).stroke(goldPaint(152, 228), 7);
    c.restore();
    c.smoothShape(chest);
    drawOutline(c);
    Point disc{150, 192};
    c.circle(disc, 20).fill(goldPaint(172, 212));
    drawOutline(c, 2.2);
    c.circle(disc, 15.5)
        .fill(Paint::radialGradient({146, 186}, 20,
                                    {appearance.capeColours.light.lighter(0.3), appearance.capeColours.middle,
                                     appearance.capeColours.dark}));
    drawOutline(c, 1.4);
    c.drawEmoji(appearance.emblem, disc, 25, {0, 1, 1, INK, 1});
}

// Draws three plates on each shoulder. Each plate covers the upper part of the one below it.
void drawShoulderPlates(Canvas& c, const Shades& colours) {
    for (bool isRight : {false, true})
        for (int i = 2; i >= 0; --i) {
            double x = 106 - 5.5 * i, y = 166 + 11 * i, w = 25 - 2 * i, h = 17;
            auto at = [&](double px, double py) { return pointOnSide(isRight, {px, py}); };
            c.smoothShape({at(x + w * 0.9, y - h), at(x, y - h * 1.05), at(x - w, y - h * 0.1),
                           at(x - w * 1.02, y + h * 0.55), at(x, y + h * 0.75),
                           at(x + w * 0.75, y + h * 0.2)})
                .fill(goldPaint(y - h, y + h));
            drawOutline(c, 2.4);
            c.smoothShape({at(x + w * 0.8, y - h * 0.85), at(x, y - h * 0.88), at(x - w * 0.82, y - h * 0.1),
                           at(x - w * 0.82, y + h * 0.28), at(x, y + h * 0.46), at(x + w * 0.66, y)})
                .fill(metalPaint(colours, y - h, y + h * 0.6));
        }
}

// Draws the armour of a warrior: metal scales, a skirt of metal plates, and a disc with an emblem on the
// chest. `waist` makes the waist narrower by this distance on each side.
void drawArmour(Canvas& c, const Appearance& appearance, double waist) {
    drawArmouredArms(c, appearance);
    drawPlateSkirt(c, appearance);
    drawChestArmour(c, appearance, waist);
    drawBelt(c, waist, appearance.capeColours);
    drawShoulderPlates(c, appearance.clothColours);
}

void drawWideSleeves(Canvas& c, const Shades& colours) {
    for (bool isRight : {false, true}) {
        auto at = [&](double x, double y) { return pointOnSide(isRight, {x, y}); };
        drawWithGoldEdge(c,
                         {at(112, 154), at(92, 168), at(70, 206), at(56, 222), at(50, 262), at(74, 272),
                          at(98, 256), at(104, 222), at(122, 196)},
                         clothPaint(colours, isRight ? 178 : 46, isRight ? 254 : 122), 4.5, 154, 272);
        c.smoothShape({at(58, 226), at(72, 216), at(90, 226), at(88, 246), at(70, 256), at(57, 248)})
            .fill({colours.dark.darker(0.25)});
        drawOutline(c, 2);
    }
}

// Draws the golden edge at the lower end of the robe.
void drawHem(Canvas& c, double bottom, const Shades& lining) {
    auto setBandShape = [&](double y, double height) {
        c.smoothShape({{40, y - 14},
                       {95, y - 4},
                       {150, y},
                       {205, y - 4},
                       {260, y - 14},
                       {260, y + height - 14},
                       {150, y + height},
                       {40, y + height - 14}});
    };
    setBandShape(bottom - 22, 40);
    c.fill(goldPaint(bottom - 36, bottom + 70));
    drawOutline(c, 1.6);
    setBandShape(bottom - 16, 9);
    c.fill({lining.middle});
    drawOutline(c, 1.2);
}

// Draws the robe without its sleeves, belt and collar.
void drawGown(Canvas& c, const Appearance& appearance, double waist) {
    const Shades &colours = appearance.clothColours, &lining = appearance.capeColours;
    double bottom = 340, halfWidth = 76;
    std::vector<Point> gown{{112, 156},
                            {150, 150},
                            {188, 156},
                            {186 - waist, 200},
                            {180 - waist, 226},
                            {206, 282},
                            {150 + halfWidth, bottom - 8},
                            {150, bottom + 5},
                            {150 - halfWidth, bottom - 8},
                            {94, 282},
                            {120 + waist, 226},
                            {114 + waist, 200}};
    c.smoothShape(gown).fill(clothPaint(colours, 84, 216));
    drawOutline(c);
    c.saveAndClip();
    for (double x : {-0.8, -0.45, 0.45, 0.8}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 150 + x * 34, 232);
        cairo_curve_to(c.pen(), 150 + x * 44, 270, 150 + x * halfWidth, 300, 150 + x * halfWidth * 1.15,
                       bottom + 6);
        c.stroke({colours.dark.darker(0.3).withAlpha(0.5)}, 4);
    }
    drawHem(c, bottom, lining);
    c.restore();
    drawWithGoldEdge(c, {{138, 228}, {162, 228}, {172, 322}, {150, 336}, {128, 322}},
                     clothPaint(lining, 126, 174), 3.5, 226, 336);
    for (double y : {256.0, 281.0, 307.0})
        c.drawEmoji(appearance.emblem, {150, y}, 13 + (y - 256) * 0.08, {0, 1, 1, INK, 1});
    // The two front edges of the robe cross each other on the chest.
    c.smoothShape(gown);
    c.saveAndClip();
    c.polygon({{124, 150}, {141, 150}, {168, 222}, {150, 228}}).fill(goldPaint(150, 226));
    drawOutline(c, 1.6);
    c.polygon({{176, 150}, {159, 150}, {132, 222}, {150, 228}}).fill(goldPaint(150, 226));
    drawOutline(c, 1.6);
    c.restore();
}

// Draws a wide collar over the shoulders.
void drawCollar(Canvas& c, const Shades& lining) {
    for (bool isRight : {false, true}) {
        auto at = [&](double x, double y) { return pointOnSide(isRight, {x, y}); };
        drawWithGoldEdge(
            c,
            {at(140, 150), at(112, 148), at(86, 166), at(80, 188), at(98, 192), at(120, 184), at(136, 176)},
            clothPaint(lining, isRight ? 164 : 78, isRight ? 222 : 136), 4, 146, 192);
    }
}

// Draws the robe of a mystic or a strategist: long, with wide sleeves and an embroidered band down the
// middle.
void drawRobe(Canvas& c, const Appearance& appearance, double waist) {
    drawWideSleeves(c, appearance.clothColours);
    drawGown(c, appearance, waist);
    drawBelt(c, waist, appearance.clothColours);
    drawCollar(c, appearance.capeColours);
}

void drawHead(Canvas& c, const Appearance& appearance, bool isMan) {
    double size = appearance.headSize, top = 156 - size * appearance.shareAboveShoulders;
    // Long hair or a beard. The outline is drawn behind the head, and the colour in front of it, so that no
    // line separates the hair from the face.
    std::vector<std::vector<Point>> hairShapes;
    if (!isMan)
        for (bool isRight : {false, true}) {
            auto at = [&](double x, double y) { return pointOnSide(isRight, {x, y}); };
            hairShapes.push_back({at(110, 126), at(115, 126), at(118, 142), at(126, 160), at(127, 180),
                                  at(113, 204), at(107, 199), at(110, 180), at(105, 154)});
        }
    else if (appearance.hasBeard)
        hairShapes.push_back(
            {{116, 130}, {184, 130}, {180, 166}, {166, 192}, {150, 207}, {134, 192}, {120, 166}});
    for (const auto& shape : hairShapes) {
        c.smoothShape(shape).fill(appearance.hairColour);
        drawOutline(c, 2.5);
    }
    c.save();
    if (appearance.shareAboveShoulders < 1) {
        // These emoji also have shoulders. Cut them off.
        double bottom = appearance.hasBeard ? 108 : 150;
        c.polygon({{0, -60},
                   {300, -60},
                   {300, 112},
                   {201, 112},
                   {194, 146},
                   {174, 153},
                   {150, 177},
                   {126, 153},
                   {109, 150},
                   {109, bottom},
                   {91.5, bottom},
                   {91.5, 100},
                   {0, 100}});
        cairo_clip(c.pen());
    }
    c.drawEmoji(isMan ? appearance.manHead : appearance.womanHead,
                {150 + appearance.headOffsetX, top + size / 2}, size, {0, -1, 1, INK, 1.8});
    c.restore();
    for (const auto& shape : hairShapes)
        c.smoothShape(shape).fill(Paint::verticalGradient(
            {0, 122, 1, 84},
            {appearance.hairColour.withAlpha(0), appearance.hairColour, appearance.hairColour,
             appearance.hairColour.darker(0.08), appearance.hairColour.darker(0.2)}));
    if (appearance.hasCrown)
        c.drawEmoji("👑", {150, isMan ? 50.0 : 46.0}, isMan ? 84.0 : 72.0, {0, 1.1, 1, INK, 1.8});
    else if (!isMan)
        c.drawEmoji("🌸", {195, 72}, 30, {0, 1, 1, INK, 1.4});
}

// Draws a vertical pole down to the ground.
void drawPole(Canvas& c, Point top, const Shades& colours) {
    Box shaft{top.x - 4, top.y, 8, 350 - top.y};
    c.box(shaft, 4).fill(across({colours.dark, colours.light, colours.middle, colours.dark}));
    drawOutline(c, 2.2);
    for (double y : {top.y + 24, 204.0, 244.0, 338.0}) {
        c.box({top.x - 5.5, y, 11, 7}, 2).fill(goldPaint(y, y + 7));
        drawOutline(c, 1.4);
    }
}

// Draws the hands, and the things that show the general's career.
void drawHands(Canvas& c, int career) {
    Point left = HAND, right = pointOnSide(true, HAND);
    if (career == 50) {
        drawPole(c, {right.x, 96}, shadesOf("brown"));
        drawFist(c, right);
        drawFist(c, left);
    } else if (career == 51) {
        right.x += 6;
        drawPole(c, {right.x, 110}, shadesOf("red"));
        c.drawEmoji("🔱", {right.x, 94}, 88, {0, 1, 1, INK, 1.8});
        drawFist(c, right);
        c.drawEmoji("🛡️", {74, 234}, 100, {-7, 1, 1, INK, 1.8});
    } else if (career == 52) {
        right.x += 8;
        drawPole(c, {right.x, 118}, shadesOf("brown"));
        c.drawEmoji("🔮", {right.x, 100}, 62, {0, 1, 1, INK, 1.8});
        drawFist(c, right);
        c.drawEmoji("📖", {70, 214}, 60, {-8, 1, 1, INK, 1.8});
        drawFist(c, left);
    } else {
        // A fan made of feathers.
        for (int i : {-3, 3, -2, 2, -1, 1, 0})
            drawAt(c, left, {.degrees = i * 15.0 + 4}, [&] {
                c.smoothShape({{-3, -10}, {-11, -40}, {-9, -66}, {0, -78}, {9, -66}, {11, -40}, {3, -10}})
                    .fill(down({0xffffff, 0xf4f6ff, 0xcfd8ee, 0x8fa0c4}));
                drawOutline(c, 2);
                c.box({-0.8, -66, 1.6, 52}).fill({{0x6a7a9c, 0.6}});
            });
        c.circle({left.x - 4, left.y - 16}, 11).fill(goldPaint(left.y - 28, left.y - 4));
        drawOutline(c, 2);
        drawFist(c, left);
        c.drawEmoji("📜", {right.x + 2, right.y - 12}, 58, {10, 1, 1, INK, 1.8});
        drawFist(c, right);
    }
}

// Draws the player's general. `breath` is 0 when he stands upright, and grows while he breathes out.
// `degrees` turns him clockwise.
void drawGeneral(Canvas& canvas, int career, bool isMan, Point feet, double scale, double breath,
                 double degrees, double headScale = 1) {
    const Appearance& appearance = appearanceFor(career);
    canvas.save();
    cairo_translate(canvas.pen(), feet.x, feet.y);
    cairo_rotate(canvas.pen(), degrees / 360 * FULL_CIRCLE);
    cairo_scale(canvas.pen(), scale * (1 + 0.005 * breath), scale * (1 - 0.014 * breath));
    cairo_translate(canvas.pen(), -WIDTH / 2, -GROUND);
    drawLit(canvas, [&] {
        drawCape(canvas, appearance.capeColours);
        for (bool isRight : {false, true})
            drawLeg(canvas, isRight, career == 51 ? appearance.clothColours : shadesOf("brown"),
                    career <= 51);
        (career <= 51 ? drawArmour : drawRobe)(canvas, appearance, isMan ? 0 : 6);
        const Point neck{WIDTH / 2, SHOULDER.y - 14};
        drawAt(canvas, {neck.x * (1 - headScale), neck.y * (1 - headScale)}, {headScale},
               [&] { drawHead(canvas, appearance, isMan); });
        drawHands(canvas, career);
    });
    canvas.restore();
}

// Recipe standing CAREER SEX [FRAME FRAMES]: the player's general. He breathes once during all frames. SEX is
// 0 for a woman and 1 for a man.
void paintStanding(Canvas& canvas, const Arguments& arguments) {
    const double breath =
        (1 - std::cos((arguments.number(2, 1) - 1) / arguments.number(3, 1) * FULL_CIRCLE)) / 2;
    const double scale = std::min(canvas.width() / WIDTH, canvas.height() / HEIGHT);
    drawGeneral(canvas, int(arguments.number(std::size_t(0), 51)), arguments.number(1, 1) > 0,
                {canvas.width() / 2.0, canvas.height() - (HEIGHT - GROUND) * scale}, scale, breath, 0);
}

// Recipe general CAREER SEX [breath=0..2] [swing=DEGREES] [weapon=EMOJI]: the player's general on the
// battlefield. `swing` turns his weapon. The game writes his name below his feet.
void paintGeneral(Canvas& canvas, const Arguments& arguments) {
    constexpr double FEET_OFFSET = 21, SCALE = 0.27, HEAD_SCALE = 1.36;
    const double swing = arguments.number("swing");
    const Point feet{canvas.width() / 2.0, canvas.height() / 2.0 + FEET_OFFSET};
    drawGeneral(canvas, int(arguments.number(std::size_t(0))), arguments.number(1) > 0, feet, SCALE,
                arguments.number("breath") * 1.3, swing * 0.14, HEAD_SCALE);
    if (arguments.has("weapon"))
        canvas.drawEmoji(arguments.text("weapon"), {feet.x + 34 + swing * 0.1, feet.y - 48 + swing * 0.22},
                         46, {swing, 1, 1, INK, 1.3});
}

// ---- Enemy generals

// Draws the flag on the rider's back. `wind` lifts its end. The flag is narrow, so that it is completely
// visible when the general stands at the edge of the smallest screen.
void drawFlag(Canvas& c, const Shades& colours, double wind) {
    c.polygon({{-17, -40}, {-24, -107}}).stroke(INK, 4.4).stroke(0x9a6236, 2.4);
    const std::vector<Point> flag{{-23.5, -104},     {-36, -106 - wind}, {-49, -101 - wind},
                                  {-43, -90 - wind}, {-48, -78 - wind},  {-35, -80 - wind},
                                  {-21, -78}};
    c.polygon(flag).stroke(INK, 4).fill(Paint::horizontalGradient(
        {-49, 0, 27, 1}, {colours.middle, colours.dark, colours.light, colours.middle}));
    c.saveAndClip();
    c.polygon(flag).stroke(goldPaint(-106, -76), 4.4);
    c.restore();
    c.circle({-34, -92 - wind * 0.6}, 5.4).fill(goldPaint(-98, -86)).stroke(INK, 1);
    c.circle({-34, -92 - wind * 0.6}, 2.3).fill(colours.dark);
    c.circle({-24, -107}, 2.8).fill(goldPaint(-110, -104)).stroke(INK, 1);
}

// Draws a spear (0), a halberd (1) or a sword on a long pole (2). The weapon points up, and the hand holds it
// at (0, 0).
void drawPolearm(Canvas& c, std::size_t weapon) {
    c.polygon({{0, 34}, {0, -40}}).stroke(INK, 5).stroke(0xa8503a, 2.8);
    const Paint steel = Paint::horizontalGradient({-8, 0, 16, 1}, {0xffffff, 0xd8e0ea, 0x8c98aa});
    if (weapon == 1)
        c.smoothShape({{4, -44}, {13, -50}, {15, -40}, {12, -30}, {4, -34}, {9, -40}})
            .stroke(INK, 2.4)
            .fill(steel);
    if (weapon == 2)
        c.polygon({{-3, -36}, {-4, -50}, {3, -62}, {9, -66}, {9, -54}, {4, -36}})
            .stroke(INK, 2.6)
            .fill(steel);
    else
        c.polygon({{0, -64}, {5, -50}, {2.5, -38}, {-2.5, -38}, {-5, -50}}).stroke(INK, 2.6).fill(steel);
    c.smoothShape({{-5, -36}, {5, -36}, {7, -24}, {0, -28}, {-7, -24}}).stroke(INK, 1.6).fill(0xd83a24);
}

// Returns 0, 1 or 2. The same arguments always give the same number, so an enemy has the same horse and
// weapon in all pictures.
std::size_t variantOf(const std::string& animal, unsigned seed) {
    return std::size_t(Dice(seed + (unsigned char)animal.back()).between(0, 2.99));
}

// Recipe warlord ANIMAL COLOUR [breath=0..2] [swing=DEGREES]: an enemy general on his horse. His armour has
// this colour. He looks to the right, and the game writes his name below the horse.
void paintWarlord(Canvas& canvas, const Arguments& arguments) {
    constexpr double GROUND_OFFSET = 21, RIDER_SCALE = 0.245;
    const std::string animal = arguments.text(std::size_t(0));
    const Shades armourColours = shadesOf(arguments.text(1));
    const double swing = arguments.number("swing"), breath = arguments.number("breath");
    const Shades saddleColours = arguments.text(1) == "red" ? shadesOf("purple") : shadesOf("red");
    static const Colour HORSE_COLOURS[]{{0x3a2430, 0.62}, {0xffffff, 0.5}, {0x9a2c10, 0.42}};
    const Appearance appearance{"", "", 0, 1, 0, armourColours, saddleColours, "🔶", 0};
    const Point ground{canvas.width() / 2.0, canvas.height() / 2 + GROUND_OFFSET};
    drawAt(canvas, ground, {.size = 0.96, .degrees = swing * 0.08}, [&] {
        drawFlag(canvas, armourColours, swing * 0.1 + breath);
        canvas.drawEmoji("🐎", {3, -39}, 88, {0, -1, 1, INK, 1.5, 0, 0, HORSE_COLOURS[variantOf(animal, 7)]});
        const Point seat{-8, -33 + breath * 0.8};
        drawWithGoldEdge(canvas, {{-26, -46}, {8, -46}, {12, -26}, {-4, -20}, {-24, -24}},
                         clothPaint(saddleColours, -26, 12), 2, -46, -20);
        drawAt(canvas, seat, {RIDER_SCALE}, [&] {
            cairo_translate(canvas.pen(), -WIDTH / 2, -286);
            drawLit(canvas, [&] { drawArmour(canvas, appearance, 0); });
        });
        drawAt(canvas, {seat.x, seat.y - 42}, {0.225}, [&] { drawHeadWithHat(canvas, animal); });
        // He pulls the weapon back, and then pushes it forwards.
        const Point hand{seat.x + 20 + swing * 0.22, seat.y - 17};
        drawAt(canvas, hand, {.degrees = 14 + std::abs(swing) * 1.25},
               [&] { drawPolearm(canvas, variantOf(animal, 90)); });
        canvas.circle(hand, 3.6).fill(Colour(0xf0cda4)).stroke(INK, 1.2);
    });
}

}  // namespace

void addStanding(Recipes& recipes) {
    recipes.insert({{"standing", paintStanding}, {"general", paintGeneral}, {"warlord", paintWarlord}});
}

}  // namespace painter
