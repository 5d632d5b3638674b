// Buildings, walls and fences.
#include "content/painter/recipes/SkyAndHills.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// Shared by battlements, bases and the feet of columns, so that all stonework below keeps the same
// colour.
const Paint PALE_STONE = down({0xdccbab, 0x8a7660});

// `line` is the width of the outline, which has to suit the size of the column: 2 for the slim
// ones of a floor, 4 for those of the archway.
void drawColumn(Canvas& c, const Box& box, double line) {
    c.box(box).fill(ROUND_LACQUER).stroke(INK, line);
}

// Draws a roof with ends that curve upwards. `eaves` and `ridge` are the y of its lower and upper edge,
// `reach` and `ridgeReach` half of their widths. `lift` is how far the ends rise.
void drawRoof(Canvas& c, double eaves, double ridge, double reach, double ridgeReach, double lift,
              double middle = 0) {
    // The path is built with cairo directly, as its points are computed. It is the context that
    // `c` draws with, so `c.fill` and `c.stroke` act on this path.
    cairo_t* pen = c.pen();
    const double height = eaves - ridge;
    // Starts a new path at the left end and leaves the pen at the right end. `inset` shortens it
    // on both sides. The ends lie `lift` above the eaves: with eaves 2 and lift 26 they are at y =
    // -24.
    const auto lowerEdge = [&](double inset) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle - reach + inset, eaves - lift);
        cairo_curve_to(pen, middle - reach * 0.78, eaves + 2, middle - reach * 0.4, eaves, middle, eaves);
        cairo_curve_to(pen, middle + reach * 0.4, eaves, middle + reach * 0.78, eaves + 2,
                       middle + reach - inset, eaves - lift);
    };
    // Continues from the right end where `lowerEdge` stops, up to the ridge, across it and down to
    // the start. That only joins up with an inset of 0.
    const auto shape = [&] {
        lowerEdge(0);
        cairo_curve_to(pen, middle + reach * 0.74, eaves - lift * 0.75, middle + ridgeReach * 1.12,
                       eaves - height * 0.5, middle + ridgeReach, ridge);
        cairo_line_to(pen, middle - ridgeReach, ridge);
        cairo_curve_to(pen, middle - ridgeReach * 1.12, eaves - height * 0.5, middle - reach * 0.74,
                       eaves - lift * 0.75, middle - reach, eaves - lift);
    };
    shape();
    c.fill(down({0x6fb6a6, 0x2f7f78, 0x174a4e})).saveAndClip();
    for (int i = -12; i <= 12; ++i) {
        cairo_new_path(pen);
        cairo_move_to(pen, middle + i * ridgeReach / 12, ridge);
        cairo_curve_to(pen, middle + i * ridgeReach / 11, eaves - height * 0.4, middle + i * reach / 14,
                       eaves - 8, middle + i * reach / 12, eaves + 4);
        c.stroke(INK.withAlpha(0.42), 2.6);
    }
    c.restore();
    // The lines of the tiles have replaced the path, so the outline needs it anew. It is stroked
    // after the restore to keep its full width.
    shape();
    c.stroke(INK, 5);
    // The golden edge lies on top of the outline and stops 3 short of each end, which leaves dark
    // corners.
    lowerEdge(3);
    c.stroke(down(GOLD), 6);
    // The beam of the ridge is 7 wider than the ridge on each side and hides the upper ends of the
    // tiles.
    c.box({middle - ridgeReach - 7, ridge - 8, 2 * ridgeReach + 14, 13}, 5).fill(down(GOLD)).stroke(INK, 3.5);
}

