// Pictures of generals: the player's general for each career and sex, and enemy generals on their horses.
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Landscape.h"
#include "content/painter/recipes/Pen.h"

namespace painter {

namespace {

// Generals are drawn on an area of this size, with their feet at y = GROUND. Then they are scaled.
constexpr double WIDTH = 300, HEIGHT = 380, GROUND = 356;
const Colour INK{0x1a0c08, 0.95};

// The appearance of a general.
struct Career {
    const char *woman, *man;  // The emoji for the heads.
    double size, chin;        // The size of the head, and the share of it above the shoulders.
    double aside;             // Moves the head to the right, if its face is not in the middle of the emoji.
    Gem cloth, cape;
    const char* emblem;
    Colour hair;
    bool hasBeard = false;
    bool hasCrown = false;
};

const Career& career(int id) {
    static const std::map<int, Career> CAREERS{
        {50, {"👩", "👨", 112, 1, 0, gem("brown"), gem("green"), "🌾", 0x2c2624}},
        {51, {"👩", "👨", 112, 1, 0, gem("red"), gem("purple"), "🦁", 0x2c2624, false, true}},
        {52,
         {"🧙‍♀️", "🧙‍♂️", 150, 0.84, -7, gem("blue"), gem("purple"), "🌟", 0xf2f2f2, true}},
        {53,
         {"🧝‍♀️",
          "🧝‍♂️",
          142,
          0.80,
          0,
          gem("green"),
          {0xffffff, 0xdde6f8, 0x8c9cc2},
          "🌿",
          0xf2f2f2}},
    };
    return CAREERS.at(id);
}

// Returns a paint that looks like polished metal.
Paint plate(const Gem& g, double top, double bottom) {
    return Paint::down({0, top, 1, bottom - top}, {g.light.lighter(0.75), g.light, g.body.lighter(0.08),
                                                   g.body.darker(0.28), g.light.darker(0.05)});
}
Paint gold(double top, double bottom) {
    return Paint::down({0, top, 1, bottom - top}, {0xfff3c4, 0xf0c45a, 0xa8701f, 0xe9c46a});
}
Paint cloth(const Gem& g, double left, double right) {
    return Paint::across({left, 0, right - left, 1}, {g.deep, g.body, g.light.lighter(0.05), g.body,
                                                      g.deep.lighter(0.06), g.body, g.deep});
}

Canvas& edge(Canvas& c, double width = 2.6) {
    return c.line(INK, width);
}

// Draws a shape with a gold line inside its edge.
void hemmed(Canvas& c, const std::vector<Point>& shape, const Paint& paint, double seam, double top,
            double bottom) {
    c.blob(shape).fill(paint);
    c.saveInside();
    c.blob(shape).line(gold(top, bottom), seam * 2);
    c.restore();
    c.blob(shape);
    edge(c);
}

// Sets the shape of an arm or a leg between two joints. `startRadius` and `endRadius` are half of its
// thickness at the two ends.
Canvas& limb(Canvas& c, Point a, Point b, double from, double to) {
    double way = std::hypot(b.x - a.x, b.y - a.y), x = -(b.y - a.y) / way, y = (b.x - a.x) / way;
    return c.blob({{a.x + x * from, a.y + y * from},
                   {(a.x + b.x) / 2 + x * (from + to) * 0.52, (a.y + b.y) / 2 + y * (from + to) * 0.52},
                   {b.x + x * to, b.y + y * to},
                   {b.x - x * to, b.y - y * to},
                   {(a.x + b.x) / 2 - x * (from + to) * 0.52, (a.y + b.y) / 2 - y * (from + to) * 0.52},
                   {a.x - x * from, a.y - y * from}});
}

// The joints of the arm on the left side of the picture.
constexpr Point SHOULDER{110, 168}, ELBOW{83, 202}, HAND{72, 226};
// Returns a point on the left side of the picture, or its mirror image on the right side.
Point side(bool right, Point at) {
    return {right ? WIDTH - at.x : at.x, at.y};
}

void fist(Canvas& c, Point at) {
    c.circle(at, 12.5).fill(Colour(0xf0cda4));
    edge(c);
    for (double y : {-3.5, 1.5, 6.5}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), at.x - 7, at.y + y);
        cairo_line_to(c.pen(), at.x + 3, at.y + y);
        c.line({{0x8a4a10, 0.7}}, 1.6);
    }
}

