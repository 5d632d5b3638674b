/*
 * Paints landscapes, a town, its houses and single cards or signs onto a Canvas, each from the
 * words of one recipe. The paint methods read their Arguments, turn shares of the canvas size into
 * coordinates and call the draw helpers, which lay one layer over the last, so the order of calls
 * is the order of depth. The colours of sky, hills and ground come from one Weather, looked up by
 * name, so that the layers of a scene match. Scattered things take their places from a seeded
 * Dice, which gives the same numbers for the same seed. Helpers share the cairo pen of the canvas
 * with its path, clip and operator, so what one changes there it must set back. addPlaces at the
 * end ties the paint methods to their recipe names.
 */
#include <cmath>
#include <random>
#include <sstream>

#include "../Recipes.h"
#include "Look.h"

// Skies, hills, houses: where the game takes place.
namespace painter {

namespace {

// Numbers that look random but repeat: the standard fixes the sequence of minstd_rand, so a seed
// stands for one sequence. Each call moves the engine on, so an added or removed call shifts all
// later numbers of the same Dice and moves what is drawn with them.
class Dice {
public:
    explicit Dice(unsigned seed) : _engine(seed) {}
    // The remainder runs from 0 to 10006, so dividing by 10006 gives a share from 0 to 1 with both
    // ends included. For between(60, 130) a remainder of 5003 gives 60 + 70 * 0.5 = 95.
    double between(double from, double to) { return from + (to - from) * double(_engine() % 10007) / 10006; }

private:
    std::minstd_rand _engine;
};

// The colours of one scene. The sky runs from the top down to the horizon and may have any number
// of steps; its last colour is also used for the far edge of the lake.
struct Weather {
    std::vector<Colour> sky;
    Colour light, far, near, ground, path;
};

// The map is built once, at the first call, and lives as long as the program, so callers may keep
// the reference. An unknown name makes at() throw std::out_of_range; there is no fallback here,
// the default "dusk" is given by the callers.
const Weather& weather(const std::string& name) {
    static const std::map<std::string, Weather> KINDS{
        {"dusk",
         {{0x243a73, 0x5a5aa0, 0xd98aa0, 0xffcf9a, 0xffe9c0},
          0xffdca0,
          0x7d7ab0,
          0x4f6a8a,
          0x5f8f4a,
          0xe6cf9a}},
        {"day", {{0x2f78c8, 0x6fb4ea, 0xbfe4fa, 0xeaf7ff}, 0xffffff, 0x8fb8d9, 0x5f93a8, 0x6fae4c, 0xe9d6a6}},
        {"night",
         {{0x080c26, 0x15204f, 0x35407f, 0x6a5a90}, 0xe6ecff, 0x2a3058, 0x1d2748, 0x24403a, 0x6a6a78}},
        {"fire",
         {{0x1c0808, 0x4a120c, 0xa83a14, 0xffa040}, 0xffd070, 0x4a1a14, 0x2e100e, 0x3a1c14, 0x7a4a30}},
        {"snow",
         {{0x5a7fa8, 0x96b8d4, 0xd0e2ee, 0xf4f9fc}, 0xffffff, 0xa8bfd4, 0x8aa6c0, 0xdfeaf2, 0xc2d2de}},
        {"cave",
         {{0x0a0810, 0x1c1428, 0x32203e, 0x4a2c4e}, 0xd0a0ff, 0x2a1c34, 0x1a1222, 0x2c2430, 0x584a58}},
        {"sand",
         {{0x4a78a8, 0x96b4c0, 0xf0dcae, 0xffedc4}, 0xfff6d0, 0xd9a870, 0xb8804c, 0xd9a860, 0xf0d8a0}},
    };
    return KINDS.at(name);
}

// A line of hills, hazier the farther it lies.
void drawHills(Canvas& canvas, double level, double height, Colour colour, unsigned seed) {
    // The outline starts and ends 80 beyond the sides and below the bottom, so that its rounded
    // corners and closing edge stay out of the picture.
    Dice dice(seed);
    double w = canvas.width();
    std::vector<Point> points{{-80, canvas.height() + 80.0}, {-80, level}};
    // Peaks follow one another at uneven steps of 60 to 130 and rise by a tenth to the whole of
    // the height above the level. With level 300 and height 100 they lie between 290 and 200.
    for (double x = 0; x < w + 80; x += dice.between(60, 130))
        points.push_back({x, level - height * dice.between(0.1, 1)});
    points.push_back({w + 80, level});
    points.push_back({w + 80, canvas.height() + 80.0});
    canvas.blob(points).fill(Paint::down({0, level - height, 1, height * 2.2},
                                         {colour.lighter(0.1), colour, colour.lighter(0.35)}));
}

// Six soft puffs at fixed offsets, scaled by size, make one cloud. Each fades to nothing at its
// rim, so they melt together where they overlap.
void drawCloud(Canvas& canvas, Point middle, double size, double alpha) {
    for (auto [x, y, r] : {std::tuple{-0.55, 0.08, 0.2},
                           {-0.28, -0.06, 0.28},
                           {0.05, -0.14, 0.34},
                           {0.36, 0.0, 0.26},
                           {0.6, 0.1, 0.17},
                           {0.0, 0.1, 0.3}}) {
        // Offsets and puffs are flattened so that the cloud lies wide. With size 100 the first
        // puff sits 55 to the left and 4.8 below the middle, and is 40 wide and 22 high.
        Point puff{middle.x + x * size, middle.y + y * size * 0.6};
        canvas.oval({puff.x - r * size, puff.y - r * size * 0.55, 2 * r * size, 1.1 * r * size})
            .fill(
                Paint::outward(puff, r * size, {{0xffffff, alpha}, {0xffffff, alpha * 0.75}, {0xffffff, 0}}));
    }
}

// The sky must be the first layer, as it covers the whole canvas. The gradient ends a little below
// the horizon, at 1.1 times its height, where hills are drawn over it later.
void drawSky(Canvas& canvas, const Weather& weather, double horizon, Point sun) {
    canvas.box(canvas.box()).fill(Paint::down({0, 0, 1, horizon * 1.1}, weather.sky));
    // Light adds to the colours of the sky instead of covering them.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_SCREEN);
    Colour glow = weather.light.darker(0.3), dim = weather.light.darker(0.75);
    // The glow ends in black because black changes nothing under the screen operator. Under the
    // normal one it would darken the whole sky outside the glow.
    canvas.box(canvas.box()).fill(Paint::outward(sun, canvas.width() * 0.34, {glow, dim, 0x000000}));
    // The operator belongs to the pen, not to this one fill, so it has to go back before the sun
    // and all later layers are drawn.
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
    canvas.circle(sun, canvas.width() * 0.032).fill(weather.light.lighter(0.5));
}

// A path trodden between two places, wider in front.
void drawPath(Canvas& canvas, Point from, Point to, const Colour& colour) {
    cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
    // Two rounds over the same curve: first 7 wider and dark, then the path itself on top, which
    // leaves a dark edge of 3.5 on both sides.
    for (double edge : {7.0, 0.0}) {
        cairo_new_path(canvas.pen());
        cairo_move_to(canvas.pen(), from.x, from.y);
        // The control points are moved sideways by a share of the distance, so a path between
        // places that lie side by side swings in a curve, while one straight down stays straight.
        double bend = (to.x - from.x) * 0.18;
        cairo_curve_to(canvas.pen(), from.x + bend, from.y + (to.y - from.y) * 0.6, to.x - bend * 2,
                       to.y - (to.y - from.y) * 0.4, to.x, to.y);
        // The width grows with the mean height of both ends in the picture. From 0.5 to 0.7 of the
        // canvas height the mean is 0.6, which gives 17 + 16 * 0.6 = 26.6.
        double width = 17 + 16 * (from.y + to.y) / 2 / canvas.height();
        canvas.line(edge > 0 ? Paint(colour.darker(0.45).faded(0.55)) : Paint(colour), width + edge);
    }
    // The curve is dropped here so that it can't become part of the next shape drawn with the pen
    // directly.
    cairo_new_path(canvas.pen());
}

// Reads words from index first up to the first empty one, which marks the end of the list. The
// numbers are canvas units, not shares of the picture.
std::vector<Point> places(const Arguments& arguments, std::size_t first) {
    std::vector<Point> result;
    for (std::size_t i = first; !arguments.text(i).empty(); ++i) {
        std::string word = arguments.text(i);
        // std::stod stops at the comma, so "340,210" gives 340 from the whole word and 210 from
        // the rest. Without a comma find returns npos, npos + 1 wraps to 0 and both coordinates
        // get the same number. A word that doesn't start with a number makes std::stod throw.
        result.push_back({std::stod(word), std::stod(word.substr(word.find(',') + 1))});
    }
    return result;
}

void drawLake(Canvas& canvas, const Weather& weather) {
    double w = canvas.width(), h = canvas.height();
    // The shore runs out to 1.06 of the width, so the lake is cut by the right edge of the
    // picture. drawTrees keeps its own rough box free for it, and drawLife has boats and swans at
    // fixed shares within it; all three have to move together.
    std::vector<Point> shore{{w * 0.83, h * 0.47}, {w * 0.93, h * 0.44}, {w * 1.06, h * 0.48},
                             {w * 1.06, h * 0.86}, {w * 0.96, h * 0.83}, {w * 0.9, h * 0.72},
                             {w * 0.88, h * 0.6}};
    // The bright bank is drawn before the water, which then covers the inner half of the line.
    canvas.blob(shore).line(Paint(weather.path.lighter(0.2)), 12);
    canvas.fill(Paint::down({0, h * 0.44, 1, h * 0.42}, {weather.sky.back(), 0x7fc4dc, 0x2f7fa8}));
    // The glints are strewn over a plain rectangle that is larger than the lake at its left side,
    // so they are held inside the shore until restore.
    canvas.saveInside();
    Dice dice(5);
    for (int i = 0; i < 26; ++i) {
        double x = w * dice.between(0.86, 1), y = h * dice.between(0.46, 0.84);
        canvas.oval({x, y, dice.between(20, 60), 2}).fill({{0xffffff, dice.between(0.15, 0.5)}});
    }
    canvas.restore();
}

// Trees fill what the houses leave free, the far ones first.
void drawTrees(Canvas& canvas, const std::vector<Point>& feet, Point square, double horizon) {
    struct Kind {
        const char* emoji;
        double hue;
        Colour tint;
    };
    static const Colour NONE{0xffffff, 0}, BLOSSOM{0xffdfe8, 0.5};
    static const Kind KINDS[] = {{"🌲", 0, NONE},  {"🌳", 0, NONE},  {"🌳", 240, BLOSSOM}, {"🌲", 0, NONE},
                                 {"🌳", 15, NONE}, {"🌲", 12, NONE}, {"🌳", -30, NONE}};
    double w = canvas.width(), h = canvas.height();
    Dice dice(29);
    std::vector<Point> trees;
    // Places are thrown at random and kept only if free. The limit of 600 tries ends the loop even
    // when the houses leave too little room for 92 trees.
    for (int i = 0; i < 600 && trees.size() < 92; ++i) {
        Point tree{w * dice.between(0, 1), dice.between(horizon + 58, h + 24)};
        // True when the other point lies within a box of half width x and half height y around the
        // tree. Both limits must hold, so a tree may stand right beside something if it is far
        // enough above or below.
        auto near = [&](const Point& other, double x, double y) {
            return std::abs(other.x - tree.x) < x && std::abs(other.y - tree.y) < y;
        };
        // Kept free are the square, the path that leaves it downwards, one more spot at the left
        // and the whole lower right with the lake. The first two follow the places used in
        // paintCity.
        bool isFree = !near(square, 100, 66) && !near({w * 0.48, h * 0.9}, 56, 110) &&
                      !near({w * 0.33, h * 0.62}, 60, 40) && !(tree.x > w * 0.81 && tree.y > h * 0.43);
        // The box is centred 45 above the foot because the building rises from there. For a foot
        // at y 400 no tree stands between 263 and 447 if it is less than 124 to the side.
        for (const Point& foot : feet)
            isFree = isFree && !near({foot.x, foot.y - 45}, 124, 92);
        for (const Point& other : trees)
            isFree = isFree && !near(other, 24, 13);
        if (isFree)
            trees.push_back(tree);
    }
    // Sorted from top to bottom, so nearer trees are painted over farther ones. The sizes don't
    // depend on this order, but the kinds do.
    std::sort(trees.begin(), trees.end(), [](const Point& a, const Point& b) { return a.y < b.y; });
    for (std::size_t i = 0; i < trees.size(); ++i) {
        // As 5 and 7 have no common divisor, the index runs through all seven kinds before it
        // repeats: 0, 5, 3, 1, 6, 4, 2. Another number of kinds needs another modulus here.
        const Kind& kind = KINDS[i * 5 % 7];
        // Size stands for nearness: 28 at the horizon and 78 at the bottom edge. With h 1000 and
        // horizon 340, a tree at y 670 is halfway and gets 53.
        double size = 28 + 50 * (trees[i].y - horizon) / (h - horizon);
        canvas.oval({trees[i].x - size * 0.42, trees[i].y + size * 0.36, size * 0.84, size * 0.2})
            .fill({{0x0a1a08, 0.35}});
        canvas.figure(kind.emoji, trees[i], size, {0, 1, 1, {0x10200a, 0.45}, 0.8, kind.hue, 0, kind.tint});
    }
}

// People and animals of the town, as shares of the picture.
void drawLife(Canvas& canvas) {
    struct Thing {
        const char* emoji;
        double x, y, size;
        bool mirrored;
    };
    // Positions are shares of the canvas, but sizes are canvas units and don't grow with it. The
    // table is drawn in its own order, without sorting, so a later entry covers an earlier one
    // where they meet.
    static const Thing THINGS[] = {
        {"⛵", 0.945, 0.5, 44, false},    {"🦢", 0.93, 0.61, 24, false}, {"🦢", 0.965, 0.64, 28, true},
        {"🛶", 0.96, 0.74, 46, false}, {"🐑", 0.84, 0.88, 30, false},    {"🐑", 0.875, 0.9, 32, true},
        {"🐓", 0.66, 0.685, 18, false},   {"🐂", 0.9, 0.955, 44, false},    {"🏮", 0.446, 0.655, 20, false},
        {"🏮", 0.556, 0.655, 20, false},  {"🏮", 0.44, 0.77, 24, false},    {"🏮", 0.535, 0.8, 24, false},
        {"🐎", 0.585, 0.715, 28, false},  {"🚩", 0.41, 0.72, 26, false},
    };
    for (const Thing& thing : THINGS) {
        Point middle{canvas.width() * thing.x, canvas.height() * thing.y};
        canvas
            .oval({middle.x - thing.size * 0.4, middle.y + thing.size * 0.36, thing.size * 0.8,
                   thing.size * 0.18})
            .fill({{0x0a1a08, 0.3}});
        canvas.figure(thing.emoji, middle, thing.size,
                      {0, thing.mirrored ? -1.0 : 1.0, 1, {0x1a0f08, 0.6}, 0.8});
    }
}

// city WEATHER x,y ...: the town on its hill. Each x,y is the foot of a building that will stand there.
void paintCity(Canvas& canvas, const Arguments& arguments) {
    // text takes an index or a name, and a bare 0 could also stand for a null pointer; the cast
    // makes the choice of the index plain. Indexes such as 1 or 2 need no cast.
    const Weather& air = weather(arguments.text(std::size_t(0), "dusk"));
    double w = canvas.width(), h = canvas.height(), horizon = h * 0.34;
    std::vector<Point> feet = places(arguments, 1);
    drawSky(canvas, air, horizon, {w * 0.63, h * 0.19});
    Dice dice(11);
    for (int i = 0; i < 9; ++i)
        drawCloud(canvas, {w * dice.between(0, 1), h * dice.between(0.03, 0.26)}, dice.between(60, 170),
                  dice.between(0.35, 0.8));

    // Far to near: two lines of hills, then the distant peaks and castles tinted with the far
    // colour, then a low green line whose tops can cover their feet.
    drawHills(canvas, horizon + 5, 110, air.far, 3);
    drawHills(canvas, horizon + 22, 70, air.near, 9);
    for (int i = 0; i < 7; ++i)
        canvas.figure(i % 3 ? "⛰️" : "🏯", {w * (0.05 + 0.15 * i), horizon - 4}, 46 + i % 2 * 18,
                      {0, 1, 1, 0x000000, 0, 0, 0, air.far.faded(0.72)});
    drawHills(canvas, horizon + 46, 34, air.ground.lighter(0.22), 21);

    // The meadow starts 6 above the level of the last hills, so no gap shows between them.
    Box meadow{0, horizon + 40, w, h - horizon - 40};
    canvas.box(meadow).fill(
        Paint::down(meadow, {air.ground.lighter(0.22), air.ground, air.ground.darker(0.25)}));
    for (int i = 0; i < 90; ++i) {
        // Patches grow towards the viewer, from about 20 at the upper edge to 110 at the bottom,
        // and are much flatter than wide, which makes the ground seem to lie down.
        double y = dice.between(meadow.y + 10, h), size = 20 + 90 * (y - meadow.y) / meadow.height;
        canvas.oval({w * dice.between(-0.05, 1), y, size * 1.8, size * 0.3})
            .fill({dice.between(0, 1) < 0.5 ? air.ground.lighter(0.25).faded(0.25)
                                            : air.ground.darker(0.4).faded(0.16)});
    }
    drawLake(canvas, air);

    // All paths are drawn before the yards and the square, whose ovals then hide the path ends.
    // The last path goes on to 1.05 of the height, so that it leaves the picture instead of ending
    // in it.
    Point square{w * 0.5, h * 0.7};
    for (const Point& foot : feet)
        drawPath(canvas, foot, square, air.path);
    drawPath(canvas, square, {w * 0.47, h * 1.05}, air.path);
    for (Point place : feet) {
        canvas.oval({place.x - 108, place.y - 34, 216, 62}).fill({air.path.darker(0.5).faded(0.5)});
        canvas.oval({place.x - 104, place.y - 34, 208, 56})
            .fill(Paint::down({0, place.y - 34, 1, 56}, {air.path.lighter(0.3), air.path}));
    }
    canvas.oval({square.x - 70, square.y - 24, 140, 48}).fill(Paint(air.path.lighter(0.15)));
    canvas.figure("⛲", {square.x, square.y - 22}, 62, {0, 1, 1, {0x1a0f08, 0.6}, 1, 0, 5});

    drawLife(canvas);
    // Trees come last and get the same feet and square as the paths, as they must keep clear of
    // both.
    drawTrees(canvas, feet, square, horizon);
}

// A roof with the swung eaves of old halls.
void drawRoof(Canvas& canvas, const Box& b, const Gem& tiles) {
    cairo_t* pen = canvas.pen();
    // ridge is half the length of the top edge, and curl is how far the corners of the eaves lie
    // above the middle of the lower edge.
    double ridge = b.width * 0.3, curl = b.height * 0.22, middle = b.middleX();
    // Builds the outline as the pen's current path, pushed outwards by grown. It draws nothing
    // itself, so each call must be followed at once by what uses the path.
    auto shape = [&](double grown) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle - ridge - grown, b.y - grown);
        cairo_line_to(pen, middle + ridge + grown, b.y - grown);
        cairo_curve_to(pen, middle + ridge * 1.15, b.y + b.height * 0.55, b.right() - ridge * 0.4,
                       b.bottom() - curl * 0.6, b.right() + grown, b.bottom() - curl - grown);
        cairo_curve_to(pen, b.right() - b.width * 0.06, b.bottom() + grown, b.right() - b.width * 0.2,
                       b.bottom() + grown, middle, b.bottom() + grown);
        cairo_curve_to(pen, b.x + b.width * 0.2, b.bottom() + grown, b.x + b.width * 0.06, b.bottom() + grown,
                       b.x - grown, b.bottom() - curl - grown);
        cairo_curve_to(pen, b.x + ridge * 0.4, b.bottom() - curl * 0.6, middle - ridge * 1.15,
                       b.y + b.height * 0.55, middle - ridge - grown, b.y - grown);
        cairo_close_path(pen);
    };
    // The larger shape is filled dark and the true one painted over it, which leaves an outline
    // about 1.5 wide.
    shape(1.5);
    canvas.fill({{0x1a0f08}});
    shape(0);
    canvas.fill(Paint::down(b, {tiles.light, tiles.body, tiles.deep}));
    canvas.saveInside();
    // The rows of tiles fan out from the ridge to the eaves. With a width of 200 the first starts
    // 60 left of the middle and ends 105 left of it, 5 beyond the roof, so the lines are drawn
    // only between saveInside and restore.
    for (double x = -0.5; x <= 0.5; x += 0.07) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle + x * ridge * 2, b.y);
        cairo_curve_to(pen, middle + x * ridge * 2.2, b.y + b.height * 0.5, middle + x * b.width * 0.9,
                       b.y + b.height * 0.8, middle + x * b.width * 1.05, b.bottom());
        canvas.line({{0x000000, 0.22}}, 1.4);
    }
    canvas.restore();
    Box top{middle - ridge - 4, b.y - 4, 2 * ridge + 8, 6};
    canvas.box(top, 3).fill(Paint::down(top, GOLD));
    canvas.line({{0x1a0f08, 0.8}}, 1);
    for (double side : {-1.0, 1.0})
        canvas.circle({middle + side * (ridge + 3), b.y - 4}, 4)
            .fill(Paint::outward({middle + side * (ridge + 2), b.y - 5}, 5, {0xfff0b0, 0xd9a441}));
}