// Draws one floor of a building: windows with light in them, between red columns.
void drawFloor(Canvas& c, const Box& hall, int windows) {
    c.box(hall).fill(down({0x4a1712, 0x7a2418})).stroke(INK, 4);
    // `windows` must be at least 1, because the width is divided by it. A hall 244 wide with 5
    // windows has bays of 48.8. Each window takes the part from 0.26 to 0.74 of its bay, so it
    // stands in the middle.
    const double bay = hall.width / windows;
    for (int i = 0; i < windows; ++i)
        c.box({hall.x + i * bay + bay * 0.26, hall.y + 8, bay * 0.48, hall.height - 12}, 4)
            .fill(down({0xffd978, 0xf39a32}))
            .stroke(INK, 3);
    // There is one column more than there are windows. They stand on the borders of the bays, so
    // the outer two stick out 5 beyond the hall.
    for (int i = 0; i <= windows; ++i)
        drawColumn(c, {hall.x + i * bay - 5, hall.y, 10, hall.height}, 2);
}

// Draws a tower above a city gate.
void drawGateTower(Canvas& c) {
    const std::vector<Point> wall{{-144, 62}, {144, 62}, {172, 192}, {-172, 192}};
    c.polygon(wall).fill(down({0xc9b89a, 0x9a8468, 0x6a5746})).saveAndClip();
    // Each second row is shifted by 19, half the step of 38, so that the joints do not line up.
    // The rows start left of the wall and run past its right side; the clip trims them.
    for (int row = 0; row < 6; ++row)
        for (int i = 0; i < 11; ++i)
            c.box({i * 38.0 - 188 + row % 2 * 19, 66.0 + row * 21, 36, 19}, 2).stroke(INK.withAlpha(0.35), 2);
    c.restore();
    c.polygon(wall).stroke(INK, 5);
    // The battlements stand on the wall's upper edge at y = 62 and reach from 46 to 68, so they
    // have to follow its outline to cover it.
    for (int i = 0; i < 8; ++i)
        c.box({i * 39.0 - 150, 46, 26, 22}, 2).fill(PALE_STONE).stroke(INK, 3.5);
    c.polygon({{-42, 192}, {-42, 138}, {-30, 114}, {0, 102}, {30, 114}, {42, 138}, {42, 192}})
        .fill(down({0x2a1410, 0x5a2a18}))
        .stroke(down(GOLD), 6);
    // The storeys are drawn from the bottom up. Each roof covers the top of its own floor, and the
    // upper floor, which ends at y = -48, covers the middle of the ridge below it at -50.
    drawFloor(c, {-122, -4, 244, 54}, 5);
    drawRoof(c, 2, -50, 178, 104, 26);
    drawFloor(c, {-86, -92, 172, 44}, 3);
    drawRoof(c, -86, -152, 140, 62, 28);
    setMirroredShape(c, "M 58 -156 L 74 -156 L 80 -180 L 66 -170 Z").fill(down(GOLD)).stroke(INK, 3);
}

// Draws a pagoda with five floors.
void drawPagoda(Canvas& c) {
    // The spire comes first, so that the highest roof hides its foot. That roof reaches from y =
    // -128 up to -160, and the spire starts at -140.
    c.polygon({{-6, -140}, {6, -140}, {3, -194}, {-3, -194}}).fill(down(GOLD)).stroke(INK, 6);
    for (const double half : {10, 17})
        c.oval({-half, half * 2.5 - 207, 2 * half, 13}).fill(0xf4c860).stroke(INK, 4);
    c.box({-138, 166, 276, 28}, 4).fill(PALE_STONE).stroke(INK, 5);
    for (int floor = 0; floor < 5; ++floor) {
        // `y` is the foot of the floor and `half` is half its width. They go from 166 and 98 at
        // the bottom to -94 and 46 at the top. A floor reaches 2 below its `y`, which is 3 below
        // the last ridge, so no gap shows between them.
        const double y = 166 - floor * 65, half = 98 - floor * 13;
        drawFloor(c, {-half, y - 40, 2 * half, 42}, floor < 3 ? 3 : 2);
        drawRoof(c, y - 34, y - 66, half + 40, half * 0.72, 16);
    }
}