// Runs `draw`, and changes the light on everything that it draws: the upper part is brighter, the lower part
// is darker, and upper edges are bright.
template <class Drawing>
void lit(Canvas& c, const Drawing& draw) {
    cairo_t* pen = c.pen();
    cairo_push_group(pen);
    draw();
    cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
    Box all{-40, 0, WIDTH + 80, HEIGHT};
    c.box(all).fill(Paint::down(
        all, {{0xffe8b0, 0.10}, {0xffd090, 0.04}, {0x28104a, 0.0}, {0x28104a, 0.06}, {0x1c0a34, 0.34}}));
    c.box(all).fill(Paint::across({60, 0, 180, 1}, {{0xfff0c0, 0.10}, {0xfff0c0, 0}, {0x20083a, 0.12}}));
    cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
    cairo_pattern_t* whole = cairo_pop_group(pen);
    cairo_set_source(pen, whole);
    cairo_paint(pen);

    cairo_push_group(pen);
    cairo_set_source_rgb(pen, 0.90, 0.94, 1);
    cairo_mask(pen, whole);
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_OUT);
    cairo_translate(pen, 0, 1.9);
    cairo_mask(pen, whole);
    cairo_translate(pen, 0, -1.9);
    cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, 0.5);
    cairo_pattern_destroy(whole);
}

void cape(Canvas& c, const Gem& g) {
    std::vector<Point> shape{{112, 152}, {188, 152}, {218, 214}, {242, 290}, {256, 338},
                             {222, 332}, {188, 344}, {150, 334}, {112, 344}, {78, 332},
                             {44, 338},  {58, 290},  {82, 214}};
    hemmed(c, shape, cloth(g, 46, 254), 6, 150, 340);
    c.blob(shape);
    c.saveInside();
    for (double x : {-0.8, -0.42, 0.0, 0.42, 0.8}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 150 + x * 30, 150);
        cairo_curve_to(c.pen(), 150 + x * 54, 220, 150 + x * 88, 280, 150 + x * 102, 334);
        c.line({g.deep.darker(0.35).faded(0.5)}, 7);
    }
    c.restore();
}

void leg(Canvas& c, bool right, const Gem& g, bool armoured) {
    auto at = [&](double x, double y) { return side(right, {x, y}); };
    c.polygon({at(121, 238), at(151, 238), at(142, 312), at(111, 312)})
        .fill(cloth(gem("brown"), right ? 150 : 108, right ? 192 : 150));
    edge(c);
    c.blob({at(113, 304), at(138, 304), at(139, 330), at(142, 350), at(132, 356), at(104, 356), at(94, 350),
            at(100, 338), at(112, 328)})
        .fill(plate(g, 300, 356));
    edge(c);
    c.polygon({at(95, 350), at(142, 350), at(141, 357), at(97, 357)}).fill({{0x2a1710}});
    c.blob({at(97, 350), at(99, 342), at(110, 338), at(118, 344), at(117, 350)}).fill(gold(336, 352));
    edge(c, 1.6);
    if (!armoured)
        return;
    c.blob({at(108, 298), at(142, 298), at(144, 306), at(141, 313), at(110, 313), at(106, 306)})
        .fill(gold(296, 314));
    edge(c, 2);
    c.blob({at(112, 272), at(144, 272), at(141, 300), at(127, 308), at(112, 300)}).fill(plate(g, 268, 310));
    edge(c, 2.2);
    c.blob({at(114, 262), at(146, 262), at(146, 276), at(130, 284), at(113, 276)}).fill(gold(260, 284));
    edge(c, 2);
}

void belt(Canvas& c, double waist, const Gem& stone) {
    c.box({115 + waist, 217, 70 - 2 * waist, 15}, 5).fill(Paint::down({0, 217, 1, 15}, {0x9a6236, 0x4a2814}));
    edge(c, 2.2);
    for (double x : {126.0, 134.0, 166.0, 174.0})
        c.circle({x, 224.5}, 2.4).fill({{0xffe08a}});
    c.box({139, 213, 22, 23}, 6).fill(gold(213, 236));
    edge(c, 2);
    c.circle({150, 224.5}, 5.5)
        .fill(Paint::outward({148, 222}, 7, {stone.light.lighter(0.4), stone.body, stone.deep}));
    edge(c, 1.2);
}

