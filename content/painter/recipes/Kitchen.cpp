// Pictures of the inn where players get their daily meals.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Paints three pictures in layers from back to front: a room with a table, a cook behind his
// counter, and a dish on a plate. The order of the calls matters, because each layer covers what
// lies under it. The room and the cook share the helpers for planks and standing things, while the
// dish is drawn directly. addKitchen() enters the painters in the recipe map, and the cook takes
// his figure from another recipe of that map.
const Colour OUTLINE{0x1a0c08, 0.95};
// The second shade is the lightest, so the shine lies beside the middle and a flat box looks
// rounded.
const std::vector<Colour> LACQUER{0x4c1019, 0xb0342a, 0x7a1c1c, 0x3c0d12};
const std::vector<Colour> TIMBER{0x8a5428, 0x5c3416, 0x3a1e0e};

// Serves as shelf, ceiling beam and counter top. Its shadow falls on what is already there, so
// draw the wall or the counter first.
void drawPlank(Canvas& canvas, const Box& box) {
    canvas.box(box, 3).drawShadow({0x140804, 0.6}, 8, 0, 6).fill(down(TIMBER)).stroke(OUTLINE, 2);
}

// Draws an emoji that stands on `foot`, with its shadow.
void drawThing(Canvas& canvas, const char* emoji, Point foot, double size) {
    canvas.oval({foot.x - size * 0.46, foot.y - size * 0.12, size * 0.92, size * 0.2})
        .fill({{0x200c04, 0.4}});
    // The emoji is placed by its middle, so it moves up by a little less than half its size. With
    // size 50 the middle is 23 above `foot`, and the lower edge sinks 2 into the shadow.
    canvas.drawEmoji(emoji, {foot.x, foot.y - size * 0.46}, size, {0, 1, 1, OUTLINE, 1.6});
}

// `at` is the middle of the emoji, not its upper end. The cord starts at the top of the picture
// and ends inside the emoji, which hides the end: at height 76 with size 74 it is 53.8 long.
// `at.y` must be more than 0.3 of the size.
void drawHangingThing(Canvas& canvas, const char* emoji, Point at, double size) {
    canvas.box({at.x - 1, 0, 2, at.y - size * 0.3}).fill(OUTLINE);
    canvas.drawEmoji(emoji, at, size, {0, 1, 1, OUTLINE, 1.6});
}

// Draws a round window with an evening landscape behind it.
void drawMoonWindow(Canvas& canvas, Point middle, double radius) {
    const Box bounds{middle.x - radius, middle.y - radius, 2 * radius, 2 * radius};
    canvas.circle(middle, radius + 11)
        .drawShadow({0x140804, 0.6}, 10, 0, 4)
        .fill(Paint::verticalGradient(bounds, TIMBER));
    canvas.stroke(OUTLINE, 2.4);
    canvas.circle(middle, radius)
        .fill(Paint::verticalGradient(bounds, {0x4a64b8, 0xd890a0, 0xffd08a, 0xffe6b0}));
    // Keeps the moon and the hills inside the round pane. The clip must end before the golden ring
    // is drawn, or the outer half of the ring would be cut off.
    canvas.saveAndClip();
    canvas.circle({middle.x + radius * 0.3, middle.y + radius * 0.08}, radius * 0.2).fill(0xfff6d8);
    for (int range = 0; range < 3; ++range) {
        // Two lower corners, right and then left, come first. The wavy upper edge then runs from
        // left to right, so the outline doesn't cross itself. With radius 82 the three ridges lie
        // about 20, 36 and 52 below the middle, and each darker one covers the foot of the one
        // before.
        std::vector<Point> ridge{{bounds.right(), bounds.bottom()}, {bounds.x, bounds.bottom()}};
        for (double x = 0; x <= bounds.width; x += 2)
            ridge.push_back({bounds.x + x, middle.y + radius * (0.24 + 0.2 * range) +
                                               11 * std::sin(x / 21 + range * 2.2) + 4 * std::sin(x / 9)});
        canvas.polygon(ridge).fill(Colour(0x9a7ca8).darker(0.25 * range));
    }
    canvas.restore();
    canvas.circle(middle, radius)
        .drawInnerShadow({0x140804, 0.6}, 10)
        .stroke(Paint::verticalGradient(bounds, GOLD), 3);
}

