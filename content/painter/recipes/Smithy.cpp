// The smithy: a clay furnace with its bellows, an anvil on a tree stump, and the tools and blades of the smith.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/recipes/Weapons.h"

namespace painter {

namespace {

// The middle of the anvil's upper side is (0, 0) in all drawings of this file.
constexpr double FLOOR = 34, LINE = 3;
// The colours run from light to dark, so down() makes things look lit from above.
const std::vector<Colour> IRON{0xb4b0b8, 0x625c68, 0x35303c, 0x211c26}, TIMBER{0xb87a44, 0x85502a, 0x4c2a16};

void drawBrickWall(Canvas& c, const Box& wall) {
    c.box(wall).fill(down({0x2b2836, 0x453a44, 0x30262c}));
    // Rows are counted from the floor up, so a row that does not fit is cut off at the top and not
    // at the floor. Odd rows are shifted by half a brick; i = -1 fills the gap that this leaves on
    // the left. Bricks of 57 x 23 in steps of 60 x 26 leave joints of 3 pixels.
    for (int row = 0; row * 26 < wall.height; ++row)
        for (int i = -1; i * 60 < wall.width; ++i)
            c.box({wall.x + i * 60 + row % 2 * 30.0 + 1.5, wall.bottom() - (row + 1) * 26.0 + 1.5, 57, 23}, 3)
                .fill(down({{0xd8d0f0, 0.07 + 0.07 * randomAt(i, row, 4)}, {0x000000, 0.14}}));
    const Box beam{wall.x - 4, wall.y - 4, wall.width + 8, 24};
    c.box(beam).fill(down(TIMBER)).stroke(INK, LINE);
}

// Draws the same outline three times around one foot point, each time smaller and brighter, so the
// hot core stays at the bottom of the fire.
void drawFlames(Canvas& c, Point foot, double size) {
    const std::pair<double, Paint> layers[]{{1, down({0xffa030, 0xf05818, 0xd03010})},
                                            {0.74, down({0xffd050, 0xffa028})},
                                            {0.46, down({0xfffbe0, 0xffe878})}};
    for (const auto& [share, paint] : layers)
        drawAt(c, foot, {size * share}, [&, &paint = paint] {
            setShape(
                c,
                "M -52 0 C -70 -28 -44 -44 -50 -70 C -34 -60 -28 -48 -26 -38 C -28 -66 -8 -76 -6 -108 C 14 "
                "-82 24 -62 22 -40 C 32 -48 36 -58 34 -74 C 54 -50 66 -26 52 0 Z")
                .fill(paint);
        });
}

// Draws an iron band with rivets around the furnace.
void drawBand(Canvas& c, double y, double halfWidth) {
    // The middle hangs 11 pixels below the ends, which makes the flat band look bent around a
    // round body. The rivets follow this bend: the middle one is at y + 8, the outer ones at y +
    // 1.7.
    setOpenCurve(c, {{-halfWidth, y}, {-halfWidth / 2, y + 11}, {halfWidth / 2, y + 11}, {halfWidth, y}})
        .stroke(INK, 15)
        .stroke(across({0x3a3038, 0x9a8c90, 0x6a5c62, 0x2c242c}), 10);
    for (int i = -3; i <= 3; ++i)
        c.circle({i * halfWidth * 0.28, y + 8 - i * i * 0.7}, 2.6).fill(0xf0d8b0).stroke(INK, 1.2);
}

// Draws the furnace. Its round mouth is behind the equipment that the game shows above the anvil.
void drawFurnace(Canvas& c) {
    const Point mouth{0, -48};
    // These flames come out of the top. They are drawn first, so that the body and its rim hide
    // their foot.
    drawFlames(c, {0, -158}, 0.78);
    const char* body =
        "M -66 -162 C -72 -130 -102 -110 -106 -50 C -108 0 -114 30 -120 50 L 120 50 C 114 30 108 0 106 -50 C "
        "102 -110 72 -130 66 -162 C 30 -150 -30 -150 -66 -162 Z";
    // The bands are wider than the body and are trimmed by this clip. The outline has to wait
    // until the clip is gone, because the clip would cut off its outer half.
    setShape(c, body).fill(across({0x6c3824, 0xc47c50, 0xb06840, 0x7c4028, 0x44201a})).saveAndClip();
    drawBand(c, -130, 96);
    drawBand(c, 26, 124);
    c.restore();
    setShape(c, body).stroke(INK, LINE + 1);
    setOpenCurve(c, {{-68, -162}, {-30, -148}, {30, -148}, {68, -162}})
        .stroke(INK, 17)
        .stroke(across({0x8c5034, 0xe8a474, 0xb87048, 0x6c3824}), 11);
    // The gold covers radii from 65.5 to 78.5, so the opening with its radius of 65 fits just
    // inside it.
    c.circle(mouth, 72).stroke(INK, 19).stroke(Paint::verticalGradient({0, -126, 1, 156}, GOLD), 13);
    for (int i = 0; i < 16; ++i)
        c.circle({mouth.x + 72 * std::cos((i + 0.5) * FULL_CIRCLE / 16),
                  mouth.y + 72 * std::sin((i + 0.5) * FULL_CIRCLE / 16)},
                 3)
            .fill(0x7a420b);
    c.circle(mouth, 65).fill(Paint::radialGradient({0, -20}, 90, {0xffe890, 0xffa030, 0xd84414, 0x6c140c}));
    // At the foot of the flames, the opening reaches only about 33 pixels to each side, but the
    // flames reach about 55. Without the clip they would burn across the gold ring.
    c.saveAndClip();
    drawFlames(c, {0, 8}, 1.05);
    c.restore();
    c.circle(mouth, 65).drawInnerShadow({0x2a0404, 0.8}, 12).stroke(INK, LINE);
}

// Draws the box with which the smith blows air into the fire. Its piston has a long handle.
void drawBellows(Canvas& c) {
    // The pipe and the piston rod are drawn before the chest, which hides their inner ends. The
    // handle then covers the outer end of the rod.
    setStraightLine(c, {100, 26}, {132, 26}).stroke(INK, 20).stroke(down({0xd89060, 0x7c4028}), 14);
    setStraightLine(c, {186, -4}, {208, -4}).stroke(INK, 11).stroke(0xc88c50, 6);
    c.box({204, -24, 11, 40}, 5).fill(down(TIMBER)).stroke(INK, LINE);
    const Box chest{120, -34, 72, 82};
    c.box(chest, 4).fill(down(TIMBER)).stroke(INK, LINE + 1);
    c.box(chest, 4).saveAndClip();
    drawWoodGrain(c, chest, 0.5);
    c.restore();
    for (const double x : {chest.x, chest.right() - 11})
        c.box({x, chest.y, 11, chest.height}, 3).fill(down(IRON)).stroke(INK, 2);
    const Box valve{141, -12, 30, 34};
    c.box(valve, 3).fill(0x24120c).stroke(INK, 6).stroke(Paint::verticalGradient(valve, GOLD), 3);
}

// Draws the tools that hang on the wall, and a new sword.
void drawTools(Canvas& c) {
    setStraightLine(c, {112, -178}, {210, -178}).stroke(INK, 15).stroke(down({0xc88c50, 0x7c4a28}), 9);
    c.drawEmoji("tongs", {125, -126}, 96);
    drawAt(c, {161, -132}, {.degrees = 180 + 42}, [&] { c.drawEmoji("🔨", {0, 0}, 78); });
    drawAt(c, {196, -152}, {0.86, 0.86, 180}, [&] { drawHeldThing(c, "sword"); });
}

// Draws a tub of water in which two hot blades cool.
void drawTub(Canvas& c) {
    drawContactShadow(c, {-134, 62}, 96, 0.8);
    const Box water{-170, -8, 72, 18};
    c.oval(water).fill(down({0x285068, 0x68c0d8})).stroke(INK, LINE + 2);
    // The clip ends at y = 2, close to the middle of the water's oval, so the blades seem to dip
    // into the water.
    c.box({-190, -140, 110, 142}).saveAndClip();
    // In a group of their own, the blades are the only thing that the heat colours can stick to:
    // the operator ATOP paints only where the group already has something. Directly on the
    // picture, the whole box would turn orange.
    cairo_push_group(c.pen());
    for (const auto& [x, degrees] : {std::pair{-149.0, 173.0}, {-119.0, 187.0}})
        drawAt(c, {x, -58}, {0.9, 0.9, degrees}, [&] { drawHeldThing(c, "sword"); });
    cairo_set_operator(c.pen(), CAIRO_OPERATOR_ATOP);
    c.box({-190, -44, 110, 46}).fill(down({{0xff5818, 0}, {0xff5818, 0.8}, {0xffb030, 0.8}}));
    cairo_pop_group_to_source(c.pen());
    cairo_paint(c.pen());
    c.restore();
    drawGlow(c, {-134, -6}, 40, 30, 0xff7020, 0.5);
    // The upper edge of the tub curves down along the front of the water, so the tub can be drawn
    // over the blades and the water without hiding the surface.
    setShape(c, "M -170 0 L -164 58 C -150 66 -118 66 -104 58 L -98 0 C -110 14 -158 14 -170 0 Z")
        .fill(across({0x7c4a28, 0xc88850, 0xa8683a, 0x5c3018}))
        .stroke(INK, LINE);
    for (const double x : {-158.0, -134.0, -112.0})
        setOpenCurve(c, {{x, -14}, {x - 16, -34}, {x + 14, -48}, {x, -74}}).stroke({{0xffffff, 0.22}}, 7);
}

// Builds the picture from the ground up, since each part hides the edge of the one before: the
// stump's side, its cut surface, the anvil's body and last the bright upper side around (0, 0).
// The cut surface has its middle at y = 44, where the side begins, and so covers the side's
// straight upper edge.
void drawAnvil(Canvas& c) {
    const Paint bark = across({0x5c3820, 0xa86c40, 0x8a5630, 0x44281a});
    drawContactShadow(c, {0, 108}, 230, 0.8);
    setShape(c, "M -92 44 C -88 70 -92 90 -100 106 C -40 120 40 120 100 106 C 92 90 88 70 92 44 Z")
        .fill(bark)
        .stroke(INK, LINE + 1);
    for (int i = -4; i <= 4; ++i)
        setStraightLine(c, {i * 20.0, 60}, {i * 21.0 + 3, 104}).stroke({{0x2c160c, 0.6}}, 2.4);
    const Box top{-93, 28, 186, 32};
    c.oval(top).fill(down({0xd8a468, 0xf0c88c})).stroke(INK, LINE + 1);
    c.oval(top.inset(6)).stroke({{0x8c5428, 0.6}}, 1.6);
    c.polygon({{-66, 6}, {66, 6}, {62, 48}, {-62, 48}})
        .fill(down({0x6c6672, 0x3c3642, 0x221d28}))
        .stroke(INK, LINE + 1);
    setStraightLine(c, {-60, 13}, {-57, 42}).stroke({{0xffffff, 0.3}}, 3);
    c.polygon({{-58, -5}, {58, -5}, {67, 7}, {-67, 7}})
        .fill(down({0xffd8a0, 0xc8b8b4, 0x948c98}))
        .stroke(INK, LINE);
}

// Recipe hearth X Y [bare]: the smithy. (X, Y) is the middle of the anvil's upper side; the game shows a piece
// of equipment above it. "bare" leaves room for more of them on the wall.
void paintHearth(Canvas& canvas, const Arguments& arguments) {
    const Point anvilTop{arguments.number(0, 175), arguments.number(1, 238)};
    const bool isBare = arguments.text(2) == "bare";
    // This is the picture's box as seen from the anvil. With the default position its upper left
    // corner is (-175, -238), so the wall is 34 + 238 = 272 pixels high.
    const Box view = canvas.box().moved(-anvilTop.x, -anvilTop.y);
    drawAt(canvas, anvilTop, {}, [&](Canvas& c) {
        drawBrickWall(c, {view.x, view.y, view.width, FLOOR - view.y});
        c.box({view.x, FLOOR, view.width, view.bottom() - FLOOR}).fill(down({0x4c342c, 0x241614}));
        if (!isBare)
            drawTools(c);
        // The order decides what the fire lights up: this glow falls on the wall and the tools but
        // stays behind the furnace. The weaker one at the end lies over everything, including the
        // anvil.
        drawGlow(c, {0, -120}, 230, 190, 0xff7a28, 0.5);
        drawFurnace(c);
        if (!isBare)
            drawAt(c, {0, -132}, {0.3}, [&] { drawHead(c, "bronze-dragon", "fierce"); });
        drawBellows(c);
        drawTub(c);
        drawAnvil(c);
        drawGlow(c, {0, -30}, 170, 120, 0xff8a30, 0.3);
    });
    // The shadow and the frame belong to the picture and not to the anvil, so they are drawn
    // outside of the moved coordinates. The frame comes last because it also cuts the corners off
    // everything below it.
    canvas.box(canvas.box()).drawInnerShadow({0x080304, 0.9}, 30);
    drawRoomFrame(canvas);
}

}  // namespace

void addSmithy(Recipes& recipes) {
    recipes.insert({"hearth", paintHearth});
}

}  // namespace painter
