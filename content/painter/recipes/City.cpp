// The city: its landscape, streets, animals and buildings.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

// Draws a path between two points. It is wider in the lower part of the picture, which is nearer.
void drawPath(Canvas& canvas, Point from, Point to, const Colour& colour) {
    cairo_set_line_cap(canvas.pen(), CAIRO_LINE_CAP_ROUND);
    for (double edge : {7.0, 0.0}) {
        cairo_new_path(canvas.pen());
        cairo_move_to(canvas.pen(), from.x, from.y);
        double bend = (to.x - from.x) * 0.18;
        cairo_curve_to(canvas.pen(), from.x + bend, from.y + (to.y - from.y) * 0.6, to.x - bend * 2,
                       to.y - (to.y - from.y) * 0.4, to.x, to.y);
        double width = 17 + 16 * (from.y + to.y) / 2 / canvas.height();
        canvas.stroke(edge > 0 ? Paint(colour.darker(0.45).withAlpha(0.55)) : Paint(colour), width + edge);
    }
    cairo_new_path(canvas.pen());
}

// Returns the points of the arguments from index `first` on. Each is written "x,y".
std::vector<Point> parsePoints(const Arguments& arguments, std::size_t first) {
    std::vector<Point> result;
    for (std::size_t i = first; !arguments.text(i).empty(); ++i) {
        std::string word = arguments.text(i);
        result.push_back({std::stod(word), std::stod(word.substr(word.find(',') + 1))});
    }
    return result;
}

void drawLake(Canvas& canvas, const Weather& weather) {
    double w = canvas.width(), h = canvas.height();
    std::vector<Point> shore{{w * 0.83, h * 0.47}, {w * 0.93, h * 0.44}, {w * 1.06, h * 0.48},
                             {w * 1.06, h * 0.86}, {w * 0.96, h * 0.83}, {w * 0.9, h * 0.72},
                             {w * 0.88, h * 0.6}};
    canvas.smoothShape(shore).stroke(Paint(weather.path.lighter(0.2)), 12);
    canvas.fill(
        Paint::verticalGradient({0, h * 0.44, 1, h * 0.42}, {weather.sky.back(), 0x7fc4dc, 0x2f7fa8}));
    canvas.saveAndClip();
    Dice dice(5);
    for (int i = 0; i < 26; ++i) {
        double x = w * dice.between(0.86, 1), y = h * dice.between(0.46, 0.84);
        canvas.oval({x, y, dice.between(20, 60), 2}).fill({{0xffffff, dice.between(0.15, 0.5)}});
    }
    canvas.restore();
}

// Draws trees wherever there is no building, path or water. The farthest trees are drawn first.
void drawTrees(Canvas& canvas, const std::vector<Point>& feet, Point fountain, double horizon) {
    struct Kind {
        const char* emoji;
        double hue;
    };
    static const Kind KINDS[] = {{"🌲", 0},  {"🌳", 0},  {"peach-tree", 0}, {"🌲", 0},
                                 {"🌳", 15}, {"🌲", 12}, {"🌳", -30}};
    double w = canvas.width(), h = canvas.height();
    Dice dice(29);
    std::vector<Point> trees;
    for (int i = 0; i < 600 && trees.size() < 92; ++i) {
        Point tree{w * dice.between(0, 1), dice.between(horizon + 58, h + 24)};
        auto isNear = [&](const Point& other, double x, double y) {
            return std::abs(other.x - tree.x) < x && std::abs(other.y - tree.y) < y;
        };
        bool isFree = !isNear(fountain, 100, 66) && !isNear({w * 0.48, h * 0.9}, 56, 110) &&
                      !isNear({w * 0.33, h * 0.62}, 60, 40) && !(tree.x > w * 0.81 && tree.y > h * 0.43);
        for (const Point& foot : feet)
            isFree = isFree && !isNear({foot.x, foot.y - 45}, 124, 92);
        for (const Point& other : trees)
            isFree = isFree && !isNear(other, 24, 13);
        if (isFree)
            trees.push_back(tree);
    }
    std::sort(trees.begin(), trees.end(), [](const Point& a, const Point& b) { return a.y < b.y; });
    for (std::size_t i = 0; i < trees.size(); ++i) {
        const Kind& kind = KINDS[i * 5 % 7];
        double size = 28 + 50 * (trees[i].y - horizon) / (h - horizon);
        canvas.oval({trees[i].x - size * 0.42, trees[i].y + size * 0.36, size * 0.84, size * 0.2})
            .fill({{0x0a1a08, 0.35}});
        canvas.drawEmoji(kind.emoji, trees[i], size, {0, 1, 1, {0x10200a, 0.45}, 0.8, kind.hue});
    }
}

