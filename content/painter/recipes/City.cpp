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
    canvas.fill(Paint::verticalGradient({0, h * 0.44, 1, h * 0.42}, {0xbce4ea, 0x74bcd8, 0x2f7fa8}));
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

// Draws boats, ducks and lanterns. Their positions are shares of the picture's size.
void drawBoatsAndLanterns(Canvas& canvas) {
    struct Thing {
        const char* emoji;
        double x, y, size;
        bool isMirrored;
    };
    static const Thing THINGS[] = {
        {"sailing-ship", 0.945, 0.5, 44, false},
        {"mandarin-duck", 0.965, 0.625, 32, false},
        {"mandarin-duck", 0.93, 0.65, 34, true},
        {"🛶", 0.96, 0.74, 46, false},
        {"lantern-post", 0.452, 0.668, 38, false},
        {"lantern-post", 0.55, 0.668, 38, true},
        {"lantern-post", 0.447, 0.742, 46, false},
        {"lantern-post", 0.55, 0.742, 46, true},
        {"🚩", 0.41, 0.72, 26, false},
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
        canvas.drawEmoji(i % 3 ? "⛰️" : "gate-tower", {w * (0.05 + 0.15 * i), horizon - 4},
                         46 + i % 2 * 18, {0, 1, 1, 0x000000, 0, 0, 0, weather.farHills.withAlpha(0.72)});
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
    // The far end of the meadow fades into the hills.
    Canvas meadow(canvas.width(), canvas.height());
    drawMeadow(meadow, horizon + 40, air.ground.lighter(0.1), dice);
    drawGrass(meadow, horizon + 40, air.ground);
    cairo_set_operator(meadow.pen(), CAIRO_OPERATOR_DEST_IN);
    meadow.box(canvas.box()).fill(gradientBetween(horizon + 40, horizon + 130, {{0, 0}, {0, 0.6}, 0}));
    canvas.drawCanvas(meadow, canvas.box());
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

/// The dark lines around the parts of a building.
const Colour EDGE{0x24100a};

// Draws a roof of tiles with gold edges. `b.bottom()` is the height of its lower edge, whose corners curve
// upwards.
void drawRoof(Canvas& canvas, const Box& b, double halfRidge, const Shades& tiles) {
    const double halfWidth = b.width / 2, lift = 5 + b.width * 0.035;
    // Returns a point of the roof. `across` is -1 on the left, `down` is 0 at the ridge, and both end with 1.
    const auto pointAt = [&](double across, double down) {
        return Point{b.middleX() + across * (halfRidge + (halfWidth - halfRidge) * std::pow(down, 1.9)),
                     b.y + b.height * down - lift * std::pow(std::abs(across), 4) * std::pow(down, 4)};
    };
    const auto setPart = [&](double left, double right, double top, double bottom) -> Canvas& {
        constexpr int STEPS = 24;
        std::vector<Point> edge;
        for (const auto& [from, to] : {std::pair{Point{left, top}, Point{right, top}},
                                       {{right, top}, {right, bottom}},
                                       {{right, bottom}, {left, bottom}},
                                       {{left, bottom}, {left, top}}})
            for (int i = 0; i < STEPS; ++i)
                edge.push_back(
                    pointAt(from.x + (to.x - from.x) * i / STEPS, from.y + (to.y - from.y) * i / STEPS));
        return canvas.polygon(edge);
    };
    setPart(-1, 1, 0, 1).stroke(EDGE, 5).fill(down({tiles.middle.darker(0.25), tiles.middle, tiles.light}));
    const int rows = int(halfWidth / 5.5);
    for (int i = 0; i < rows; ++i) {
        const double left = -1 + 2.0 * i / rows;
        setPart(left, left + 0.7 / rows, 0, 1).fill(tiles.dark.withAlpha(0.75));
    }
    setPart(-1, 1, 0.9, 1.06).stroke(EDGE, 2.5).fill(across({0xfff0b0, 0xe8b040, 0xa86c20}));
    for (const double side : {-1.0, 1.0})
        setPart(side * 0.93, side, 0, 1).stroke(EDGE, 2).fill(down(GOLD));
}

// Draws the ridge of the highest roof. Its ends are the tails of fish, which protect the building from fire.
void drawRidge(Canvas& canvas, Point middle, double halfWidth) {
    for (const double side : {-1.0, 1.0})
        drawAt(canvas, {middle.x + side * halfWidth, middle.y}, {side}, [&] {
            setShape(canvas, "M -8 3 L 4 3 C 9 -2 8 -10 0 -13 C 2 -8 -2 -5 -8 -4 Z")
                .stroke(EDGE, 4)
                .fill(GOLD[1]);
        });
    canvas.box({middle.x - halfWidth, middle.y - 4, 2 * halfWidth, 7}, 2).stroke(EDGE, 4).fill(down(GOLD));
}

// Draws a double door with gold studs.
void drawDoor(Canvas& canvas, const Box& b) {
    canvas.box(b).stroke(EDGE, 4).stroke(GOLD[1], 2).fill(down({0x8a1c14, 0xd8382a}));
    for (const double x : {0.2, 0.38, 0.62, 0.8})
        for (double y = b.bottom() - 5; y > b.y; y -= 7)
            canvas.circle({b.x + b.width * x, y}, 1.6).fill(0xffdc78);
    canvas.box({b.middleX() - 0.8, b.y, 1.6, b.height}).fill(EDGE);
}

// Draws a window of lattice, with light behind it.
void drawWindow(Canvas& canvas, const Box& b) {
    canvas.box(b).stroke(EDGE, 3).fill(down({0xfff4b8, 0xffc14c, 0xf08c28}));
    const int panes = int(b.width / 7);
    for (int i = 1; i < panes; ++i)
        canvas.box({b.x + b.width * i / panes - 0.7, b.y, 1.4, b.height}).fill(0x7a2c14);
    canvas.box({b.x, b.middleY() - 0.7, b.width, 1.4}).fill(0x7a2c14);
}

// Draws one floor: red columns with windows between them, and on the ground floor a door in the middle.
void drawFloor(Canvas& canvas, const Box& b, const Shades& wall, bool hasDoor) {
    canvas.box(b).stroke(EDGE, 4).fill(down({wall.middle, wall.light}));
    const double bay = b.width / 3;
    for (int i = 0; i < 3; ++i) {
        const Box opening{b.x + i * bay + 6, b.y + 7, bay - 12, b.height - 7};
        if (hasDoor && i == 1)
            drawDoor(canvas, opening);
        else
            drawWindow(canvas, {opening.x, opening.y, opening.width, opening.height - 4});
    }
    for (int i = 0; i <= 3; ++i)
        canvas.box({b.x + i * bay - 3, b.y, 6, b.height})
            .stroke(EDGE, 2)
            .fill(across({0xff7a54, 0xd03422, 0x8a1a14}));
    // The brackets that carry the roof, in its shadow
    canvas.box({b.x - 3, b.y, b.width + 6, 6}).fill(0x3a1410);
    for (double x = b.x - 1; x < b.right(); x += 8)
        canvas.box({x, b.y, 5, 5}, 1).fill(down({0x1c7468, 0x58d0b0}));
}

// Draws a terrace of white stone, with a balustrade and steps.
void drawTerrace(Canvas& canvas, const Box& b) {
    const Paint marble = down({0xffffff, 0xe4dccc, 0xa89c8c});
    canvas.box(b, 2).stroke(EDGE, 4).fill(marble);
    for (const double side : {-1.0, 1.0}) {
        const double inner = b.middleX() + side * 24, outer = b.middleX() + side * (b.width / 2 - 3);
        for (const double y : {-8.0, -2.0})
            canvas.box({std::min(inner, outer), b.y + y, std::abs(outer - inner), 3})
                .stroke(EDGE, 2)
                .fill(0xfffaf0);
        for (int i = 0; i < 5; ++i)
            canvas.box({inner + (outer - inner) * i / 4 - 2.5, b.y - 11, 5, 13}, 2)
                .stroke(EDGE, 2.4)
                .fill(marble);
    }
    for (int step = 0; step < 3; ++step)
        canvas
            .box({b.middleX() - 18 - step * 2.5, b.y + step * b.height / 3, 36 + step * 5.0,
                  b.height / 3 + 0.5},
                 1)
            .stroke(EDGE, 1.6)
            .fill(down({0xffffff, 0xc8bcac}));
}

// Recipe hall [floors=NUMBER] [roof=COLOUR] [wall=COLOUR] [sign=EMOJI] [signsize=SHARE] [left=EMOJI]
// [beside=EMOJI]: a building of the city. The emoji after `sign=` stands on its roof, those after `left=` and
// `beside=` on the ground. Characters stand there as guards, and their heads look down from the roof.
void paintHall(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    int floors = int(arguments.number("floors", 2));
    Shades roof = shadesOf(arguments.text("roof", "blue")), wall = shadesOf(arguments.text("wall", "white"));
    canvas.oval({w * 0.04, h * 0.82, w * 0.92, h * 0.17}).drawShadow({0x0a1206, 0.5}, 8);
    const Box terrace{w * 0.1, h * 0.95 - 11, w * 0.8, 11};

    double top = h * (arguments.has("sign") ? 0.17 : 0.1);
    // The ground floor is higher than the others.
    const double floorHeight = (terrace.y - top) / (floors + 0.3);
    double bottom = terrace.y;
    for (int floor = 0; floor < floors; ++floor) {
        const double height = floorHeight * (floor ? 1 : 1.3), scale = 1 - 0.2 * floor;
        const double halfRidge = w * (floor == floors - 1 ? 0.25 : 0.28) * scale;
        const Box body{w / 2 - w * 0.3 * scale, bottom - height * 0.5, w * 0.6 * scale, height * 0.5};
        drawFloor(canvas, body, wall, floor == 0);
        drawRoof(canvas, {w / 2 - w * 0.43 * scale, bottom - height, w * 0.86 * scale, height * 0.52},
                 halfRidge, roof);
        bottom -= height;
        if (floor == floors - 1)
            drawRidge(canvas, {w / 2, bottom}, halfRidge);
    }
    drawTerrace(canvas, terrace);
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