// Fills the wall, then sets openings and pillars over it. With a door the openings go down to the
// floor, as 0.28 + 0.72 is the whole height; otherwise they end at 0.78 as windows.
void drawStorey(Canvas& canvas, const Box& b, const Gem& wall, bool withDoor) {
    canvas.box(b).fill(Paint::down(b, {wall.deep, wall.body, wall.light}));
    canvas.line({{0x1a0f08}}, 1.5);
    // About one opening for each 26 of width, but at least two. A width of 120 gives 4 with a step
    // of 30; each opening is 15.6 wide with 7.2 free on both sides.
    int columns = std::max(2, int(b.width / 26));
    double step = b.width / columns;
    for (int i = 0; i < columns; ++i) {
        Box opening{b.x + i * step + step * 0.24, b.y + b.height * 0.28, step * 0.52,
                    b.height * (withDoor ? 0.72 : 0.5)};
        canvas.box(opening, 3).fill(Paint::down(opening, {0xffe9a0, 0xffb347, 0xb05a1c}));
        canvas.line({{0x3a1a0a}}, 1.5);
    }
    // One pillar more than there are openings, so that both ends of the wall are closed.
    for (int i = 0; i <= columns; ++i) {
        Box column{b.x + i * step - 2.5, b.y, 5, b.height};
        canvas.box(column).fill(Paint::across(column, {0xd9523c, 0x8a1f18}));
    }
}