// Draws the armour of a warrior: metal scales, a skirt of metal plates, and a disc with an emblem on the
// chest. `waist` makes the waist narrower by this distance on each side.
void armour(Canvas& c, const Career& who, double waist) {
    const Gem& g = who.cloth;
    for (bool right : {false, true}) {
        Point elbow = side(right, ELBOW), hand = side(right, HAND);
        limb(c, side(right, SHOULDER), elbow, 15, 12).fill(cloth(who.cape, elbow.x - 10, elbow.x + 40));
        edge(c);
        limb(c, {elbow.x * 0.75 + hand.x * 0.25, elbow.y * 0.75 + hand.y * 0.25}, hand, 15.5, 11)
            .fill(plate(g, elbow.y, hand.y + 8));
        edge(c, 2.4);
        limb(c, elbow, {elbow.x * 0.7 + hand.x * 0.3, elbow.y * 0.7 + hand.y * 0.3}, 15, 17)
            .fill(gold(elbow.y - 8, hand.y));
        edge(c, 2);
    }
    // The plates of the skirt, from the sides to the middle.
    for (int i : {-3, 3, -2, 2, -1, 1}) {
        double top = 150 + i * 10.5, low = 150 + i * 19.0, end = 288 - std::abs(i) * 5;
        std::vector<Point> flap{
            {top - 9, 226}, {top + 9, 226}, {low + 13, end - 5}, {low, end + 3}, {low - 13, end - 5}};
        c.polygon(flap).fill(plate(g, 226, end));
        edge(c, 2.4);
        c.saveInside();
        for (double y : {244.0, 259.0, 274.0}) {
            c.box({low - 30, y, 60, 2}).fill({{0x1a0c08, 0.55}});
            c.box({low - 30, y + 2, 60, 1.6}).fill({{0xffffff, 0.35}});
        }
        c.polygon(flap).line(gold(226, end), 5);
        c.polygon(flap).line(INK, 2);
        c.restore();
    }
    hemmed(c, {{139, 226}, {161, 226}, {167, 300}, {150, 310}, {133, 300}}, cloth(who.cape, 132, 168), 3, 226,
           310);

    std::vector<Point> chest{{118, 154},         {150, 160},         {182, 154}, {189, 172},
                             {185 - waist, 200}, {179 - waist, 222}, {150, 227}, {121 + waist, 222},
                             {115 + waist, 200}, {111, 172}};
    c.blob(chest).fill(plate(g, 152, 228));
    c.saveInside();
    for (int row = 0; row < 7; ++row)
        for (int i = -5; i <= 5; ++i)
            c.circle({150 + (i + row % 2 * 0.5) * 13, 217.0 - row * 10}, 8).line({{0x1a0c08, 0.22}}, 1.4);
    c.blob({{112, 166}, {132, 168}, {148, 178}, {148, 200}, {128, 204}, {112, 196}}).fill({{0xffffff, 0.16}});
    c.blob(chest).line(gold(152, 228), 7);
    c.restore();
    c.blob(chest);
    edge(c);
    Point mirror{150, 192};
    c.circle(mirror, 20).fill(gold(172, 212));
    edge(c, 2.2);
    c.circle(mirror, 15.5)
        .fill(Paint::outward({146, 186}, 20, {who.cape.light.lighter(0.3), who.cape.body, who.cape.deep}));
    edge(c, 1.4);
    c.figure(who.emblem, mirror, 25, {0, 1, 1, INK, 1});
    belt(c, waist, who.cape);
    // Three plates on each shoulder. Each plate covers the upper part of the one below it.
    for (bool right : {false, true})
        for (int i = 2; i >= 0; --i) {
            double x = 106 - 5.5 * i, y = 166 + 11 * i, w = 25 - 2 * i, h = 17;
            auto at = [&](double px, double py) { return side(right, {px, py}); };
            c.blob({at(x + w * 0.9, y - h), at(x, y - h * 1.05), at(x - w, y - h * 0.1),
                    at(x - w * 1.02, y + h * 0.55), at(x, y + h * 0.75), at(x + w * 0.75, y + h * 0.2)})
                .fill(gold(y - h, y + h));
            edge(c, 2.4);
            c.blob({at(x + w * 0.8, y - h * 0.85), at(x, y - h * 0.88), at(x - w * 0.82, y - h * 0.1),
                    at(x - w * 0.82, y + h * 0.28), at(x, y + h * 0.46), at(x + w * 0.66, y)})
                .fill(plate(g, y - h, y + h * 0.6));
        }
}