// Draws an archway with three roofs, as it stands over a road.
void drawArchway(Canvas& c) {
    const auto drawBoard = [&](const Box& box) {
        c.box(box, 4).fill(down({0x2f6f8f, 0x173a5a})).stroke(down(GOLD), 5);
    };
    for (const double x : {-148, -60, 60, 148}) {
        // The inner columns rise to -90 and the outer ones to -28. The height is 182 - `top`, 272
        // or 210, so all of them end at the same y, where the stone feet cover them.
        const double top = std::abs(x) < 100 ? -90 : -28;
        drawColumn(c, {x - 12, top, 24, 182 - top}, 4);
        c.box({x - 21, 166, 42, 26}, 4).fill(PALE_STONE).stroke(INK, 4);
    }
    // Each side roof is centred on 104, halfway between the columns at 60 and 148. The middle
    // board and roof come afterwards, because they overlap the inner ends of both side roofs.
    for (const double x : {-104, 104}) {
        drawBoard({x - 52, -28, 104, 34});
        drawRoof(c, -32, -76, 78, 36, 20, x);
    }
    drawBoard({-70, -104, 140, 66});
    drawRoof(c, -106, -174, 116, 60, 30);
}

// Draws a fortress with walls of iron.
void drawFortress(Canvas& c) {
    const auto drawIronWall = [&](const Box& box) {
        c.box(box).fill(across({0xc0c8d4, 0x7c8694, 0x444c5a})).stroke(INK, 6);
        // The rivets are counted from the upper left corner, so the grid moves with the box. A
        // wall 200 high gets six rows, from 18 to 198 below its top.
        for (double y = box.y + 18; y < box.bottom(); y += 36)
            for (double x = box.x + 14; x < box.right(); x += 24)
                c.circle({x, y}, 4.5).fill(0xe8eef8).stroke(INK, 2);
    };
    // The fortress is built from back to front: the hall, the wall that hides the hall's lower
    // edge, the gate, and last the two towers, which overlap the ends of the wall.
    drawFloor(c, {-76, -72, 152, 60}, 3);
    drawRoof(c, -66, -138, 128, 62, 28);
    drawIronWall({-116, -14, 232, 200});
    c.polygon({{-50, 186}, {-50, 90}, {-32, 58}, {0, 44}, {32, 58}, {50, 90}, {50, 186}})
        .fill(down({0x8a2418, 0x4a120c}))
        .stroke(down(GOLD), 8);
    c.box({-2, 48, 4, 138}).fill(INK);
    for (const double x : {-134, 134}) {
        drawIronWall({x - 44, 0, 88, 190});
        drawRoof(c, 6, -58, 64, 26, 20, x);
    }
}

// Draws a low wall with battlements. The light falls on its left side. `drawSurface` draws what it is made of.
template <class Drawing>
void drawRampart(Canvas& c, const std::vector<Colour>& colours, const Drawing& drawSurface) {
    const char* wall =
        "M -180 176 L -158 -80 L -158 -116 L -100 -116 L -100 -80 L -72 -80 L -72 -116 L -14 -116 L -14 -80 "
        "L 14 -80 L 14 -116 L 72 -116 L 72 -80 L 100 -80 L 100 -116 L 158 -116 L 158 -80 L 180 176 Z";
    // `drawSurface` runs inside the clip, so it may draw past the edges of the wall. It has to
    // undo any state that it saves itself, or the restore below would not remove the clip.
    setShape(c, wall).fill(across(colours)).saveAndClip();
    drawSurface();
    // The shade at the foot goes over the surface, so that it darkens pebbles and stones as well.
    // It starts fully clear and thus has no visible upper edge.
    c.box({-200, 90, 400, 90}).fill(down({INK.withAlpha(0), INK.withAlpha(0.4)}));
    c.restore();
    setShape(c, wall).stroke(INK, EDGE);
}