// hall floors= roof=COLOUR wall=COLOUR [sign=EMOJI] [signsize=] [beside=EMOJI]: a house of the town.
void paintHall(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    int floors = int(arguments.number("floors", 2));
    Gem roof = gem(arguments.text("roof", "blue")), wall = gem(arguments.text("wall", "white"));
    canvas.oval({w * 0.04, h * 0.82, w * 0.92, h * 0.17}).shadow({0x0a1206, 0.5}, 8);
    Box terrace{w * 0.1, h * 0.85, w * 0.8, h * 0.1};
    canvas.box(terrace, 3).fill(Paint::down(terrace, {0xefe6d2, 0xb5a78c, 0x7d705a}));
    canvas.line({{0x1a0f08, 0.8}}, 1.5);

    // A sign on the roof needs room, so the house then starts lower. The height between top and
    // terrace is shared evenly among the floors.
    double top = h * (arguments.has("sign") ? 0.16 : 0.06), storey = (terrace.y - top) / floors;
    for (int floor = 0; floor < floors; ++floor) {
        // Built from the ground up, each storey narrower by a fifth of the lowest one. The fifth
        // still has 0.2 of the width and a sixth would have none, so floors should stay from 1 to
        // 5.
        double y = terrace.y - (floor + 1) * storey, shrunk = 1 - 0.2 * floor;
        Box body{w / 2 - w * 0.3 * shrunk, y + storey * 0.5, w * 0.6 * shrunk, storey * 0.5 + 1};
        drawStorey(canvas, body, wall, floor == 0);
        // The roof reaches down to 0.56 of the storey while the wall begins at 0.5, so it must be
        // drawn after the wall to hide its upper edge.
        drawRoof(canvas, {w / 2 - w * 0.43 * shrunk, y + storey * 0.06, w * 0.86 * shrunk, storey * 0.5},
                 roof);
    }
    Pose pose{0, 1, 1, {0x1a0f08, 0.9}, 1.5, 0, 4};
    if (arguments.has("sign"))
        canvas.figure(arguments.text("sign"), {w / 2, top - h * 0.01}, h * arguments.number("signsize", 0.3),
                      pose);
    if (arguments.has("beside"))
        canvas.figure(arguments.text("beside"), {w * 0.83, h * 0.78}, h * 0.3, pose);
    if (arguments.has("left"))
        canvas.figure(arguments.text("left"), {w * 0.16, h * 0.79}, h * 0.28, pose);
}