// Draws the robe of a mage or a strategist: long, with wide sleeves and an embroidered band down the middle.
void robe(Canvas& c, const Career& who, double waist) {
    const Gem &g = who.cloth, &lining = who.cape;
    for (bool right : {false, true}) {
        auto at = [&](double x, double y) { return side(right, {x, y}); };
        hemmed(c,
               {at(112, 154), at(92, 168), at(70, 206), at(56, 222), at(50, 262), at(74, 272), at(98, 256),
                at(104, 222), at(122, 196)},
               cloth(g, right ? 178 : 46, right ? 254 : 122), 4.5, 154, 272);
        c.blob({at(58, 226), at(72, 216), at(90, 226), at(88, 246), at(70, 256), at(57, 248)})
            .fill({g.deep.darker(0.25)});
        edge(c, 2);
    }
    double hem = 340, wide = 76;
    std::vector<Point> gown{{112, 156},
                            {150, 150},
                            {188, 156},
                            {186 - waist, 200},
                            {180 - waist, 226},
                            {206, 282},
                            {150 + wide, hem - 8},
                            {150, hem + 5},
                            {150 - wide, hem - 8},
                            {94, 282},
                            {120 + waist, 226},
                            {114 + waist, 200}};
    c.blob(gown).fill(cloth(g, 84, 216));
    edge(c);
    c.saveInside();
    for (double x : {-0.8, -0.45, 0.45, 0.8}) {
        cairo_new_path(c.pen());
        cairo_move_to(c.pen(), 150 + x * 34, 232);
        cairo_curve_to(c.pen(), 150 + x * 44, 270, 150 + x * wide, 300, 150 + x * wide * 1.15, hem + 6);
        c.line({g.deep.darker(0.3).faded(0.5)}, 4);
    }
    auto band = [&](double y, double high) {
        c.blob({{40, y - 14},
                {95, y - 4},
                {150, y},
                {205, y - 4},
                {260, y - 14},
                {260, y + high - 14},
                {150, y + high},
                {40, y + high - 14}});
    };
    band(hem - 22, 40);
    c.fill(gold(hem - 36, hem + 70));
    edge(c, 1.6);
    band(hem - 16, 9);
    c.fill({lining.body});
    edge(c, 1.2);
    c.restore();
    hemmed(c, {{138, 228}, {162, 228}, {172, 322}, {150, 336}, {128, 322}}, cloth(lining, 126, 174), 3.5, 226,
           336);
    for (double y : {256.0, 281.0, 307.0})
        c.figure(who.emblem, {150, y}, 13 + (y - 256) * 0.08, {0, 1, 1, INK, 1});
    // The two front edges of the robe cross each other on the chest.
    c.blob(gown);
    c.saveInside();
    c.polygon({{124, 150}, {141, 150}, {168, 222}, {150, 228}}).fill(gold(150, 226));
    edge(c, 1.6);
    c.polygon({{176, 150}, {159, 150}, {132, 222}, {150, 228}}).fill(gold(150, 226));
    edge(c, 1.6);
    c.restore();
    belt(c, waist, g);
    // A wide collar over the shoulders.
    for (bool right : {false, true}) {
        auto at = [&](double x, double y) { return side(right, {x, y}); };
        hemmed(
            c,
            {at(140, 150), at(112, 148), at(86, 166), at(80, 188), at(98, 192), at(120, 184), at(136, 176)},
            cloth(lining, right ? 164 : 78, right ? 222 : 136), 4, 146, 192);
    }
}

