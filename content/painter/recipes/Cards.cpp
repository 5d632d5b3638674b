// The parts of small and large cards: background, figure, frame, and the signs on them.
#include <algorithm>
#include <array>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Lands.h"
#include "content/painter/recipes/SceneHelpers.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// The colours that show players how rare a card is. The level of a normal card is its quality, from 1 to 6.
// Awakened and demonized cards have higher levels, up to 9. Level 0 is for the frames of tokens.
struct Rarity {
    Shades backgroundColours;
    std::vector<Colour> frameColours;
};

const Rarity& rarityOf(double level) {
    static const std::vector<Rarity> RARITIES{
        {{0xd8c7a0, 0x7d6a48, 0x2c2416}, {0xd9c9a4, 0x8f7a55, 0x5a4a30, 0xb5a279}},
        {{0xcfd4d8, 0x6f7a83, 0x262d33}, {0xe8ecef, 0x9aa3aa, 0x59626a, 0xc4ccd2}},
        {{0xb6f08f, 0x3f8f43, 0x123a1c}, {0xd6f7b5, 0x67b04a, 0x2b5f23, 0xa5dc7d}},
        {{0x9fd4ff, 0x2f6fc0, 0x10274f}, {0xc7e8ff, 0x4d93d9, 0x1c4478, 0x8cc3f2}},
        {{0xf2a8ff, 0x8a3ac0, 0x2f1154}, {0xf3c6ff, 0xb05bd6, 0x5a1f80, 0xdc98f5}},
        {{0xffd98a, 0xcf7418, 0x4d1f06}, {0xfff0b8, 0xe8a534, 0x8a4f10, 0xffd470}},
        {{0xff9c7d, 0xb52a20, 0x420a0c}, {0xffd08a, 0xd8402a, 0x701010, 0xff8f5a}},
        {{0xff9ee0, 0xa82a8a, 0x380a3a}, {0xffd9f4, 0xe060b8, 0x701a62, 0xffa6e0}},
        {{0xa6fff4, 0x1f8f9a, 0x08303a}, {0xe2fffb, 0x55d0cc, 0x14606a, 0xa0f5ee}},
        {{0xfff3a6, 0xd04a7a, 0x2a1060}, {0xffffff, 0xffc94d, 0xd0407a, 0x9a7bff}},
    };
    return RARITIES[std::size_t(std::clamp(level, 0.0, double(RARITIES.size() - 1)))];
}

/// The distance from the top of a card to the feet of its figure, as a share of the card's height.
constexpr double FEET_SHARE = 0.755;

// Recipe ground LEVEL: the background of a card, a land in the colour of its rarity. Common cards show hills,
// rare ones steep mountains. Behind awakened and demonized cards it is dark, so that their flames stand out.
void paintGround(Canvas& canvas, const Arguments& arguments) {
    constexpr int HIGHEST_QUALITY = 6;
    static const std::array SHAPES{"hills", "hills", "hills", "pillars", "cones",
                                   "peaks", "peaks", "mesas", "pillars", "peaks"};
    const int level = int(arguments.number(0));
    const Shades colours = rarityOf(level).backgroundColours;
    const Box box = canvas.box();
    const Point feet{box.width / 2, box.height * FEET_SHARE};
    canvas.box(box, box.width * 0.06).saveAndClip();
    drawLand(canvas, {SHAPES[std::size_t(level)], "dawn", "", {}, unsigned(level)}, box.height * 0.6, 0,
             box.width / 260, false);
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_HSL_COLOR);
    canvas.box(box).fill(colours.middle);
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_MULTIPLY);
    canvas.box(box).fill(colours.light);
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_OVER);
    canvas.box(box).fill(down({colours.middle.darker(0.35).withAlpha(0.75), colours.middle.withAlpha(0.4),
                               colours.middle.withAlpha(0.05), colours.dark.withAlpha(0.5), colours.dark}));
    drawSoftSpot(canvas, feet, box.width * 0.56, box.width * 0.17, colours.light.lighter(0.3).withAlpha(0.8));
    if (level > HIGHEST_QUALITY)
        canvas.box(box).fill(colours.dark.darker(0.5).withAlpha(0.75));
    canvas.restore();
    canvas.box(box, box.width * 0.06).drawInnerShadow({0x000000, 0.5}, box.width * 0.1);
}