// landmark EMOJI [beside= left=]: one great thing instead of a house.
void paintLandmark(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    canvas.oval({w * 0.08, h * 0.82, w * 0.84, h * 0.17}).shadow({0x0a1206, 0.55}, 8);
    Pose pose{0, 1, 1, {0x1a0f08, 0.9}, 2, arguments.number("hue"), 5};
    canvas.figure(arguments.text(std::size_t(0)), {w / 2, h * 0.47}, h * 0.86, pose);
    // Only the great figure is recoloured; the small ones that share this pose keep their own
    // colours.
    pose.hue = 0;
    static const Point SPOTS[] = {{0.2, 0.8},  {0.8, 0.8},  {0.34, 0.3}, {0.62, 0.22},
                                  {0.68, 0.5}, {0.3, 0.56}, {0.5, 0.42}};
    // Word 1 takes the first spot, word 2 the second, and so on. The first two are large and stand
    // low at both sides, later ones are about half as large and lie over the great figure.
    for (std::size_t i = 1; !arguments.text(i).empty(); ++i)
        canvas.figure(arguments.text(i), {w * SPOTS[i - 1].x, h * SPOTS[i - 1].y}, h * (i < 3 ? 0.28 : 0.15),
                      pose);
}

// nameboard TEXT: the sign at a building's foot. It is as large as the building, so that both lie alike.
void paintNameboard(Canvas& canvas, const Arguments& arguments) {
    std::string text = arguments.text(std::size_t(0));
    double w = canvas.width(), h = canvas.height(), size = 21;
    // Measured at the same size as the text is drawn later, with 17 added on each side, so the
    // board fits any name.
    double width = canvas.textWidth(text, {size}) + 34;
    Box board{(w - width) / 2, h - 35, width, 33};
    canvas.box(board, 8).shadow({0x000000, 0.6}, 5, 0, 2).fill(Paint::down(board, {0x6d2a1c, 0x3d130c}));
    drawRim(canvas, board, 8, 2.5, GOLD);
    canvas.text(text, {board.middleX(), board.middleY() - 0.5},
                {size, Paint::down(board, {0xffffff, 0xffe9a8, 0xffc65a}), {0x1f0d04, 1}, 2});
}