void head(Canvas& c, const Career& who, bool man) {
    double size = who.size, top = 156 - size * who.chin;
    // Long hair or a beard. The outline is drawn behind the head, and the colour in front of it, so that no
    // line separates the hair from the face.
    std::vector<std::vector<Point>> locks;
    if (!man)
        for (bool right : {false, true}) {
            auto at = [&](double x, double y) { return side(right, {x, y}); };
            locks.push_back({at(110, 126), at(115, 126), at(118, 142), at(126, 160), at(127, 180),
                             at(113, 204), at(107, 199), at(110, 180), at(105, 154)});
        }
    else if (who.hasBeard)
        locks.push_back({{116, 130}, {184, 130}, {180, 166}, {166, 192}, {150, 207}, {134, 192}, {120, 166}});
    for (const auto& lock : locks) {
        c.blob(lock).fill(who.hair);
        edge(c, 2.5);
    }
    c.save();
    if (who.chin < 1) {
        // These emoji also have shoulders. Cut them off.
        double low = who.hasBeard ? 108 : 150;
        c.polygon({{0, -60},
                   {300, -60},
                   {300, 112},
                   {201, 112},
                   {194, 146},
                   {174, 153},
                   {150, 177},
                   {126, 153},
                   {109, 150},
                   {109, low},
                   {91.5, low},
                   {91.5, 100},
                   {0, 100}});
        cairo_clip(c.pen());
    }
    c.figure(man ? who.man : who.woman, {150 + who.aside, top + size / 2}, size, {0, -1, 1, INK, 1.8});
    c.restore();
    for (const auto& lock : locks)
        c.blob(lock).fill(Paint::down({0, 122, 1, 84}, {who.hair.faded(0), who.hair, who.hair,
                                                        who.hair.darker(0.08), who.hair.darker(0.2)}));
    if (who.hasCrown)
        c.figure("👑", {150, man ? 50.0 : 46.0}, man ? 84.0 : 72.0, {0, 1.1, 1, INK, 1.8});
    else if (!man)
        c.figure("🌸", {195, 72}, 30, {0, 1, 1, INK, 1.4});
}

// Draws a vertical pole down to the ground.
void pole(Canvas& c, Point top, const Gem& g) {
    Box shaft{top.x - 4, top.y, 8, 350 - top.y};
    c.box(shaft, 4).fill(Paint::across(shaft, {g.deep, g.light, g.body, g.deep}));
    edge(c, 2.2);
    for (double y : {top.y + 24, 204.0, 244.0, 338.0}) {
        c.box({top.x - 5.5, y, 11, 7}, 2).fill(gold(y, y + 7));
        edge(c, 1.4);
    }
}

// Draws the hands, and the things that show the general's career.
void hands(Canvas& c, int id) {
    Point left = HAND, right = side(true, HAND);
    if (id == 50) {
        pole(c, {right.x, 96}, gem("brown"));
        fist(c, right);
        fist(c, left);
    } else if (id == 51) {
        right.x += 6;
        pole(c, {right.x, 110}, gem("red"));
        c.figure("🔱", {right.x, 94}, 88, {0, 1, 1, INK, 1.8});
        fist(c, right);
        c.figure("🛡️", {74, 234}, 100, {-7, 1, 1, INK, 1.8});
    } else if (id == 52) {
        right.x += 8;
        pole(c, {right.x, 118}, gem("brown"));
        c.figure("🔮", {right.x, 100}, 62, {0, 1, 1, INK, 1.8});
        fist(c, right);
        c.figure("📖", {70, 214}, 60, {-8, 1, 1, INK, 1.8});
        fist(c, left);
    } else {
        // A fan made of feathers.
        for (int i : {-3, 3, -2, 2, -1, 1, 0})
            placed(c, left, {.degrees = i * 15.0 + 4}, [&] {
                c.blob({{-3, -10}, {-11, -40}, {-9, -66}, {0, -78}, {9, -66}, {11, -40}, {3, -10}})
                    .fill(Paint::down({0, -78, 1, 70}, {0xffffff, 0xf4f6ff, 0xcfd8ee, 0x8fa0c4}));
                edge(c, 2);
                c.box({-0.8, -66, 1.6, 52}).fill({{0x6a7a9c, 0.6}});
            });
        c.circle({left.x - 4, left.y - 16}, 11).fill(gold(left.y - 28, left.y - 4));
        edge(c, 2);
        fist(c, left);
        c.figure("📜", {right.x + 2, right.y - 12}, 58, {10, 1, 1, INK, 1.8});
        fist(c, right);
    }
}

