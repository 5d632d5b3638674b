// Pictures of money, gems, items and card packs, and of the cabinet in which players draw cards.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Gear.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Draws the facets of a gem that is shown large, with a bright line between them.
void drawFineFacets(Canvas& c, const Shades& colours) {
    const Colour white = colours.light.lighter(0.75), bright = colours.light.lighter(0.25),
                 light = colours.light, middle = colours.middle, dim = colours.middle.darker(0.25),
                 dark = colours.dark;
    // The 14 facets fill exactly the outline that paintGemstone() draws. Neighbours share their
    // corners, so a corner must move in all of them at once. The left side is brighter than the
    // right one, as if the light came from there.
    const std::pair<const char*, Colour> facets[]{
        {"M -26 -40 L 0 -40 L -18 -12 Z", bright}, {"M 0 -40 L 26 -40 L 18 -12 Z", light},
        {"M 0 -40 L 18 -12 L -18 -12 Z", white},   {"M -26 -40 L -18 -12 L -47 -10 Z", light},
        {"M 26 -40 L 47 -10 L 18 -12 Z", middle},  {"M -47 -10 L -18 -12 L -22 12 Z", middle},
        {"M -18 -12 L 0 16 L -22 12 Z", light},    {"M -18 -12 L 18 -12 L 0 16 Z", bright},
        {"M 18 -12 L 22 12 L 0 16 Z", middle},     {"M 18 -12 L 47 -10 L 22 12 Z", dim},
        {"M -47 -10 L -22 12 L 0 44 Z", dim},      {"M -22 12 L 0 16 L 0 44 Z", middle},
        {"M 0 16 L 22 12 L 0 44 Z", dim},          {"M 22 12 L 47 -10 L 0 44 Z", dark}};
    for (const auto& [shape, colour] : facets)
        setShape(c, shape).fill(colour).stroke(white.withAlpha(0.5), 0.8);
    // The glow lies over the facets and softens their middle. The sparkles come later, so they
    // stay white.
    drawGlow(c, {-8, -12}, 50, 50, middle, 0.9);
    for (const auto& [at, size] : {std::pair{Point{-22, -25}, 17.0}, {{24, 4}, 9}})
        c.star(at, size, size * 0.2, 4).fill(0xffffff);
}

// Recipe gemstone COLOUR [edge=WIDTH]: a cut gem, seen from the front. `edge` is the width of its outline.
// Without it, a large picture gets a fine outline, more facets and light around the gem.
void paintGemstone(Canvas& canvas, const Arguments& arguments) {
    const std::string colour = arguments.text(0, "red");
    // Red gems have their own shades, brighter than the "red" of shadesOf().
    const Shades colours = colour == "red" ? Shades{0xff8068, 0xe82c20, 0x9c1018} : shadesOf(colour);
    // Pictures up to 70 get the thick outline of 12, larger ones 4.5.
    const double side = std::min(canvas.width(), canvas.height()),
                 edge = arguments.number("edge", side > 70 ? 4.5 : 12);
    // Only the edge decides about the style: `edge=12` gives a large gem the plain look, and
    // `edge=5` gives a small one the fine look.
    const bool isFine = edge < 12;
    // The fine gem is smaller, which leaves room for its glow.
    const double size = side * (isFine ? 0.88 : 0.94);
    if (isFine)
        drawGlow(canvas, {canvas.width() / 2.0, canvas.height() / 2.0}, side / 2, side / 2, colours.light,
                 0.9);
    const auto drawFacet = [&](const char* shape, const Paint& paint) {
        setShape(canvas, shape).fill(paint);
    };
    // Shapes and outline use units of a gem that is 100 wide, so the edge grows with the picture.
    // On a side of 100, a fine edge of 4.5 becomes 4.5 * 0.88 = 3.96 pixels.
    drawAt(canvas, {canvas.width() / 2.0, canvas.height() / 2.0}, {size / 100}, [&] {
        // The fill comes after the stroke and covers its inner half, so only the outer half of the
        // edge stays visible.
        setShape(canvas, "M -26 -40 L 26 -40 L 47 -10 L 0 44 L -47 -10 Z")
            .stroke(0x140705, edge)
            .fill(down({colours.light, colours.middle, colours.middle, colours.dark}));
        if (isFine)
            return drawFineFacets(canvas, colours);
        drawFacet("M -26 -40 L 26 -40 L 18 -12 L -18 -12 Z", colours.light.lighter(0.5));
        drawFacet("M -26 -40 L -18 -12 L -47 -10 Z", colours.light);
        drawFacet("M -18 -12 L 18 -12 L 0 44 Z", down({colours.light, colours.middle.lighter(0.1)}));
        // A quarter of black darkens the right side, whatever colour lies below.
        drawFacet("M 47 -10 L 18 -12 L 0 44 Z", Colour(0x000000, 0.25));
        canvas.star({-20, -24}, 15, 3.5, 4).fill(0xffffff);
    });
}