// Scatters small things around a hero, such as petals.
void drawAir(Canvas& canvas, const std::string& emoji, Point feet) {
    constexpr Point PLACES[]{{-70, -72}, {90, -186}, {-82, -34}, {84, -66},
                             {94, -126}, {-56, -4},  {66, -24},  {-74, -206}};
    for (int i = 0; i < 8; ++i)
        canvas.drawEmoji(emoji, {feet.x + PLACES[i].x, feet.y + PLACES[i].y}, 17 + i * 5 % 13,
                         {.angle = i * 47.0, .rimColour = {0xfff4d0, 0.8}, .rimWidth = 1.4});
}

// Draws the hero of a large card, or the upper part of the hero of a small one. There the numbers of the card
// cover his feet.
void drawCardHero(Canvas& canvas, const std::string& name, const Arguments& clothes) {
    const Box box = canvas.box();
    const bool isLarge = box.width > 200;
    const Point feet =
        isLarge ? Point{box.width * 0.515, box.height * 0.8} : Point{box.width * 0.5, box.height * 0.955};
    canvas.box(box.inset(box.width * 0.02), box.width * 0.06).saveAndClip();
    drawSoftSpot(canvas, feet, box.width * 0.36, box.width * 0.08, {0x0a0408, 0.85});
    if (isLarge && clothes.has("air"))
        drawAir(canvas, clothes.text("air"), feet);
    drawHero(canvas, name, feet, box.width * (isLarge ? 0.0033 : 0.0036),
             {.headScale = isLarge ? 0.9 : 1.08, .clothes = &clothes});
    canvas.restore();
}

// Recipe cardfigure EMOJI LEVEL CAREER [cloth=COLOUR ...]: the figure of a card. A unit stands on the
// background of another picture. A spell has no such background, so this picture includes one. `cloth` and
// the words after it replace the clothes from the list of characters.
void paintCardFigure(Canvas& canvas, const Arguments& arguments) {
    constexpr double FIRST_SPELL_CAREER = 51;
    const std::string emoji = arguments.text(0);
    const Box box = canvas.box();
    const bool isUnit = arguments.number(2) < FIRST_SPELL_CAREER;
    if (isUnit && isCharacter(emoji))
        return drawCardHero(canvas, emoji, arguments.has("cloth") ? arguments : characterOf(emoji).clothes);
    const double height = relativeHeightOf(emoji), rim = std::max(1.5, box.width * 0.012);
    if (isUnit) {
        // On large cards the name is on the left, so the figure stands a little to the right.
        const double size = std::min(box.width * 0.75, box.height * 0.575 / height);
        const Point feet{box.width * (box.width > 200 ? 0.54 : 0.5), box.height * FEET_SHARE};
        drawSoftSpot(canvas, feet, size * 0.46, size * 0.11, {0x0a0408, 0.85});
        return drawStandingEmoji(canvas, emoji, feet, size, {.rimWidth = rim});
    }
    const Point middle{box.middleX(), box.height * 0.47};
    const Shades colours = rarityOf(arguments.number(1)).backgroundColours;
    canvas.box(box.inset(box.width * 0.02), box.width * 0.06)
        .fill(Paint::radialGradient(middle, box.height * 0.68,
                                    {colours.light, colours.middle.darker(0.25), colours.middle.darker(0.25),
                                     colours.dark.darker(0.4)}));
    canvas.saveAndClip();
    canvas.drawRays(middle, 16, Colour(0xffffff, 0.09), 0.1);
    canvas.restore();
    // The ring of trigrams shows at once that this card is a spell.
    canvas.circle(middle, box.width * 0.46).stroke({{0xffffff, 0.4}}, box.width * 0.012);
    drawAt(canvas, middle, {}, [&] { drawTrigrams(canvas, box.width * 0.345, {{0xffffff, 0.5}}); });
    const double size = box.width * 0.62;
    drawStandingEmoji(canvas, emoji, {middle.x, middle.y + size * height / 2}, size, {.rimWidth = rim});
}

// Draws the dark strip behind the numbers of a card.
void drawBand(Canvas& canvas, const Box& box, bool isAtTop) {
    Colour dark{0x0c0603, 0.78}, clear{0x0c0603, 0};
    canvas.box(box).fill(down(isAtTop ? std::vector{dark, dark.withAlpha(0.5), clear}
                                      : std::vector{clear, dark.withAlpha(0.65), dark}));
}