// Draws the player's general. `breath` is 0 when he stands upright, and grows while he breathes out.
// `degrees` turns him clockwise.
void drawGeneral(Canvas& canvas, int id, bool man, Point feet, double scale, double breath, double lean,
                 double headSize = 1) {
    const Career& who = career(id);
    canvas.save();
    cairo_translate(canvas.pen(), feet.x, feet.y);
    cairo_rotate(canvas.pen(), lean / 360 * TURN);
    cairo_scale(canvas.pen(), scale * (1 + 0.005 * breath), scale * (1 - 0.014 * breath));
    cairo_translate(canvas.pen(), -WIDTH / 2, -GROUND);
    lit(canvas, [&] {
        cape(canvas, who.cape);
        for (bool right : {false, true})
            leg(canvas, right, id == 51 ? who.cloth : gem("brown"), id <= 51);
        (id <= 51 ? armour : robe)(canvas, who, man ? 0 : 6);
        const Point neck{WIDTH / 2, SHOULDER.y - 14};
        placed(canvas, {neck.x * (1 - headSize), neck.y * (1 - headSize)}, {headSize},
               [&] { head(canvas, who, man); });
        hands(canvas, id);
    });
    canvas.restore();
}

// Recipe standing CAREER SEX [FRAME FRAMES]: the player's general. He breathes once during all frames. SEX is
// 0 for a woman and 1 for a man.
void paintStanding(Canvas& canvas, const Arguments& arguments) {
    const double breath = (1 - std::cos((arguments.number(2, 1) - 1) / arguments.number(3, 1) * TURN)) / 2;
    const double scale = std::min(canvas.width() / WIDTH, canvas.height() / HEIGHT);
    drawGeneral(canvas, int(arguments.number(std::size_t(0), 51)), arguments.number(1, 1) > 0,
                {canvas.width() / 2.0, canvas.height() - (HEIGHT - GROUND) * scale}, scale, breath, 0);
}

// Recipe general CAREER SEX [breath=0..2] [swing=DEGREES] [weapon=EMOJI]: the player's general on the
// battlefield. `swing` turns his weapon. The game writes his name below his feet.
void paintGeneral(Canvas& canvas, const Arguments& arguments) {
    constexpr double FEET = 21, SCALE = 0.27, HEAD = 1.36;
    const double swing = arguments.number("swing");
    const Point feet{canvas.width() / 2.0, canvas.height() / 2.0 + FEET};
    drawGeneral(canvas, int(arguments.number(std::size_t(0))), arguments.number(1) > 0, feet, SCALE,
                arguments.number("breath") * 1.3, swing * 0.14, HEAD);
    if (arguments.has("weapon"))
        canvas.figure(arguments.text("weapon"), {feet.x + 34 + swing * 0.1, feet.y - 48 + swing * 0.22}, 46,
                      {swing, 1, 1, INK, 1.3});
}

// ---- Enemy generals

// The face of an animal. If the font has no emoji for the face alone, `faceBox` is the part of the animal
// that contains it, in tenths of the emoji's size. The animal looks to the right there.
struct Face {
    std::string emoji;
    Box part{0, 0, 10, 10};
};