// Plants and stones of a landscape: many small ones along the hills, some large ones in the near corners.
void drawScatter(Canvas& canvas, const std::string& kinds, double level, Dice& dice) {
    // Leaving here also means that the list below has at least one entry, which the remainder by
    // emojis.size() depends on.
    if (kinds.empty())
        return;
    std::vector<std::string> emojis;
    std::istringstream stream(kinds);
    for (std::string kind; std::getline(stream, kind, ',');)
        emojis.push_back(kind);
    double w = canvas.width(), h = canvas.height();
    struct Plant {
        Point middle;
        double size;
    };
    std::vector<Plant> plants;
    for (int i = 0; i < 34; ++i)
        plants.push_back(
            {{w * dice.between(0, 1), level - h * dice.between(0, 0.035)}, h * dice.between(0.03, 0.06)});
    for (int i = 0; i < 14; ++i) {
        // Odd plants stand at the left edge and even ones at the right, within 0.16 of the width,
        // so the middle stays open. They grow with their height in the picture: y 0.8 gives a size
        // of 0.11 of the canvas height.
        double side = dice.between(0, 0.16), y = dice.between(level / h + 0.05, 0.98);
        plants.push_back({{w * (i % 2 ? side : 1 - side), h * y}, h * (0.03 + 0.1 * y)});
    }
    std::sort(plants.begin(), plants.end(),
              [](const Plant& a, const Plant& b) { return a.middle.y < b.middle.y; });
    for (std::size_t i = 0; i < plants.size(); ++i) {
        const Plant& plant = plants[i];
        canvas
            .oval({plant.middle.x - plant.size * 0.42, plant.middle.y + plant.size * 0.38, plant.size * 0.84,
                   plant.size * 0.17})
            .fill({{0x000000, 0.3}});
        // Kinds are dealt out after sorting, so neighbours in depth differ when there are several.
        // Two plants face one way, then two the other.
        canvas.figure(emojis[i % emojis.size()], plant.middle, plant.size,
                      {0, i % 4 < 2 ? 1.0 : -1.0, 1, {0x1a0f08, 0.6}, 0.9});
    }
}