// Recipe coin gold|silver|bronze [TEXT]: a coin. Without a text it has a square hole.
void paintCoin(Canvas& canvas, const Arguments& arguments) {
    std::string metal = arguments.text(0, "gold");
    // A metal other than silver or bronze gives gold, without an error.
    std::vector<Colour> shades =
        metal == "silver"   ? std::vector<Colour>{0xffffff, 0xc3ccd6, 0x7d8894, 0xdfe6ee}
        : metal == "bronze" ? std::vector<Colour>{0xffd9a8, 0xc07c3e, 0x703c14, 0xe0a060}
                            : std::vector<Colour>{0xfff4b0, 0xf4bc34, 0xb4741a, 0xffe07a};
    double size = std::min(canvas.width(), canvas.height()) * 0.94;
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    Box box{middle.x - size / 2, middle.y - size / 2, size, size};
    canvas.circle(middle, size / 2).fill(0x1a1008);
    canvas.circle(middle, size * 0.46).fill(Paint::verticalGradient(box, shades));
    // This ring has the gradient upside down, dark at the top, so that it looks like a step down
    // from the raised edge to the inner disc.
    canvas.circle(middle, size * 0.36).fill(Paint::verticalGradient(box, {shades[2], shades[1], shades[0]}));
    canvas.circle(middle, size * 0.33)
        .fill(Paint::verticalGradient(box, {shades[1].lighter(0.2), shades[1], shades[2].lighter(0.2)}));
    std::string sign = arguments.text(1);
    // The strokes get narrower and the fill comes last, so each leaves a frame of the one before.
    // On a coin of size 100, the hole is 28 wide, and the two strokes reach 8 and 4.5 beyond it.
    if (sign.empty())
        canvas.box({middle.x - size * 0.14, middle.y - size * 0.14, size * 0.28, size * 0.28}, size * 0.02)
            .stroke(shades[2].darker(0.3), size * 0.16)
            .stroke(shades[0], size * 0.09)
            .fill(0x1a1008);
    else
        canvas.drawText(sign, middle, {size * 0.46, shades[0], shades[2].darker(0.5), size * 0.04});
}

// Draws the background of an item. Its colour shows the quality, from 0 to 6.
void drawTile(Canvas& canvas, double quality) {
    static const char* COLOURS[] = {"dark", "grey", "green", "blue", "purple", "orange", "red"};
    // The clamp keeps the index inside the list: 9 gives "red" and -1 gives "dark". Fractions are
    // cut off, so 2.9 is still "green".
    Shades colours = shadesOf(COLOURS[std::size_t(std::clamp(quality, 0.0, 6.0))]);
    // The inset of 1 leaves room for the dark line of drawRim(), which reaches 1 beyond its box.
    Box box = canvas.box().inset(1);
    canvas.box(box, 9).fill(
        Paint::radialGradient({box.middleX(), box.y + box.height * 0.4}, box.width * 0.75,
                              {colours.light.lighter(0.15), colours.middle, colours.dark}));
    canvas.box(box, 9).drawInnerShadow({0x000000, 0.5}, 6);
    drawRim(canvas, box, 9, 2.5, {colours.light.lighter(0.5), colours.light, colours.dark, colours.light});
}

// Recipe item EMOJI|PIECE QUALITY: an item of the bag. It is an emoji, or a piece of equipment that
// drawGear() can draw.
void paintItem(Canvas& canvas, const Arguments& arguments) {
    const std::string thing = arguments.text(0);
    drawTile(canvas, arguments.number(1, 1));
    // A piece of equipment gets the quality too, while an emoji shows it only by its tile.
    if (isGear(thing))
        return drawGear(canvas, canvas.box().inset(8), thing, arguments.number(1, 1));
    Pose pose;
    pose.rimWidth = 1.2;
    pose.shadowBlur = 4;
    canvas.drawEmoji(thing, {canvas.width() / 2.0, canvas.height() / 2.0}, canvas.width() * 0.68, pose);
}