Face faceOf(const std::string& emoji) {
    static const std::map<std::string, Face> FACES{
        {"🐅", {"🐯"}},
        {"🐕", {"🐶"}},
        {"🐂", {"🐮"}},
        {"🐎", {"🐴"}},
        {"🐀", {"🐭"}},
        {"🐉", {"🐲"}},
        {"🐖", {"🐷"}},
        {"🐒", {"🐵"}},
        {"🦌", {"🦌", {3.6, 0, 4.4, 5.2}}},
        {"🦅", {"🦅", {5.2, 3.5, 3.8, 3.3}}},
        {"🦏", {"🦏", {5, 2, 5, 5}}},
        {"🦬", {"🦬", {4.4, 0.5, 5.6, 6.2}}},
        {"🦇", {"🦇", {3.1, 1.8, 3.8, 3.7}}},
        {"🐍", {"🐍", {3.7, 0, 6, 5.6}}},
        {"🦍", {"🦍", {4.6, 0, 4.4, 4.8}}},
        {"🐊", {"🐊", {2.6, 5.8, 5.4, 4.1}}},
        {"🦙", {"🦙", {6.4, 0, 3.4, 3.6}}},
        {"🦘", {"🦘", {6.1, 1, 3.9, 3.9}}},
        {"🐏", {"🐏", {1.5, 0.3, 8, 5.9}}},
        {"🦧", {"🦧", {2.2, 0.1, 4.6, 5.5}}},
        {"🐧", {"🐧", {2.6, 0, 5.6, 4.2}}},
        {"🦉", {"🦉", {1.2, 0.2, 7.6, 5.3}}},
        {"🦃", {"🦃", {6.1, 0.1, 3.6, 4.5}}},
        {"🐆", {"🐆", {5.8, 1.2, 4.1, 3.8}}},
        {"🦨", {"🦨", {4.9, 4.9, 4.6, 4.2}}},
        {"🐫", {"🐫", {5.5, 0.2, 4.4, 3.7}}},
        {"🦎", {"🦎", {5.2, 0, 4.4, 4.9}}},
        {"🐜", {"🐜", {5.6, 0.4, 4.4, 5.4}}},
        {"🐌", {"🐌", {4.2, 0.2, 5.8, 6}}},
        {"🦞", {"🦞", {1, 0, 8, 6.2}}},
        {"🐓", {"🐓", {4.1, 0, 4.6, 4.8}}},
        {"🐐", {"🐐", {3.2, 0, 5.5, 6.4}}},
        {"🦆", {"🦆", {3.4, 0, 5.2, 4.2}}},
        {"🦖", {"🦖", {4.9, 0.8, 5, 3.6}}},
        {"🦤", {"🦤", {5, 0, 4.8, 3.2}}},
        {"🐘", {"🐘", {3.8, 0.5, 6, 7}}},
        {"⛄", {"⛄", {1.7, 0, 5.4, 5.2}}},
    };
    const auto found = FACES.find(emoji);
    return found == FACES.end() ? Face{emoji} : found->second;
}

// Draws the face of an animal with an outline, as large as the box allows.
void drawFace(Canvas& c, const std::string& beast, const Box& box) {
    const auto& [emoji, part] = faceOf(beast);
    const double size = std::min(box.width / part.width, box.height / part.height) * 10, tenth = size / 10;
    Canvas face(int(box.width) + 8, int(box.height) + 8);
    const Box cut{(face.width() - part.width * tenth) / 2, face.height() - 4 - part.height * tenth,
                  part.width * tenth, part.height * tenth};
    const bool isWhole = part.width == 10;
    if (!isWhole)
        c.save(), face.box(cut, std::min(cut.width, cut.height) * 0.42).saveInside();
    face.figure(emoji, {cut.x - part.x * tenth + size / 2, cut.y - part.y * tenth + size / 2}, size,
                {0, -1, 1});
    if (!isWhole)
        face.restore(), c.restore();
    const Point corner{box.x - 4, box.y - 4};
    cairo_set_source_rgba(c.pen(), INK.red, INK.green, INK.blue, 1);
    for (int i = 0; i < 16; ++i)
        cairo_mask_surface(c.pen(), face.surface(), corner.x + 1.5 * std::cos(i * TURN / 16),
                           corner.y + 1.5 * std::sin(i * TURN / 16));
    c.picture(face, {corner.x, corner.y, double(face.width()), double(face.height())});
}

// Draws the flag on the rider's back. `wind` lifts its end. The flag is narrow, so that it is completely
// visible when the general stands at the edge of the smallest screen.
void drawPennant(Canvas& c, const Gem& g, double wind) {
    c.polygon({{-17, -40}, {-24, -107}}).line(INK, 4.4).line(0x9a6236, 2.4);
    const std::vector<Point> flag{{-23.5, -104},     {-36, -106 - wind}, {-49, -101 - wind},
                                  {-43, -90 - wind}, {-48, -78 - wind},  {-35, -80 - wind},
                                  {-21, -78}};
    c.polygon(flag).line(INK, 4).fill(Paint::across({-49, 0, 27, 1}, {g.body, g.deep, g.light, g.body}));
    c.saveInside();
    c.polygon(flag).line(gold(-106, -76), 4.4);
    c.restore();
    c.circle({-34, -92 - wind * 0.6}, 5.4).fill(gold(-98, -86)).line(INK, 1);
    c.circle({-34, -92 - wind * 0.6}, 2.3).fill(g.deep);
    c.circle({-24, -107}, 2.8).fill(gold(-110, -104)).line(INK, 1);
}

