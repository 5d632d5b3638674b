/*
 * Draws equipment, heroes' hats and broken pieces of cards into a box on a canvas. A caller asks
 * isGear whether a name belongs here, then calls drawGear, which picks the drawing by its exact
 * name or by its prefix. For the named pieces, the quality selects a Material, whose rank decides
 * which ornaments appear and whose shades and gem colour them; hats and shards ignore the quality.
 * The drawings paint from back to front, so that later parts hide the joints of earlier ones.
 */
#include "content/painter/recipes/Gear.h"

#include <algorithm>
#include <map>

#include "content/painter/recipes/Heroes.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

/// What a piece is made of. A higher `rank` adds ornaments. The colours differ from those of the tiles behind
/// the pieces, which depend on the rank too.
struct Material {
    // The position in MATERIALS plus one, so 1 to 6. The drawings compare it with == for an
    // ornament of a single rank, and with >= for one that stays from that rank upwards.
    int rank;
    Shades metal, cloth;
    const char* gem;

    // The finish of the fittings, such as shoulders, knees and cuffs. It stops changing at rank 3,
    // so higher ranks must differ by their shades and ornaments.
    const Paint& trim() const { return rank == 1 ? WOOD : rank == 2 ? COPPER : GOLDEN; }
};

// Limits the quality to 1 to 6 and drops its fraction: 3.9 gives rank 3, 0 gives rank 1 and 9
// gives rank 6.
const Material& materialOf(double quality) {
    // Static, so the returned reference stays valid after the call. The rows must stay in the
    // order of their ranks, because they are found by position.
    static const Material MATERIALS[] = {
        {1, {0xfff0cc, 0xd8b888, 0x906840}, {0xc8e0f0, 0x6c90b0, 0x3c5470}, "brown"},   // cloth
        {2, {0xe8a868, 0xa86430, 0x5c300f}, {0xffffff, 0xf0e4cc, 0xb09878}, "white"},   // leather and wool
        {3, {0xffffff, 0xb4c4d8, 0x5c6c84}, {0xff9878, 0xdc3c2c, 0x84140c}, "orange"},  // steel and brocade
        {4, {0xffffff, 0xdce4f4, 0x8c98b8}, {0xffdc68, 0xf46424, 0xac1c10}, "green"},   // bright steel
        {5, {0xa4b0cc, 0x4c5674, 0x1c2238}, {0xffffff, 0xf4f4fc, 0xa8b0cc}, "red"},     // black iron
        {6, {0xc4ffd8, 0x38b888, 0x0c5844}, {0xa8a8ff, 0x4840b8, 0x1c1460}, "purple"},  // dragon's scales
    };
    return MATERIALS[std::size_t(std::clamp(quality, 1.0, 6.0)) - 1];
}

// Draws a part of armour together with its mirror image. It consists of scales, or of quilted cloth.
void drawScales(Canvas& c, const char* shape, const Material& m) {
    // The clip cuts off the scales that reach beyond the part, so the loops below can simply cover
    // the whole area.
    setMirroredShape(c, shape).fill(fromAbove(m.metal)).saveAndClip();
    const Colour line = m.metal.dark.darker(0.2);
    // Odd rows are shifted by 22, half the width of a scale. The remainder of a negative odd row
    // is -1, so row -1 starts at -220 and row 1 at -176; both lie half a scale beside the even
    // rows, which start at -198.
    for (int row = -5; row <= 5; ++row)
        for (double x = row % 2 * 22 - 198; x < 200; x += 44)
            drawAt(c, {x, row * 36.}, {}, [&] {
                // The straight version reaches down exactly one row, 36, where its tip meets the
                // corners of the shifted row below. Together they look like quilted diamonds.
                setShape(c, m.rank == 1 ? "M -22 0 L 0 36 L 22 0" : "M -22 0 C -22 36 22 36 22 0")
                    .stroke(line, 7);
            });
    c.restore();
    // The scales have replaced the current shape, so it is set again. The outline comes after
    // restore, because the clip would cut away its outer half.
    setMirroredShape(c, shape).stroke(INK, EDGE);
}

