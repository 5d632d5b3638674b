/*
 * Draws whole characters, or just their heads, from a name and a list of words about their
 * clothes. The words become an Outfit and a Stance, and the figure is then built from back to
 * front: back, legs, arms, clothes, head, held things, hands and vehicle. That order decides what
 * hides what. Body parts share one system of coordinates, with the feet at (0, 0) and negative y
 * upwards. The finished figure is kept as a cairo group, so that its outline can be reused for a
 * halo and for bright upper edges.
 */
#include "content/painter/recipes/Heroes.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/Weapons.h"

namespace painter {

namespace {

constexpr double LINE = 3.6;
/// The joints of the body, and the middle of the head
constexpr Point SHOULDER{34, -108}, HEAD{5, -190};
// The hips are also the point around which the upper body leans. The head size turns a head about
// 210 wide into one of about 172.
constexpr double HIPS_Y = -52, HEAD_SIZE = 0.82;

// Returns the colours of a metal, from top to bottom. Metal without a name is lacquered in the colours of the
// cloth.
std::vector<Colour> metalOf(const std::string& name, const Shades& cloth) {
    // The third colour is the darkest and the fourth is lighter again, which looks like light
    // reflected from below. Lacquered metal follows the same pattern.
    static const std::map<std::string, std::vector<Colour>> METALS{
        {"silver", {0xf4f8ff, 0xc0ccdf, 0x74829c, 0xb0bcd0}},
        {"gold", {0xffe898, 0xe8ac3c, 0x9c601c, 0xe0a83c}},
        {"dark", {0x7c7888, 0x484454, 0x24202c, 0x5c5868}}};
    return name.empty() ? std::vector{cloth.light, cloth.middle, cloth.dark.lighter(0.1), cloth.middle}
                        : lookUp(METALS, name);
}

// ---- The body

void drawLegs(Canvas& c, const Outfit& outfit, double stride) {
    const bool hasMetal = outfit.wear() == "armour";
    // The right leg is drawn first and its foot is 3 higher, so it seems to be farther away. With
    // build 1 and stride 0 the feet are at (16, -7) and (-20, -4).
    for (const double side : {1, -1}) {
        const Point foot{side * (18 * outfit.build() + stride) - 2, -4.0 - (side > 0 ? 3 : 0)};
        // A wide line in ink under a narrower one in colour gives a limb with an outline: (32 -
        // 25) / 2 leaves 3.5 of ink on each side. Other parts below use the same method.
        setStraightLine(c, {side * 16, -50}, {foot.x, foot.y - 20})
            .stroke(INK, 32)
            .stroke(clothPaint(outfit.trim, 24, foot.x), 25);
        // The boot is moved but not mirrored, so both toes point to the right, the way the
        // character looks.
        drawAt(c, foot, {}, [&] {
            setShape(c, "M -16 -27 L 14 -27 L 15 -14 C 30 -13 36 -4 35 4 L -16 4 Z")
                .fill(hasMetal ? outfit.metalPaint(-28, 4) : gradientBetween(-28, 4, {0x8c5c40, 0x4c2c20}))
                .stroke(INK, LINE);
            // The golden cuff hides the seam between leg and boot.
            c.box({-18, -32, 34, 9}, 4).fill(goldPaint(-32, -23)).stroke(INK, 2.8);
        });
    }
}

// Callers draw the belt after the upper and lower clothes, because it hides the seam between them.
// They pass half the width of their own waist. The buckle is right of the middle, as the body is
// turned a little.
void drawBelt(Canvas& c, const Outfit& outfit, double halfWidth) {
    c.box({-halfWidth, -74, 2 * halfWidth, 13}, 5)
        .fill(gradientBetween(-74, -61, {outfit.trim.light, outfit.trim.middle, outfit.trim.dark}))
        .stroke(INK, LINE);
    c.circle({4, -67.5}, 10).fill(goldPaint(-78, -57)).stroke(INK, 2.8);
    c.circle({4, -67.5}, 4.6).fill(outfit.trim.light).stroke(INK, 2);
}

// Draws plates that cover the thighs, with a band of cloth between them.
void drawTassets(Canvas& c, const Outfit& outfit) {
    const char* plate = "M 8 -68 L 36 -70 C 48 -56 56 -42 58 -28 C 42 -18 24 -16 8 -20 Z";
    setMirroredShape(c, plate).fill(outfit.metalPaint(-74, -16)).saveAndClip();
    // Each dark groove has a light line directly below it, so the plates seem to overlap. The clip
    // cuts the long boxes to the shape of the plates.
    for (const double y : {-54.0, -40.0, -27.0})
        c.box({-70, y, 140, 2.6})
            .fill(INK.withAlpha(0.5))
            .box({-70, y + 2.6, 140, 2})
            .fill(Colour(0xffffff, 0.35));
    // The clip has to end before the outline is drawn. An outline lies half outside its shape, and
    // that half would be lost. The chest and the gown below need the same order.
    c.restore();
    setMirroredShape(c, plate).stroke(INK, LINE);
    // Fills the gap from -8 to 8 between the two mirrored plates.
    setShape(c, "M -8 -68 L 14 -68 C 16 -46 20 -28 18 -14 L 4 -6 L -11 -14 Z")
        .fill(clothPaint(outfit.cloth, 16, 4))
        .stroke(INK, 8.6)
        .stroke(goldPaint(-68, -6), 3.6);
}

// The thigh plates come first, so that the chest covers their upper edge, and the belt then covers
// the place where they meet.
void drawArmour(Canvas& c, const Outfit& outfit) {
    const char* chest = "M 0 -126 C 20 -126 40 -120 44 -104 C 47 -88 38 -76 36 -62 L 0 -58";
    drawTassets(c, outfit);
    setMirroredShape(c, chest).fill(outfit.metalPaint(-126, -58)).saveAndClip();
    // Draws chain mail as four rows of eleven rings. Odd rows are shifted by half a step: ring 12
    // is in column 1 of row 1, at (-31.9, -75). A radius of 6 is more than half the step of 9.4,
    // so neighbours overlap.
    for (int i = 0; i < 44; ++i)
        c.circle({-46 + i % 11 * 9.4 + i / 11 % 2 * 4.7, -66.0 - i / 11 * 9}, 6)
            .stroke(INK.withAlpha(0.3), 1.8);
    setShape(c, "M -44 -126 L 44 -126 L 30 -102 C 16 -92 -6 -92 -20 -102 Z")
        .fill(clothPaint(outfit.cloth, 40))
        .stroke(INK, 3);
    c.restore();
    setMirroredShape(c, chest).stroke(INK, LINE);
    c.circle({5, -92}, 12).fill(goldPaint(-104, -80)).stroke(INK, 2.8);
    c.circle({5, -92}, 6)
        .fill(Paint::radialGradient({3, -95}, 9, {outfit.trim.light.lighter(0.5), outfit.trim.middle}))
        .stroke(INK, 2);
    drawBelt(c, outfit, 37);
}

// The folds, the hem and the collar are wider than the gown and are cut off by its clip. The
// hanging cloth and the belt come after the clip has ended, because they lie on top of the
// outline.
void drawRobe(Canvas& c, const Outfit& outfit) {
    const char* gown = "M 0 -126 C 22 -126 40 -118 43 -102 C 46 -70 60 -36 70 -4 C 48 8 24 8 0 5";
    setMirroredShape(c, gown).fill(clothPaint(outfit.cloth, 68)).saveAndClip();
    setMirroredShape(c, "M 18 -60 C 26 -40 30 -20 32 8 M 32 -60 C 42 -40 50 -20 56 8")
        .stroke(outfit.cloth.dark.withAlpha(0.45), 4);
    setMirroredShape(c, "M 0 -5 C 26 -2 50 -4 76 -16")
        .stroke(INK, 17)
        .stroke(goldPaint(-20, 6), 12)
        .stroke(outfit.trim.middle, 5.4);
    setShape(c, "M -26 -128 L 8 -88").stroke(INK, 17).stroke(outfit.trim.middle, 12).stroke(0xfff4dc, 4);
    // The second band of the collar is drawn over the first, so the robe looks wrapped with this
    // side on top.
    setShape(c, "M 34 -128 C 24 -104 8 -86 -18 -68")
        .stroke(INK, 17)
        .stroke(outfit.trim.middle, 12)
        .stroke(0xfff4dc, 4);
    c.restore();
    setMirroredShape(c, gown).stroke(INK, LINE);
    setShape(c, "M -6 -66 L 13 -66 C 14 -44 20 -30 18 -12 L 4 -20 L -12 -12 C -12 -30 -6 -44 -6 -66 Z")
        .fill(clothPaint(outfit.trim, 16, 4))
        .stroke(INK, 3);
    drawBelt(c, outfit, 38);
}

// The skirt starts at -80, above the lower edge of the bodice at about -64. The bodice is drawn
// later and hides the top of the skirt, and the belt hides the seam.
void drawDress(Canvas& c, const Outfit& outfit) {
    const char* skirt = "M 0 -80 C 40 -76 70 -40 88 -6 C 74 8 60 0 48 8 C 36 0 24 0 12 8 L 0 4";
    setMirroredShape(c, skirt).fill(clothPaint(outfit.cloth, 84)).saveAndClip();
    setMirroredShape(c, "M 14 -66 C 24 -40 28 -20 28 8 M 26 -66 C 46 -40 56 -20 64 8")
        .stroke(outfit.cloth.dark.withAlpha(0.4), 4.4);
    setMirroredShape(c, "M 0 -74 C 30 -66 44 -50 52 -34 C 34 -26 16 -26 0 -18")
        .fill(clothPaint(outfit.trim, 50))
        .stroke(INK, 3);
    c.restore();
    setMirroredShape(c, skirt).stroke(INK, LINE);
    setMirroredShape(c, "M 0 -122 C 18 -124 32 -118 32 -104 C 32 -92 27 -82 27 -66 L 0 -64")
        .fill(clothPaint(outfit.cloth, 32))
        .stroke(INK, LINE);
    setShape(c, "M -18 -122 L 6 -92 M 24 -122 C 18 -104 6 -92 -10 -80").stroke(INK, 12).stroke(0xfff4dc, 7);
    drawBelt(c, outfit, 29);
    // The ribbons start at -60, just below the belt, so they seem to hang from it.
    setShape(c, "M 0 -60 C -6 -40 -14 -28 -10 -12 M 8 -60 C 12 -44 8 -30 16 -16")
        .stroke(INK, 9)
        .stroke(outfit.trim.light, 5);
}

// Draws the short coat of a soldier, with a leather plate on his chest.
void drawTunic(Canvas& c, const Outfit& outfit) {
    // The hem ends above the knees, so the legs, which are drawn earlier, stay visible below it.
    setMirroredShape(c, "M 0 -124 C 20 -124 38 -118 41 -102 C 42 -80 46 -56 54 -34 C 36 -24 16 -24 0 -26")
        .fill(clothPaint(outfit.cloth, 52))
        .stroke(INK, LINE);
    setMirroredShape(c, "M 0 -112 C 14 -112 26 -116 30 -112 C 36 -96 34 -80 32 -66 L 0 -64")
        .fill(outfit.metalPaint(-116, -64))
        .stroke(INK, LINE);
    setMirroredShape(c, "M 0 -98 L 34 -98 M 0 -82 L 34 -82").stroke(INK.withAlpha(0.55), 2.8);
    drawBelt(c, outfit, 36);
}

// Draws a bare chest with a strap, and a cloth around the hips.
void drawBareChest(Canvas& c, const Outfit& outfit) {
    setMirroredShape(c, "M 0 -72 L 42 -74 C 54 -56 60 -44 62 -30 C 40 -20 20 -20 0 -24")
        .fill(clothPaint(outfit.cloth, 58))
        .stroke(INK, LINE);
    // The chest has the colour of the fur, and the middle of its gradient is up on the left, where
    // the light falls. It overlaps the cloth around the hips, and the belt covers that edge.
    setMirroredShape(c, "M 0 -126 C 24 -126 46 -120 50 -102 C 52 -86 46 -76 44 -64 L 0 -60")
        .fill(Paint::radialGradient({-10, -112}, 84,
                                    {outfit.fur.lighter(0.35), outfit.fur, outfit.fur.darker(0.35)}))
        .stroke(INK, LINE);
    setMirroredShape(c, "M 4 -92 C 14 -84 28 -86 34 -98").stroke(outfit.fur.darker(0.6), 3);
    setShape(c, "M -38 -120 L 40 -68").stroke(INK, 16).stroke(0x8c5030, 10);
    c.circle({4, -92}, 9).fill(goldPaint(-101, -83)).stroke(INK, 2.8);
    drawBelt(c, outfit, 45);
}

// ---- Arms

// Returns the elbow of an arm: beside the line from the shoulder to the hand, lower and away from the body.
Point elbowBetween(Point shoulder, Point hand) {
    const double side = shoulder.x > 0 ? 1 : -1, reach = std::hypot(hand.x - shoulder.x, hand.y - shoulder.y);
    // The nearer the hand, the more the arm bends. A reach of 40 gives a bend of 18, so the elbow
    // moves 18 outwards and 12.6 down. From a reach of 100 on, the arm is straight; without the
    // limit of 0 it would bend inwards.
    const double bend = std::max(0.0, 30 - reach * 0.3);
    return {(shoulder.x + hand.x) / 2 + side * bend, (shoulder.y + hand.y) / 2 + bend * 0.7};
}

Canvas& setArmShape(Canvas& c, Point from, Point bend, Point to) {
    // With cairo's usual pointed joins, a thick line could grow a spike at a sharp elbow.
    cairo_set_line_join(c.pen(), CAIRO_LINE_JOIN_ROUND);
    return setOpenCurve(c, {from, bend, bend, to});
}

// Draws a wide sleeve, which hangs down from the arm.
void drawWideSleeve(Canvas& c, const Outfit& outfit, Point shoulder, Point hand, const Paint& cloth) {
    // All offsets are multiplied by side, so one path serves both arms. If the hand is raised
    // above y = -110, the sleeve hangs down farther.
    const double side = shoulder.x > 0 ? 1 : -1, drop = hand.y < -110 ? 62 : 46;
    const Point top{hand.x - side * 4, hand.y - 14}, end{hand.x - side * 10, hand.y + drop};
    cairo_new_path(c.pen());
    cairo_move_to(c.pen(), shoulder.x - side * 8, shoulder.y - 14);
    cairo_line_to(c.pen(), top.x, top.y);
    // This curve is the open end of the sleeve at the wrist. The next one returns along the lower
    // edge to the armpit.
    cairo_curve_to(c.pen(), top.x + side * 6, top.y + drop * 0.4, end.x + side * 8, end.y - drop * 0.3, end.x,
                   end.y);
    cairo_curve_to(c.pen(), end.x - side * 20, end.y - 2, shoulder.x + side * 6, shoulder.y + 44,
                   shoulder.x - side * 10, shoulder.y + 24);
    cairo_close_path(c.pen());
    c.fill(cloth).stroke(INK, LINE);
    // Follows the curve of the opening again, slightly inside it, to put a coloured border there.
    // If one curve changes, the other has to change with it.
    setOpenCurve(c, {{top.x - side, top.y + 4},
                     {top.x + side * 4, top.y + drop * 0.4},
                     {end.x + side * 6, end.y - drop * 0.3},
                     {end.x - side, end.y - 5}})
        .stroke(INK, 12)
        .stroke(outfit.trim.middle.lighter(0.25), 7);
}

void drawArm(Canvas& c, const Outfit& outfit, double side, Point hand) {
    const std::string clothes = outfit.wear();
    // The shoulder is moved by the build here because drawBody draws the arms outside its own
    // scaling. The hand stays exactly where the stance puts it.
    const Point shoulder{side * SHOULDER.x * outfit.build(), SHOULDER.y},
        elbow = elbowBetween(shoulder, hand);
    // The hand may be above or below the shoulder, so the higher of the two gives the top of the
    // gradient.
    const Paint sleeve = gradientBetween(std::min(hand.y, shoulder.y) - 14, std::max(hand.y, shoulder.y) + 30,
                                         {outfit.cloth.light, outfit.cloth.middle, outfit.cloth.dark});
    if (outfit.isLong())
        return drawWideSleeve(c, outfit, shoulder, hand, sleeve);
    // Someone in trousers has a bare chest, so the arms show fur instead of a sleeve.
    setArmShape(c, shoulder, elbow, hand)
        .stroke(INK, 32)
        .stroke(clothes == "trousers" ? Paint(outfit.fur) : sleeve, 25);
    // The guard on the forearm covers the part from 10 to 35 percent of the way from hand to
    // elbow. For a hand at (80, -60) and an elbow at (60, -80), it runs from (73, -67) to (78,
    // -62). It is wider than the sleeve, so it stands out around it.
    setStraightLine(c, {std::lerp(hand.x, elbow.x, 0.35), std::lerp(hand.y, elbow.y, 0.35)},
                    {std::lerp(hand.x, elbow.x, 0.1), std::lerp(hand.y, elbow.y, 0.1)})
        .stroke(INK, 35)
        .stroke(clothes == "tunic" ? Paint(0x9c6440) : outfit.metalPaint(hand.y - 16, hand.y + 16), 28);
}

void drawShoulderPlates(Canvas& c, const Outfit& outfit) {
    // The lower plate, i = 1, is drawn first, and the larger upper one overlaps it. The factor
    // side in the horizontal scale mirrors the shape for the other shoulder.
    for (const double side : {-1, 1})
        for (int i = 1; i >= 0; --i)
            drawAt(c, {side * (36 + 8 * i), -112.0 + 12 * i}, {side * (1.06 - 0.1 * i), 1.06 - 0.1 * i, 14},
                   [&] {
                       setShape(c, "M -14 -16 C 6 -24 30 -14 34 8 C 22 18 2 16 -14 10 Z")
                           .fill(goldPaint(-22, 16))
                           .stroke(INK, LINE);
                       // A smaller metal shape on the golden one leaves a golden rim.
                       setShape(c, "M -12 -12 C 6 -18 22 -10 27 3 C 16 10 2 9 -12 4 Z")
                           .fill(outfit.metalPaint(-18, 12));
                   });
}

void drawHand(Canvas& c, const Outfit& outfit, Point at) {
    c.circle(at, 12.5)
        .fill(Paint::radialGradient({at.x - 4, at.y - 5}, 18,
                                    {outfit.fur.lighter(0.45), outfit.fur, outfit.fur.darker(0.2)}))
        .stroke(INK, LINE);
}

// ---- The whole figure

const std::map<std::string, void (*)(Canvas&, const Outfit&)> CLOTHES{{"armour", drawArmour},
                                                                      {"robe", drawRobe},
                                                                      {"dress", drawDress},
                                                                      {"tunic", drawTunic},
                                                                      {"trousers", drawBareChest}};

// Clothes are red with yellow trim unless the words say otherwise. The words stay in the outfit
// because the mood and the stance are read from them later.
Outfit outfitOf(const std::string& name, const Arguments& words) {
    const Shades cloth = shadesOf(words.text("cloth", "red"));
    return {cloth, shadesOf(words.text("trim", "yellow")), metalOf(words.text("metal"), cloth), furOf(name),
            words};
}

// The head covers the top of the beard, and the hat covers the head. Both ways to draw a
// character, whole or head only, use this order.
void drawHeadAndHat(Canvas& c, const std::string& name, const Outfit& outfit) {
    drawBeard(c, outfit);
    drawHead(c, name, outfit.words.text("mood", "brave"));
    drawAt(c, {0, hatOffsetOf(name)}, {}, [&] { drawHat(c, outfit); });
}

void drawBody(Canvas& c, const Outfit& outfit, const Stance& stance) {
    const std::string clothes = outfit.wear();
    // Both arms come before the clothes, which hide where they begin.
    drawArm(c, outfit, 1, stance.right);
    drawArm(c, outfit, -1, stance.leftHand());
    // Only the width is scaled, so a broad character is no taller. The shoulder plates are inside
    // too and move outwards with the chest.
    drawAt(c, {0, 0}, {outfit.build(), 1}, [&] {
        lookUp(CLOTHES, clothes)(c, outfit);
        if (clothes == "armour")
            drawShoulderPlates(c, outfit);
    });
}

void drawThings(Canvas& c, const Stance& stance) {
    if (!stance.leftThing.empty())
        drawAt(c, stance.leftHand(), {.degrees = stance.leftDegrees},
               [&] { drawHeldThing(c, stance.leftThing); });
    if (!stance.rightThing.empty())
        drawAt(c, stance.right, {.degrees = stance.degrees}, [&] {
            // This shift follows the rotation, so it moves the thing along its own axis: a turned
            // spear slides through the hand in the direction it points.
            cairo_translate(c.pen(), 0, stance.slide);
            drawHeldThing(c, stance.rightThing);
        });
}

// Draws a character who stands on (0, 0).
void drawFigure(Canvas& c, const std::string& name, const Outfit& outfit, const HeroChanges& changes) {
    const double headScale = changes.headScale, breath = changes.breath;
    const Stance stance = stanceOf(outfit.words, changes.blow);
    // Crouching lowers the hips only when legs are drawn. Under long clothes or on a mount it is
    // ignored.
    const double hipsY = HIPS_Y + breath + (changes.isRiding || outfit.isLong() ? 0 : stance.crouch);
    // Turns a drawing around the hips. The origin goes to the hips, and the second shift takes the
    // 52 back, so parts keep their usual coordinates. With no lean, breath or crouch, both shifts
    // cancel out. The legs are not drawn through it, so the feet stay on the ground.
    const auto lean = [&](const auto& draw) {
        drawAt(c, {0, hipsY}, {.degrees = stance.lean}, [&] {
            cairo_translate(c.pen(), 0, -HIPS_Y);
            draw();
        });
    };
    lean([&] {
        // In small pictures wings are smaller, or they would cover other units on the board.
        const double size = headScale > 1 ? 0.74 : 1;
        // The shift keeps the point at y = -92 in place while the rest shrinks towards it: -23.92
        // + 0.74 * -92 = -92. So the wings stay attached to the back.
        drawAt(c, {0, -92 * (1 - size)}, {size}, [&] { drawBack(c, outfit); });
    });
    if (!outfit.isLong() && !changes.isRiding)
        drawLegs(c, outfit, stance.stride);
    lean([&] {
        drawBody(c, outfit, stance);
        const double size = HEAD_SIZE * headScale;
        // A larger head is raised so that its chin stays where it was. With headScale 1.4 it moves
        // up 28, and the chin is still about 70 below the usual middle. As hipsY already contains
        // the breath, the head moves twice as far as the body.
        drawAt(c, {HEAD.x, HEAD.y + breath + 70 * (1 - headScale)}, {size, size, stance.nod},
               [&] { drawHeadAndHat(c, name, outfit); });
        drawThings(c, stance);
        // The hands come after the things they hold, so they seem to close around them.
        drawHand(c, outfit, stance.leftHand());
        drawHand(c, outfit, stance.right);
    });
    if (!changes.isRiding)
        drawVehicle(c, outfit);
}

// Paints a drawing in one colour, moved by an offset.
void paintSilhouette(cairo_t* pen, cairo_pattern_t* drawing, Colour colour, Point offset) {
    // The mask uses only the opacity of the drawing, so its own colours vanish. The offset has to
    // be set before the mask is painted, and restoring the pen keeps offset and colour from
    // reaching later steps.
    cairo_save(pen);
    cairo_set_source_rgba(pen, colour.red, colour.green, colour.blue, colour.alpha);
    cairo_translate(pen, offset.x, offset.y);
    cairo_mask(pen, drawing);
    cairo_restore(pen);
}

}  // namespace

void drawHero(Canvas& canvas, const std::string& name, Point feet, double scale, const HeroChanges& changes) {
    // Clothes in `changes` replace those of the character completely; the two lists are not mixed.
    const Outfit outfit = outfitOf(name, changes.clothes ? *changes.clothes : characterOf(name).clothes);
    cairo_t* pen = canvas.pen();
    // The layers below are as large as the clip. In large pictures, this saves most of the time.
    canvas.box({feet.x - 300 * scale, feet.y - 420 * scale, 600 * scale, 460 * scale}).saveAndClip();
    // The figure goes into a layer of its own. The shading below can then tell its pixels from the
    // background, and the whole outline can be used again.
    cairo_push_group(pen);
    drawAt(canvas, feet, {scale}, [&] {
        drawFigure(canvas, name, outfit, changes);
        // The light comes from above, so the lower part is darker.
        cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
        // With the operator ATOP, colour appears only where the layer already has pixels. The
        // large box therefore tints the figure and leaves the empty space around it clear.
        canvas.box({-400, -400, 800, 420})
            .fill(gradientBetween(
                -300, 10,
                {{0xffe8b0, 0.16}, {0xffd090, 0.03}, {0x28104a, 0}, {0x28104a, 0.06}, {0x1c0a34, 0.3}}));
    });
    // Ends the layer and brings back the earlier state of the pen, including its operator. The
    // pattern now belongs to this function, which has to destroy it after the last use.
    cairo_pattern_t* figure = cairo_pop_group(pen);

    // A bright line around the figure separates it from the background.
    const double glow = std::max(1.2, 3.4 * scale);
    // Twelve copies in a circle form the halo. They are collected in a layer and faded together,
    // because separately faded copies would add up where they overlap.
    cairo_push_group(pen);
    for (int i = 0; i < 12; ++i)
        paintSilhouette(pen, figure, 0xfff4d0,
                        {glow * std::cos(i * FULL_CIRCLE / 12), glow * std::sin(i * FULL_CIRCLE / 12)});
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, 0.55);
    // The figure itself covers the middle of the halo, so just the rim remains visible.
    cairo_set_source(pen, figure);
    cairo_paint(pen);