// Draws boats, swans and lanterns. Their positions are shares of the picture's size.
void drawBoatsAndLanterns(Canvas& canvas) {
    struct Thing {
        const char* emoji;
        double x, y, size;
        bool isMirrored;
    };
    static const Thing THINGS[] = {
        {"sailing-ship", 0.945, 0.5, 44, false},    {"🦢", 0.93, 0.61, 24, false}, {"🦢", 0.965, 0.64, 28, true},
        {"🛶", 0.96, 0.74, 46, false}, {"🏮", 0.446, 0.655, 20, false},  {"🏮", 0.556, 0.655, 20, false},
        {"🏮", 0.44, 0.77, 24, false},    {"🏮", 0.535, 0.8, 24, false},    {"🚩", 0.41, 0.72, 26, false},
    };
    for (const Thing& thing : THINGS) {
        Point middle{canvas.width() * thing.x, canvas.height() * thing.y};
        canvas
            .oval({middle.x - thing.size * 0.4, middle.y + thing.size * 0.36, thing.size * 0.8,
                   thing.size * 0.18})
            .fill({{0x0a1a08, 0.3}});
        canvas.drawEmoji(thing.emoji, middle, thing.size,
                         {0, thing.isMirrored ? -1.0 : 1.0, 1, {0x1a0f08, 0.6}, 0.8});
    }
}

// Draws the people in the streets and on the fields.
void drawCitizens(Canvas& canvas) {
    struct Citizen {
        const char* name;
        /// A share of the picture's size
        Point feet;
        /// Below 0, he looks to the left.
        double height;
        const char* clothes;
    };
    static const Citizen CITIZENS[] = {
        {"🐓", {0.625, 0.56}, 32, "cloth=cyan wear=dress mood=happy pose=present hold=🧺"},
        {"🐷", {0.64, 0.655}, -36, "cloth=brown wear=tunic mood=happy pose=present hold=🍖 hat=band trim=red"},
        {"🐕", {0.6, 0.755}, 38, "cloth=orange wear=tunic mood=happy pose=raise hold=🪁"},
        {"🐑", {0.835, 0.905}, 46, "cloth=green wear=tunic mood=happy pose=present hold=🌾 hat=straw"},
        {"🐂", {0.885, 0.945}, -50, "cloth=brown wear=tunic mood=happy pose=raise hold=⛏️ hat=straw"},
    };
    for (const Citizen& citizen : CITIZENS) {
        const Point feet{canvas.width() * citizen.feet.x, canvas.height() * citizen.feet.y};
        const double size = std::abs(citizen.height);
        const Arguments clothes(wordsOf(citizen.clothes));
        canvas.oval({feet.x - size * 0.34, feet.y - size * 0.08, size * 0.68, size * 0.16})
            .fill({{0x0a1a08, 0.4}});
        drawAt(canvas, feet, {citizen.height < 0 ? -1.0 : 1.0}, [&] {
            drawHero(canvas, citizen.name, {0, 0}, size / 290, {.headScale = 1.1, .clothes = &clothes});
        });
    }
}