// Draws a wall of rammed earth: layers of clay with pebbles and straw in it.
void drawEarthWall(Canvas& c) {
    Dice dice(3);
    drawRampart(c, {0xd8ac70, 0xb07c48, 0x7c4e2a}, [&] {
        // Makes six layers, from y = -74 to y = 136. Each has a dark band 20 high and an uneven
        // line along its top.
        for (double y = -74; y < 176; y += 42) {
            c.box({-200, y, 400, 20}).fill(Colour(0x5c3818, 0.22));
            setOpenCurve(c, {{-200, y}, {-70, y - 9}, {60, y + 11}, {200, y - 2}})
                .stroke(Colour(0x4a2a10, 0.6), 5);
        }
        for (int i = 0; i < 110; ++i) {
            // Each pebble takes three values in a fixed order: x, y and width. The braces
            // guarantee that x is drawn before y, which parentheses would not.
            const Point at{dice.between(-180, 180), dice.between(-110, 170)};
            const double width = dice.between(5, 17);
            // The same oval, 3 lower and half transparent, serves as the pebble's shadow, so it
            // must be drawn first. Each third pebble gets the pale colour.
            c.oval({at.x, at.y + 3, width, 7}).fill(Colour(0x4a2a10, 0.5));
            c.oval({at.x, at.y, width, 7}).fill(i % 3 ? 0xc8965c : 0xf0d49c);
        }
    });
    // The tufts of grass stand outside the clip, as their feet at y = 182 lie below the wall. Of
    // the three blades the middle one reaches y = 130, and the outer ones lean 23 to the side and
    // end at 142.
    for (const double x : {-164, -104, 90, 152})
        for (const double lean : {-0.5, 0.0, 0.5})
            c.polygon({{x - 9, 182}, {x + lean * 46, 130 + std::abs(lean) * 24}, {x + 9, 182}})
                .stroke(INK, 6)
                .fill(0x78a838);
}

// Draws a wall of field stones.
void drawStoneWall(Canvas& c) {
    drawRampart(c, {0x6a625c, 0x4a4440}, [&] {
        for (int row = 0; row < 6; ++row)
            for (int i = 0; i < 6; ++i) {
                // Odd rows are shifted by 36, and `i * row % 3 * 5` adds 0, 5 or 10 to make the
                // joints uneven. In row 1 the stone with i = 2 has x = 156 - 230 + 36 + 10 = -28
                // and y = -67.
                const Box stone{i * 78.0 - 230 + row % 2 * 36 + i * row % 3 * 5, row * 49.0 - 116, 74, 46};
                c.box(stone, 19)
                    .fill(Paint::radialGradient(
                        {stone.x + 20, stone.y + 10}, 76,
                        {0xf0ece4, i * row % 2 ? Colour(0xa8a4a0) : Colour(0xb8ac98), 0x68625e}))
                    .stroke(INK, 5);
            }
    });
}

// Draws a log with a sharp upper end, which leans to the right by `degrees`.
void drawStake(Canvas& c, Point foot, double height, double width, double degrees = 0) {
    // `neck` is the y where the point begins, 1.1 times the width below the tip. For height 332
    // and width 54 it is -272.6. The origin is the foot, so a leaning stake turns about the place
    // where it stands.
    const double edge = width / 2, neck = 1.1 * width - height;
    drawAt(c, foot, {.degrees = degrees}, [&] {
        c.polygon({{-edge, 0}, {-edge, neck}, {0, -height}, {edge, neck}, {edge, 0}})
            .stroke(INK, EDGE)
            .fill(ROUND_WOOD);
        // The bright face of the cut wood covers the point and dips 9 below the neck in the
        // middle, which makes the log look round.
        c.polygon({{-edge, neck}, {0, -height}, {edge, neck}, {0, neck + 9}})
            .fill(across({0xfff0c8, 0xf0cc90, 0xc08c50}));
    });
}

void drawBeam(Canvas& c, const Box& beam) {
    c.box(beam, 12).stroke(INK, EDGE).fill(WOOD);
}