// Draws the face of a beast that protects the heart.
void drawBeastFace(Canvas& c) {
    drawHalves(c, "M 0 -104 C 20 -104 36 -96 44 -112 C 64 -140 96 -120 88 -84 C 100 -20 60 44 0 44", GOLDEN);
    setMirroredShape(c, "M 12 -66 L 64 -84").stroke(INK, 16);
    setMirroredShape(c, "M 0 -4 L 50 -14 L 40 22 L 0 26").fill(INK);
    drawHalves(c, "M 20 -8 L 40 -10 L 30 14 Z", 0xffffff, 1);
    for (const double side : {-1, 1})
        c.circle({side * 36, -46}, 18).fill(0xffffff).stroke(INK, LINE).circle({side * 33, -44}, 8).fill(INK);
}

void drawArmour(Canvas& c, const Material& m) {
    // The skirt comes first. It starts at y = 60 and the breastplate ends at 70, so they overlap,
    // and the belt, from 52 to 90, hides the joint.
    drawScales(c, "M 6 60 L 100 60 L 134 180 L 10 180 Z", m);
    drawScales(c, "M 0 -110 L 50 -156 L 90 -156 L 112 70 L 0 70", m);
    drawHalves(c,
               "M 64 -172 C 130 -184 192 -130 196 -50 C 170 -30 130 -26 100 -40 C 90 -90 80 -130 64 -172 Z",
               m.rank == 1 ? fromAbove(m.metal) : m.trim());
    // Crossed strips of cloth, like the front of a robe. The shape is not mirrored, so one side
    // can reach lower than the other.
    if (m.rank == 1)
        setShape(c, "M 44 -150 L -30 50 M -44 -150 L 4 -40").stroke(INK, 44).stroke(m.cloth.middle, 24);
    if (m.rank == 4)
        c.circle({0, -40}, 66)
            .fill(roundPaint({-20, -64}, 90, {0xffffff, 0xe8f4ff, 0x90a8d0}))
            .stroke(INK, 34)
            .stroke(GOLDEN, 16);
    if (m.rank == 5)
        drawBeastFace(c);
    if (m.rank == 6)
        drawBead(c, {0, -40}, 44, "yellow");
    c.box({-122, 52, 244, 38}, 14).fill(fromAbove(m.cloth)).stroke(INK, EDGE);
    drawBead(c, {0, 72}, 28, m.gem);
}

void drawCape(Canvas& c, const Material& m) {
    const char* cape =
        "M 0 -140 L 70 -140 C 84 -50 130 50 184 150 C 150 184 116 180 92 156 C 70 186 24 186 0 162";
    setMirroredShape(c, cape).fill(fromAbove(m.cloth)).saveAndClip();
    // The feathers are 44 wide but 40 apart, so they overlap slightly. They reach down to y = 234,
    // below the cape, and the clip trims them to its hem.
    if (m.rank == 5)  // Black tips of crane feathers
        for (int i = -5; i <= 5; ++i)
            c.oval({i * 40. - 22, 84, 44, 150}).fill(0x282838);
    setMirroredShape(c, "M 26 -140 C 30 -40 44 60 56 200 M 54 -140 C 66 -40 100 60 130 200 M 0 -100 L 0 200")
        .stroke(m.cloth.dark, 8);
    if (m.rank == 6)
        for (const Point at :
             {Point{-40, -60}, {34, -10}, {-70, 50}, {84, 90}, {-10, 100}, {-120, 130}, {30, 140}})
            c.star(at, 27, 10, 4).fill(0xfff4a0);
    // Still inside the clip, so only the inner half of this line remains, a border 17 wide. The
    // ink outline below then covers its outer edge.
    if (m.rank >= 3)
        setMirroredShape(c, cape).stroke(GOLDEN, 34);
    c.restore();
    setMirroredShape(c, cape).stroke(INK, EDGE);
    drawHalves(c, "M 0 -172 L 60 -188 C 100 -184 112 -150 96 -122 L 0 -90",
               m.rank == 2 ? WHITE : fromAbove(m.metal));
    drawBead(c, {0, -128}, 32, m.gem);
}