// Draws the sky, with clouds, hills, and mountains and towers that are pale with distance.
void drawHorizon(Canvas& canvas, const Weather& weather, double horizon, Dice& dice) {
    double w = canvas.width(), h = canvas.height();
    drawSky(canvas, weather, horizon, {w * 0.63, h * 0.19});
    for (int i = 0; i < 9; ++i) {
        const double alpha = dice.between(0.35, 0.8), size = dice.between(60, 170);
        drawCloud(canvas, {w * dice.between(0, 1), h * dice.between(0.03, 0.26)}, size, alpha);
    }
    drawHills(canvas, horizon + 5, 110, weather.farHills, 3);
    drawHills(canvas, horizon + 22, 70, weather.nearHills, 9);
    for (int i = 0; i < 7; ++i)
        canvas.drawEmoji(i % 3 ? "⛰️" : "gate-tower", {w * (0.05 + 0.15 * i), horizon - 4}, 46 + i % 2 * 18,
                         {0, 1, 1, 0x000000, 0, 0, 0, weather.farHills.withAlpha(0.72)});
    drawHills(canvas, horizon + 46, 34, weather.ground.lighter(0.22), 21);
}

// Draws the square with its fountain, a paved area for each building, and the paths between them.
void drawStreets(Canvas& canvas, const Colour& stone, const std::vector<Point>& feet, Point square) {
    for (const Point& foot : feet)
        drawPath(canvas, foot, square, stone);
    drawPath(canvas, square, {canvas.width() * 0.47, canvas.height() * 1.05}, stone);
    for (const Point& foot : feet) {
        canvas.oval({foot.x - 108, foot.y - 34, 216, 62}).fill({stone.darker(0.5).withAlpha(0.5)});
        canvas.oval({foot.x - 104, foot.y - 34, 208, 56}).fill(down({stone.lighter(0.3), stone}));
    }
    canvas.oval({square.x - 70, square.y - 24, 140, 48}).fill(Paint(stone.lighter(0.15)));
}

/// A point of the meadow, as seen from above. The unit is a step of about 30 pixels at the lower edge.
struct Place {
    double across, away;
};

// Adds one colour to the picture. `strengthAt` returns its strength, from 0 to 1, at a place of the meadow.
template <class Strength>
void cover(Canvas& canvas, double horizon, Colour colour, const Strength& strengthAt) {
    Canvas layer(canvas.width(), canvas.height());
    fillWithLight(layer, colour, 9, [&](int x, int y) {
        const double size = 0.25 + 0.75 * (y - horizon) / (canvas.height() - horizon);
        if (size < 0.25)
            return 0.0;
        return double(strengthAt(Place{(x - canvas.width() / 2.0) / 30 / size, 40 * std::log(size)}));
    });
    canvas.drawCanvas(layer, canvas.box(), colour.alpha);
}

// Draws light and dark patches of grass, and small tufts.
void drawGrass(Canvas& canvas, double horizon, Colour ground) {
    auto patches = [](double width, unsigned seed) {
        return [=](const Place& place) {
            return std::clamp((smoothNoise(place.across / width, place.away / width, seed) - 0.45) * 5, 0.0,
                              1.0);
        };
    };
    cover(canvas, horizon, ground.darker(0.45).withAlpha(0.34), patches(7, 3));
    cover(canvas, horizon, Colour(0xb4cc58, 0.36), patches(4, 8));
    Dice dice(17);
    for (int i = 0; i < 1300; ++i) {
        const Point foot{dice.between(0, canvas.width()),
                         horizon + 8 + (canvas.height() - horizon) * i / 1300};
        const double size = 2 + 5 * (foot.y - horizon) / (canvas.height() - horizon);
        const Colour blade = i % 3 ? ground.darker(0.35) : ground.lighter(0.4);
        for (const double side : {-0.5, 0.0, 0.5})
            canvas
                .polygon({{foot.x + side * size * 0.5 - 0.6, foot.y},
                          {foot.x + side * size, foot.y - size * (1.2 - std::abs(side) * 0.6)},
                          {foot.x + side * size * 0.5 + 0.6, foot.y}})
                .fill(blade.withAlpha(0.55));
        if (i % 23 == 0)
            canvas.circle({foot.x, foot.y - size * 1.2}, size * 0.28)
                .fill(Colour(i % 2 ? 0xfff3b8 : 0xffc0d8, 0.9));
    }
}