// Expects a wall that starts at 0, 0, because `wall.x` and `wall.y` are not added to the
// positions. Window and shelves have fixed places; only the panelling, the right pillar, the last
// lantern and the beam follow the size.
void drawWall(Canvas& canvas, const Box& wall) {
    canvas.box(wall).fill(down({0x5c3820, 0xa87444, 0xb88450, 0x7a4c28}));
    for (double x = 0; x < wall.width; x += 52) {
        const Box board{x, wall.bottom() - 56, 52, 56};
        canvas.box(board).fill(down(TIMBER)).stroke({OUTLINE.withAlpha(0.6)}, 1.5);
    }
    drawMoonWindow(canvas, {598, 186}, 82);
    drawPlank(canvas, {316, 208, 160, 10});
    drawThing(canvas, "wine-jar", {350, 209}, 66);
    drawThing(canvas, "🍶", {404, 209}, 46);
    drawThing(canvas, "gourd", {450, 209}, 50);
    drawPlank(canvas, {716, 208, 150, 10});
    drawThing(canvas, "🥬", {746, 209}, 48);
    drawThing(canvas, "radish", {794, 209}, 46);
    drawThing(canvas, "🧄", {840, 209}, 36);
    for (const double x : {0.0, wall.width - 34}) {
        const Box pillar{x, 0, 34, wall.height};
        canvas.box(pillar).fill(across(LACQUER)).stroke(OUTLINE, 2);
    }
    for (const Point lantern : {Point{70, 76}, Point{272, 76}, Point{wall.width - 52, 124}}) {
        drawGlow(canvas, lantern, 170, 170, 0xff9a3c, 0.4);
        drawHangingThing(canvas, "🏮", lantern, 74);
    }
    // Comes last to cover the upper ends of pillars and cords. It reaches 4 beyond the picture at
    // the top and sides, so only its lower edge shows.
    drawPlank(canvas, {-4, -4, wall.width + 8, 26});
}

// Recipe kitchen: the room with its table. The middle of the table is empty, because the game shows the meal
// there.
void paintKitchen(Canvas& canvas, const Arguments&) {
    const double w = canvas.width(), h = canvas.height();
    const Box table{0, h * 0.7, w, h * 0.3};
    drawWall(canvas, {0, 0, w, table.y});
    canvas.box(table).drawShadow({0x140804, 0.7}, 12).fill(down({0x8a5428, 0xc08848, 0xa0642e}));
    drawWoodGrain(canvas, table, 0.12);
    // The gaps between the seams grow towards the viewer: on a table 200 high they lie at 0, 40,
    // 92 and 156.
    for (const double share : {0.0, 0.2, 0.46, 0.78})
        canvas.box({0, table.y + table.height * share, w, 2}).fill({OUTLINE.withAlpha(0.45)});
    const Box mat{448, table.y + 22, 300, 106};
    canvas.oval(mat).drawShadow({0x140804, 0.5}, 4, 0, 3).fill(down({0x7a1c1c, 0xb0342a}));
    canvas.oval(mat.inset(7)).stroke(Paint::verticalGradient(mat, GOLD), 2);
    // Things further back come first, so the cup and the dumpling overlap the pot and the rice
    // behind them.
    drawThing(canvas, "🫖", {340, table.y + 46}, 88);
    drawThing(canvas, "🍵", {394, table.y + 100}, 54);
    drawThing(canvas, "🍚", {800, table.y + 44}, 70);
    drawThing(canvas, "🥟", {850, table.y + 104}, 62);
    canvas.box(canvas.box()).drawInnerShadow({0x080304, 0.85}, 30);
}

// Recipe cook HEAD COLOUR HAT: a character behind a counter with a steamer on it. drawCharacter() in Fair.cpp
// describes the arguments.
void paintCook(Canvas& canvas, const Arguments& arguments) {
    const double w = canvas.width(), h = canvas.height();
    const Box top{4, h * 0.64, w - 8, 22}, front{14, top.bottom(), w - 28, h - top.bottom() - 12};
    Canvas host(300, 400);
    // Needs a recipe "host" in the map and hands it the same arguments. It paints on a canvas of
    // its own, which is then shrunk evenly to 0.9, from 300 x 400 to 270 x 360.
    allRecipes().at("host")(host, arguments);
    canvas.drawCanvas(host, {w / 2 - 124, 0, 270, 360});
    // Hides the lower part of the host, so he seems to stand behind the counter.
    canvas.box(front, 4).drawShadow({0x140804, 0.7}, 6, 0, 4).fill(across(LACQUER)).stroke(OUTLINE, 2);
    drawRim(canvas, front.inset(10), 6, 3, GOLD);
    drawPlank(canvas, top);
    drawThing(canvas, "steamer", {w * 0.77, top.y + 9}, 80);
    canvas.drawText("客来香", {front.middleX(), front.middleY()},
                    {44, Paint::verticalGradient(front.inset(22), GOLD), OUTLINE, 3, "Noto Serif CJK SC"});
}

// Recipe dish EMOJI|covered: a meal on a plate. Before it is served, a steamer hides it.
void paintDish(Canvas& canvas, const Arguments& arguments) {
    const double w = canvas.width(), h = canvas.height();
    const Box plate{5, h * 0.44, w - 10, h * 0.48};
    // The same oval, 7 lower, shows below the plate as its thick edge.
    canvas.oval(plate.moved(0, 7)).fill(0x8ea0c0).stroke(OUTLINE, 2);
    canvas.oval(plate).fill(down({0xdde6f4, 0xffffff})).stroke(OUTLINE, 2);
    canvas.oval(plate.inset(7)).stroke(0x3a5cb0, 3);
    if (arguments.text(0) == "covered")
        return canvas.drawEmoji("closed-steamer", {w / 2, h * 0.4}, h * 0.82, {0, 1.15, 1, OUTLINE, 1});
    canvas.drawEmoji(arguments.text(0), {w / 2, h * 0.46}, w * 0.95);
}

}  // namespace

void addKitchen(Recipes& recipes) {
    recipes.insert({{"kitchen", paintKitchen}, {"cook", paintCook}, {"dish", paintDish}});
}

}  // namespace painter