// Draws a spear (0), a halberd (1) or a sword on a long pole (2). The weapon points up, and the hand holds it
// at (0, 0).
void drawPolearm(Canvas& c, std::size_t kind) {
    c.polygon({{0, 34}, {0, -40}}).line(INK, 5).line(0xa8503a, 2.8);
    const Paint steel = Paint::across({-8, 0, 16, 1}, {0xffffff, 0xd8e0ea, 0x8c98aa});
    if (kind == 1)
        c.blob({{4, -44}, {13, -50}, {15, -40}, {12, -30}, {4, -34}, {9, -40}}).line(INK, 2.4).fill(steel);
    if (kind == 2)
        c.polygon({{-3, -36}, {-4, -50}, {3, -62}, {9, -66}, {9, -54}, {4, -36}}).line(INK, 2.6).fill(steel);
    else
        c.polygon({{0, -64}, {5, -50}, {2.5, -38}, {-2.5, -38}, {-5, -50}}).line(INK, 2.6).fill(steel);
    c.blob({{-5, -36}, {5, -36}, {7, -24}, {0, -28}, {-7, -24}}).line(INK, 1.6).fill(0xd83a24);
}

// Returns 0, 1 or 2. The same arguments always give the same number, so an enemy has the same horse and
// weapon in all pictures.
std::size_t lotOf(const std::string& beast, unsigned seed) {
    return std::size_t(Dice(seed + (unsigned char)beast.back()).between(0, 2.99));
}

// Recipe warlord ANIMAL COLOUR [breath=0..2] [swing=DEGREES]: an enemy general on his horse. His armour has
// this colour. He looks to the right, and the game writes his name below the horse.
void paintWarlord(Canvas& canvas, const Arguments& arguments) {
    constexpr double GROUND_BELOW = 21, RIDER = 0.245;
    const std::string beast = arguments.text(std::size_t(0));
    const Gem coat = gem(arguments.text(1));
    const double swing = arguments.number("swing"), breath = arguments.number("breath");
    const Gem lining = arguments.text(1) == "red" ? gem("purple") : gem("red");
    static const Colour HORSES[]{{0x3a2430, 0.62}, {0xffffff, 0.5}, {0x9a2c10, 0.42}};
    const Career who{"", "", 0, 1, 0, coat, lining, "🔶", 0};
    const Point ground{canvas.width() / 2.0, canvas.height() / 2 + GROUND_BELOW};
    placed(canvas, ground, {.size = 0.96, .degrees = swing * 0.08}, [&] {
        drawPennant(canvas, coat, swing * 0.1 + breath);
        canvas.figure("🐎", {3, -39}, 88, {0, -1, 1, INK, 1.5, 0, 0, HORSES[lotOf(beast, 7)]});
        const Point seat{-8, -33 + breath * 0.8};
        hemmed(canvas, {{-26, -46}, {8, -46}, {12, -26}, {-4, -20}, {-24, -24}}, cloth(lining, -26, 12), 2,
               -46, -20);
        placed(canvas, seat, {RIDER}, [&] {
            cairo_translate(canvas.pen(), -WIDTH / 2, -286);
            lit(canvas, [&] { armour(canvas, who, 0); });
        });
        drawFace(canvas, beast, {seat.x - 23, seat.y - 74, 46, 43});
        // He pulls the weapon back, and then pushes it forwards.
        const Point hand{seat.x + 20 + swing * 0.22, seat.y - 17};
        placed(canvas, hand, {.degrees = 14 + std::abs(swing) * 1.25},
               [&] { drawPolearm(canvas, lotOf(beast, 90)); });
        canvas.circle(hand, 3.6).fill(Colour(0xf0cda4)).line(INK, 1.2);
    });
}

}  // namespace

void addStanding(Recipes& recipes) {
    recipes.insert({{"standing", paintStanding}, {"general", paintGeneral}, {"warlord", paintWarlord}});
}

}  // namespace painter