// Draws the joints between the stones of the streets.
void paveStreets(Canvas& streets, double horizon, Colour stone) {
    cairo_set_operator(streets.pen(), CAIRO_OPERATOR_ATOP);
    cover(streets, horizon, stone.darker(0.55).withAlpha(0.42), [](const Place& place) {
        const auto [nearest, second] = distancesToPoints(place.across * 1.3, place.away * 1.3, 5);
        return std::clamp(1 - (second - nearest) * 7, 0.0, 1.0);
    });
    cover(streets, horizon, stone.darker(0.4).withAlpha(0.35), [](const Place& place) {
        return std::clamp((smoothNoise(place.across / 4, place.away / 4, 2) - 0.4) * 3, 0.0, 1.0);
    });
}

// Recipe city WEATHER x,y ...: the background of the city. Each x,y is the foot of a building, whose picture
// the game shows there.
void paintCity(Canvas& canvas, const Arguments& arguments) {
    const Weather& air = weather(arguments.text(0, "dusk"));
    double horizon = canvas.height() * 0.34;
    std::vector<Point> feet = parsePoints(arguments, 1);
    Point square{canvas.width() * 0.5, canvas.height() * 0.7};
    Dice dice(11);
    drawHorizon(canvas, air, horizon, dice);
    drawMeadow(canvas, horizon + 40, air.ground.lighter(0.1), dice);
    drawGrass(canvas, horizon + 40, air.ground);
    drawLake(canvas, air);
    Canvas streets(canvas.width(), canvas.height());
    drawStreets(streets, air.path, feet, square);
    paveStreets(streets, horizon, air.path);
    canvas.drawCanvas(streets, canvas.box());
    canvas.drawEmoji("rock-spring", {square.x, square.y - 22}, 62, {0, 1, 1, {0x1a0f08, 0.6}, 1, 0, 5});
    drawBoatsAndLanterns(canvas);
    drawCitizens(canvas);
    drawTrees(canvas, feet, square, horizon);
    // The low sun warms the far end of the meadow, and the front lies in the shade.
    drawGlow(canvas, {canvas.width() * 0.63, horizon + 36}, 700, 210, air.light, 0.42);
    const Colour shade = air.sky[0].darker(0.3);
    canvas.box({0, horizon, double(canvas.width()), canvas.height() - horizon})
        .fill(down({shade.withAlpha(0), shade.withAlpha(0.04), shade.withAlpha(0.34)}));
}