// `middle` is the centre of the whole binding. Its three turns share the width, so a rope 42 wide
// has turns of 14.
void drawRope(Canvas& c, Point middle, double width, double height) {
    for (int i = 0; i < 3; ++i)
        c.box({middle.x - width / 2 + i * width / 3, middle.y - height / 2, width / 3, height}, 5)
            .stroke(INK, 5)
            .fill(down({0xfff0c0, 0xc09048}));
}

// Draws a fence of pointed logs.
void drawPalisade(Canvas& c) {
    for (int i = 0; i < 6; ++i)
        drawStake(c, {i * 60.0 - 150, 178}, i % 2 ? 296 : 332, 54);
    // The beams and ropes follow the logs that they hold. Each rope is centred on its beam, at y +
    // 14, and with a height of 42 it sticks out 7 above and below.
    for (const double y : {-10, 100}) {
        drawBeam(c, {-188, y, 376, 28});
        for (const double x : {-90, 90})
            drawRope(c, {x, y + 14}, 42, 42);
    }
}

// Draws crossed stakes on a beam, which stop horses.
void drawBarricade(Canvas& c) {
    // One set of stakes goes behind the beam and the other in front of it. Feet 72 to either side
    // and a lean of 27 degrees make each pair cross about 141 above the ground, near y = 33, where
    // the beam and the rope have their middle.
    for (const double x : {-116, 0, 116})
        drawStake(c, {x + 72, 174}, 330, 34, -27);
    drawBeam(c, {-190, 14, 380, 40});
    for (const double x : {-116, 0, 116}) {
        drawStake(c, {x - 72, 174}, 330, 34, 27);
        drawRope(c, {x, 34}, 48, 52);
    }
}

// Draws a stall of the market, with a jar and fruit below its roof of cloth.
void drawMarketStall(Canvas& c) {
    c.box({-130, -80, 260, 170}).fill(0x4c2418).stroke(INK, EDGE);
    for (const double x : {98.0, 34.0})
        c.circle({x, 40}, 36).fill(down({0xffc878, 0xf07418})).stroke(INK, LINE);
    drawAt(c, {-64, 0}, {}, [&] {
        drawHalves(c, "M 0 -40 L 26 -40 L 20 -22 C 62 -6 56 60 26 76 L 0 76", WHITE, LINE);
        setMirroredShape(c, "M 0 22 L 42 22").stroke(0x2c60c8, 14);
    });
    // The counter is drawn after the goods and hides their lower edges at y = 76, so that they
    // seem to stand behind it.
    c.box({-164, 72, 328, 112}, 8).fill(WOOD).stroke(INK, EDGE);
    c.box({-136, 98, 272, 58}, 4).fill(LACQUER).stroke(INK, LINE);
    const char* roof = "M 0 -180 L 74 -180 C 92 -130 132 -100 192 -104 C 188 -66 160 -44 120 -44 L 0 -44";
    setMirroredShape(c, roof).fill(PAPER).saveAndClip();
    // The stripes fan out with the cloth: their middles are 32 apart at the top and 76 at the
    // bottom, and they widen from 18 to 40. They overshoot the roof above and below, and the clip
    // trims them.
    for (const double x : {-2, -1, 0, 1, 2})
        c.polygon({{x * 32 - 9, -190}, {x * 32 + 9, -190}, {x * 76 + 20, -30}, {x * 76 - 20, -30}})
            .fill(LACQUER)
            .stroke(INK, LINE);
    c.restore();
    setMirroredShape(c, roof).stroke(INK, EDGE);
    c.box({-88, -192, 176, 26}, 12).fill(GOLDEN).stroke(INK, LINE);
}