// Draws a club with iron spikes.
void drawMace(Canvas& c, const Material& m) {
    // Turns the upright club by an eighth of a circle, so its head points to the upper right.
    // Nothing in this function turns the pen back.
    cairo_rotate(c.pen(), FULL_CIRCLE / 8);
    // The handle's upper end, at y = -40, disappears below the head, which is drawn next.
    c.box({-20, -40, 40, 260}, 14).fill(ROUND_WOOD).stroke(INK, EDGE);
    c.star({0, -110}, 124, 76, 12, 0.13).fill(fromAbove(m.metal)).stroke(INK, EDGE);
    drawHalves(c, "M 0 -220 C 50 -216 70 -160 66 -90 C 64 -40 50 -10 30 0 L 0 0", fromLeft(m.metal));
    for (const Point at : {Point{0, -170}, {-30, -120}, {30, -120}, {0, -70}, {-26, -26}, {26, -26}})
        c.star(at, 26, 10, 4).fill(0xffffff).stroke(INK, 5);
}

void drawLegs(Canvas& c, const Material& m) {
    for (const double side : {-1, 1})
        drawAt(c, {side * 98, 0}, {side}, [&] {
            const char* shin =
                "M -62 -130 L 62 -130 C 90 -70 70 60 52 182 L -46 182 C -70 60 -90 -70 -62 -130 Z";
            // Rank 4 replaces the metal with tiger's fur, so it gets stripes instead of the bands
            // of the other ranks. Both patterns are wider than the shin and rely on the clip.
            setShape(c, shin).fill(m.rank == 4 ? Paint(0xffa030) : fromLeft(m.metal)).saveAndClip();
            if (m.rank == 4)  // The stripes of a tiger
                setShape(c,
                         "M -90 -30 L -20 -10 M 90 0 L 20 20 M -90 40 L -20 60 M 90 70 L 10 90 M -70 120 L "
                         "-10 130")
                    .stroke(INK, 20);
            else
                for (const double y : {-20, 50, 120})
                    setStraightLine(c, {-90, y}, {90, y + (m.rank == 1 ? 40 : 0)})
                        .stroke(INK, 24)
                        .stroke(m.trim(), 10);
            c.restore();
            setShape(c, shin).stroke(INK, EDGE);
            drawHalves(c, "M 0 -186 C 60 -186 96 -150 82 -96 C 70 -70 40 -60 0 -40",
                       m.rank == 1 ? fromAbove(m.cloth) : m.trim());
            if (m.rank >= 3)
                drawBead(c, {0, -116}, 34, m.gem);
        });
}

void drawGauntlet(Canvas& c, const Material& m) {
    const Paint glove = m.rank == 4 ? COPPER : fromAbove(m.metal);
    // The fingers are 54 wide and 54 apart, so they fill -104 to 112 without gaps. Their tops
    // differ, but their lower ends, between y = 0 and 46, all lie below the back of the hand,
    // which covers -56 to 74.
    for (int finger = 0; finger < 4; ++finger)
        c.box({-104 + finger * 54., std::array{-150., -180., -172., -134.}[std::size_t(finger)], 54, 180}, 26)
            .fill(glove)
            .stroke(INK, EDGE);
    drawShape(c, "M -96 -50 C -150 -70 -196 -30 -180 10 C -170 50 -120 70 -80 70 Z", glove);
    c.box({-112, -56, 224, 130}, 34).fill(glove).stroke(INK, EDGE);
    drawHalves(c, "M 0 56 L 104 56 L 148 186 L 0 186", m.rank == 1 ? fromAbove(m.cloth) : m.trim());
    drawHalves(c, "M 0 90 L 84 90 L 104 152 L 0 152", fromAbove(m.cloth), LINE);
    if (m.rank > 1)
        drawBead(c, {0, 8}, 38, m.gem);
}