// Draws a roof with corners that curve upwards.
void drawRoof(Canvas& canvas, const Box& b, const Shades& tiles) {
    cairo_t* pen = canvas.pen();
    double ridge = b.width * 0.3, curl = b.height * 0.22, middle = b.middleX();
    auto shape = [&](double margin) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle - ridge - margin, b.y - margin);
        cairo_line_to(pen, middle + ridge + margin, b.y - margin);
        cairo_curve_to(pen, middle + ridge * 1.15, b.y + b.height * 0.55, b.right() - ridge * 0.4,
                       b.bottom() - curl * 0.6, b.right() + margin, b.bottom() - curl - margin);
        cairo_curve_to(pen, b.right() - b.width * 0.06, b.bottom() + margin, b.right() - b.width * 0.2,
                       b.bottom() + margin, middle, b.bottom() + margin);
        cairo_curve_to(pen, b.x + b.width * 0.2, b.bottom() + margin, b.x + b.width * 0.06,
                       b.bottom() + margin, b.x - margin, b.bottom() - curl - margin);
        cairo_curve_to(pen, b.x + ridge * 0.4, b.bottom() - curl * 0.6, middle - ridge * 1.15,
                       b.y + b.height * 0.55, middle - ridge - margin, b.y - margin);
        cairo_close_path(pen);
    };
    shape(1.5);
    canvas.fill(0x1a0f08);
    shape(0);
    canvas.fill(Paint::verticalGradient(b, {tiles.light, tiles.middle, tiles.dark}));
    canvas.saveAndClip();
    for (double x = -0.5; x <= 0.5; x += 0.07) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle + x * ridge * 2, b.y);
        cairo_curve_to(pen, middle + x * ridge * 2.2, b.y + b.height * 0.5, middle + x * b.width * 0.9,
                       b.y + b.height * 0.8, middle + x * b.width * 1.05, b.bottom());
        canvas.stroke({{0x000000, 0.22}}, 1.4);
    }
    canvas.restore();
    Box top{middle - ridge - 4, b.y - 4, 2 * ridge + 8, 6};
    canvas.box(top, 3).fill(down(GOLD));
    canvas.stroke({{0x1a0f08, 0.8}}, 1);
    for (double side : {-1.0, 1.0})
        canvas.circle({middle + side * (ridge + 3), b.y - 4}, 4)
            .fill(Paint::radialGradient({middle + side * (ridge + 2), b.y - 5}, 5, {0xfff0b0, 0xd9a441}));
}

void drawFloor(Canvas& canvas, const Box& b, const Shades& wall, bool hasDoor) {
    canvas.box(b).fill(down({wall.dark, wall.middle, wall.light}));
    canvas.stroke(0x1a0f08, 1.5);
    int columns = std::max(2, int(b.width / 26));
    double step = b.width / columns;
    for (int i = 0; i < columns; ++i) {
        Box opening{b.x + i * step + step * 0.24, b.y + b.height * 0.28, step * 0.52,
                    b.height * (hasDoor ? 0.72 : 0.5)};
        canvas.box(opening, 3).fill(down({0xffe9a0, 0xffb347, 0xb05a1c}));
        canvas.stroke(0x3a1a0a, 1.5);
    }
    for (int i = 0; i <= columns; ++i) {
        Box column{b.x + i * step - 2.5, b.y, 5, b.height};
        canvas.box(column).fill(across({0xd9523c, 0x8a1f18}));
    }
}