// Draws the straw hut of a wise man, far from all courts.
void drawHermitsHut(Canvas& c) {
    c.box({-122, -10, 244, 186}, 6).fill(WOOD).stroke(INK, EDGE);
    c.box({-40, 56, 80, 120}, 4).fill(down({0xfff4a8, 0xf8a030})).stroke(INK, LINE);
    drawHalves(c,
               "M 0 -182 C 40 -176 62 -150 84 -104 C 110 -56 150 -10 190 22 L 150 62 L 112 40 L 72 66 L 34 "
               "44 L 0 66",
               down({0xfff0ac, 0xe4ac4c, 0xa06c28}));
    setMirroredShape(c, "M 18 -140 C 22 -80 28 -40 34 0 M 50 -100 C 66 -50 84 -20 104 0 M 0 -60 L 0 20")
        .stroke(0x8c5820, 9);
    // The fences stand in front of the hut, so they come last, and each rail lies over its two
    // posts.
    for (const double x : {-130, 130}) {
        for (const double post : {-22, 22})
            c.box({x + post - 16, 96, 32, 92}, 12).fill(0xa0d45c).stroke(INK, LINE);
        c.box({x - 54, 122, 108, 20}, 8).fill(0xc8ec84).stroke(INK, LINE);
    }
}

// Draws a house on stilts, as people in the warm and wet south build it from bamboo.
void drawStiltHouse(Canvas& c) {
    for (const double x : {-116, -42, 42, 116})
        c.box({x - 13, 60, 26, 128}, 4).fill(ROUND_WOOD).stroke(INK, LINE);
    c.box({-122, -40, 244, 116}).fill(ROUND_BAMBOO).stroke(INK, EDGE);
    for (const double x : {-94, -66, 66, 94})
        setStraightLine(c, {x, -30}, {x, 66}).stroke(0xa07838, 7);
    c.box({-34, -30, 68, 106}).fill(down({0x4c1c14, 0xf0a040})).stroke(INK, LINE);
    // The deck covers both the upper ends of the stilts and the lower edge of the house.
    c.box({-156, 66, 312, 30}, 8).fill(WOOD).stroke(INK, EDGE);
    for (const double y : {112, 138, 164})
        setStraightLine(c, {-26, y}, {26, y}).stroke(INK, 24).stroke(0xe0a868, 9);
    // The rails of the ladder follow the rungs to cover their ends. They spread from 32 at the top
    // to 38.4 at the foot.
    for (const double x : {-32, 32})
        setStraightLine(c, {x, 92}, {x * 1.2, 184}).stroke(INK, 28).stroke(0xc08448, 12);
    drawHalves(c,
               "M 0 -158 L 84 -158 L 108 -188 L 122 -176 C 126 -110 150 -50 192 -14 L 156 4 L 128 -14 L 96 6 "
               "L 62 -12 L 30 6 L 0 -8",
               down({0xfff0ac, 0xe4ac4c, 0xa06c28}));
    setMirroredShape(
        c, "M 24 -130 L 28 -40 M 66 -130 C 70 -90 80 -60 94 -36 M 98 -130 C 106 -90 122 -60 142 -34")
        .stroke(0x8c5820, 9);
}