// Draws a boot whose toe points upwards. Clouds carry the better ones, and flames the best.
void drawBoot(Canvas& c, const Material& m) {
    drawShape(c,
              "M -84 -160 L 50 -160 L 50 -10 C 80 40 130 60 160 44 C 172 30 176 10 192 0 C 206 60 190 120 "
              "150 140 L -100 140 C -96 40 -90 -40 -84 -160 Z",
              fromAbove(m.metal));
    drawShape(c, "M -106 128 L 160 128 C 160 160 140 176 120 176 L -106 176 Z", WHITE);
    // The wide ink line below the narrower trim leaves an edge of 8 on both sides, so one shape
    // gives a band with its outline.
    setShape(c, "M -84 -20 L 50 -20 M -90 50 L 70 50").stroke(INK, 30).stroke(m.trim(), 14);
    c.box({-102, -184, 170, 60}, 22).fill(m.rank == 1 ? fromAbove(m.cloth) : m.trim()).stroke(INK, EDGE);
    if (m.rank >= 4)
        drawShape(
            c, "M -40 180 C -20 140 -50 110 -80 124 C -90 80 -150 80 -150 124 C -196 110 -206 170 -180 184 Z",
            m.rank == 6 ? down({0xe83810, 0xffb020, 0xfff4a0}) : WHITE);
}

void drawRing(Canvas& c, const Material& m) {
    // Rings have their own order of metals instead of trim(), with silver for rank 2.
    const Paint& metal = m.rank == 1 ? COPPER : m.rank == 2 ? SILVER : GOLDEN;
    c.circle({0, 46}, 110).stroke(INK, 76).stroke(metal, 54);
    c.box({-66, -110, 132, 84}, 30).fill(metal).stroke(INK, EDGE);
    // Ranks 1 and 2 end here as plain rings. The gem and the claws that hold it belong to rank 3
    // and above.
    if (m.rank < 3)
        return;
    drawBead(c, {0, -96}, 78, m.gem);
    // The slit has the same middle as the gem, (0, -96), so it must move together with it.
    if (m.rank == 4)  // It looks like the eye of a cat.
        c.oval({-13, -152, 26, 112}).fill(INK);
    drawHalves(c, "M 62 -50 C 100 -60 110 -100 84 -140 C 60 -110 70 -80 40 -60 Z", metal, LINE);
}

void drawNecklace(Canvas& c, const Material& m) {
    setOpenCurve(c, {{-156, -180}, {-160, 110}, {160, 110}, {156, -180}}).stroke(INK, 12);
    // Ten beads hang along a curve. 1.35 is 5 * 0.27, so the outermost beads are exactly at x =
    // -160 and 160, at y = 40 - 230 = -190. The first ones beside the middle are at about x = 44,
    // y = 31. The middle bead is left out, because the pendant hangs there.
    for (int i = -5; i <= 5; ++i)
        if (i != 0)
            drawBead(c, {160 * std::sin(i * 0.27) / std::sin(1.35), 40 - 9.2 * i * i}, 25, m.gem);
    drawHalves(c, "M 0 10 C 30 -10 60 0 64 26 C 110 20 120 80 84 96 C 80 150 30 184 0 184",
               m.rank == 3 ? SILVER : m.trim());
    drawBead(c, {0, 92}, 42, m.gem);
}

// Draws a cloth around the head, a helmet of leather, or a golden crown with long feathers.
void drawHelmet(Canvas& c, const Material& m) {
    // Only rank 6 gets the crown, which shares nothing with the helmets below. Its feathers come
    // first, so that the crown hides their roots.
    if (m.rank > 5) {
        drawHalves(c, "M 24 20 C 20 -90 80 -170 194 -192 C 140 -140 100 -90 76 30 Z",
                   across({0xfff0b0, 0xe09030, 0x8c4818}));
        setMirroredShape(c, "M 50 -60 L 84 -40 M 80 -110 L 112 -84 M 122 -152 L 146 -128").stroke(INK, 11);
        drawHalves(c,
                   "M 0 -110 C 50 -50 20 -20 48 10 C 70 -10 90 -40 124 -44 C 110 10 130 50 126 120 L 0 120",
                   GOLDEN);
        c.box({-150, 100, 300, 76}, 28).fill(fromAbove(m.cloth)).stroke(INK, EDGE);
        return drawBead(c, {0, 60}, 50, m.gem);
    }
    // Cloth has a knot on one side only, while the helmets of ranks 2 to 5 have a guard on both.
    // These parts are drawn before the dome, which overlaps their upper ends.
    const bool isCloth = m.rank == 1;
    if (isCloth)
        drawShape(c, "M 130 40 C 180 20 200 60 184 90 L 194 170 L 130 160 L 100 60 Z", fromAbove(m.cloth));
    else
        drawHalves(c, "M 84 20 L 150 20 L 140 150 L 84 176 Z", fromAbove(m.metal));
    drawHalves(c, "M 0 -150 C 110 -150 160 -70 160 50 L 0 50", fromAbove(m.metal));
    if (isCloth)
        setShape(c, "M -90 -10 C -70 -70 -20 -110 40 -120 M -10 -10 C 10 -60 60 -90 110 -90")
            .stroke(m.metal.dark, LINE);
    else
        drawTassel(c, {0, -190}, 0.8);
    // Comes last, because it hides the lower edge of the dome at y = 50.
    c.box({-176, 10, 352, 66}, 26).fill(fromAbove(m.cloth)).stroke(INK, EDGE);
}