// Recipe hall [floors=NUMBER] [roof=COLOUR] [wall=COLOUR] [sign=EMOJI] [signsize=SHARE] [left=EMOJI]
// [beside=EMOJI]: a building of the city. The emoji after `sign=` stands on its roof, those after `left=` and
// `beside=` on the ground. Characters stand there as guards, and their heads look down from the roof.
void paintHall(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    int floors = int(arguments.number("floors", 2));
    Shades roof = shadesOf(arguments.text("roof", "blue")), wall = shadesOf(arguments.text("wall", "white"));
    canvas.oval({w * 0.04, h * 0.82, w * 0.92, h * 0.17}).drawShadow({0x0a1206, 0.5}, 8);
    Box terrace{w * 0.1, h * 0.85, w * 0.8, h * 0.1};
    canvas.box(terrace, 3).fill(down({0xefe6d2, 0xb5a78c, 0x7d705a}));
    canvas.stroke({{0x1a0f08, 0.8}}, 1.5);

    double top = h * (arguments.has("sign") ? 0.16 : 0.06), floorHeight = (terrace.y - top) / floors;
    for (int floor = 0; floor < floors; ++floor) {
        double y = terrace.y - (floor + 1) * floorHeight, scale = 1 - 0.2 * floor;
        Box body{w / 2 - w * 0.3 * scale, y + floorHeight * 0.5, w * 0.6 * scale, floorHeight * 0.5 + 1};
        drawFloor(canvas, body, wall, floor == 0);
        drawRoof(canvas,
                 {w / 2 - w * 0.43 * scale, y + floorHeight * 0.06, w * 0.86 * scale, floorHeight * 0.5},
                 roof);
    }
    Pose pose{0, 1, 1, {0x1a0f08, 0.9}, 1.5, 0, 4};
    // The sign stands on top of the roof. If it is too large for that, it stands lower, so that it stays
    // inside the picture.
    const double signSize = h * arguments.number("signsize", 0.3);
    const std::string sign = arguments.text("sign");
    const Point signMiddle{w / 2, std::max(top - h * 0.01, signSize * 0.55 + 2)};
    if (isCharacter(sign))
        drawAt(canvas, {signMiddle.x, signMiddle.y + signSize * 0.2}, {signSize * 0.0036},
               [&] { drawHead(canvas, sign, "roaring"); });
    else if (!sign.empty())
        canvas.drawEmoji(sign, signMiddle, signSize, pose);
    const auto drawBeside = [&](const std::string& emoji, Point middle, double size, double side) {
        if (isCharacter(emoji))
            drawAt(canvas, {middle.x, middle.y + size * 0.5}, {side}, [&] {
                drawHero(canvas, emoji, {0, 0}, w * 0.0009, {.headScale = 1.1});
            });
        else
            canvas.drawEmoji(emoji, middle, size, pose);
    };
    if (arguments.has("beside"))
        drawBeside(arguments.text("beside"), {w * 0.83, h * 0.78}, h * 0.3, 1);
    if (arguments.has("left"))
        drawBeside(arguments.text("left"), {w * 0.16, h * 0.79}, h * 0.28, -1);
}

// Recipe landmark EMOJI [hue=DEGREES] [EMOJI ...]: a large emoji instead of a building, with up to seven
// small ones around it.
void paintLandmark(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    canvas.oval({w * 0.08, h * 0.82, w * 0.84, h * 0.17}).drawShadow({0x0a1206, 0.55}, 8);
    Pose pose{0, 1, 1, {0x1a0f08, 0.9}, 2, arguments.number("hue"), 5};
    canvas.drawEmoji(arguments.text(0), {w / 2, h * 0.47}, h * 0.86, pose);
    pose.hueShift = 0;
    static const Point SPOTS[] = {{0.2, 0.8},  {0.8, 0.8},  {0.34, 0.3}, {0.62, 0.22},
                                  {0.68, 0.5}, {0.3, 0.56}, {0.5, 0.42}};
    for (std::size_t i = 1; !arguments.text(i).empty(); ++i)
        canvas.drawEmoji(arguments.text(i), {w * SPOTS[i - 1].x, h * SPOTS[i - 1].y},
                         h * (i < 3 ? 0.28 : 0.15), pose);
}

// Recipe nameboard TEXT: the sign with the name of a building. This picture is as large as that of the
// building, so the game can show both at the same position.
void paintNameboard(Canvas& canvas, const Arguments& arguments) {
    std::string text = arguments.text(0);
    double w = canvas.width(), h = canvas.height(), size = 21;
    double width = canvas.textWidth(text, {size}) + 34;
    Box board{(w - width) / 2, h * 0.53, width, 33};
    canvas.box(board, 8).drawShadow({0x000000, 0.6}, 5, 0, 2).fill(down({0x6d2a1c, 0x3d130c}));
    drawRim(canvas, board, 8, 2.5, GOLD);
    canvas.drawText(text, {board.middleX(), board.middleY() - 0.5},
                    {size, Paint::verticalGradient(board, {0xffffff, 0xffe9a8, 0xffc65a}), {0x1f0d04, 1}, 2});
}

}  // namespace

void addCity(Recipes& recipes) {
    recipes.insert({{"city", paintCity},
                    {"hall", paintHall},
                    {"landmark", paintLandmark},
                    {"nameboard", paintNameboard}});
}

}  // namespace painter