    // The upper edges are bright.
    cairo_push_group(pen);
    paintSilhouette(pen, figure, 0xfff0d0, {0, 0});
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_OUT);
    // Removes the same outline again, a little lower, which leaves a thin strip along the upper
    // edges. The colour does not matter here, only that it is opaque. At scale 1 the strip is 2.4
    // high, and never less than 0.8.
    paintSilhouette(pen, figure, 0xffffff, {0, std::max(0.8, 2.4 * scale)});
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, 0.6);
    cairo_pattern_destroy(figure);
    // Lifts the clip that was set around the whole figure at the start.
    canvas.restore();
}

// Draws the head around (0, 0) at its full size and without a stance, so callers have to move and
// scale it themselves.
void drawHeadWithHat(Canvas& c, const std::string& name) {
    drawHeadAndHat(c, name, outfitOf(name, characterOf(name).clothes));
}

// A character's head gets 0.0038 of the size as its scale: size 100 gives 0.38, so a head of 210
// is about 80 wide. It sits 12 lower, which leaves room for a hat. The pose is applied only to an
// emoji.
void drawFaceOrEmoji(Canvas& c, const std::string& emoji, Point middle, double size, const Pose& pose) {
    if (isCharacter(emoji))
        drawAt(c, {middle.x, middle.y + size * 0.12}, {size * 0.0038}, [&] { drawHeadWithHat(c, emoji); });
    else
        c.drawEmoji(emoji, middle, size, pose);
}

}  // namespace painter