// view WEATHER [EMOJI ...]: a landscape without a town, with things standing in it.
void paintView(Canvas& canvas, const Arguments& arguments) {
    const Weather& air = weather(arguments.text(std::size_t(0), "dusk"));
    double w = canvas.width(), h = canvas.height(), horizon = h * arguments.number("horizon", 0.55);
    unsigned seed = unsigned(arguments.number("seed", 5));
    Dice dice(seed);
    drawSky(canvas, air, horizon, {w * arguments.number("sun", 0.5), h * 0.26});
    for (int i = 0; i < 10; ++i)
        drawCloud(canvas, {w * dice.between(0, 1), horizon * dice.between(0.08, 0.75)},
                  w * dice.between(0.05, 0.16), dice.between(0.25, 0.7));
    // Each line of hills gets its own seed, or all three would have peaks of the same rhythm. One
    // seed argument thus changes the whole landscape.
    drawHills(canvas, horizon, h * 0.2, air.far, seed + 1);
    drawHills(canvas, horizon + h * 0.05, h * 0.13, air.near, seed + 2);
    drawHills(canvas, horizon + h * 0.14, h * 0.08, air.ground, seed + 3);
    Box ground{0, horizon + h * 0.13, w, h - horizon - h * 0.13};
    canvas.box(ground).fill(
        Paint::down(ground, {air.ground, air.ground.darker(0.15), air.ground.darker(0.5)}));
    for (int i = 0; i < 70; ++i) {
        double y = dice.between(ground.y, h), size = w * (0.01 + 0.06 * (y - ground.y) / ground.height);
        canvas.oval({w * dice.between(-0.05, 1), y, size * 2, size * 0.3})
            .fill({dice.between(0, 1) < 0.5 ? air.ground.lighter(0.3).faded(0.2)
                                            : air.ground.darker(0.5).faded(0.2)});
    }
    drawScatter(canvas, arguments.text("scatter"), horizon + h * 0.13, dice);
    // EMOJI@x,y,size, all as shares of the picture.
    for (std::size_t i = 1; !arguments.text(i).empty(); ++i) {
        std::string word = arguments.text(i);
        // In "🐎@0.3,0.8,0.2" the search for commas starts at the @, and each std::stod stops at
        // the next comma: x 0.3 of the width, y 0.8 and size 0.2 of the height. All three numbers
        // are needed.
        std::size_t at = word.find('@'), comma = word.find(',', at), second = word.find(',', comma + 1);
        Point middle{w * std::stod(word.substr(at + 1)), h * std::stod(word.substr(comma + 1))};
        double size = h * std::stod(word.substr(second + 1));
        canvas.oval({middle.x - size * 0.42, middle.y + size * 0.4, size * 0.84, size * 0.16})
            .shadow({0x000000, 0.4}, size * 0.05);
        canvas.figure(word.substr(0, at), middle, size,
                      {0, 1, 1, {0x1a0f08, 0.8}, size * 0.008, 0, size * 0.04});
    }
    // The veil lies over everything drawn so far, but the title comes after it and keeps its
    // brightness. The value is the opacity of the veil, and zero draws none.
    if (double dark = arguments.number("dark"); dark > 0)
        canvas.box(canvas.box()).fill({{0x0a0508, dark}});
    canvas.box(canvas.box()).innerShadow({0x000000, 0.5}, w * 0.07);
    if (arguments.has("title"))
        drawHeadline(canvas, arguments.text("title"), {w * 0.14, h * 0.05, w * 0.72, h * 0.27},
                     gem("yellow"));
}