// Recipe smallframe LEVEL [skill]: the frame of a small card. With "skill", it has a second line, which marks
// spells.
void paintSmallFrame(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 8).saveAndClip();
    drawBand(canvas, {box.x, box.bottom() - 36, box.width, 36}, false);
    drawBand(canvas, {box.x, box.y, box.width, 30}, true);
    canvas.restore();
    drawRim(canvas, box, 8, 4, rarityOf(arguments.number(0)).frameColours);
    if (arguments.text(1) == "skill")
        canvas.box(box.inset(6), 5).stroke({{0xffffff, 0.4}}, 1);
}

// Recipe largeframe LEVEL: the frame of a large card. It has a dark strip at the top and at the bottom, and
// plates for the name, the waiting time and the grade.
void paintLargeFrame(Canvas& canvas, const Arguments& arguments) {
    const Rarity& rarity = rarityOf(arguments.number(0));
    Box box = canvas.box().inset(1);
    canvas.box(box, 16).saveAndClip();
    drawBand(canvas, {box.x, box.y, box.width, 62}, true);
    drawBand(canvas, {box.x, box.bottom() - 84, box.width, 84}, false);
    canvas.restore();
    drawRim(canvas, box, 16, 8, rarity.frameColours);
    canvas.box(box.inset(10), 9).stroke({{0xffffff, 0.25}}, 1);
    for (Point gem : {Point{box.x + 9, box.bottom() - 9}, Point{box.right() - 9, box.bottom() - 9}}) {
        canvas.star(gem, 11, 7, 4)
            .fill(Paint::radialGradient(gem, 11, {0xffffff, rarity.frameColours[1], rarity.frameColours[2]}));
        canvas.stroke({{0x120a05, 0.8}}, 1);
    }
    // The game writes the name, the waiting time and the grade on these plates.
    const Shades lacquer{rarity.frameColours[2].darker(0.35), rarity.frameColours[2].darker(0.62),
                         rarity.frameColours[2].darker(0.8)};
    const auto plate = [&](const Box& at, double radius) {
        canvas.box(at, radius).drawShadow({0x000000, 0.6}, 5, 1, 2);
        canvas.box(at, radius).fill(down({lacquer.light, lacquer.middle, lacquer.dark}));
        canvas.box(at, radius).stroke({{0x120a05, 0.9}}, 4);
        canvas.box(at, radius).stroke(down(rarity.frameColours), 2.2);
    };
    canvas.box(box, 16).saveAndClip();
    plate({box.x + 2, box.y + 44, 40, 150}, 8);
    plate({box.x - 12, box.y - 12, 66, 64}, 15);
    plate({box.right() - 44, box.y - 12, 56, 62}, 15);
    canvas.restore();
    canvas.box(box.inset(1), 16).stroke(Paint::verticalGradient(box, rarity.frameColours), 2);
}

// Recipe halo LEVEL: the light behind the figure of a large card.
void paintHalo(Canvas& canvas, const Arguments& arguments) {
    Colour light = rarityOf(arguments.number(0)).backgroundColours.light;
    Box box = canvas.box();
    canvas.save();
    cairo_scale(canvas.pen(), 1, box.height / box.width);
    canvas.box({0, 0, box.width, box.width})
        .fill(Paint::radialGradient(
            {box.width / 2, box.width / 2}, box.width / 2,
            {light.lighter(0.4).withAlpha(0.42), light.withAlpha(0.16), light.withAlpha(0)}));
    canvas.restore();
}