// Draws a broken piece of a card. Players collect such pieces until they can make the card from them.
void drawShard(Canvas& c, const std::string& emoji) {
    // Used twice: first to clip the head to the broken edges, then for the outline, after the clip
    // is gone.
    const char* outline =
        "M -152 -164 L 8 -196 L 48 -148 L 184 -168 L 160 0 L 196 60 L 100 196 L 0 140 L -104 192 L -196 28 Z";
    setShape(c, outline).fill(down({0xfff4d6, 0xd9b884, 0x8a6a44})).saveAndClip();
    drawAt(c, {0, 40}, {1.6}, [&] { drawHeadWithHat(c, emoji); });
    // A pale, slanting streak over the head, like light on a shiny card.
    c.polygon({{-200, -152}, {0, -248}, {-192, 240}, {-248, 240}}).fill({{0xffffff, 0.22}});
    c.restore();
    setShape(c, outline).stroke(INK, 12).stroke({{0xffffff, 0.6}}, 4);
}

// Draws a hat that heroes wear too. Their list of hats is in Hats.cpp.
void drawHeroesHat(Canvas& c, const std::string& hat) {
    // drawHat gets no name of its own; the hat travels in the outfit's arguments, so "hat-NAME"
    // has to become the word "hat=NAME".
    const Arguments words({"hat=" + hat});
    const std::vector<Colour> silver{0xf4f8ff, 0xc0ccdf, 0x74829c, 0xb0bcd0};
    drawAt(c, {-8, 164}, {1.6}, [&] {
        drawHat(c, {shadesOf("red"), shadesOf("dark"), silver, 0xf0b63c, words});
    });
}

// The rest of the name after these prefixes is the hero's emoji or the name of the hat.
constexpr std::string_view SHARD = "shard", HAT = "hat-";

// The pieces are drawn around (0, 0), as large as the things in things/.
using DrawFunction = void (*)(Canvas&, const Material&);
// A new piece needs only an entry here: isGear and drawGear both look it up in this map.
const std::map<std::string, DrawFunction> DRAWINGS{
    {"helmet", drawHelmet}, {"armour", drawArmour}, {"cape", drawCape},
    {"mace", drawMace},     {"legs", drawLegs},     {"gauntlet", drawGauntlet},
    {"boot", drawBoot},     {"ring", drawRing},     {"necklace", drawNecklace}};

}  // namespace

// Checks only the start of shards and hats, so a hat that does not exist is accepted too.
bool isGear(const std::string& piece) {
    return DRAWINGS.contains(piece) || piece.starts_with(SHARD) || piece.starts_with(HAT);
}

// The target's width alone decides the scale; its height only helps to find the middle. Call this
// only for names that isGear accepts: others are treated as shards, and one shorter than "shard"
// makes substr throw std::out_of_range.
void drawGear(Canvas& canvas, const Box& target, const std::string& piece, double quality) {
    drawAt(canvas, {target.middleX(), target.middleY()}, {target.width / SHEET.width}, [&] {
        // Cairo's default joins are pointed, and would make long spikes where thick outlines meet
        // at sharp corners.
        cairo_set_line_join(canvas.pen(), CAIRO_LINE_JOIN_ROUND);
        if (const auto found = DRAWINGS.find(piece); found != DRAWINGS.end())
            found->second(canvas, materialOf(quality));
        else if (piece.starts_with(HAT))
            drawHeroesHat(canvas, piece.substr(HAT.size()));
        else
            drawShard(canvas, piece.substr(SHARD.size()));
    });
}

}  // namespace painter