// Recipe pack COLOUR [EMOJI] [TITLE]: a closed pack of cards, wrapped in brocade. The game writes its price
// on the dark band.
void paintPack(Canvas& canvas, const Arguments& arguments) {
    const Shades colours = shadesOf(arguments.text(0, "red"));
    const Colour ink = 0x1a0d05;
    // The margin of 8 leaves room for the shadow around the pack.
    const Box box = canvas.box().inset(8);
    canvas.box(box, 14)
        .drawShadow({0x000000, 0.6}, 8, 0, 3)
        .fill(down({colours.light, colours.middle, colours.middle, colours.dark}));
    // Rings, band and corners may reach beyond the pack: this clip cuts them off until the
    // restore() below.
    canvas.saveAndClip();
    // Rings that overlap each other, as on old silk
    for (int i = 0; i < 12 * 17; ++i)
        canvas.circle({box.x + i % 12 * 20.0, box.y + i / 12 * 20.0}, 14.5).stroke({{0xfff0c0, 0.17}}, 2);
    const Box band{box.x, box.y + box.height * 0.75, box.width, 42};
    canvas.box(band).fill(down({colours.dark.darker(0.2), colours.dark.darker(0.6)})).stroke(ink, 9);
    // Strokes the band's path again, so the gold line lies in the middle of the wide dark one.
    canvas.stroke(down(GOLD), 4);
    // A scroll of clouds, faint enough for a price on it
    for (const double side : {-1, 1})
        for (int i = 0; i < 4; ++i)
            drawAt(canvas, {band.middleX() + side * (13 + i * 26), band.middleY()},
                   {side, i % 2 ? -1.0 : 1.0}, [&] {
                       setShape(canvas, "M -14 9 C 0 9 14 6 12 -4 C 10 -14 -5 -12 -4 -3 C -3 3 5 2 5 -3")
                           .stroke(Colour(0xffd870, 0.34), 2.6);
                   });
    // The ornament is drawn for the upper left corner. The signs of the scale mirror it for the
    // other three, so that it always points into the pack.
    for (const double side : {-1, 1})
        for (const double end : {-1, 1})
            drawAt(canvas, {box.middleX() + side * box.width / 2, box.middleY() + end * box.height / 2},
                   {-side * 0.7, -end * 0.7}, [&] {
                       setShape(canvas, "M 0 0 L 50 0 C 50 18 36 16 32 24 C 30 34 18 32 16 50 L 0 50 Z")
                           .fill(Paint::verticalGradient({0, 0, 1, 50}, GOLD))
                           .stroke(ink, 2.5);
                   });
    canvas.restore();
    // Comes after the restore(), because the clip would cut off the outer dark line of the rim.
    drawRim(canvas, box, 14, 6, GOLD);
    const Point middle{box.middleX(), box.y + box.height * 0.505};
    const double radius = box.width * 0.3;
    canvas.star(middle, radius + 11, radius + 4, 24).stroke(ink, 5).fill(down(GOLD));
    // The circle is also the clip for the rays. It ends before the head is drawn, so that a hat
    // may stand out over the edge.
    canvas.circle(middle, radius)
        .fill(Paint::radialGradient(middle, radius, {0xfff8d8, colours.light.lighter(0.3), colours.middle}))
        .stroke(ink, 2.5)
        .saveAndClip();
    canvas.drawRays(middle, 12, Colour(0xffffff, 0.25));
    canvas.restore();
    drawAt(canvas, {middle.x, middle.y + 6}, {box.width * 0.0021},
           [&] { drawHeadWithHat(canvas, arguments.text(1, "🐉")); });
    canvas.drawText(arguments.text(2), {middle.x, box.y + 53}, {30, 0xffeeb8, {0x1a0a05, 1}, 4});
}

// Draws the narrow shelf beside the cards: a lantern above a string of coins.
void drawLuckyString(Canvas& canvas, Point top) {
    drawGlow(canvas, {top.x, top.y + 36}, 62, 62, 0xff9a3c, 0.6);
    // The string comes before the lantern and the coins, so that it seems to run behind them. The
    // tassel, from 176 to 204, covers its end at 190.
    setStraightLine(canvas, top, {top.x, top.y + 190}).stroke(0x1a0d05, 6).stroke(0xf04830, 3);
    canvas.drawEmoji("🏮", {top.x, top.y + 36}, 62, {0, 1, 1, {0x1a0d05, 0.9}, 1});
    for (const double y : {94, 126, 158})
        canvas.drawEmoji("🪙", {top.x, top.y + y}, 34, {0, 1, 1, {0x1a0d05, 0.9}, 1});
    canvas
        .polygon({{top.x - 4, top.y + 176},
                  {top.x + 4, top.y + 176},
                  {top.x + 9, top.y + 204},
                  {top.x - 9, top.y + 204}})
        .fill(down({0xff7450, 0xc82418}))
        .stroke(0x1a0d05, 2);
}