// Draws the golden head of a tiger that holds a ring in its mouth, as on the gates of a palace.
void drawGateTiger(Canvas& c) {
    const char* mane =
        "M 92 -50 C 126 -66 152 -36 138 -10 C 126 8 106 0 112 -14 M 92 4 C 128 0 146 36 124 56 C 108 68 92 "
        "54 102 42 M 64 50 C 96 54 104 90 78 102 C 60 106 52 90 64 82";
    setMirroredShape(c, mane).stroke(INK, 36).stroke(GOLDEN, 17);
    drawHalves(c, "M 34 -84 C 40 -134 108 -136 110 -88 C 110 -66 100 -54 90 -48 Z", GOLDEN);
    drawHalves(c, "M 60 -82 C 64 -108 92 -108 92 -84 C 90 -76 86 -70 80 -66 Z", 0x8c1410, LINE);
    c.circle({0, 104}, 44).stroke(INK, 32).stroke(GOLDEN, 14);
    drawHalves(c, "M 0 -100 C 60 -104 108 -66 104 -8 C 102 40 70 82 0 82", GOLDEN);
    setMirroredShape(c, "M 0 -88 L 20 -88 M 0 -70 L 16 -70 M 0 -52 L 20 -52 M 0 -88 L 0 -52")
        .stroke(0xa01c10, 10);
    drawHalves(c, "M 0 44 L 58 36 C 62 64 36 80 0 80", 0x6c0c08, LINE);
    drawHalves(c, "M 24 40 L 37 72 L 54 36 Z", 0xffffff, 5);
    drawHalves(c, "M 0 20 C 24 14 70 12 66 34 C 60 50 16 50 0 38", 0xfff2b0, LINE);
    drawHalves(c, "M 0 -8 L 20 -8 C 34 -2 34 12 24 20 C 14 28 6 30 0 30", 0xa01c10, LINE);
    drawHalves(c, "M 20 -22 C 24 -52 58 -66 92 -60 C 80 -44 50 -44 20 -22", 0xfff2b0, LINE);
    drawHalves(c, "M 26 -12 C 38 -36 64 -38 82 -32 C 84 -2 48 10 26 -12", 0xffffff, LINE);
    for (const double side : {-1, 1})
        c.circle({side * 54, -18}, 12).fill(INK);
}

// Recipe cardback: the back of a card, red lacquer with a golden tiger. It looks the same at every size.
// Rewards lie on it: their pictures hide the whole tiger. Names and numbers stand above and below him, so
// there is nothing but lacquer.
void paintCardBack(Canvas& canvas, const Arguments&) {
    constexpr double WIDTH = 104;
    const double scale = canvas.width() / WIDTH, height = canvas.height() / scale;
    const Box box = Box{0, 0, WIDTH, height}.inset(1);
    const Point middle{WIDTH / 2, height / 2};
    drawAt(canvas, {0, 0}, {scale}, [&](Canvas& c) {
        c.box(box, 8).fill(Paint::radialGradient(middle, height * 0.6, {0xc42c1e, 0x9a1a14, 0x580c0c}));
        c.circle(middle, 40).fill(Paint::radialGradient(middle, 40, {0xf0502c, 0x8c1410, 0x6c0c0a}));
        c.stroke(0x3c0606, 4).stroke(down(GOLD), 2);
        drawAt(c, {middle.x, middle.y - 2}, {0.235}, drawGateTiger);
        drawRim(c, box, 8, 4, GOLD);
    });
}

// Recipe mask [TEXT] [fill=COLOUR]: a transparent dark layer over cards that the player can't choose.
void paintMask(Canvas& canvas, const Arguments& arguments) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 8).fill(arguments.colour("fill", {0x0a0706, 0.62}));
    if (!arguments.text(0).empty())
        canvas.drawText(arguments.text(0), {box.middleX(), box.middleY()},
                        {box.width * 0.5, {{0xffffff, 0.85}}, {0x000000, 0.8}, 3});
}

// Recipe stars COUNT: a row of gold stars.
void paintStars(Canvas& canvas, const Arguments& arguments) {
    int count = int(arguments.number(0));
    double size = canvas.height(),
           step = std::min(size * 0.86, (canvas.width() - size) / std::max(1.0, count - 1.0));
    for (int i = 0; i < count; ++i) {
        Point middle{canvas.width() / 2.0 + (i - (count - 1) / 2.0) * step, size * 0.53};
        canvas.star(middle, size * 0.48, size * 0.23, 5).fill(0x3a1a04);
        canvas.stroke(0x3a1a04, 2);
        canvas.star(middle, size * 0.42, size * 0.2, 5)
            .fill(Paint::verticalGradient({0, 0, 1, size}, {0xfff6c0, 0xffc83d, 0xd07a10}));
    }
}

}  // namespace

void addCards(Recipes& recipes) {
    recipes.insert({{"ground", paintGround},
                    {"cardfigure", paintCardFigure},
                    {"smallframe", paintSmallFrame},
                    {"largeframe", paintLargeFrame},
                    {"halo", paintHalo},
                    {"cardback", paintCardBack},
                    {"mask", paintMask},
                    {"stars", paintStars}});
}

}  // namespace painter