// portrait EMOJI COLOUR SIGN: a hero on a great card, to be chosen.
void paintPortrait(Canvas& canvas, const Arguments& arguments) {
    Gem colours = gem(arguments.text(1, "blue"));
    Box card = canvas.box().inset(10);
    double radius = card.width * 0.07;
    canvas.box(card, radius).shadow({0x000000, 0.7}, 10, 0, 3).fill(Paint::down(card, GOLD));
    Box inside = card.inset(card.width * 0.035);
    Point light{inside.middleX(), inside.y + inside.height * 0.42};
    canvas.box(inside, radius * 0.7)
        .fill(Paint::outward(light, inside.height * 0.7,
                             {colours.light.lighter(0.3), colours.light, colours.body, colours.deep}));
    // The rays, the figure and the band are kept inside the frame until restore. The band comes
    // after the figure, so that it covers its lower part and the name can be read.
    canvas.saveInside();
    canvas.rays(light, 16, Colour(0xffffff, 0.1));
    double size = inside.width * 0.92;
    canvas.figure(arguments.text(std::size_t(0)), {light.x, inside.y + inside.height * 0.47}, size,
                  {0, 1, 1, {0x1a0f08, 0.9}, 3, 0, 14});
    Box band{inside.x, inside.bottom() - inside.height * 0.17, inside.width, inside.height * 0.17};
    canvas.box(band).fill(Paint::down(band, {{0x140a05, 0.65}, {0x140a05, 0.9}}));
    canvas.restore();
    // The shapes in between have replaced the pen's path, and restore doesn't bring a path back,
    // so the frame is laid out again.
    canvas.box(inside, radius * 0.7).innerShadow({0x000000, 0.5}, 20);
    canvas.box(inside, radius * 0.7).line({{0x2a1707}}, 2.5);
    drawHeadline(canvas, arguments.text(2), band.inset(4), gem("yellow"));
}