// Recipe machine: the cabinet of lacquer in which the player draws a card. The game shows its cards in the
// middle.
void paintMachine(Canvas& canvas, const Arguments&) {
    // Heights are fixed numbers, and so are the widths of the title and the drawer. Only the body
    // and the shelves become wider with the canvas.
    const Colour ink = 0x1a0d05;
    const Paint lacquer = across({0x8a1a14, 0xd8452e, 0xe8583c, 0xc83424, 0x7a1410});
    const double middle = canvas.width() / 2.0;
    // The feet, and the carved clouds with a pearl on top
    drawAt(canvas, {middle, 0}, {}, [&] {
        // The feet and the clouds reach behind the body, which is drawn later from y = 52 to 400
        // and hides their inner edges.
        setMirroredShape(canvas,
                         "M 96 392 L 172 392 C 176 410 174 424 164 432 L 128 432 C 130 416 118 408 96 406 Z")
            .fill(down(GOLD))
            .stroke(ink, 3);
        setMirroredShape(canvas,
                         "M 0 4 C 30 4 46 16 48 32 C 66 18 96 20 106 36 C 126 26 156 34 160 62 L 0 62 Z")
            .stroke(ink, 7)
            .fill(lacquer)
            .stroke(down(GOLD), 4);
        setMirroredShape(canvas,
                         "M 60 50 C 60 34 88 34 88 48 C 88 56 76 56 76 48 M 112 54 C 112 40 138 42 138 54")
            .stroke(0xffd870, 3);
    });
    canvas.circle({middle, 31}, 15)
        .fill(Paint::radialGradient({middle - 5, 25}, 22, {0xffffff, 0x9af0d0, 0x1c9078}))
        .stroke(ink, 6)
        .stroke(0xffd870, 3);
    const Box body{10, 52, canvas.width() - 20.0, 348};
    canvas.box(body, 12).fill(lacquer);
    drawRim(canvas, body, 12, 8, GOLD);
    const Box title{middle - 112, 58, 224, 42}, shelves{32, 108, canvas.width() - 64.0, 226};
    canvas.box(title, 10).fill(down({0x3a0c0a, 0x6a1812}));
    drawRim(canvas, title, 10, 3, GOLD);
    canvas.box(shelves, 10).fill(down({0x1c0c08, 0x4a2416, 0x2a140c}));
    // Uses the path of the shelves, which is still the current one.
    canvas.drawInnerShadow({0x000000, 0.8}, 12);
    // The strings end at 112 + 204 = 316, above the lower edge of the shelves at 334. The rim
    // comes after them and stays on top.
    for (const double side : {-1, 1})
        drawLuckyString(canvas, {middle + side * 116, 112});
    drawRim(canvas, shelves, 10, 5, GOLD);
    // A drawer full of gold
    const Box drawer{middle - 112, 366, 224, 32};
    canvas.box({drawer.x + 6, 338, drawer.width - 12, 40}, 8).fill(down({0x14080a, 0x3a1810}));
    // The outer ingots come first and the middle one last, so that the pile looks highest in
    // front. The second and fourth lie 5 higher than the others.
    for (const int i : {0, 4, 1, 3, 2})
        canvas.drawEmoji("ingot", {middle + (i - 2) * 40.0, 358 - i % 2 * 5.0}, 46, {0, 1, 1, ink, 1});
    // The front of the drawer covers the lower part of the ingots, so that they seem to lie inside
    // it.
    canvas.box(drawer, 7).fill(lacquer);
    drawRim(canvas, drawer, 7, 3, GOLD);
    canvas.circle({middle, drawer.middleY()}, 7).stroke(ink, 6).stroke(0xffd870, 3);
}

}  // namespace

void addTreasures(Recipes& recipes) {
    recipes.insert({{"gemstone", paintGemstone},
                    {"coin", paintCoin},
                    {"item", paintItem},
                    {"pack", paintPack},
                    {"machine", paintMachine}});
}

}  // namespace painter