// Draws a hall after a war. Its roof has burnt down on one side.
void drawRuin(Canvas& c) {
    c.box({-180, 148, 360, 40}, 4).fill(PALE_STONE).stroke(INK, EDGE);
    drawShape(c, "M -126 150 L -126 -20 L 34 -20 L 26 30 L 64 50 L 58 96 L 110 110 L 118 150 Z",
              down({0x7c3c28, 0x4c2018}), LINE);
    c.box({-72, 36, 60, 114}).fill(down({0x1c0c0c, 0x4c2418})).stroke(INK, LINE);
    for (const double x : {-128, -24, 70})
        c.box({x - 15, -30, 30, 180}).fill(ROUND_LACQUER).stroke(INK, LINE);
    drawShape(c, "M 122 150 L 122 56 L 134 74 L 142 46 L 154 70 L 154 150 Z", ROUND_LACQUER, LINE);
    // All bare rafters form a single path. The dark line is thus finished for all of them before
    // the brown one is drawn, and no dark edges cut through the places where they cross.
    setShape(
        c,
        "M 20 -128 L 40 -12 M 40 -134 L 92 -26 M 60 -134 L 148 -44 M -10 -134 L 90 -134 M 30 -28 L 120 -28");
    c.stroke(INK, 38).stroke(0x6c4438, 16);
    // The roof is drawn whole, and this clip with its ragged right side keeps only the left part.
    // The clip inside `drawRoof` narrows this one further and does not replace it.
    c.polygon({{-200, -200},
               {30, -200},
               {14, -120},
               {34, -96},
               {2, -70},
               {24, -44},
               {-4, -20},
               {4, 40},
               {-200, 40}})
        .saveAndClip();
    drawRoof(c, -6, -150, 194, 104, 40);
    c.restore();
    // Follows the ragged side of the clip, so that the break gets an outline. Its points repeat
    // those of the polygon above, and both must change together.
    setShape(c, "M 20 -150 L 14 -120 L 34 -96 L 2 -70 L 24 -44 L -4 -8").stroke(INK, LINE);
}

// Draws the felt tent of a general, with his flag on top.
void drawTent(Canvas& c) {
    // The pole comes first, because the roof, whose top is at y = -102, has to hide its foot at
    // -80.
    setStraightLine(c, {0, -80}, {0, -184}).stroke(INK, 28).stroke(0xc07c3c, 11);
    drawShape(c, "M 8 -190 L 116 -156 L 8 -118 Z", LACQUER, LINE);
    const Paint felt = across({0xfffaea, 0xf0d8a8, 0xb08860});
    drawHalves(c, "M 0 20 L 146 20 C 168 70 168 130 158 186 L 0 186", felt);
    setMirroredShape(c, "M 84 70 L 150 176 M 150 70 L 84 176").stroke(0xa87848, 9);
    drawHalves(c, "M 0 30 L 70 30 L 70 186 L 0 186", LACQUER);
    drawHalves(c, "M 0 60 C 30 90 44 130 44 186 L 0 186", down({0x3c1410, 0xf0a040}), LINE);
    const char* roof =
        "M 0 -102 C 50 -98 140 -50 190 40 C 170 66 140 66 126 48 C 110 72 76 74 62 52 C 46 76 16 76 0 54";
    setMirroredShape(c, roof).fill(felt).saveAndClip();
    setMirroredShape(c, "M 0 -60 C 50 -40 100 0 130 60 M 0 20 C 30 -40 60 -70 90 -90").stroke(0xa87848, 9);
    // Repeats the scalloped lower edge of `roof`, so the two paths have to match. The clip hides
    // the outer half of the lines, which leaves a red border 23 wide with 8 of ink above it.
    setMirroredShape(c, "M 190 40 C 170 66 140 66 126 48 C 110 72 76 74 62 52 C 46 76 16 76 0 54")
        .stroke(INK, 62)
        .stroke(0xd8402c, 46);
    c.restore();
    setMirroredShape(c, roof).stroke(INK, EDGE);
}

}  // namespace

// Helpers such as `drawRoof` and `drawRampart` are left out of the table, since they need more
// than a canvas. A new building has to be added here to be found by name.
void addBuildings(Things& things) {
    things.insert({
        {"gate-tower", drawGateTower},
        {"archway", drawArchway},
        {"pagoda", drawPagoda},
        {"earth-wall", drawEarthWall},
        {"stone-wall", drawStoneWall},
        {"palisade", drawPalisade},
        {"barricade", drawBarricade},
        {"fortress", drawFortress},
        {"market-stall", drawMarketStall},
        {"hermits-hut", drawHermitsHut},
        {"🛖", drawStiltHouse},
        {"🏚", drawRuin},
        {"⛺", drawTent},
    });
}

}  // namespace painter