// gate EMOJI NAME up|down|disabled: the way into a dungeon.
void paintGate(Canvas& canvas, const Arguments& arguments) {
    std::string state = arguments.text(2, "up");
    Box box = canvas.box().inset(2);
    // Any state other than "disabled" or "down" looks like "up". "disabled" also greys the figure
    // with a strong tint and takes a steel rim instead of gold.
    Gem colours = gem(state == "disabled" ? "grey" : state == "down" ? "dark" : "brown");
    canvas.box(box, 14).fill(Paint::outward({box.middleX(), box.y + box.height * 0.35}, box.width * 0.62,
                                            {colours.light, colours.body, colours.deep}));
    canvas.saveInside();
    canvas.rays({box.middleX(), box.y + box.height * 0.35}, 16, Colour(0xffffff, 0.07));
    canvas.figure(arguments.text(std::size_t(0)), {box.middleX(), box.y + box.height * 0.4},
                  box.height * 0.66,
                  {0, 1, 1, {0x1a0f08, 0.85}, 1.6, 0, 5, Colour(0x6a655e, state == "disabled" ? 0.75 : 0)});
    Box band{box.x, box.bottom() - 32, box.width, 32};
    canvas.box(band).fill(Paint::down(band, {{0x140a05, 0.55}, {0x140a05, 0.9}}));
    canvas.restore();
    // The name and the rim are drawn after restore, so the clip can't cut them; the rim then lies
    // over the edges of the background and the band.
    canvas.text(arguments.text(1), {band.middleX(), band.middleY()},
                {20, Paint::down(band, {0xffffff, 0xffe9a8}), {0x1f0d04, 1}, 2});
    drawRim(canvas, box, 14, 4, state == "disabled" ? STEEL : GOLD);
}

// stage: a lit floor on which a figure is shown.
void paintStage(Canvas& canvas, const Arguments&) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 14).fill(Paint::outward({box.middleX(), box.y + box.height * 0.42}, box.height * 0.7,
                                            {0x7a5fa8, 0x3a2c5e, 0x17112a}));
    canvas.saveInside();
    // The rays start above the upper edge, so the light seems to fall from over the stage.
    canvas.rays({box.middleX(), box.y - box.height * 0.1}, 18, Colour(0xffffff, 0.05));
    Box floor{box.x + box.width * 0.1, box.bottom() - box.height * 0.2, box.width * 0.8, box.height * 0.15};
    canvas.oval(floor).fill(Paint::down(floor, {0xe9cf95, 0x8a6436}));
    canvas.line({{0x1a0f08}}, 2.5);
    canvas.restore();
    drawRim(canvas, box, 14, 3, GOLD);
}

// emblem TEXT: the sign of those who made the game, shown first of all.
void paintEmblem(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    canvas.box(canvas.box())
        .fill(Paint::outward({w / 2, h * 0.44}, w * 0.62, {0x4a3422, 0x20160e, 0x0c0704}));
    const char* SUITS[] = {"🐉", "🐅", "🦌", "🦅", "🐢"};
    for (int i = 0; i < 5; ++i) {
        // The five cards are fanned from -0.48 to 0.48 radians, with the middle one upright.
        double angle = (i - 2) * 0.24, size = h * 0.2;
        canvas.save();
        // The pivot lies below the cards, and each is drawn upwards from it, so turning also moves
        // it sideways. save and restore keep the turns from adding up from card to card.
        cairo_translate(canvas.pen(), w / 2, h * 0.78);
        cairo_rotate(canvas.pen(), angle);
        Box card{-size * 0.5, -h * 0.56, size, size * 1.4};
        canvas.box(card, 12).fill({{0x000000, 0.5}});
        canvas.box(card.inset(1), 12).fill(Paint::down(card, GOLD));
        canvas.box(card.inset(7), 7).fill(Paint::down(card, {0x8a3a24, 0x3a120c}));
        canvas.figure(SUITS[i], {0, card.middleY()}, size * 0.66, {0, 1, 1, {0x1a0f08, 0.8}, 1.5});
        canvas.restore();
    }
    drawHeadline(canvas, arguments.text(std::size_t(0)), {w * 0.25, h * 0.68, w * 0.5, h * 0.16},
                 gem("yellow"));
}

// hero EMOJI [COLOUR]: one figure as large as its picture, in its own light.
void paintHero(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height(), size = std::min(w, h) * arguments.number("size", 0.86);
    Gem colours = gem(arguments.text(1, "yellow"));
    Point middle{w / 2, h * arguments.number("height", 0.5)};
    // The light fades to the same colour at zero opacity, so no dark rim appears. In a square of
    // 100 the figure is 86 and the light reaches 53.3 from the middle, just past the edges.
    canvas.circle(middle, size * 0.62)
        .fill(Paint::outward(
            middle, size * 0.62,
            {colours.light.lighter(0.3).faded(0.75), colours.light.faded(0.25), colours.light.faded(0)}));
    canvas.figure(arguments.text(std::size_t(0)), middle, size,
                  {0, 1, 1, {0x1a0f08, 0.9}, size * 0.008, 0, size * 0.04});
}

// cloud
void paintCloud(Canvas& canvas, const Arguments&) {
    // At this size the puffs reach from 0.465 of the width left of the middle to 0.477 right of
    // it, so the sides of the cloud aren't cut off.
    drawCloud(canvas, {canvas.width() / 2.0, canvas.height() * 0.52}, canvas.width() * 0.62, 0.85);
}

}  // namespace

// The name is the first word of a recipe as written above its method; the arguments start after
// it, so index 0 is already the word behind the name.
void addPlaces(Recipes& recipes) {
    recipes.insert({{"city", paintCity},
                    {"hall", paintHall},
                    {"landmark", paintLandmark},
                    {"nameboard", paintNameboard},
                    {"view", paintView},
                    {"cloud", paintCloud},
                    {"emblem", paintEmblem},
                    {"hero", paintHero},
                    {"gate", paintGate},
                    {"stage", paintStage},
                    {"portrait", paintPortrait}});
}

}  // namespace painter
